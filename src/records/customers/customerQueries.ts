/*
 * Reads customers, their figures and their history from the service through React Query. Every
 * hook takes its key from `customerKeys`, whose shared beginnings let a group of cached answers be
 * addressed together. List pages feed `useCustomerSummaries`, which asks for figures page by page
 * and falls back on figures already in the cache while an answer is on its way. Single customers
 * have separate queries for the record, the summary and each kind of history.
 */
import { type QueryClient, useInfiniteQuery, useQueries, useQuery, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { paginationPages } from '@/core/api/paginationPages';
import { readData } from '@/core/api/readData';
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import type { Booking } from '@/records/bookings/Booking';
import type { Invoice } from '@/records/invoices/Invoice';

import type { Customer, CustomerSummary, DeletionCheck } from './Customer';
import type { CustomerFilter } from './customerOptions';

type HistoryKind = 'bookings' | 'quotations' | 'invoices';

/**
 * Keys run from general to particular because React Query matches them by their beginning:
 * `lists()` covers every search and filter, `histories(id)` all kinds for one customer. The
 * batches under "summaries" and the single "summary" are separate branches, so matching one
 * doesn't reach the other.
 */
export const customerKeys = {
  lists: () => ['customers', 'list'],
  list: (search: string, filter: string) => ['customers', 'list', { search, filter }],
  allSummaries: () => ['customers', 'summaries'],
  summaries: (customerIds: readonly string[]) => ['customers', 'summaries', customerIds],
  detail: (customerId: string) => ['customers', 'detail', customerId],
  summary: (customerId: string) => ['customers', 'summary', customerId],
  histories: (customerId: string) => ['customers', 'history', customerId],
  history: (customerId: string, kind: HistoryKind) => ['customers', 'history', customerId, kind],
};

/**
 * Encoding keeps an id in one path segment: "a/1" becomes "a%2F1" instead of adding a level.
 */
export const customerPath = (customerId: string, more = '') => `/customers/${encodeURIComponent(customerId)}${more}`;

/**
 * The type demands an entry for each filter, so a new filter doesn't compile until its parameters
 * are given here.
 */
const FILTER_PARAMS: Readonly<Record<CustomerFilter, object>> = {
  all: {},
  b2c: { customerType: 'b2c' },
  b2b: { customerType: 'b2b' },
  vip: { customerTier: 'vip' },
  archived: { archived: 'only' },
};

/**
 * Search and filter are both in the key, so each combination keeps its own pages. Spreading an
 * empty search adds nothing, which leaves the parameter out.
 */
export const useCustomerList = (search: string, filter: CustomerFilter) =>
  useInfiniteQuery({
    queryKey: customerKeys.list(search, filter),
    ...paginationPages<Customer>('/customers/all-customers', 'data', {
      ...FILTER_PARAMS[filter],
      ...(search && { search }),
    }),
  });

export type CustomerSummaryBatch = {
  byId: Readonly<Record<string, CustomerSummary>>;
  /** The customers whose figures are on their way. */
  pending: ReadonlySet<string>;
};

type SummariesById = CustomerSummaryBatch['byId'];

/** What has been read of these customers: after one has left the list, the others stand on pages of another make-up. */
function knownSummaries(client: QueryClient, customerIds: readonly string[]): SummariesById {
  // Gives pairs of key and data for every cached batch. The data is undefined while a batch is
  // loading or after it has failed, hence the `byId?.` below. Placeholders aren't stored in the
  // cache, so what is found here has really been read.
  const read = client.getQueriesData<SummariesById>({ queryKey: customerKeys.allSummaries() });
  // Suppose A and B were read as one batch and A has left, so the page is now B and C: B is found
  // in the old batch, C in none. An id found in several batches takes the later one in the cache's
  // order.
  const known = customerIds.map((id) => [id, read.findLast(([, byId]) => byId?.[id])?.[1]?.[id]]);
  return Object.fromEntries(known.filter(([, summary]) => summary));
}

/** The figures of a list, one request for each of its pages. */
export function useCustomerSummaries(pages: readonly (readonly Customer[])[]): CustomerSummaryBatch {
  const client = useQueryClient();
  // Customers without an id are dropped, then pages left empty. `combine` pairs answers with these
  // batches by position, so both must come from this one array.
  const batches = pages
    .map((customers) => customers.flatMap(({ _id }) => _id ?? []))
    .filter((customerIds) => customerIds.length > 0);
  return useQueries({
    queries: batches.map((customerIds) => ({
      queryKey: customerKeys.summaries(customerIds),
      queryFn: async (): Promise<SummariesById> =>
        (await api.post('/customers/batch-summary', { customerIds })).data.data,
      // Called when the batch has no data of its own. It returns an object even when nothing is
      // known, so a loading batch counts as placeholder data, on which `pending` relies.
      placeholderData: () => knownSummaries(client, customerIds),
    })),
    // Merges the batches into one record; those without data add nothing. An id is pending only
    // while its batch shows a placeholder that lacks it, so known figures stay visible during a
    // new read. A failed batch has no placeholder any more, so its customers stop pending and
    // simply have no figures.
    combine: (answers) => ({
      byId: Object.assign({}, ...answers.map(({ data }) => data)),
      pending: new Set(
        batches.flatMap((customerIds, i) =>
          answers[i]?.isPlaceholderData ? customerIds.filter((id) => !answers[i]?.data?.[id]) : [],
        ),
      ),
    }),
  });
}

export const fetchCustomer = (customerId: string): Promise<Customer> => readData(customerPath(customerId));

export const useCustomer = (customerId: string) =>
  useQuery({ queryKey: customerKeys.detail(customerId), queryFn: () => fetchCustomer(customerId) });

export const useCustomerSummary = (customerId: string) =>
  useQuery({
    queryKey: customerKeys.summary(customerId),
    queryFn: (): Promise<CustomerSummary> => readData(customerPath(customerId, '/financial-summary')),
  });

/**
 * Applies to each kind separately; older records beyond it aren't read, so a history may be
 * shorter than the customer's totals suggest.
 */
export const HISTORY_LENGTH = 50;

/** The customer's latest bookings, quotations and invoices, newest first. */
export function useCustomerHistory(customerId: string, enabled = true) {
  // The endpoints differ in how they take the order, so it is added to each request. Invoices go
  // by issue date, not by creation.
  const asked = { customerId, limit: HISTORY_LENGTH };
  return {
    bookings: useQuery({
      queryKey: customerKeys.history(customerId, 'bookings'),
      queryFn: (): Promise<Booking[]> => readData('/bookings', { ...asked, sort: '-createdAt' }),
      enabled,
    }),
    quotations: useQuery({
      queryKey: customerKeys.history(customerId, 'quotations'),
      // This endpoint wraps its list in an object; unwrapping it here lets all three queries give
      // plain arrays.
      queryFn: async (): Promise<QuotationRecord[]> =>
        (await readData<{ quotations: QuotationRecord[] }>('/quotations', { ...asked, sortOrder: 'desc' })).quotations,
      enabled,
    }),
    invoices: useQuery({
      queryKey: customerKeys.history(customerId, 'invoices'),
      queryFn: (): Promise<Invoice[]> => readData('/invoices', { ...asked, sort: '-issueDate' }),
      enabled,
    }),
  };
}

/** What is linked to the customer, asked before archiving. */
export const checkDeletion = (customerId: string): Promise<DeletionCheck> =>
  readData(customerPath(customerId, '/deletion-check'));
