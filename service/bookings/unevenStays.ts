/*
 * Builds a package whose stays don't follow from their nightly rates, for a booking sold with at
 * least three. New objects are returned, and `sold` is left as it was.
 */
import { toNum } from '@/models/line/toNum';
import type { BookingPackage, BookingRoom, BookingStay } from '@/records/bookings/BookingPackage';

const GALA_DINNER = 2500;

/**
 * The stay's prices are taken from its one room, so that the two levels agree.
 */
const withRoom = (stay: BookingStay, room: BookingRoom): BookingStay => ({
  ...stay,
  rooms: [room],
  costPrice: room.totalRoomCost,
  sellingPrice: room.totalRoomSelling,
});

/** The first stay has a supplement in its totals, the second is gone, and the third was typed in with totals alone. */
export function withUnevenStays(sold: BookingPackage): BookingPackage {
  const [first = {}, , third = {}] = sold.accommodations ?? [];
  const [room = {}] = first.rooms ?? [];
  // The ids and the selling rate are picked out just to leave them behind: a stay typed in by hand
  // points to no hotel or room type.
  const { hotelId, imageAssetId, ...byHand } = third;
  const { roomTypeId, sellingRatePerNight, ...plainRoom } = third.rooms?.[0] ?? {};
  return {
    ...sold,
    accommodations: [
      withRoom(first, {
        ...room,
        totalRoomCost: toNum(room.totalRoomCost) + GALA_DINNER,
        totalRoomSelling: toNum(room.totalRoomSelling) + GALA_DINNER,
      }),
      withRoom(
        { ...byHand, strategy: 'custom', hotelName: 'Peacock Lane Homestay', starRating: 3 },
        { ...plainRoom, roomType: 'Garden room', roomRatePerNight: 0, totalRoomCost: 8000, totalRoomSelling: 9200 },
      ),
    ],
  };
}
