import type { PhotoRef } from '@/core/photos/PhotoRef';
import { plural } from '@/core/text/plural';
import type { IconName } from '@/ui/icons/Icon';

import { lineKey } from '../line/lineKey';

export type DayActivities = readonly { name?: string | null }[] | null;

/** A day of the programme as the itinerary generator or a saved itinerary brings it. */
export type IncomingDay = {
  title?: unknown;
  description?: unknown;
  imageAssetId?: string;
  imageBlobName?: string;
  /** What a picture of the day is generated from. */
  imageBrief?: string;
  /** A picture by its address. */
  featureImage?: string;
  meals?: { breakfast?: boolean; lunch?: boolean; dinner?: boolean } | null;
  overnightStay?: { city?: string | null } | null;
  activities?: DayActivities;
  transportationNote?: string | null;
};

/** A day of the draft's programme. It carries no number: that is its place in the list. */
export type ItineraryDay = IncomingDay & {
  key: string;
  title: string;
  /** Rich text. */
  description: string;
  imageAssetId: string;
  imageBlobName: string;
  imageBrief: string;
  featureImage: string;
};

export type DayFact = { icon: IconName; label: string };

export function blankDay(): ItineraryDay {
  return {
    key: lineKey(),
    title: '',
    description: '',
    imageAssetId: '',
    imageBlobName: '',
    imageBrief: '',
    featureImage: '',
  };
}

/** What a day is told by in the list it came from. */
const ORIGIN_KEYS = new Set(['key', 'dayNumber', 'date', '_id', 'id', 'day']);

/** The days as days of this draft, in their order. */
export function incomingDays(days: readonly IncomingDay[]): ItineraryDay[] {
  return days.map((day) => ({
    ...blankDay(),
    ...Object.fromEntries(Object.entries(day).filter(([field]) => !ORIGIN_KEYS.has(field))),
    title: String(day.title ?? ''),
    description: String(day.description ?? ''),
  }));
}

export function hasPicture(day: ItineraryDay): boolean {
  return Boolean(day.imageAssetId || day.imageBlobName || day.featureImage);
}

export function dayPhoto(day: ItineraryDay): PhotoRef {
  return { assetId: day.imageAssetId, blobName: day.imageBlobName, url: day.featureImage };
}

/** Whether the picture was generated from the day's brief. */
export function isGeneratedArt(day: ItineraryDay): boolean {
  return Boolean(day.imageBrief && day.imageAssetId);
}

/** "3 activities", or the empty text when none has a name. */
export function activityCount({ activities }: IncomingDay): string {
  const named = (activities ?? []).filter(({ name }) => name).length;
  return named > 0 ? plural(named, 'activity', 'activities') : '';
}

export function dayFacts(day: ItineraryDay): DayFact[] {
  const { breakfast, lunch, dinner } = day.meals ?? {};
  const meals = [breakfast && 'Breakfast', lunch && 'Lunch', dinner && 'Dinner'].filter(Boolean).join(' · ');
  const city = day.overnightStay?.city?.trim();
  const facts: DayFact[] = [
    { icon: 'restaurant-outline', label: meals },
    { icon: 'bed-outline', label: city ? `Overnight: ${city}` : '' },
    { icon: 'list-outline', label: activityCount(day) },
    { icon: 'car-outline', label: String(day.transportationNote ?? '') },
  ];
  return facts.filter(({ label }) => label);
}
