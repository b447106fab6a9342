import { addDaysKey, dayKey, dayKeyToIso } from '@/core/dates/dayKey';

import type { BookingRow } from './bookingRows';
import type { SeededBooking } from './bookingSideRecords';
import { addressedAs } from './travellerNames';

/** A booking that somebody began and left: no dates, nobody named, nothing sold. */
const emptied = ({
  _id,
  bookingNumber,
  bookingDate,
  status,
  metadata,
  currency,
  workflow,
}: SeededBooking): SeededBooking => ({
  ...{ _id, bookingNumber, bookingDate, status, metadata, currency, workflow },
  title: '',
  tripDetails: { destinations: [], passengers: [] },
  selectedPackage: { accommodations: [], transportation: [], flights: [], pricing: { totalAmount: 0 } },
  payments: { installments: [] },
});

/** Billed abroad at a locked rate, with passports that end soon and during the trip, and a traveller who dropped out. */
function billedAbroad(booking: SeededBooking): SeededBooking {
  const afterTrip = (days: number) => dayKeyToIso(addDaysKey(dayKey(booking.tripDetails?.endDate), days));
  const [lead = {}] = booking.tripDetails?.passengers ?? [];
  const particulars = [
    { ...addressedAs(lead), passportExpiry: afterTrip(1500) },
    { passportExpiry: afterTrip(90), medicalConditions: 'Carries an inhaler' },
    { withdrawn: true },
    { passportExpiry: afterTrip(-2) },
  ];
  const passengers = booking.tripDetails?.passengers?.map((passenger, i) => ({ ...passenger, ...particulars[i] }));
  return {
    ...booking,
    tripDetails: { ...booking.tripDetails, passengers },
    currency: {
      baseCurrency: 'INR',
      customerCurrency: 'AED',
      exchangeRate: 22.7415,
      exchangeRateLocked: true,
      exchangeRateLockedAt: booking.bookingDate,
      exchangeRateSource: 'Our bank',
      exchangeRateNote: 'Holds until the balance is due',
    },
  };
}

/** The booking with what its row wants the editor's overview to show. */
export function forOverview({ overview }: BookingRow, booking: SeededBooking): SeededBooking {
  if (overview === 'empty') return emptied(booking);
  return overview === 'foreignRate' ? billedAbroad(booking) : booking;
}
