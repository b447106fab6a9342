/*
 * Decides which desk entries have a copy to send to one audience, who can receive it, and how a
 * send made outside the app is written down. planSend sorts the entries into included and missing
 * and gives a block reason where the send can't go ahead. Its included list then feeds
 * sendServicesFor and recordRequestsFor, which turn entries back into booking lines. An entry can
 * cover several lines, so both flatten them. The functions work on their arguments alone and keep
 * no state.
 */
import { isStrictEmailAddress, sameAddress } from '@/core/contact/emailAddresses';
import type { VoucherAudience } from '@/records/bookings/BookingVoucher';

import { AUDIENCES, copyWord } from './deskStatus';
import type { ServiceLine, VoucherContact, VoucherCopy, VoucherDeskEntry, VoucherKind } from './VoucherDeskEntry';

export type IncludedCopy = { item: VoucherDeskEntry; copy: VoucherCopy };

export type SendPlan = {
  included: IncludedCopy[];
  missing: { item: VoucherDeskEntry; reason: string }[];
  blockReason: string | null;
};

export type SendRecipient = { email: string; name: string; source: string };

export type NamedService = { type: VoucherKind; serviceId: string };

/** How a send was made outside the app. */
export type SendRecord = { channel: string; to: string; note: string };

export type MarkSentRequest = ServiceLine & {
  revision: number;
  audience: VoucherAudience;
  sentVia: string;
  sentTo: string;
  recipientRole: 'traveller' | 'supplier';
  note: string;
};

const supplierName = ({ supplier, title }: VoucherDeskEntry) => supplier.name || title;

/**
 * Called for an entry whose copy is absent or not current, so a copy found here counts as out of
 * date. The check of copyAudiences comes first: an itinerary asked for a supplier copy must not
 * read as "issued yet".
 */
function whyMissing({ copyAudiences, copies }: VoucherDeskEntry, audience: VoucherAudience): string {
  if (!copyAudiences.includes(audience)) return `Has no ${copyWord(audience)}`;
  return copies[audience] ? 'Out of date — reissue it before sending' : `No ${copyWord(audience)} issued yet`;
}

function whyBlocked({ included, missing }: Omit<SendPlan, 'blockReason'>, audience: VoucherAudience): string | null {
  // The first missing entry speaks for the whole selection. Its first letter is lowered to follow
  // the colon: "Has no supplier copy" becomes "Nothing to send: has no supplier copy."
  if (included.length === 0) {
    const reason = missing[0]?.reason;
    return reason
      ? `Nothing to send: ${reason.charAt(0).toLowerCase()}${reason.slice(1)}.`
      : 'Select something to send.';
  }
  // Lower case makes "Fort" and "FORT" one supplier. Entries without a current copy don't count
  // here, so they can't cause this block.
  const suppliers = new Set(included.map(({ item }) => supplierName(item).toLowerCase()));
  return audience === 'supplier' && suppliers.size > 1
    ? 'Each supplier gets their own copy. Select one supplier’s services to send the supplier copy.'
    : null;
}

export function planSend(entries: readonly VoucherDeskEntry[], audience: VoucherAudience): SendPlan {
  const plan: Omit<SendPlan, 'blockReason'> = { included: [], missing: [] };
  for (const item of entries) {
    const copy = item.copies[audience];
    // A missing entry doesn't hold back the others; its reason reaches blockReason only when
    // nothing is included.
    if (copy?.state === 'current') plan.included.push({ item, copy });
    else plan.missing.push({ item, reason: whyMissing(item, audience) });
  }
  return { ...plan, blockReason: whyBlocked(plan, audience) };
}

/** Whose copies still have to go: what is "Not sent" may be the supplier's alone, and the traveller has theirs. */
export function audienceToSend(entries: readonly VoucherDeskEntry[]): VoucherAudience {
  const copiesFor = (audience: VoucherAudience) => planSend(entries, audience).included;
  const isWaiting = (audience: VoucherAudience) => copiesFor(audience).some(({ copy }) => !copy.delivered);
  // If no current copy is waiting, the guest's is offered again where there is one, otherwise the
  // supplier's. An empty selection therefore gives "supplier".
  return AUDIENCES.find(isWaiting) ?? (copiesFor('guest').length > 0 ? 'guest' : 'supplier');
}

export const servicesOf = ({ lines }: VoucherDeskEntry): NamedService[] =>
  lines.map(({ serviceType, serviceId }) => ({ type: serviceType, serviceId }));

export const sendServicesFor = (included: readonly IncludedCopy[]) => included.flatMap(({ item }) => servicesOf(item));

export function recipientsOnFile(
  entries: readonly VoucherDeskEntry[],
  audience: VoucherAudience,
  guest: VoucherContact | null,
): SendRecipient[] {
  // Spreading a null guest or an absent contact adds no fields, so the e-mail becomes empty below
  // and the filter drops that recipient.
  const contacts =
    audience === 'guest'
      ? [{ ...guest, source: 'Lead traveller' }]
      : entries.map((entry) => ({ ...entry.supplier.contact, source: supplierName(entry) }));
  // Addresses are trimmed before they are compared, and the first of several equal ones stays,
  // with its own name and source.
  return contacts
    .map(({ email, name, source }) => ({ email: email?.trim() ?? '', name: name ?? '', source }))
    .filter(
      ({ email }, index, all) =>
        isStrictEmailAddress(email) && all.findIndex((other) => sameAddress(other.email, email)) === index,
    );
}

export function recipientLabel(
  entries: readonly VoucherDeskEntry[],
  audience: VoucherAudience,
  guest: VoucherContact | null,
): string {
  if (audience === 'guest') return guest?.name || 'Lead traveller';
  const contact = entries.find(({ supplier }) => supplier.contact)?.supplier.contact;
  return contact?.name || (entries[0] && supplierName(entries[0])) || 'Supplier';
}

/**
 * Makes one request for each line, not for each entry: a sheet covering two movements gives two
 * requests with the same revision and audience.
 */
export const recordRequestsFor = (
  included: readonly IncludedCopy[],
  { channel, to, note }: SendRecord,
): MarkSentRequest[] =>
  included.flatMap(({ item, copy: { revision, audience } }) =>
    item.lines.map((line) => ({
      ...line,
      revision,
      audience,
      sentVia: channel,
      sentTo: to,
      recipientRole: audience === 'supplier' ? 'supplier' : 'traveller',
      note,
    })),
  );
