/*
 * Puts voucher facts into the short texts that the desk shows: number and revision, the last
 * delivery, and a line of facts for each entry. entryFacts takes the facts that depend on the kind
 * from ownFacts and adds the supplier's status and confirmation number. The builders leave empty
 * or false values in their lists and rely on joined to drop them.
 */
import { formatDate, formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { VoucherDelivery } from '@/records/bookings/BookingVoucher';

import type { VoucherDeskEntry } from './VoucherDeskEntry';

/**
 * The revision may be text or null, so numberText converts it before comparing: "2" is shown,
 * while null becomes 0 and is left out.
 */
type Numbered = { voucherNumber?: string | null; revision?: number | string | null };

/** "VC-12 · rev. 2"; the first revision goes unsaid. */
export const numberText = ({ voucherNumber, revision }: Numbered): string =>
  `${voucherNumber || 'No number'}${Number(revision) > 1 ? ` · rev. ${revision}` : ''}`;

function describeDelivery({ channel, to }: VoucherDelivery): string {
  const whom = to?.trim() ? ` to ${to.trim()}` : '';
  if (channel === 'email') return `Emailed${whom}`;
  if (channel === 'whatsapp') return `Marked as sent on WhatsApp${whom}`;
  // For this channel the recipient changes the wording, since "handed over to" would not fit the
  // shared pattern.
  if (channel === 'download') return whom ? `Marked as handed${whom}` : 'Marked as handed over';
  return `Marked as sent${whom}`;
}

export const datedDelivery = (delivery: VoucherDelivery): string =>
  joined([describeDelivery(delivery), formatDate(delivery.sentAt)]);

function ownFacts(entry: VoucherDeskEntry): unknown[] {
  switch (entry.kind) {
    case 'accommodation': {
      const { place, startDate, endDate, nights } = entry;
      const days = startDate && joined([formatDay(startDate), formatDay(endDate)], ' → ');
      return [place, days, nights > 0 && plural(nights, 'night')];
    }
    case 'transportation': {
      const { movementCount, firstDay, lastDay, vehicles } = entry;
      // Days 2 to 4 give "Day 2–4"; a single day, or no last day, gives "Day 2".
      const days = firstDay && `Day ${firstDay}${lastDay && lastDay !== firstDay ? `–${lastDay}` : ''}`;
      // Two vehicles are named and the rest counted, so three give "Car 0, Car 1 +1".
      const more = vehicles.length > 2 ? ` +${vehicles.length - 2}` : '';
      return [plural(movementCount, 'movement'), days, `${vehicles.slice(0, 2).join(', ')}${more}`];
    }
    case 'additional':
      return [entry.category, entry.place, formatDay(entry.startDate)];
    case 'itinerary':
      return [plural(entry.dayCount, 'day')];
  }
}

/** The statuses whose own name says nothing to an agent. */
const SUPPLIER_WORDS: Readonly<Record<string, string>> = { draft: 'not asked yet', 'on-hold': 'on hold' };

export function entryFacts(entry: VoucherDeskEntry): string {
  const { status, confirmationNumber } = entry.supplier;
  // The itinerary never shows a supplier status. A status without wording of its own appears in
  // lower case.
  const supplier = entry.kind !== 'itinerary' && status && `Supplier ${SUPPLIER_WORDS[status] ?? status.toLowerCase()}`;
  return joined([...ownFacts(entry), supplier, confirmationNumber && `Conf. ${confirmationNumber}`], '  ·  ');
}
