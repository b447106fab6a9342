/*
 * Turns the outcome of a deletion check into the title and message of the archive dialog. Blockers
 * come first: with at least one, the text tells what to settle and leaves warnings and counts
 * unread. Otherwise the message is put together from sentences, and those with nothing to say drop
 * out. A missing check reads like one without blockers, warnings or counts.
 */
import { joinLabels } from '@/core/text/joined';
import { plural } from '@/core/text/plural';

import type { DeletionCheck, LinkedMatter } from './Customer';

export type ArchiveDialogText = { blocked: boolean; title: string; message: string };

export const detailsOf = (matters: readonly LinkedMatter[] | null | undefined, separator: string): string =>
  (matters ?? []).map(({ detail }) => detail).join(separator);

/** "2 bookings, 1 invoice and 3 quotations". */
function recordsText({ bookings, invoices, quotations }: NonNullable<DeletionCheck['counts']>): string {
  // A count that is zero or missing gives no string here, so the filter below drops it and "0
  // bookings" is never printed.
  const parts = [
    bookings && plural(bookings, 'booking'),
    invoices && plural(invoices, 'invoice'),
    quotations && plural(quotations, 'quotation'),
  ];
  return joinLabels(parts.filter((part) => typeof part === 'string'));
}

/** What to ask, or to tell, somebody who wants to archive the customer. */
export function archiveCopy(customerName: string, check: DeletionCheck | null | undefined): ArchiveDialogText {
  const name = customerName || 'this customer';
  const { blockers, warnings, counts } = check ?? {};
  if (blockers?.length) {
    const them = blockers.length === 1 ? 'it' : 'them';
    return {
      blocked: true,
      title: `Can’t archive ${name} yet`,
      message: `${name} has ${detailsOf(blockers, ' and ')}. Settle or cancel ${them} first — archiving now would hide the customer this money is owed by.`,
    };
  }
  const records = recordsText(counts ?? {});
  // The verb follows the sum of all kinds: one booking alone "stays", one booking and one invoice
  // make 2 and "stay".
  const total = (counts?.bookings ?? 0) + (counts?.invoices ?? 0) + (counts?.quotations ?? 0);
  const sentences = [
    warnings?.length && `Note: ${detailsOf(warnings, ', ')}.`,
    'They will be hidden from customer lists and pickers.',
    records && `${records} ${total === 1 ? 'stays' : 'stay'} linked to this record.`,
    'You can bring them back from the Archived filter at any time.',
  ];
  // An empty list of warnings leaves 0 among the sentences and a missing one leaves undefined;
  // both fall out before the join.
  return { blocked: false, title: `Archive ${name}?`, message: sentences.filter(Boolean).join(' ') };
}
