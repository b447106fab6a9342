import { idOf } from '@service/ids';
import type { World } from '@service/World';
import { act, waitFor } from '@testing-library/react-native';
import { openHook, signIn } from '@tests/hookSession';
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
import { useCreateCustomer, useUpdateCustomer } from './customerWrites';

const get = jest.spyOn(api, 'get');
const post = jest.spyOn(api, 'post');
const KARAN = idOf('customer', 1);
const ANANYA = idOf('customer', 4);

let world: World;
beforeEach(async () => {
  world = await signIn('priya');
  get.mockClear();
  post.mockClear();
});

test('the list is read page by page', async () => {
  const list = openHook(() => useCustomerList('', 'all'));
  await waitFor(() => expect(list.current.hasNextPage).toBe(true));
  await act(() => list.current.fetchNextPage());
  await waitFor(() => expect(list.current.hasNextPage).toBe(false));
  expect(list.current.data?.pages.map(({ items }) => items.length)).toEqual([20, 8]);
  expect(list.current.data?.pages[0]?.pagination?.totalCount).toBe(28);
  expect(get.mock.calls.map(([, config]) => config?.params)).toEqual([
    { page: 1, limit: 20 },
    { page: 2, limit: 20 },
  ]);
});

test.each<[string, CustomerFilter, string[]]>([
  ['rao', 'all', ['Ananya Rao']],
  ['', 'vip', ['Vivek Menon', 'Zenith Events', 'Ananya Rao']],
  ['zenith', 'b2b', ['Zenith Events']],
  ['zenith', 'b2c', []],
  ['', 'archived', ['Olivia Dsouza', 'Prakash Shetty']],
])('a search for "%s" among %s', async (search, filter, names) => {
  const list = openHook(() => useCustomerList(search, filter));
  await waitFor(() => expect(list.current.data?.pages[0]?.items.map(customerName)).toEqual(names));
});

test('figures come in one request for each page of the list', async () => {
  world.faults.push({ path: '/batch-summary', status: 500 });
  const pages = [[{ _id: KARAN }], [], [{ _id: ANANYA }, {}]];
  const figures = openHook(() => useCustomerSummaries(pages));
  expect([...figures.current.pending]).toEqual([KARAN, ANANYA]);
  await waitFor(() => expect(figures.current.pending.size).toBe(0));
  expect(Object.keys(figures.current.byId)).toEqual([ANANYA]);
  expect(figures.current.byId[ANANYA]).toMatchObject({ totalBookings: 1, lastBooking: { bookingNumber: 'BK-1004' } });
  expect(post.mock.calls.map(([, body]) => body)).toEqual([{ customerIds: [KARAN] }, { customerIds: [ANANYA] }]);
});

test('a customer comes with figures and history, and shows a change at once', async () => {
  const opened = openHook(() => ({
    customer: useCustomer(ANANYA),
    summary: useCustomerSummary(ANANYA),
    history: useCustomerHistory(ANANYA),
    update: useUpdateCustomer(ANANYA),
  }));
  const { history, summary } = await waitFor(() => {
    const { bookings, quotations, invoices } = opened.current.history;
    expect([bookings, quotations, invoices].map(({ status }) => status)).toEqual(['success', 'success', 'success']);
    expect(opened.current.summary.isSuccess).toBe(true);
    return opened.current;
  });
  expect(history.bookings.data?.map(({ bookingNumber }) => bookingNumber)).toEqual(['BK-1004']);
  expect(history.quotations.data?.map(({ _id }) => _id)).toContain(idOf('quotation', 4));
  const received = history.invoices.data?.reduce((sum, { totals }) => sum + Number(totals?.amountPaid), 0);
  expect(received).toBe(summary.data?.totalSpent);

  await act(() => opened.current.update.mutateAsync({ customerDetails: { lastName: 'Rao-Iyer' } }));
  expect(customerName(opened.current.customer.data ?? {})).toBe('Ananya Rao-Iyer');
});

test('a new customer joins the list, one without a number is refused', async () => {
  const opened = openHook(() => ({ list: useCustomerList('lotus', 'b2b'), create: useCreateCustomer() }));
  const found = () => opened.current.list.data?.pages[0]?.items.map(customerName);
  await waitFor(() => expect(found()).toEqual([]));
  const lotus = { customerType: 'b2b', customerDetails: { companyName: 'Lotus Club' } };
  await act(() =>
    expect(opened.current.create.mutateAsync(lotus)).rejects.toMatchObject({ response: { status: 422 } }),
  );
  const mobile = '+912240021122';
  await act(() =>
    opened.current.create.mutateAsync({ ...lotus, customerDetails: { ...lotus.customerDetails, mobile } }),
  );
  await waitFor(() => expect(found()).toEqual(['Lotus Club']));
});
