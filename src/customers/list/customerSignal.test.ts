/*
 * Runs customerSignal over a table of customers, each with the same balance of 50,000, the same
 * currency and a fixed time, and compares the text alone.
 */
import type { Customer } from '@/records/customers/Customer';

import { customerSignal } from './customerSignal';

/**
 * Months count from 0, so this is noon on 10 June 2026.
 */
const NOW = new Date(2026, 5, 10, 12);
const expired = { validUntil: '2026-06-09' };
/**
 * Meets two conditions at once, a limit below the balance and an expired document, so the rows
 * prove which one wins.
 */
const limited: Customer = { customerDetails: { creditLimit: 10_000 }, identificationDocuments: [expired] };
const yesterday = new Date(2026, 5, 9, 12).toISOString();

test.each<[string, Customer, string | undefined]>([
  ['the archive comes first', { ...limited, isDeleted: true, deletedAt: yesterday }, 'Archived yesterday'],
  ['an archive without a time', { isDeleted: true }, 'Archived'],
  ['the limit comes before documents', limited, 'Over the ₹10,000 credit limit'],
  ['a limit in the agency’s currency', { ...limited, defaultCurrency: 'INR' }, 'Over the ₹10,000 credit limit'],
  ['a limit in another currency is not compared', { ...limited, defaultCurrency: 'AED' }, 'A document needs renewing'],
  [
    'two documents',
    { identificationDocuments: [expired, null, { validUntil: '2026-06-20' }] } as Customer,
    '2 documents need renewing',
  ],
  [
    'documents that are not in force or never end',
    { identificationDocuments: [{ validFrom: '2026-06-11', validUntil: '2026-06-20' }, {}] },
    undefined,
  ],
])('%s', (_, customer, text) => {
  // A null signal reads as undefined through `?.`, which is what the last row expects.
  expect(customerSignal(customer, { outstandingBalance: 50_000 }, 'INR', NOW)?.text).toBe(text);
});
