/*
 * Runs the customer hooks against a simulated service with seeded records and checks both what
 * they return and which requests they send. Each test opens its hooks after signing in, and tests
 * that change something open the reading and writing hooks together, so that a write must show in
 * what is being read. Failures and special answers are queued in `world.faults` before the request
 * they are meant for.
 */
import { seedCustomers } from '@service/customers/customerSeeds';
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS, SEEDED_QUOTATIONS } from '@service/seeded';
import { recordsOf, type World } from '@service/World';
import { act, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { openHook, signIn } from '@tests/hookSession';
import { pageSizes, readAllPages } from '@tests/pages';
import { api } from '@/core/api/api';
import type { CustomerFilter } from './customerOptions';
import {
  useCustomer,
  useCustomerHistory,
  useCustomerList,
  useCustomerSummaries,
  useCustomerSummary,
} from './customerQueries';
import { customerName } from './customerTexts';
import { useArchiveCustomer, useCreateCustomer, useUpdateCustomer } from './customerWrites';

/**
 * A spy without a replacement passes the call on, so requests are still answered and are merely
 * recorded.
 */
const get = jest.spyOn(api, 'get');
const post = jest.spyOn(api, 'post');
const KARAN = SEEDED_CUSTOMERS.ordinary.id;
const ANANYA = SEEDED_CUSTOMERS.owing.id;

let world: World;
beforeEach(async () => {
  world = await signIn('priya');
  // Cleared after signing in, so that the calls inspected later are the test's own.
  get.mockClear();
  post.mockClear();
});

test('the list is read page by page', async () => {
  const list = openHook(() => useCustomerList('', 'all'));
  await readAllPages(list);
  // Archived customers are left out of the expected total because the "all" list isn't supposed to
  // show them.
  const total = recordsOf(world, seedCustomers).filter(({ isDeleted }) => !isDeleted).length;
  expect(list.current.data?.pages.map(({ items }) => items.length)).toEqual(pageSizes(total));
  expect(list.current.data?.pages[0]?.pagination?.totalCount).toBe(total);
  // An empty search and the "all" filter must add no parameters, so page and limit stand alone.
  expect(get.mock.calls.slice(0, 2).map(([, config]) => config?.params)).toEqual([
    { page: 1, limit: 20 },
    { page: 2, limit: 20 },
  ]);
});

// `found` may be only part of the answer, so each row also names somebody who must be missing.
// That second name is what tests the row that expects nobody.
test.each<[string, CustomerFilter, found: string[], passedOver: string]>([
  ['rao', 'all', ['Ananya Rao'], 'Vivek Menon'],
  ['', 'vip', ['Vivek Menon', 'Zenith Events', 'Ananya Rao'], 'Karan Malhotra'],
  ['zenith', 'b2b', ['Zenith Events'], 'Ananya Rao'],
  ['zenith', 'b2c', [], 'Zenith Events'],
  ['', 'archived', ['Olivia Dsouza', 'Prakash Shetty'], 'Ananya Rao'],
])('a search for "%s" among %s', async (search, filter, found, passedOver) => {
  const list = openHook(() => useCustomerList(search, filter));
  await waitFor(() => expect(list.current.isSuccess).toBe(true));
  const names = list.current.data?.pages[0]?.items.map(customerName);
  expect(names).toEqual(expect.arrayContaining(found));
  expect(names).not.toContain(passedOver);
});

test('figures come in one request for each page of the list', async () => {
  // This failure meets the first batch request, the one for Karan's page, and must not affect the
  // figures of the other page.
  world.faults.push({ path: '/batch-summary', status: 500 });
  // The empty page must cause no request, and the customer without an id must be left out of the
  // last one: three pages, two requests.
  const pages = [[{ _id: KARAN }], [], [{ _id: ANANYA }, {}]];
  const figures = openHook(() => useCustomerSummaries(pages));
  expect([...figures.current.pending]).toEqual([KARAN, ANANYA]);
  // A failed request has to end the waiting too; otherwise Karan would stay pending for ever.
  await waitFor(() => expect(figures.current.pending.size).toBe(0));
  expect(Object.keys(figures.current.byId)).toEqual([ANANYA]);
  expect(figures.current.byId[ANANYA]?.lastBooking?.bookingNumber).toMatch(/^BK-/);
  expect(post.mock.calls.map(([, body]) => body)).toEqual([{ customerIds: [KARAN] }, { customerIds: [ANANYA] }]);
});

test('an archived customer leaves the list at once, one whom the service keeps stays; the others keep their figures', async () => {
  // The figures take their pages from the list in the same hook, so a customer leaving the list
  // changes the batches at once.
  const opened = openHook(() => {
    const list = useCustomerList('', 'all');
    const pages = list.data?.pages.map(({ items }) => items) ?? [];
    return {
      ids: pages.flat().map(({ _id }) => _id ?? ''),
      figures: useCustomerSummaries(pages),
      archive: useArchiveCustomer(),
    };
  });
  // One full page holds 20 customers, so by now the figures of the whole first page have arrived.
  await waitFor(() => expect(Object.keys(opened.current.figures.byId)).toHaveLength(20));
  const [leaving = '', staying = ''] = opened.current.ids;
  // Holds up further reads of the list until `readOn` is called, so that the departure checked
  // below has to come from the cached list and not from a fresh answer.
  const readOn = holdBack(world, { path: '/customers/all-customers', times: 9 });
  const body = { data: { blocked: [{ id: leaving }] } };
  // The two answers are used in turn. Both have status 200, but the first names the customer as
  // blocked, which must count as not archived; the second blocks nobody.
  world.faults.push(
    { path: '/customers/delete', status: 200, body },
    { path: '/customers/delete', status: 200, body: {} },
  );
  await act(() => opened.current.archive.mutateAsync(leaving));
  expect(opened.current.ids).toContain(leaving);
  await act(() => opened.current.archive.mutateAsync(leaving));
  expect(opened.current.ids).not.toContain(leaving);
  // With one customer gone the page has another set of ids and so another query key. The figures
  // read under the old key must carry over.
  expect(opened.current.figures.byId[staying]).toBeDefined();
  readOn();
});

test('a customer comes with figures and history, and shows a change at once', async () => {
  const opened = openHook(() => ({
    customer: useCustomer(ANANYA),
    summary: useCustomerSummary(ANANYA),
    history: useCustomerHistory(ANANYA),
    update: useUpdateCustomer(ANANYA),
  }));
  // Hands back the hook's result once all the histories and the summary have succeeded, so the
  // data below can be read without further waiting.
  const { history, summary } = await waitFor(() => {
    const { bookings, quotations, invoices } = opened.current.history;
    expect([bookings, quotations, invoices].map(({ status }) => status)).toEqual(['success', 'success', 'success']);
    expect(opened.current.summary.isSuccess).toBe(true);
    return opened.current;
  });
  expect(history.bookings.data?.map(({ bookingNumber }) => bookingNumber)).toContain(SEEDED_BOOKINGS.partlyPaid.number);
  // The summary and the history come from separate requests and must agree on the number of
  // bookings.
  expect(history.bookings.data).toHaveLength(summary.data?.totalBookings ?? 0);
  expect(history.quotations.data?.map(({ _id }) => _id)).toContain(SEEDED_QUOTATIONS.bookedAndPartlyPaid.id);
  // The total spent must equal what has been paid on the invoices, not what they were made out
  // for.
  const received = history.invoices.data?.reduce((sum, { totals }) => sum + Number(totals?.amountPaid), 0);
  expect(received).toBe(summary.data?.totalSpent);

  const customerDetails = { firstName: 'Ananya', lastName: 'Rao-Iyer', mobile: '+919845067120' };
  await act(() => opened.current.update.mutateAsync({ customerDetails }));
  // Read without waiting, so the cached customer must already be changed when the update resolves.
  expect(customerName(opened.current.customer.data ?? {})).toBe('Ananya Rao-Iyer');
});

test('a new customer joins the list, one without a number is refused', async () => {
  const opened = openHook(() => ({ list: useCustomerList('lotus', 'b2b'), create: useCreateCustomer() }));
  const found = () => opened.current.list.data?.pages[0]?.items.map(customerName);
  // The search finds nobody at first, which ties the later appearance to the creation.
  await waitFor(() => expect(found()).toEqual([]));
  const lotus = { customerType: 'b2b', customerDetails: { companyName: 'Lotus Club' } };
  await act(() =>
    expect(opened.current.create.mutateAsync(lotus)).rejects.toMatchObject({ response: { status: 422 } }),
  );
  const mobile = '+912240021122';
  // The details are spread a second time because a plain `customerDetails: { mobile }` would
  // replace the whole object and lose the company name.
  await act(() =>
    opened.current.create.mutateAsync({ ...lotus, customerDetails: { ...lotus.customerDetails, mobile } }),
  );
  await waitFor(() => expect(found()).toEqual(['Lotus Club']));
});
