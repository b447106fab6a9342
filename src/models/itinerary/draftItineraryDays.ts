import { addDaysKey, type CalendarDayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';
import { tripLength } from '@/models/line/tripDays';
import type { IconName } from '@/ui/icons/Icon';

import { describeParty } from '../line/describeParty';
import type { PartyCounts } from '../line/PartyCounts';
import { tripDayCount } from '../line/tripDays';
import { type DayStay, resolveStayForDay } from '../package/stayForDay';
import type { HotelStay } from '../stays/HotelStay';
import { hotelAccommodation } from '../stays/storedStay';
import { hasProse } from './dayHtml';
import { activityCount, hasPicture, type ItineraryDay } from './ItineraryDay';
import { mealPlanLabel } from './mealPlanLabel';

/** What the programme reads of a quotation draft. */
export type DraftTrip = {
  nights: number;
  /** The empty text while no date is chosen. */
  startDate: CalendarDayKey;
  pax: PartyCounts;
  destinations: readonly string[];
  /** The stays of the package being edited. */
  hotels: readonly HotelStay[];
  itinerary: { days: readonly ItineraryDay[] };
};

/** A day of the programme with what the trip says of it. */
export type DayInTrip = {
  day: ItineraryDay;
  dayNumber: number;
  date: CalendarDayKey;
  stay: DayStay | null;
  totalDays: number;
  /** Its picture is being generated. */
  pending: boolean;
};
export type NightPlan = { night: number; hotelName: string; city: string };
/** `attention` marks what the day still lacks. */
export type SummaryChip = { text: string; attention?: boolean };
export type BriefChip = { icon: IconName; label: string; missing: boolean };
export type TripOutline = { destinations?: readonly string[] | null; dayCount?: number | null };

export function dateOfDay({ startDate }: Pick<DraftTrip, 'startDate'>, dayNumber: number): CalendarDayKey {
  return startDate && addDaysKey(startDate, dayNumber - 1);
}

/** Trip days that the programme has no day for yet. */
export function missingDays({ nights, itinerary }: Pick<DraftTrip, 'nights' | 'itinerary'>): number {
  return Math.max(0, tripDayCount(nights) - itinerary.days.length);
}

/** Where the party sleeps on each of the first days. */
export function staysByDay({ hotels }: Pick<DraftTrip, 'hotels'>, dayCount: number): (DayStay | null)[] {
  // A draft's stays name the nights of its trip: their dates would only lead back to them.
  const accommodations = hotels.map((stay) => hotelAccommodation(stay, ''));
  return Array.from({ length: dayCount }, (_, index) => resolveStayForDay({ accommodations }, index + 1));
}

/** The nights that have a hotel, as the itinerary generator takes them. */
export function stayPlan(draft: Pick<DraftTrip, 'hotels' | 'nights'>): NightPlan[] {
  return staysByDay(draft, draft.nights).flatMap((stay, index) =>
    stay ? { night: index + 1, hotelName: stay.hotelName, city: '' } : [],
  );
}

/** The chips under a day's title. */
export function summarise(
  { day, dayNumber, date, stay, totalDays, pending }: DayInTrip,
  now: Date = new Date(),
): SummaryChip[] {
  const departure = !stay && totalDays > 0 && dayNumber === totalDays;
  const facts = [
    formatDay(date, now),
    stay?.hotelName,
    stay && mealPlanLabel(stay.mealPlans),
    departure && 'Departure day',
    activityCount(day),
  ];
  const lacks = [!hasProse(day.description) && 'Not written yet', !hasPicture(day) && !pending && 'No picture'];
  const chips: SummaryChip[] = [
    ...facts.flatMap((text) => (text ? { text } : [])),
    ...lacks.flatMap((text) => (text ? { text, attention: true } : [])),
  ];
  return chips.length > 0 ? chips : [{ text: `Day ${dayNumber}` }];
}

/** What the itinerary generator is told about the trip. */
export function briefChips(
  { destinations, nights, pax }: Pick<DraftTrip, 'destinations' | 'nights' | 'pax'>,
  hotelNights: number,
): BriefChip[] {
  const chip = (icon: IconName, label: string, otherwise: string): BriefChip => ({
    icon,
    label: label || otherwise,
    missing: !label,
  });
  const chips = [
    chip('location-outline', destinations.join(' · '), 'No destination set'),
    chip('calendar-outline', tripLength(nights), 'No nights set'),
    chip('people-outline', describeParty(pax), 'No party set'),
  ];
  if (hotelNights > 0) chips.push(chip('bed-outline', `${plural(hotelNights, 'night')} of hotels`, ''));
  return chips;
}

/** Whether a saved itinerary suits the trip: it goes to one of its places, or is about as long. */
export function fitsTrip(saved: TripOutline, trip: TripOutline): boolean {
  const places = new Set((trip.destinations ?? []).map((place) => place.toLowerCase()));
  if ((saved.destinations ?? []).some((place) => places.has(place.toLowerCase()))) return true;
  const days = trip.dayCount ?? 0;
  return days > 0 && Math.abs((saved.dayCount ?? 0) - days) <= 1;
}
