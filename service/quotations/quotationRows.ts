import type { BookingRow } from '../bookings/bookingRows';

export type QuotationRow = {
  trip: BookingRow['trip'];
  status: 'draft' | 'sent' | 'accepted' | 'declined' | 'expired';
  /** A customer by number; without one it is that of the enquiry which names the quotation. */
  customer?: number;
  /** Days from today to the departure. */
  starts: number;
  party: BookingRow['party'];
  /** Days since it was written. */
  age: number;
  /** Days from today to the end of the offer. */
  stands: number;
  /** Names of the packages, the simplest first; one unless said otherwise. */
  packages?: string[];
  /** Currency of the customer, with its price in rupees. */
  currency?: [code: string, rate: string];
  /** The channel of each sending. */
  sent?: string[];
  /** Days from today to the next follow-up. */
  followUp?: number;
  views?: number;
  revision?: number;
  /** What the customer wants changed; a text that begins with "✓" has been dealt with. */
  requests?: string[];
  /** What the customer wrote in the chat, and what the agency answered. */
  chat?: string[];
  /** The staff have changed it since the customer got it. */
  unsent?: boolean;
  /** The last e-mail did not arrive. */
  bounced?: boolean;
  /** The customer accepted on their own page. */
  online?: boolean;
  reason?: string;
  /** Its three packages are one on trade terms, one sold at a loss and one never priced. */
  oddlyPriced?: boolean;
  /** Its link is served from the agency's own domain. */
  ownDomain?: boolean;
};

type Trip = QuotationRow['trip'];

const row = (
  trip: Trip,
  status: QuotationRow['status'],
  [age, stands, starts]: [age: number, stands: number, starts: number],
  party: QuotationRow['party'],
  more: Partial<QuotationRow> = {},
): QuotationRow => ({ trip, status, age, stands, starts, party, ...more });

/** Leads and tests name the open quotations by number, so these keep theirs however many bookings there are. */
export const FIRST_OPEN_QUOTATION = 31;

/** The number of the quotation that became the booking with this number. */
export const quotationOfBooking = (number: number): number =>
  number < FIRST_OPEN_QUOTATION ? number : number + QUOTATION_ROWS.length;

/** The quotations from QT-2031 on; those before and after them have become bookings. */
export const QUOTATION_ROWS: readonly QuotationRow[] = [
  row('maldives', 'sent', [9, 6, 58], [2, 0, 0], {
    packages: ['Beach bungalow', 'Water villa', 'Water villa with a private pool'],
    sent: ['email', 'link'],
    followUp: 2,
    views: 5,
    chat: [
      'Does the seaplane fly in the evening too?',
      'The last one leaves at four. We would put you on the speedboat after that.',
      'Perfect, thank you! We decide at the weekend.',
    ],
  }),
  row('kerala', 'sent', [11, 3, 30], [4, 0, 0], { sent: ['whatsapp'], followUp: -1 }),
  row('rajasthan', 'sent', [18, 12, 47], [3, 0, 0], { sent: ['email'], bounced: true, followUp: 0 }),
  row('goa', 'sent', [8, 0, 15], [2, 0, 0], { sent: ['whatsapp', 'whatsapp'], followUp: 0, views: 1 }),
  row('rajasthan', 'sent', [14, 21, 80], [2, 0, 0], {
    packages: ['Heritage hotels', 'Palace hotels'],
    currency: ['GBP', '108.4'],
    sent: ['email'],
    views: 2,
    followUp: 4,
  }),
  row('goa', 'sent', [19, 8, 38], [60, 0, 0], {
    sent: ['email', 'email'],
    revision: 3,
    views: 9,
    followUp: 1,
    requests: ['✓Two more rooms on the ground floor', 'Take the hall hire out of the price'],
  }),
  row('bali', 'sent', [16, 5, 28], [2, 0, 0], {
    packages: ['Terrace villa', 'Pool villa'],
    sent: ['email'],
    views: 3,
    unsent: true,
    followUp: 3,
    requests: ['Is there a villa with a garden?'],
  }),
  row('manali', 'sent', [21, 2, 10], [4, 2, 0], {
    sent: ['whatsapp'],
    views: 4,
    followUp: -2,
    requests: ['The children get sick in cabs: could we go by coach?'],
  }),
  row('kerala', 'sent', [17, 25, 66], [2, 0, 0], { sent: ['in_person'], revision: 2, followUp: 5 }),
  row('rajasthan', 'expired', [27, -6, 60], [4, 0, 0], { sent: ['email'], views: 1 }),
  row('bali', 'draft', [1, 14, 90], [2, 1, 0], {
    customer: 1,
    packages: ['Terrace villa', 'Pool villa'],
  }),
  row('goa', 'draft', [0, 14, 33], [2, 0, 0], { customer: 17, packages: [] }),
  row('manali', 'draft', [24, -3, 19], [2, 0, 0], { customer: 14 }),
  row('kerala', 'accepted', [13, 4, 42], [2, 2, 0], {
    customer: 15,
    packages: ['Hills and backwaters', 'With a private pool'],
    sent: ['link'],
    views: 7,
    online: true,
  }),
  row('triangle', 'accepted', [12, 9, 51], [6, 0, 0], { customer: 7, sent: ['email', 'email'], revision: 2 }),
  row('goa', 'declined', [31, -11, 22], [2, 1, 0], { customer: 8, sent: ['whatsapp'], reason: 'price_too_high' }),
  row('maldives', 'declined', [38, -16, 44], [2, 0, 0], {
    customer: 23,
    sent: ['email'],
    views: 2,
    reason: 'competitor_chosen',
  }),
  row('triangle', 'expired', [44, -20, 12], [2, 0, 0], { customer: 24, sent: ['whatsapp'] }),
  row('kerala', 'sent', [20, -2, 25], [2, 0, 1], { customer: 26, sent: ['whatsapp'], views: 2, followUp: -3 }),
  row('manali', 'sent', [6, 5, -1], [3, 0, 0], { customer: 18, sent: ['whatsapp'], followUp: 1 }),
  row('bali', 'draft', [5, 9, 70], [3, 1, 1], {
    customer: 7,
    packages: ['Trade rate', 'Monsoon offer', 'Still to price'],
    currency: ['IDR', '0.0052'],
    oddlyPriced: true,
  }),
  row('goa', 'sent', [4, 10, 58], [4, 0, 0], {
    customer: 9,
    packages: ['Essential', 'Comfort', 'Sea view', 'Suite', 'Private villa'],
    sent: ['link'],
    views: 1,
    followUp: 3,
    ownDomain: true,
  }),
];
