import { type CalendarDayKey, type DateValue, dayKey, dayKeyToIso, daysBetweenKeys } from '@/core/dates/dayKey';
import { entriesOf } from '@/models/line/entriesOf';
import { leadingAmount } from '@/models/package/packageCost';

import { type AccommodationEntry, isModelledKey } from './AccommodationEntry';
import type { HotelStay } from './HotelStay';
import { stayKey } from './newHotel';
import { isPriceSet } from './rates/calculateRoomLineTotals';
import { withReopenedSelling } from './rates/impliedSellPerNight';
import type { RoomLine } from './rooms/RoomLine';
import { nightRange, stayDays, stayNightsOf } from './stayNights';
import { withRooms } from './withRooms';

/** The stay as a package option stores it. What the stay does not model goes back as it came. */
export function hotelAccommodation(
  stay: HotelStay,
  startDate: CalendarDayKey | null | undefined,
): AccommodationEntry & { rooms: RoomLine[]; nights: number[]; costPrice: string; sellingPrice: string } {
  const nights = stayNightsOf(stay);
  const { checkIn, checkOut } = stayDays(stay, startDate);
  const fromCatalogue = stay.strategy === 'catalog' && stay.hotelId;
  const { rooms, costPrice, sellingPrice } = withRooms(
    {},
    stay.rooms.map((line) => storedRoom(line, nights)),
  );
  return {
    ...stay.stored,
    strategy: fromCatalogue ? 'catalog' : 'custom',
    ...(fromCatalogue && { hotelId: fromCatalogue }),
    hotelName: stay.hotelName.trim(),
    ...(stay.city.trim() && { city: stay.city.trim() }),
    ...(stay.starRating && { starRating: stay.starRating }),
    ...(stay.supplyCountry && { supplyCountry: stay.supplyCountry }),
    ...(stay.plannerRef && { plannerRef: stay.plannerRef }),
    imageAssetId: stay.imageAssetId || '',
    imageBlobName: stay.imageBlobName || '',
    ...(stay.thumbnail && { thumbnail: stay.thumbnail }),
    checkInDate: checkIn && dayKeyToIso(checkIn),
    checkOutDate: checkOut && dayKeyToIso(checkOut),
    nights,
    totalNights: nights.length,
    rooms,
    ...(stay.cancellationSchedule && { cancellationSchedule: stay.cancellationSchedule }),
    costPrice,
    sellingPrice,
  };
}

function storedRoom(line: RoomLine, stayNights: number[]): RoomLine {
  const own = line.nights?.filter((night) => stayNights.includes(night)) ?? [];
  const nights = own.length > 0 ? own : stayNights;
  const roomTypeId = line.roomTypeId || line.catalogRoomId;
  return {
    ...line,
    roomType: line.roomType?.trim() || 'Standard Room',
    nights,
    ...(line.totalNights && { totalNights: nights.length }),
    ...(roomTypeId && { roomTypeId }),
    ...(isPriceSet(line._sellingPerNight) && { sellingRatePerNight: String(line._sellingPerNight) }),
  };
}

/** A stored stay made ready for editing. */
export function hotelFromStored(entry: AccommodationEntry, startDate: DateValue): HotelStay {
  const { strategy, hotelId, supplyCountry, thumbnail, cancellationSchedule, plannerRef } = entry;
  const span = storedSpan(entry, startDate);
  const others = Object.entries(entry).filter(([key]) => !isModelledKey(key));
  // A line without nights covers every night; pricing counts the nights that it names.
  const everyNight = span.listed.length > 0 ? span.listed : nightRange(span.fromNight, span.nights);
  return {
    key: stayKey(),
    strategy: strategy === 'catalog' && hotelId ? 'catalog' : 'custom',
    hotelId: hotelId ? String(hotelId) : null,
    hotelName: entry.hotelName ?? '',
    city: entry.city ?? '',
    starRating: Number(entry.starRating) || null,
    ...(supplyCountry && { supplyCountry }),
    ...(thumbnail && { thumbnail }),
    imageAssetId: entry.imageAssetId || null,
    imageBlobName: entry.imageBlobName || null,
    fromNight: span.fromNight,
    nights: span.nights,
    rooms: pricedRooms(entry).map((line) =>
      withReopenedSelling({ ...line, nights: line.nights?.length ? line.nights : everyNight }),
    ),
    ...(cancellationSchedule && { cancellationSchedule }),
    ...(plannerRef && { plannerRef }),
    ...(others.length > 0 && { stored: Object.fromEntries(others) }),
  };
}

/** The rooms, each with its share where the stay was stored with one sum for all: a stay holds no price itself. */
function pricedRooms({ rooms, costPrice, sellingPrice }: AccommodationEntry): RoomLine[] {
  const lines = entriesOf(rooms);
  const isPriced = lines.some(({ roomRatePerNight, totalRoomCost, totalRoomSelling }) =>
    [roomRatePerNight, totalRoomCost, totalRoomSelling].some((price) => leadingAmount(price) > 0),
  );
  const cost = leadingAmount(costPrice);
  if (isPriced || cost <= 0) return lines;

  const selling = leadingAmount(sellingPrice) || cost;
  const roomCount = lines.reduce((count, line) => count + (Number(line.roomCount) || 1), 0);
  return lines.map((line) => {
    const share = (Number(line.roomCount) || 1) / roomCount;
    return { ...line, totalRoomCost: String(cost * share), totalRoomSelling: String(selling * share) };
  });
}

/** The nights from the stored list, else from the dates. A list with a hole spans it. */
function storedSpan(entry: AccommodationEntry, startDate: DateValue) {
  const listed = (entry.nights ?? []).map(Number).filter((night) => Number.isFinite(night) && night > 0);
  if (listed.length > 0) {
    const fromNight = Math.min(...listed);
    return { listed, fromNight, nights: Math.max(...listed) - fromNight + 1 };
  }
  const start = dayKey(startDate);
  const checkIn = dayKey(entry.checkInDate);
  const checkOut = dayKey(entry.checkOutDate);
  const nights = checkIn && checkOut ? daysBetweenKeys(checkIn, checkOut) : Number(entry.totalNights);
  return {
    listed,
    fromNight: start && checkIn ? Math.max(1, daysBetweenKeys(start, checkIn) + 1) : 1,
    nights: Math.max(1, nights || 1),
  };
}
