/*
 * Picks at most one signal for a customer by returning at the first check that holds: archived,
 * then over the credit limit, then documents to renew. The order of the checks is therefore the
 * order of importance.
 */
import { todayKey } from '@/core/dates/dayKey';
import { timeAgoInSentence } from '@/core/dates/timeAgo';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import type { Customer, CustomerSummary } from '@/records/customers/Customer';
import { documentsNeedingAttention } from '@/records/customers/customerDocuments';
import { creditLimitOf, overCreditLimit } from '@/records/customers/customerTexts';

/**
 * CustomerCard takes "neutral" to mean archived when it chooses the icon.
 */
export type CustomerSignal = { text: string; tone: 'danger' | 'warning' | 'neutral' };

/** The one thing about a customer that most needs attention. `currency` is that of the summary. */
export function customerSignal(
  customer: Customer,
  summary: CustomerSummary | undefined,
  currency: string,
  now: Date = new Date(),
): CustomerSignal | null {
  if (customer.isDeleted) {
    return { tone: 'neutral', text: joined(['Archived', timeAgoInSentence(customer.deletedAt, now)], ' ') };
  }
  // A limit in another currency does not count: a limit in AED against a summary in INR falls
  // through to the documents.
  if (overCreditLimit(customer, summary, currency)) {
    return { tone: 'danger', text: `Over the ${formatMoney(creditLimitOf(customer), currency)} credit limit` };
  }
  // On 10 June, one document that ended on 9 June and one that ends on 20 June give a length of 2.
  const { length } = documentsNeedingAttention(customer.identificationDocuments, todayKey(now));
  if (length === 0) return null;
  return { tone: 'warning', text: length === 1 ? 'A document needs renewing' : `${length} documents need renewing` };
}
