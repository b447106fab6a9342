import { countryByName } from '@/core/countries/countries';
import { addDaysKey, type DateValue, dayKey, dayKeyToIso, daysBetweenKeys } from '@/core/dates/dayKey';
import { deepCopy } from '@/core/values/deepCopy';
import { hotelCoverRefs } from '@/models/gallery/hotelPhotos';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { toNum } from '@/models/line/toNum';
import type { StayStrategy } from '@/models/stays/HotelStay';
import { collectChildBandWarnings } from '@/models/stays/rooming/validateRoomCapacity';
import { nightRange } from '@/models/stays/stayNights';
import { validateAccommodation } from '@/models/stays/validateAccommodation';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { pricedRoomsOf, withRooms } from '@/records/bookings/form/pricedRooms';
import { readStay } from '@/records/bookings/form/readBookingLines';
import { nightsBetween, tripNightCount } from '../frame/tripFacts';
import { calculateRoomTotals, seedRoomForEditing } from './bookingRooms';
import { asRoomLine, type EditedStay } from './EditedStay';

type Trip = BookingForm['tripDetails'];
export type StayDates = Pick<EditedStay, 'checkInDate' | 'checkOutDate'>;

/** The trip's nights that lie between the dates. A stay that begins before the trip counts from night 1. */
export function stayNights({ checkInDate, checkOutDate }: StayDates, tripStart: DateValue): number[] {
  return nightRange(nightsBetween(tripStart, checkInDate) + 1, nightsBetween(checkInDate, checkOutDate));
}

/** The trip's nights that a stay is there for. One that a moved trip has left behind has none, or only later ones. */
export function coveredNights(stay: StayDates & Pick<EditedStay, 'nights'>, tripStart: DateValue): readonly number[] {
  const { checkInDate, checkOutDate, nights } = stay;
  if (!tripStart || !checkInDate || !checkOutDate) return nights;
  const first = daysBetweenKeys(tripStart, checkInDate) + 1;
  return nightRange(first, nightsBetween(checkInDate, checkOutDate)).filter((night) => night >= 1);
}

/** The nights that want a hotel. The trip's own count of nights is no guide: it does not follow a change of dates. */
export const nightsToCover = (trip: Trip): number =>
  nightsBetween(trip.startDate, trip.endDate) || tripNightCount(trip);

/** Whether the stay has dates, and none of its nights belongs to the trip. */
export function isOutsideTrip(stay: EditedStay, trip: Trip): boolean {
  if (!trip.startDate || nightsBetween(stay.checkInDate, stay.checkOutDate) === 0) return false;
  const [first = 0] = coveredNights(stay, trip.startDate);
  return first === 0 || first > (nightsToCover(trip) || first);
}

/** A room over the whole stay stays so; otherwise the stay's third night stays its third, or is lost. */
export function remapRoomNights(nights: readonly number[], before: readonly number[], after: readonly number[]) {
  const isWhole = nights.length === 0 || before.every((night) => nights.includes(night));
  return isWhole ? [...after] : nights.flatMap((night) => after[before.indexOf(night)] ?? []);
}

/** A new stay over the first nights in a row that have no hotel yet, or over the whole trip where all have one. */
export function blankAccommodation(
  strategy: StayStrategy,
  { startDate, endDate }: Trip,
  openNights: readonly number[] = [],
): EditedStay {
  const [first = 0] = openNights;
  const inRow = openNights.filter((night, place) => night === first + place).length;
  const dayAfter = (nights: number) => dayKeyToIso(addDaysKey(dayKey(startDate), nights));
  const dates =
    startDate && inRow > 0
      ? { checkInDate: dayAfter(first - 1), checkOutDate: dayAfter(first - 1 + inRow) }
      : { checkInDate: startDate, checkOutDate: endDate };
  const nights = stayNights(dates, startDate);
  return readStay({ ...dates, strategy, nights, totalNights: nights.length, supplierStatus: 'draft' });
}

