/*
 * Shapes a seeded booking to its row's `odd` value and settles its money. The order matters: an
 * overpaid or bare booking is changed before `settle`, which has to work from the altered records,
 * while the stale ledger gets its last touch afterwards.
 */
import { readAmount } from '@/records/bookings/readAmount';
import { idOf } from '../ids';
import { settle } from './bookingMoney';
import type { BookingRow } from './bookingRows';
import type { BookingDocument, SeededBooking, SeededPayment } from './bookingSideRecords';
import { addressedAs } from './travellerNames';

type Own = { booking: SeededBooking; payments: SeededPayment[]; documents: BookingDocument[] };

/** A family abroad who paid too much, with passports on file and an insurance that ends with the trip. */
function overpay({ booking, payments, documents }: Own): void {
  // The latest payment, or nothing if the list is empty. One of 10,000 becomes 12,500.
  const [last] = payments.slice(-1);
  if (last) last.amount = readAmount(last.amount) + 2500;
  // Passenger and document are paired by position, so the documents must come in the order of the
  // passengers. The insurance is added only after this, and takes nobody's place.
  const passengers = booking.tripDetails?.passengers?.map((passenger, i) => ({
    ...passenger,
    ...addressedAs(passenger),
    passportExpiry: documents[i]?.expiryDate as string,
  }));
  booking.tripDetails = { ...booking.tripDetails, passengers };
  booking.priority = 'urgent';
  booking.operationalNotes = { plainText: 'The seaplane takes 20 kg a head: tell them before they pack.' };
  documents.push({
    _id: idOf('cover', 1),
    bookingId: booking._id,
    documentType: 'insurance',
    documentName: 'Travel insurance',
    status: 'verified',
    expiryDate: booking.tripDetails.endDate,
  });
}

/**
 * Takes away the customer, the travellers, the price and the installments; the trip's dates and
 * the package's lines stay.
 */
function strip({ booking }: Own): void {
  booking.metadata = {};
  booking.tripDetails = { ...booking.tripDetails, passengers: [] };
  booking.selectedPackage = { ...booking.selectedPackage, pricing: { totalAmount: 0 } };
  booking.payments = { installments: [] };
}

/** Settles the booking, and gives it what its row says is odd about it. */
export function settleWithOddity({ odd }: BookingRow, own: Own, now: Date): void {
  const { booking, payments } = own;
  if (odd === 'overpaid') overpay(own);
  if (odd === 'bare') strip(own);
  // The ledger has missed the deposit.
  settle(booking, odd === 'staleLedger' ? [] : payments, now);
  if (odd !== 'staleLedger') return;
  // The second installment is marked by hand after settling, so that `settle` can't write over it.
  const installments = booking.payments?.installments?.map((one, i) =>
    i === 1 ? { ...one, status: 'credited' } : one,
  );
  booking.payments = { ...booking.payments, installments };
}
