import { tripDayCount } from '@/models/line/tripDays';
import { dayCards } from '@/models/transport/dayRows';
import type { TransportLine } from '@/models/transport/TransportLine';
import type { TransportPlan } from '@/quotation/editors/transport/TransportPlan';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import type { FormTransportLine } from '@/records/bookings/form/FormPackage';
import { readTransportLine } from '@/records/bookings/form/readBookingLines';

import type { BookingLine } from './BookingLineMeta';
import { buildTransportDays, toBookingTransportation } from './bookingTransport';

export type BookingPlan = TransportPlan<BookingLine>;

export function planFromForm({ selectedPackage }: Pick<BookingForm, 'selectedPackage'>): BookingPlan {
  const days = buildTransportDays(selectedPackage.transportation);
  return {
    lines: days.flatMap(({ vehicles }) => vehicles),
    notes: Object.fromEntries(days.flatMap(({ day, description }) => (description ? [[day, description]] : []))),
  };
}

/** A note is stored on the lines that start on its day: without any, it is not stored. */
export function transportationOf({ lines, notes }: BookingPlan): FormTransportLine[] {
  const days = dayCards(lines).map((card) => ({ ...card, description: notes[card.day] ?? '' }));
  return toBookingTransportation(days).map(readTransportLine);
}

/** The other days of the trip; of a trip without nights, those up to the day after its last transport. */
export function copyTargets(lines: readonly TransportLine[], source: number, nights: number): number[] {
  const length = tripDayCount(nights) || Math.max(source, ...lines.map((line) => line.validityEndDay)) + 1;
  return Array.from({ length }, (_, place) => place + 1).filter((day) => day !== source);
}
