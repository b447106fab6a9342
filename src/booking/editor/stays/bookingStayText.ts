/*
 * Turns edited stays into labels, sums and notices, and into the input the room picker takes.
 * Every helper works from its arguments alone and keeps no state, so they can be called in any
 * order. Stay totals read their money through the same helper as a single hotel's figures, which
 * keeps the two in step. The coverage notice expects the stays to have been analysed against the
 * trip beforehand.
 */
import { type CalendarDayKey, type DateValue, dayKey } from '@/core/dates/dayKey';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';
import { formatNightList, type StayCoverage } from '@/models/stays/analyseStayCoverage';
import { nightsLabel } from '@/models/stays/stayNights';
import { roomsBooked, type StayTotals } from '@/models/stays/stayStats';
import type { PickerStay } from '@/quotation/editors/stays/catalogue/RoomPickerSheet';
import { isLive } from '@/records/bookings/BookingVoucher';
import { writeDay } from '@/ui/date/calendar';
import type { NoticeRowProps } from '@/ui/rows/NoticeRow';
import { nightsBetween } from '../frame/tripFacts';
import { stayNights } from './bookingStays';
import type { EditedStay } from './EditedStay';

/** For a catalogue room without a commission of its own or of its property. */
export const BOOKING_ROOM_MARKUP = 15;

/** "5 Mar 2026 – 8 Mar 2026 · 3N"; null without both dates. */
export function stayLine({ checkInDate, checkOutDate }: EditedStay): string | null {
  const [from, to] = [writeDay(dayKey(checkInDate)), writeDay(dayKey(checkOutDate))];
  const nights = nightsBetween(checkInDate, checkOutDate);
  // Two dates with no night between them are shown without a count, not as "0N".
  return from && to ? joined([`${from} – ${to}`, nights > 0 && `${nights}N`], ' · ') : null;
}

/** "Nights 3–5 of 7". */
export function tripNightsLabel(nights: readonly number[], tripNights: number): string {
  // Only the first night and the length are used, so the nights must be ascending and without
  // gaps.
  const [fromNight] = nights;
  if (fromNight === undefined) return '';
  return `${nightsLabel({ fromNight, nights: nights.length })}${tripNights > 0 ? ` of ${tripNights}` : ''}`;
}

/**
 * The sums come from the stay's own price fields, not from its rooms; toNum makes numbers of them,
 * so that adding them up never joins text.
 */
export function hotelMoney({ costPrice, sellingPrice }: EditedStay): StayTotals {
  return { cost: toNum(costPrice), sell: toNum(sellingPrice) };
}

/** For hotels that may go, and would take their vouchers out of reach. */
export function vouchersToVoid(stays: readonly EditedStay[]): string | false {
  const count = stays.flatMap(({ vouchers }) => entriesOf(vouchers)).filter(isLive).length;
  // With no live voucher this is false, not an empty sentence, so a caller can use the result as
  // its condition.
  return (
    count > 0 &&
    `${plural(count, 'voucher is', 'vouchers are')} issued, which nobody can void once the hotel is off the booking.`
  );
}

export function stayStats(stays: readonly EditedStay[]) {
  const sum = (of: (stay: EditedStay) => number) => stays.reduce((total, stay) => total + of(stay), 0);
  return {
    hotels: stays.length,
    rooms: sum(({ rooms }) => roomsBooked(rooms)),
    cost: sum((stay) => hotelMoney(stay).cost),
    sell: sum((stay) => hotelMoney(stay).sell),
  };
}

/** The gravest thing wrong with how the stays lie on the trip's nights. */
export function stayProblem({ gapNights, outsideNights, overlapNights }: StayCoverage): NoticeRowProps | null {
  // The capitalised noun is for a sentence that opens with it; one night keeps the singular.
  const named = (nights: number[], noun = 'night') =>
    `${noun}${nights.length === 1 ? '' : 's'} ${formatNightList(nights)}`;
  // The order of these tests is the order of gravity, and the first match returns. A trip with a
  // gap on night 4 and an overlap on night 2 reports only the gap.
  if (gapNights.length > 0)
    return {
      icon: 'nights-stay',
      tone: 'warning',
      text: `No hotel on ${named(gapNights)}.`,
      supporting: 'Add a hotel covering those nights, or extend an existing stay.',
    };
  if (outsideNights.length > 0)
    return {
      icon: 'event-busy',
      tone: 'warning',
      text: `${named(outsideNights, 'Night')} fall outside the trip dates.`,
      supporting: 'The trip was probably shortened after these hotels were added — check their check-out dates.',
    };
  if (overlapNights.length === 0) return null;
  return {
    icon: 'layers',
    text: `Two hotels are booked on ${named(overlapNights)}.`,
    supporting: 'Deliberate on a split stay or a day-use room; otherwise the customer is paying twice.',
  };
}

/** The stay as the room picker takes it, with the day of night 1. */
export function pickerStay(stay: EditedStay, tripStart: DateValue): { hotel: PickerStay; startDate: CalendarDayKey } {
  const nights = stayNights(stay, tripStart);
  // The picker always gets at least one night: a stay with none is passed as fromNight 1, nights
  // 1.
  return {
    hotel: {
      hotelId: stay.hotelId || null,
      hotelName: stay.hotelName,
      fromNight: nights[0] ?? 1,
      nights: Math.max(1, nights.length),
      defaultPricing: stay._catalogHotelData?.defaultPricing,
    },
    startDate: dayKey(tripStart) || dayKey(stay.checkInDate),
  };
}

/**
 * Blank pieces are dropped and duplicates kept: "7, ,8," gives ["7", "8"], and an empty text gives
 * [].
 */
export function splitList(text: string): string[] {
  return text
    .split(',')
    .map((piece) => piece.trim())
    .filter(Boolean);
}
