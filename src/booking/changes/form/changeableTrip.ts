import { joined } from '@/core/text/joined';
import type { Booking, BookingPassenger } from '@/records/bookings/Booking';
import type { BookingAddOn } from '@/records/bookings/BookingPackage';
import { flattenAdditionalItems } from '@/records/bookings/bookingAddOns';

import type { ItemType } from './AmendmentForm';

/** A line of the booking that a change may take off. */
export type ChangeableLine = { id: string; itemType: ItemType; name: string; meta: string };

export type ChangeableTraveller = {
  id: string;
  fullName: string;
  ageCategory: string | null | undefined;
  isLeadTraveller: boolean;
  withdrawn: boolean;
};

/** What a change can act on. Its travellers are those who are still coming. */
export type ChangeableTrip = ReturnType<typeof changeableTrip>;

type Line = Pick<BookingAddOn, '_id' | 'cancelledByAmendmentId'>;

/** The name of a line, and the facts under it. */
type Naming = [name: string, ...meta: unknown[]];

function linesOf<One extends Line>(
  lines: readonly One[] | null | undefined,
  itemType: ItemType,
  naming: (line: One) => Naming,
) {
  return (lines ?? [])
    .filter((line) => line?._id && !line.cancelledByAmendmentId)
    .map((line): ChangeableLine => {
      const [name, ...meta] = naming(line);
      return { id: String(line._id), itemType, name, meta: joined(meta, ' · ') };
    });
}

function bookingLines({ selectedPackage: booked }: Booking): ChangeableLine[] {
  const items = flattenAdditionalItems(booked?.additionalItems);
  const addOns = (itemType: ItemType, naming: (item: BookingAddOn) => Naming) =>
    linesOf(
      items.filter(({ category }) => category === itemType),
      itemType,
      naming,
    );
  return [
    ...linesOf(booked?.accommodations, 'accommodation', (stay) => [
      stay.hotelName || 'Accommodation',
      stay.city,
      stay.mealPlanCode,
    ]),
    ...linesOf(booked?.transportation, 'transportation', (line) => [
      line.vehicleName || line.description || 'Transport',
      line.provider,
    ]),
    ...addOns('sightseeing', ({ name, provider, dayNumber }) => [
      name || 'Sightseeing',
      provider,
      dayNumber && `Day ${dayNumber}`,
    ]),
    ...addOns('service', ({ name, provider }) => [name || 'Service', provider]),
    ...addOns('meal', ({ description, name, mealType }) => [description || name || 'Meal', mealType]),
    ...addOns('permit', ({ name, permitType }) => [name || 'Permit', permitType]),
    ...addOns('miscellaneous', ({ description, name }) => [description || name || 'Item']),
  ];
}

const bookingPassengers = ({ tripDetails }: Booking): ChangeableTraveller[] =>
  (tripDetails?.passengers ?? [])
    .map((passenger: BookingPassenger & { id?: string }) => ({
      id: String(passenger._id || passenger.id || ''),
      fullName: passenger.fullName || passenger.name || 'Traveller',
      ageCategory: passenger.ageCategory,
      isLeadTraveller: !!passenger.isLeadTraveller,
      withdrawn: !!passenger.withdrawn,
    }))
    .filter(({ id }) => id);

export const changeableTrip = (booking: Booking) => ({
  lines: bookingLines(booking),
  travellers: bookingPassengers(booking).filter(({ withdrawn }) => !withdrawn),
  start: booking.tripDetails?.startDate,
  end: booking.tripDetails?.endDate,
});
