/*
 * Runs the booking queries and mutations as hooks against the `world` that `signIn` returns, and
 * checks both what they hold and which reads they send. Every test starts from a new sign-in as
 * fatima; the tests that need another role sign in again themselves. The spy on `api.get` is
 * shared by the whole file, so its calls are cleared wherever a test is to count only its own
 * reads.
 */
import { seedBookings } from '@service/bookings/bookingSeeds';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { recordsOf, type World } from '@service/World';
import { act, waitFor } from '@testing-library/react-native';
import { openHook, signIn } from '@tests/hookSession';
import { pageSizes, readAllPages } from '@tests/pages';
import { api } from '@/core/api/api';
import { dayKey, todayKey } from '@/core/dates/dayKey';
import { setIn } from '@/core/values/setIn';
import {
  useBooking,
  useBookingList,
  useBookingPayments,
  useBookingReadinessLists,
  useCanRecordPayment,
  useDeletePayment,
  useRecordPayment,
  viewParams,
} from './bookingQueries';
import { useBookingWebSettings, useUpdateBooking } from './form/bookingEditQueries';
import { buildUpdatePayload } from './form/buildUpdatePayload';
import { formFromBooking } from './form/formFromBooking';
import { readAmount } from './readAmount';
import { useCanEditBooking } from './useCanEditBooking';

const ANANYAS_TRIP = SEEDED_BOOKINGS.partlyPaid.id;
/**
 * The spy has no implementation of its own, so reads still go through and are merely recorded.
 */
const get = jest.spyOn(api, 'get');

let world: World;
// The clearing comes after the sign-in, so that a read made while signing in is not counted as the
// test's own.
beforeEach(async () => {
  world = await signIn('fatima');
  get.mockClear();
});

test('the list is read page by page, in the order of its view', async () => {
  const list = openHook(() => useBookingList('', 'all'));
  await readAllPages(list);
  expect(list.current.data?.pages.map(({ data }) => data.length)).toEqual(
    pageSizes(recordsOf(world, seedBookings).bookings.length),
  );
  // The view "all" adds no filter and the empty search adds no `q`, so the page and its limit are
  // the only parameters.
  expect(get.mock.calls.slice(0, 2).map(([, config]) => config?.params)).toEqual([
    { page: 1, limit: 20 },
    { page: 2, limit: 20 },
  ]);

  const found = openHook(() => useBookingList('kerala', 'upcoming'));
  await waitFor(() => expect(found.current.isSuccess).toBe(true));
  const [page] = found.current.data?.pages ?? [];
  const trips = page?.data ?? [];
  expect(trips.map(({ _id }) => _id)).toContain(ANANYAS_TRIP);
  expect(trips.map(({ _id }) => _id)).not.toContain(SEEDED_BOOKINGS.abroad.id);
  const starts = trips.map(({ tripDetails }) => dayKey(tripDetails?.startDate));
  // With one trip or none, the check of the order below would pass whatever the order was.
  expect(starts.length).toBeGreaterThan(1);
  // The expected list is made from the result itself: `filter` copies it without the past days and
  // `sort` orders the copy. One trip before today, or two in the wrong order, makes the two lists
  // differ.
  expect(starts).toEqual(starts.filter((day) => day >= todayKey()).sort());
});

test('upcoming trips start on the phone’s today or later, in whatever zone their days were written', () => {
  // Months count from 0, so this is 5 March, 22:40 on the phone's clock. The expected instant is
  // when 5 March begins at UTC+12, hence still 4 March in UTC.
  const evening = new Date(2026, 2, 5, 22, 40);
  expect(viewParams('upcoming', evening).startDate).toBe('2026-03-04T12:00:00.000Z');
});

