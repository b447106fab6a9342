import { plural } from '@/core/text/plural';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { toNum } from '@/models/line/toNum';

import type { AnyBooking } from './AnyBooking';
import type { BookingPassenger } from './Booking';
import { listIn } from './form/storedFields';

export type BookingPartyCounts = PartyCounts & { total: number };

type Party = Pick<AnyBooking, 'tripDetails' | 'adults' | 'children' | 'infants'>;

/** The travellers who are still on the trip. */
export function activePassengers<Passenger extends Pick<BookingPassenger, 'withdrawn'>>(
  passengers: readonly Passenger[] | null | undefined,
): Passenger[] {
  return listIn(passengers).filter((passenger) => passenger && !passenger.withdrawn);
}

/**
 * Travellers are named bit by bit, so an age group is as large as the larger of the list and the count that was sold.
 * Once the whole party is on the list, with its age groups, the list alone counts: an age may have been put right there.
 */
export function resolvePartyCounts(booking: Party | null | undefined): BookingPartyCounts {
  const trip = booking?.tripDetails;
  const passengers = activePassengers(trip?.passengers);
  const listed = (category: string) => passengers.filter(({ ageCategory }) => ageCategory === category).length;
  const sold = (field: keyof PartyCounts) => toNum(trip ? trip.travellerCount?.[field] : booking?.[field]);
  const isWholeParty =
    passengers.length >= sold('adults') + sold('children') + sold('infants') &&
    passengers.length === listed('adult') + listed('child') + listed('infant');
  const countOf = (category: string, field: keyof PartyCounts) =>
    isWholeParty ? listed(category) : Math.max(listed(category), sold(field));
  const adults = countOf('adult', 'adults');
  const children = countOf('child', 'children');
  const infants = countOf('infant', 'infants');
  return { adults, children, infants, total: adults + children + infants };
}

/** "2 Adults, 1 Child", or a dash for nobody. */
export function formatPartyBreakdown(booking: Party | null | undefined): string {
  const { adults, children, infants } = resolvePartyCounts(booking);
  const parts = [
    adults > 0 && plural(adults, 'Adult'),
    children > 0 && plural(children, 'Child', 'Children'),
    infants > 0 && plural(infants, 'Infant'),
  ];
  return parts.filter(Boolean).join(', ') || '—';
}
