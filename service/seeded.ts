import { BOOKING_ROWS, type BookingRow } from './bookings/bookingRows';
import { idOf } from './ids';
import { LEAD_ROWS, type LeadOddity } from './leads/leadRows';
import { FIRST_OPEN_QUOTATION, QUOTATION_ROWS } from './quotations/quotationRows';

// Seeded records by what they are good for. Tests name them so; rows are appended to the seeds, and these stay.

const quotation = (number: number) => ({ id: idOf('quotation', number), number: `QT-${2000 + number}` });
const booking = (number: number) => ({ id: idOf('booking', number), number: `BK-${1000 + number}` });
const atDesk = (purpose: BookingRow['desk']) => booking(BOOKING_ROWS.findIndex(({ desk }) => desk === purpose) + 1);

const withOddity = (oddity: string) => booking(BOOKING_ROWS.findIndex(({ odd }) => odd === oddity) + 1);

export const SEEDED_QUOTATIONS = {
  booked: quotation(1),
  /** Became `SEEDED_BOOKINGS.partlyPaid`. */
  bookedAndPartlyPaid: quotation(4),
  /** Three packages, and a chat. */
  opened: quotation(31),
  unopened: quotation(32),
  withChangeRequests: quotation(36),
  /** Went out by e-mail, and has been changed since. */
  changedSinceSent: quotation(37),
  /** Two packages, for `SEEDED_CUSTOMERS.ordinary`. */
  draft: quotation(41),
  emptyDraft: quotation(42),
  acceptedOnline: quotation(44),
  acceptedByAgent: quotation(45),
  declined: quotation(46),
  expired: quotation(48),
  departed: quotation(50),
  /** Three packages: on trade terms with its own policies, at a loss, and never priced. */
  oddlyPriced: quotation(FIRST_OPEN_QUOTATION + QUOTATION_ROWS.findIndex(({ oddlyPriced }) => oddlyPriced)),
  /** Sent, with five packages and a link on the agency's own domain. */
  manyPackages: quotation(FIRST_OPEN_QUOTATION + QUOTATION_ROWS.findIndex(({ ownDomain }) => ownDomain)),
};

export const SEEDED_BOOKINGS = {
  domestic: booking(1),
  /** Confirmed, three stays in Kerala, two of three instalments paid. */
  partlyPaid: booking(4),
  /** Confirmed, with flights. */
  abroad: booking(20),
  /** Ongoing, with a charge and a credit, added and removed lines, and all that the desks write on a line. */
  amended: booking(BOOKING_ROWS.findIndex(({ amended }) => amended === 'throughout') + 1),
  /** Without dates, travellers and lines. */
  empty: booking(BOOKING_ROWS.findIndex(({ overview }) => overview === 'empty') + 1),
  /** Billed abroad at a locked rate; two passports end too soon, and one traveller has withdrawn. */
  foreignRate: booking(BOOKING_ROWS.findIndex(({ overview }) => overview === 'foreignRate') + 1),
  /** A room total with a supplement, a night without a hotel, and a hand-entered hotel stored with totals alone. */
  unevenStays: booking(BOOKING_ROWS.findIndex(({ unevenStays }) => unevenStays) + 1),
  flightsRemoved: booking(BOOKING_ROWS.findIndex(({ amended }) => amended === 'flightsRemoved') + 1),
  /** Work orders in every state, with payment plans in two currencies. */
  withSuppliers: atDesk('suppliers'),
  /** Changes in every status, two of them waiting for approval. */
  withChanges: atDesk('changes'),
  /** Billed in dollars, with a receipt, a refund and a cheque that has not cleared. */
  mixedPayments: atDesk('mixedPayments'),
  withoutSchedule: atDesk('noSchedule'),
  /** Completed, and its settlement closed. */
  settled: atDesk('settled'),
  /** Confirmed, with copies sent, unsent, out of date and void, soft and hard blockers, and a supplier of three movements. */
  vouchered: booking(BOOKING_ROWS.findIndex(({ papers }) => papers === 'vouchers') + 1),
  /** Pending, with every supplier confirmed, the deposit paid, travellers who need a visa and an amendment's instalment. */
  readyToConfirm: booking(BOOKING_ROWS.findIndex(({ papers }) => papers === 'readyToConfirm') + 1),
  /** Abroad and urgent, with passport expiries and an insurance that ends with the trip. */
  overpaid: withOddity('overpaid'),
  /** Its ledger has missed the deposit, and its second instalment was credited. */
  staleLedger: withOddity('staleLedger'),
  /** Without price and customer. */
  bare: withOddity('bare'),
};

export const SEEDED_CUSTOMERS = {
  ordinary: { id: idOf('customer', 1), name: 'Karan Malhotra' },
  /** A business with a GSTIN. */
  company: { id: idOf('customer', 3), name: 'Sahyadri Software' },
  /** A VIP, and the customer of `SEEDED_BOOKINGS.partlyPaid`. */
  owing: { id: idOf('customer', 4), name: 'Ananya Rao' },
  /** Holds a visa that is not valid yet. */
  visaToCome: { id: idOf('customer', 10), name: 'Rahul Bhatia' },
  /** A business on custom terms, with a billing address. */
  overLimit: { id: idOf('customer', 11), name: 'Zenith Events' },
  /** Owes more rupees than its limit has dirhams. */
  limitAbroad: { id: idOf('customer', 16), name: 'Al Noor Holidays' },
  archived: { id: idOf('customer', 29), name: 'Prakash Shetty' },
};

function oddLead(oddity: LeadOddity) {
  const place = LEAD_ROWS.findIndex(({ odd }) => odd === oddity);
  return { id: idOf('lead', place + 1), name: String(LEAD_ROWS[place]?.from) };
}

export const SEEDED_LEADS = {
  /** New, and with nobody. */
  unanswered: { id: idOf('lead', 2), name: 'Tanvi Shah' },
  /** Priya's, and past the deadline of the first response. */
  breached: { id: idOf('lead', 4), name: 'Rebecca Lobo' },
  nameless: oddLead('nameless'),
  emailOnly: oddLead('emailOnly'),
  /** Its phone has no country code. */
  localNumber: oddLead('localNumber'),
  ownerLeft: oddLead('ownerLeft'),
  /** Lost for now. */
  comingBack: oddLead('comingBack'),
  /** A follow-up, but no history of it. */
  loneFollowUp: oddLead('loneFollowUp'),
  /** Stops that are only names, and a party of which only the size is known. */
  plainStops: oddLead('plainStops'),
  /** Every preference, child ages, tags, notes and attribution. */
  detailed: oddLead('detailed'),
};