test('a list that could not be read is not an empty one', async () => {
  // Only the work orders fail. Their reader turns the error into null, while the documents are
  // still read, so the query as a whole succeeds.
  world.faults.push({ path: '/suppliers/booking', status: 500 });
  const lists = openHook(() => useBookingReadinessLists(ANANYAS_TRIP));
  await waitFor(() => expect(lists.current.data).toEqual({ suppliers: null, documents: [] }));
});

test('a payment counts by the time its write is done, and once', async () => {
  const booking = openHook(() => useBooking(ANANYAS_TRIP));
  const payments = openHook(() => useBookingPayments(ANANYAS_TRIP));
  const record = openHook(() => useRecordPayment(ANANYAS_TRIP));
  const remove = openHook(() => useDeletePayment(ANANYAS_TRIP));
  // The mutation takes the payments known so far from this query's cache, and the count below
  // needs them too.
  await waitFor(() => expect(payments.current.isSuccess).toBe(true));
  const paidBefore = payments.current.data?.length ?? 0;
  await waitFor(() => expect(booking.current.isSuccess).toBe(true));

  // A function, because `booking.current` changes with each refetch; a value kept from before
  // would hide the change.
  const due = () => readAmount(booking.current.data?.payments?.balanceDue);
  const before = due();
  const installment = booking.current.data?.payments?.installments?.at(-1);
  const payment = {
    bookingId: ANANYAS_TRIP,
    installmentId: installment?._id,
    amount: 1000,
    paymentType: 'customer_payment',
    status: 'completed',
    idempotencyKey: 'once',
  };
  // No `waitFor` is needed after this: the mutation settles only once its `onSuccess` has
  // refetched the booking, and with it the payments, whose key lies below the booking's.
  await act(() => record.current.mutateAsync(payment));
  expect(due()).toBe(before - 1000);
  // The same body with the same key is sent again. The balance must stay at 1000 less than before,
  // not 2000 less, and the list must grow by one.
  await act(() => record.current.mutateAsync(payment));
  expect(due()).toBe(before - 1000);
  expect(payments.current.data).toHaveLength(paidBefore + 1);

  await act(() => remove.current.mutateAsync(payments.current.data?.at(-1)?._id ?? ''));
  expect(due()).toBe(before);
});

test('an update reads the booking anew, and with it its trip page and payments', async () => {
  // Fatima may not edit bookings, as the table at the end shows, so priya takes over in the same
  // world.
  await signIn('priya', world);
  const booking = openHook(() => useBooking(ANANYAS_TRIP));
  const page = openHook(() => useBookingWebSettings(ANANYAS_TRIP));
  const payments = openHook(() => useBookingPayments(ANANYAS_TRIP));
  const update = openHook(() => useUpdateBooking(ANANYAS_TRIP));
  await waitFor(() => expect([booking, page, payments].every(({ current }) => current.isSuccess)).toBe(true));

  // The three first reads are done by now; what is recorded from here on follows from the update.
  get.mockClear();
  const form = setIn(formFromBooking(booking.current.data), 'title', 'Kerala again');
  await act(() => update.current.mutateAsync(buildUpdatePayload(form)));
  await waitFor(() => expect(booking.current.data?.title).toBe('Kerala again'));
  const path = `/bookings/${ANANYAS_TRIP}`;
  // The match is exact and ordered: the booking first, then the two queries below its key, each
  // read once.
  expect(get.mock.calls.map(([read]) => read)).toEqual([
    path,
    `${path}/web-settings`,
    `/payments/booking/${ANANYAS_TRIP}`,
  ]);
});

// The columns are the name, whether that user may edit bookings, and whether they may record
// payments; together the rows cover all four combinations.
test.each([
  ['meera', true, true],
  ['priya', true, false],
  ['fatima', false, true],
  ['rohan', false, false],
])('%s may edit bookings: %s, record payments: %s', async (name, edits, records) => {
  await signIn(name);
  expect(openHook(useCanEditBooking).current).toBe(edits);
  expect(openHook(useCanRecordPayment).current).toBe(records);
});
