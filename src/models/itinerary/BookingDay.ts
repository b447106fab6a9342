import type { PhotoRef } from '@/core/photos/PhotoRef';
import type { Stored } from '@/core/values/Stored';
import type { DayActivities } from './ItineraryDay';
import { inPlaceOf } from './inPlaceOf';

/** A day of a booking's programme, as stored: it knows its own number. Other fields travel along. */
export type StoredBookingDay = {
  _key?: string;
  _id?: string;
  dayNumber?: number;
  title?: string;
  /** Rich text. */
  description?: string;
  /** A picture by its address. */
  image?: string;
  imageAssetId?: string;
  imageBlobName?: string;
  meals?: Stored<{ breakfast: boolean; lunch: boolean; dinner: boolean }> | null;
  overnightStay?: Stored<{ city: string; hotelReference: string }> | null;
  activities?: DayActivities;
};

/** The day while it is edited: `_key` tells its row from the others. */
export type BookingDay = StoredBookingDay & { _key: string };

type DayPicture = Required<Pick<StoredBookingDay, 'image' | 'imageAssetId' | 'imageBlobName'>>;

let rows = 0;

export function dayRowKey(): string {
  const key = `bd-${Date.now().toString(36)}-${rows.toString(36)}`;
  rows += 1;
  return key;
}

export function withRowKeys(days: readonly StoredBookingDay[] | null | undefined): BookingDay[] {
  return (days ?? []).map((day) => ({ ...day, _key: day._key || dayRowKey() }));
}

export function blankBookingDay(dayNumber: number): BookingDay {
  return { _key: dayRowKey(), dayNumber, title: '', description: '', image: '', imageAssetId: '', imageBlobName: '' };
}

/** Numbers the days by their places in the list. */
export function resequence(days: readonly BookingDay[]): BookingDay[] {
  return days.map((day, index) => (day.dayNumber === index + 1 ? day : { ...day, dayNumber: index + 1 }));
}

/** The days in this order, each with the night and the breakfast that `places` had there. */
export function inPlacesOf(places: readonly BookingDay[], days: readonly BookingDay[]): BookingDay[] {
  return resequence(days).map((day, index) => inPlaceOf(places[index], day));
}

export function removeDay(days: readonly BookingDay[], index: number): BookingDay[] {
  return inPlacesOf(
    days,
    days.filter((_, place) => place !== index),
  );
}

/** Swaps a day with its neighbour: step -1 moves it up, 1 down. */
export function moveDay(days: readonly BookingDay[], index: number, step: -1 | 1): readonly BookingDay[] {
  const moved = days[index];
  const neighbour = days[index + step];
  if (!moved || !neighbour) return days;
  const swapped = [...days];
  swapped[index] = neighbour;
  swapped[index + step] = moved;
  return inPlacesOf(days, swapped);
}

export function duplicateDay(days: readonly BookingDay[], index: number): readonly BookingDay[] {
  const day = days[index];
  if (!day) return days;
  return inPlacesOf(days, [
    ...days.slice(0, index + 1),
    { ...day, _key: dayRowKey(), _id: undefined },
    ...days.slice(index + 1),
  ]);
}

export function hasDayPicture(day: StoredBookingDay): boolean {
  return Boolean(day.imageAssetId || day.imageBlobName || day.image);
}

export function bookingDayPhoto(day: StoredBookingDay): PhotoRef {
  return { assetId: day.imageAssetId, blobName: day.imageBlobName, url: day.image };
}

/** The picture fields of a day for a picked picture, which also replaces an address. */
export function pictureFrom(picked: Pick<PhotoRef, 'assetId' | 'blobName'> | null | undefined): DayPicture {
  return { imageAssetId: picked?.assetId || '', imageBlobName: picked?.blobName || '', image: '' };
}
