import type { Booking } from '@/records/bookings/Booking';
import type { BookingUpdatePayload } from '@/records/bookings/form/buildUpdatePayload';
import { idOf } from '../ids';
import { withDecimals } from './bookingMoney';

type Line = { _id?: string | null };

/** What a line loses when an update says nothing of it. All else that isn't sent is the service's own and stays. */
const CLEARED: Record<'accommodations' | 'transportation' | 'flights' | 'installments' | 'currency', string[]> = {
  accommodations: [
    ...['hotelId', 'roomTypeId', 'mealPlanCode', 'city', 'supplyCountry', 'imageAssetId', 'imageBlobName'],
    ...['checkInDate', 'checkOutDate', 'checkInTime', 'checkOutTime', 'hotelCancellationPolicy'],
    ...['paxConfiguration', 'specialRequests'],
  ],
  transportation: [
    ...['transportMode', 'pricingBasis', 'transferType', 'vehicleId', 'supplyCountry', 'capacity'],
    ...['selectedService', 'customConfig', 'actualUsage'],
  ],
  flights: ['dayNumber', 'ticketedAt'],
  installments: ['percentage', 'dueDate'],
  currency: [
    ...['customerCurrency', 'exchangeRate', 'exchangeRateLockedAt', 'exchangeRateSource'],
    ...['exchangeRateRefreshedAt', 'exchangeRateNote'],
  ],
};

const merged = <Stored extends object>(stored: Stored | null | undefined, sent: object, cleared: string[] = []) =>
  ({
    ...Object.fromEntries(Object.entries(stored ?? {}).filter(([field]) => !cleared.includes(field))),
    ...sent,
  }) as Stored;

let newLines = 0;

/** Lines are known by their ids; a new one gets its own. */
export const withIds = <Sent extends object>(lines: readonly Sent[] | null | undefined): (Sent & { _id: string })[] =>
  (lines ?? []).map((line: Sent & Line) => {
    newLines += line._id ? 0 : 1;
    return { ...line, _id: line._id ?? idOf('newline', newLines) };
  });

/** The same for add-ons, which have a list for each category. */
export function withIdsInLists<Lists extends object>(lists: Lists | null | undefined): Lists {
  const categories = Object.entries({ ...lists } as Record<string, readonly object[]>);
  return Object.fromEntries(categories.map(([category, lines]) => [category, withIds(lines)])) as Lists;
}

const mergedLines = <Stored extends Line>(
  stored: readonly Stored[] | null | undefined,
  sent: readonly Line[] | undefined,
  cleared: string[],
): Stored[] =>
  withIds(sent).map((line) =>
    merged(
      stored?.find(({ _id }) => _id === line._id),
      line,
      cleared,
    ),
  );

/** The phone sends no dates: a day keeps that of its place in the plan. */
const dated = ({ itinerary }: Booking, days: readonly object[]) =>
  days.map((day, i) => {
    const before = itinerary?.days?.[i];
    return before && 'date' in before ? { date: before.date, ...day } : day;
  });

/** The booking after an update from the phone. Rooms, travellers, days and add-ons are replaced by what was sent. */
export function updatedBooking<Stored extends Booking>(booking: Stored, body: Partial<BookingUpdatePayload>): Stored {
  const { selectedPackage, payments, currency, metadata, tripDetails, itinerary, ...whole } = withDecimals(body);
  const { accommodations, transportation, flights, additionalItems, pricing, ...option } = selectedPackage ?? {};
  const sold = booking.selectedPackage;
  // The customer's agreement stands on the terms, and is the service's own.
  const terms = booking.termsAndConditions;
  return {
    ...booking,
    ...whole,
    metadata: merged(booking.metadata, metadata ?? {}),
    tripDetails: merged(
      booking.tripDetails,
      tripDetails ? { ...tripDetails, passengers: withIds(tripDetails.passengers) } : {},
    ),
    itinerary: merged(booking.itinerary, itinerary ? { ...itinerary, days: dated(booking, itinerary.days) } : {}),
    ...(typeof terms === 'object' && { termsAndConditions: merged(terms, whole.termsAndConditions ?? {}) }),
    currency: merged(booking.currency, currency ?? {}, currency && CLEARED.currency),
    ...(selectedPackage && {
      selectedPackage: {
        ...sold,
        ...option,
        accommodations: mergedLines(sold?.accommodations, accommodations, CLEARED.accommodations),
        transportation: mergedLines(sold?.transportation, transportation, CLEARED.transportation),
        flights: mergedLines(sold?.flights, flights, CLEARED.flights),
        additionalItems: withIdsInLists(additionalItems),
        pricing: merged(sold?.pricing, pricing ?? {}),
      },
    }),
    ...(payments && {
      payments: {
        ...merged(booking.payments, payments),
        installments: mergedLines(booking.payments?.installments, payments.installments, CLEARED.installments),
      },
    }),
  };
}
