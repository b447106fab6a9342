/*
 * Makes ten sample amendments for one booking, from a table of rows that differ in status, notice
 * and consent. Each row is priced by pricedAmendment and then overlaid with its own extra fields.
 * Amendments that count also move the booking's instalments through moveContract, so the booking
 * passed in is changed as the list is built. The order of the rows matters, because ids and dates
 * come from their position.
 */
import { moneyOf } from '@/booking/changes/amendment/amendmentFacts';
import { counted } from '@/records/bookings/BookingAmendment';

import type { SeededBooking } from '../bookings/bookingSideRecords';
import { idOf } from '../ids';
import { dayIn } from '../suppliers/workedOrders';
import type { World } from '../World';
import { moveContract } from './moveContract';
import { pricedAmendment, type StoredAmendment } from './pricedAmendment';

type Row = [type: string, status: string, description: string, selling: number, more?: Partial<StoredAmendment>];

/** Gives a booking changes in every status, with every way in which its customer can stand to them. Oldest first. */
export function changedOften(world: World, booking: SeededBooking): StoredAmendment[] {
  const number = booking.bookingNumber.slice(3);
  // Multiplying by 100 leaves two digits for the row, so the ids of different bookings do not
  // meet. With number '1042' the first row gets 104201 and the tenth 104210. What follows the
  // first three characters of the booking number must therefore be numeric.
  const idFor = (n: number) => idOf('amendment', Number(number) * 100 + n);
  const { name, email: recipient } = booking.metadata?.leadTraveller ?? {};
  const customerNotice = { mode: 'request_acceptance', sentAt: dayIn(world, -3), deliveryStatus: 'sent', recipient };
  // The answer is dated a day after the notice was sent, at -2 against -3.
  const answered = (status: string, note: string) => ({
    customerNotice,
    consent: { status, note, method: 'whatsapp', respondedName: name, respondedAt: dayIn(world, -2) },
  });
  const undelivered = { mode: 'inform', deliveryStatus: 'failed', deliveryError: 'The mailbox is full.', recipient };
  const effects = [
    { kind: 'voucherFlag', status: 'applied', summary: '1 voucher marked out of date' },
    { kind: 'supplierSync', status: 'failed', error: 'The work order has been invoiced and was left as it is.' },
  ];
  // The first two rows point at each other through idFor(2) and idFor(1), so they must stay in the
  // first two places. Their prices of 9000 and -9000 cancel out.
  const rows: Row[] = [
    [
      'service_upgrade',
      'completed',
      'Upgraded to a suite in Jaipur',
      9000,
      { ...answered('declined', 'Too dear after all'), reversedByAmendmentId: idFor(2) },
    ],
    [
      'service_upgrade',
      'completed',
      'Reversal: Upgraded to a suite in Jaipur',
      -9000,
      { reversesAmendmentId: idFor(1) },
    ],
    [
      'other',
      'rejected',
      'Goodwill credit for the late quotation',
      -5000,
      { rejectionReason: 'The price holds a discount already' },
    ],
    ['service_addition', 'cancelled', 'Added a balloon ride on day 2', 24_000],
    ['emergency_expense', 'processing', 'Courier for the passports', 900, answered('accepted', 'Fine, and thank you')],
    ['supplier_change', 'approved', 'Another car company in Udaipur', 0, { effects }],
    ['other', 'approved', 'Fee for the late check-out', 1500, { customerNotice: undelivered }],
    ['other', 'approved', 'Festival surcharge of the palace', 3200, { customerNotice, consent: { status: 'pending' } }],
    ['other', 'pending', 'Credit for the closed pool', -2000, { customerNotice: { mode: 'inform' } }],
    ['other', 'pending', 'Photographer at Amber Fort', 6000],
  ];
  return rows.map(([amendmentType, status, description, sellingPrice, more], i) => {
    // The first row lies 14 days back and the tenth 5 days back. The added milliseconds come to 12
    // hours and 22 minutes.
    const createdAt = new Date(Date.parse(dayIn(world, i - 14)) + 44_520_000).toISOString();
    // The row's own fields are spread last, so they win over the defaults, such as the notice with
    // mode 'none'. A price of 9000 gives a cost of 7200, a margin of 1800, tax of 450 and a total
    // of 9450.
    const amendment: StoredAmendment = {
      id: idFor(i + 1),
      bookingId: booking._id,
      amendmentNumber: `AM-${number}-${i + 1}`,
      amendmentType,
      category: 'miscellaneous',
      status,
      description,
      reason: 'Agreed with the customer on the phone',
      createdAt,
      effectiveDate: dayIn(world, i - 14),
      requestedBy: { source: 'customer', name },
      customerNotice: { mode: 'none' },
      ...pricedAmendment(booking, { quantity: 1, sellingPrice, costPrice: sellingPrice * 0.8 }, 5),
      ...more,
    };
    // Done row by row from the oldest, so the instalment of an earlier charge is already there
    // when a later credit looks for unpaid money.
    if (counted(amendment)) moveContract(booking, moneyOf(amendment).total, amendment);
    return amendment;
  });
}