/** The stay as a new one: nobody has asked a supplier for it, and it has no voucher. */
function asNewStay(stay: EditedStay): EditedStay {
  const isMark = (field: string) => /^(_id$|supplier|voucher)|AmendmentId$/.test(field);
  const fresh = { ...stay };
  for (const field of Object.keys(fresh).filter(isMark)) Reflect.deleteProperty(fresh, field);
  return { ...fresh, supplierStatus: 'draft' };
}

export const duplicateAccommodation = (stay: EditedStay): EditedStay => asNewStay(deepCopy(stay));

/** The stay on other dates. Rooms move along, and those that gain or lose nights are priced anew at their old rates. */
export function withStayDates(stay: EditedStay, change: Partial<StayDates>, tripStart: DateValue): EditedStay {
  const moved = { ...stay, ...change };
  const after = stayNights(moved, tripStart);
  if (after.length === 0) return moved;
  const before = stay.nights.length > 0 ? stay.nights : stayNights(stay, tripStart);
  const rooms = pricedRoomsOf(stay).map((room) => {
    const own = room.nights.length > 0 ? room.nights : before;
    const nights = remapRoomNights(own, before, after);
    if (nights.length === own.length) return { ...room, nights };
    const seeded = seedRoomForEditing(room, own.length || stay.totalNights || after.length);
    const counted = room.totalNights ? { totalNights: nights.length } : {};
    return calculateRoomTotals({ ...seeded, ...counted, nights }, after.length);
  });
  const priced = rooms.length > 0 ? withRooms(moved, rooms) : moved;
  return { ...priced, nights: after, totalNights: after.length };
}

const NO_HOTEL = {
  ...{ hotelId: '', roomTypeId: '', mealPlanCode: '', starRating: 0 },
  ...{ thumbnail: '', imageAssetId: '', imageBlobName: '' },
};

/** A new stay on the same dates. Rooms, terms, times and the country were the former property's. */
function withoutHotel(stay: EditedStay): EditedStay {
  const { _catalogHotelData, supplyCountry, hotelCancellationPolicy, checkInTime, checkOutTime, ...kept } = stay;
  return asNewStay(withRooms({ ...kept, ...NO_HOTEL }, []));
}

/** A new stay in the other way of naming its hotel. Only one to be typed keeps name and city. */
export const inMode = (stay: EditedStay, strategy: StayStrategy): EditedStay => ({
  ...withoutHotel(stay),
  strategy,
  ...(strategy === 'catalog' && { hotelName: '', city: '' }),
});

/** A new stay in a hotel of the catalogue. */
export function withCatalogHotel(stay: EditedStay, hotel: CatalogueHotel): EditedStay {
  const { imageUrl, imageAssetId, imageBlobName } = hotelCoverRefs(hotel);
  return {
    ...withoutHotel(stay),
    strategy: 'catalog',
    hotelId: hotel._id,
    hotelName: hotel.name ?? '',
    city: hotel.address?.city ?? '',
    starRating: toNum(hotel.starRating),
    // A hotel outside the country of the trip is taxed in its own.
    supplyCountry: countryByName(hotel.address?.country)?.code,
    thumbnail: imageUrl,
    imageAssetId: imageAssetId ?? '',
    imageBlobName: imageBlobName ?? '',
    _catalogHotelData: hotel,
  };
}

export function isHotelChosen({ strategy, hotelId, hotelName }: EditedStay): boolean {
  return !!hotelName.trim() && (strategy !== 'catalog' || !!hotelId);
}

/** What is left to check in a stay. One just begun is left in peace. */
export function accommodationIssues(stay: EditedStay): string[] {
  const { hotelName, checkInDate, checkOutDate } = stay;
  if (!isHotelChosen(stay) || !checkInDate || !checkOutDate || stay.rooms.length === 0) return [];
  const rooms = stay.rooms.map(asRoomLine);
  return [
    ...validateAccommodation({
      hotelName,
      checkInDate: dayKey(checkInDate),
      checkOutDate: dayKey(checkOutDate),
      rooms,
    }),
    ...rooms.flatMap((room, index) => collectChildBandWarnings(room, `Room ${index + 1}:`)),
  ];
}
