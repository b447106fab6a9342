/*
 * Drives the quotation read and write hooks against a simulated service and checks both what they
 * return and what they do to the query cache. `signIn` gives each test a new `world`, whose
 * records can be read directly and whose `faults` make chosen requests fail. The spies on `api`
 * show which requests went out, and the shared `cache` shows which queries were marked stale or
 * removed. Hooks are opened through `openHook` and writes run inside `act`, so that React has
 * settled before anything is asserted. The last test walks one draft through its stages up to a
 * booking.
 */
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_QUOTATIONS } from '@service/seeded';
import { newWorld, recordsOf, type World } from '@service/World';
import { act, waitFor } from '@testing-library/react-native';
import { cache, openHook, signIn } from '@tests/hookSession';
import { pageSizes, readAllPages } from '@tests/pages';
import { api } from '@/core/api/api';
import { toNum } from '@/models/line/toNum';
import {
  fetchMessages,
  quotationKeys,
  usePreflight,
  useQuotation,
  useQuotationList,
  useQuotationMessages,
  useQuotationPdfs,
  useShareLink,
} from './quotationQueries';
import {
  useAccept,
  useConvert,
  useDecline,
  useDeleteQuotation,
  useDuplicateQuotation,
  useExtend,
  useFollowUp,
  useLogReply,
  useReopen,
  useResolveChangeRequest,
  useSend,
} from './quotationWrites';

/**
 * The spies have no replacement, so requests still run through the real `api` methods and are
 * merely recorded.
 */
const get = jest.spyOn(api, 'get');
const post = jest.spyOn(api, 'post');

const { opened, draft, acceptedOnline, withChangeRequests, booked: converted } = SEEDED_QUOTATIONS;
const SENT = opened.id;
const DRAFT = draft.id;
const REQUESTED = withChangeRequests.id;
/**
 * Read from a world of its own, because the `test.each` table below is built while the module
 * loads, before `beforeEach` has assigned `world`. This works as long as the seeds give a request
 * the same `_id` in every new world.
 */
const openRequest = recordsOf(newWorld(), seedQuotations)
  .find(({ _id }) => _id === REQUESTED)
  ?.changeRequests?.find((request) => !request?.resolved);

let world: World;
// Signing in may itself send requests. Clearing the spies afterwards makes call indexes and "not
// called" checks count from the start of the test; `mockClear` forgets the calls but leaves the
// spies in place.
beforeEach(async () => {
  world = await signIn('meera');
  get.mockClear();
  post.mockClear();
});

test('the list is read page by page, with only the filters that are set', async () => {
  const list = openHook(() => useQuotationList('', ''));
  await readAllPages(list);
  expect(list.current.data?.pages.map(({ items }) => items.length)).toEqual(
    pageSizes(recordsOf(world, seedQuotations).length),
  );
  // The second GET is the second page. Both filters were empty texts, which `useQuotationList`
  // spreads into nothing, so only the paging values remain.
  expect(get.mock.calls[1]?.[1]?.params).toEqual({ page: 2, limit: 20 });

  const won = openHook(() => useQuotationList('thomas', 'accepted'));
  await waitFor(() => expect(won.current.isSuccess).toBe(true));
  const found = won.current.data?.pages[0]?.items.map(({ _id }) => _id);
  expect(found).toContain(acceptedOnline.id);
  expect(found).not.toContain(SEEDED_QUOTATIONS.acceptedByAgent.id);
  expect(get.mock.lastCall?.[1]?.params).toMatchObject({ search: 'thomas', status: 'accepted' });
});

test('a quotation comes with what may be done with it, its messages, its files and its link', async () => {
  // One render holds all the queries, so they load side by side. The two preflights have different
  // keys, (null, false) and (2, true), and therefore do not share a cache entry.
  const result = openHook(() => ({
    quotation: useQuotation(SENT),
    messages: useQuotationMessages(SENT),
    pdfs: useQuotationPdfs(SENT),
    link: useShareLink(SENT, true),
    unasked: useShareLink(DRAFT, false),
    preflight: usePreflight(SENT, null, true),
    assumed: usePreflight(SENT, 2, true, true),
  }));
  // `unasked` is disabled and would never succeed, so it is left out of the wait. This first
  // snapshot only supplies the names; the loop reads `result.current` afresh at each try.
  const { unasked, ...asked } = result.current;
  await waitFor(() => {
    for (const name of Object.keys(asked)) expect(result.current[name as keyof typeof asked].isSuccess).toBe(true);
  });
  const read = result.current;
  expect(read.quotation.data?.quotation.metadata?.quotationNumber).toBe(opened.number);
  expect(read.quotation.data?.capabilities).toMatchObject({ stage: 'opened', canAccept: true });
  expect(read.messages.data?.map(({ direction }) => direction)).toEqual(['inbound', 'outbound', 'inbound', 'outbound']);
  expect(read.link.data?.url).toContain(read.quotation.data?.quotation.shareLink?.token);
  // Reading a share link is a POST that makes one, so a disabled hook has to stay idle rather than
  // fetch.
  expect(read.unasked.fetchStatus).toBe('idle');
  // Being unaccepted is the sole obstacle here. With `assumeAcceptance` and package 2 the same
  // quotation has no blockers left, as the next line shows.
  expect(read.preflight.data?.blockers.map(({ code }) => code)).toEqual(['NOT_ACCEPTED']);
  expect(read.assumed.data).toMatchObject({ canConvert: true, blockers: [], margin: { reliable: true } });
});

// Each row gives a label, the quotation's id, the hook to open, the argument of its mutation and
// the names of the keys that must go stale. The copy takes its id as the argument, whereas the
// other two bind it when the hook is made.
test.each<[string, string, () => { mutateAsync: (body: never) => Promise<unknown> }, unknown, string[]]>([
  [
    'a send',
    DRAFT,
    () => useSend(DRAFT),
    { channel: 'link' },
    ['detail', 'messages', 'pdfs', 'share-link', 'list', 'dashboard'],
  ],
  ['a handled request', REQUESTED, () => useResolveChangeRequest(REQUESTED), openRequest?._id, ['detail', 'list']],
  ['a copy', SENT, useDuplicateQuotation, SENT, ['list', 'dashboard']],
])('after %s what it changed is read again, and no more', async (_, id, useAct, argument, expected) => {
  // The order matters: the stale names are collected in the order of this object, so the expected
  // lists must follow it. `preflight`, `bookings` and `other` appear in no expected list and catch
  // a write that invalidates too much.
  const keys = {
    detail: quotationKeys.detail(id),
    messages: quotationKeys.messages(id),
    pdfs: quotationKeys.pdfs(id),
    'share-link': quotationKeys.shareLink(id),
    preflight: quotationKeys.preflight(id, 1, false),
    list: quotationKeys.list('goa', 'sent'),
    dashboard: ['dashboard', 'summary'],
    bookings: ['bookings', 'list'],
    other: quotationKeys.detail(converted.id),
  };
  // Invalidation only marks queries that exist, so each key needs some data first. A query in use
  // would be fetched again and lose the mark; these are merely put in the cache.
  for (const key of Object.values(keys)) cache.setQueryData(key, {});
  const write = openHook(useAct);
  await act(() => write.current.mutateAsync(argument as never));
  const stale = Object.entries(keys).filter(([, key]) => cache.getQueryState(key)?.isInvalidated);
  expect(stale.map(([name]) => name)).toEqual(expected);
});

test('a deleted quotation leaves the cache; a refused deletion changes nothing', async () => {
  const remove = openHook(useDeleteQuotation);
  const booked = converted.id;
  // Both details are cached beforehand, so that the removal of one and the survival of the other
  // can be told apart.
  for (const id of [SENT, booked]) cache.setQueryData(quotationKeys.detail(id), {});
  await act(() => remove.current.mutateAsync(SENT));
  expect(cache.getQueryData(quotationKeys.detail(SENT))).toBeUndefined();

  await act(() => expect(remove.current.mutateAsync(booked)).rejects.toMatchObject({ response: { status: 409 } }));
  expect(cache.getQueryState(quotationKeys.detail(booked))?.isInvalidated).toBe(false);
  // Neither the deletion nor the refusal may cause a read, not even of the quotation that was just
  // removed.
  expect(get).not.toHaveBeenCalled();
});

test('a mail whose answer is lost is known again by the quotation; one without a trace leaves a doubt', async () => {
  const send = openHook(() => useSend(DRAFT));
  const mail = () => send.current.mutateAsync({ channel: 'email', recipients: ['Karan@mail.example'] });
  // With `afterwards` the service does its work and only the answer is lost; without it the
  // request leaves no trace. The first case resolves to an empty object because the mail is found
  // on the quotation, the second rejects since nothing proves that it went out.
  world.faults.push({ path: '/send', drop: true, afterwards: true });
  expect(await act(mail)).toEqual({});
  world.faults.push({ path: '/send', drop: true });
  await act(() => expect(mail()).rejects.toThrow(/^No answer came/));
});

test('a follow-up and a reply are entered once, though the customer writes while the answer is lost', async () => {
  // This is the service's own record, not a copy: the count read from it further down has to show
  // what the hook's request changed.
  const stored = recordsOf(world, seedQuotations).find(({ _id }) => _id === SENT);
  const entry = openHook(() => ({ chase: useFollowUp(SENT), reply: useLogReply(SENT) }));
  const lost = { method: 'POST', drop: true };
  const chase = () => entry.current.chase.mutateAsync({ outcome: 'reached', note: 'Asks his wife' });
  const before = stored?.workflow.followUp?.count ?? 0;
  world.faults.push({ path: '/follow-up', ...lost, afterwards: true });
  expect(await act(chase)).toEqual({});
  expect(stored?.workflow.followUp?.count).toBe(before + 1);

  const words = async () => (await fetchMessages(SENT)).filter(({ description }) => description === 'One more night');
  const requests = async () => (stored?.changeRequests ?? []).filter((one) => one?.message === 'One more night');
  // Pairs the flag with the place where such a reply is stored: a plain one among the messages, a
  // change request on the record. In the second round the same words already stand in the
  // conversation from the first, and the lost request must still reject.
  for (const [asChangeRequest, read] of [[false, words] as const, [true, requests] as const]) {
    const reply = () => entry.current.reply.mutateAsync({ note: 'One more night', asChangeRequest });
    // Two attempts follow, but only the second is stored, so the count may grow by one. Starting
    // from 0 it ends at 1, even though another reply comes in between.
    const expected = (await read()).length + 1;
    world.faults.push({ path: '/customer-reply', ...lost });
    await act(() => expect(reply()).rejects.toThrow(/^No answer came/));
    // Posted past the hook, as if the customer wrote meanwhile. A hook that merely noticed a new
    // entry, without comparing its text, could take this one for its own.
    await api.post(`/quotations/${SENT}/customer-reply`, { note: 'And a boat trip', asChangeRequest: true });
    world.faults.push({ path: '/customer-reply', ...lost, afterwards: true });
    expect(await act(reply)).toEqual({});
    expect(await read()).toHaveLength(expected);
  }
  // The conversation is only read to know the reply again.
  world.faults.push({ path: '/messages', method: 'GET', status: 403 });
  // A refused read must not stop the reply itself; this line fails the test if the mutation
  // rejects.
  await act(() => entry.current.reply.mutateAsync({ note: 'No flights', asChangeRequest: false }));
});

test('a draft goes out, is negotiated, lost, reopened, won and booked', async () => {
  const steps = openHook(() => ({
    quotation: useQuotation(DRAFT),
    send: useSend(DRAFT),
    chase: useFollowUp(DRAFT),
    reply: useLogReply(DRAFT),
    extend: useExtend(DRAFT),
    lose: useDecline(DRAFT),
    reopen: useReopen(DRAFT),
    accept: useAccept(DRAFT),
    convert: useConvert(DRAFT),
  }));
  // A write settles before the detail query has necessarily been read again, so each step waits
  // for the new stage and only then takes the quotation.
  const stage = async (expected: string) => {
    await waitFor(() => expect(steps.current.quotation.data?.capabilities.stage).toBe(expected));
    return steps.current.quotation.data?.quotation;
  };
  const inAMonth = new Date(Date.now() + 30 * 86_400_000).toISOString();

  await stage('draft');
  await act(() => steps.current.send.mutateAsync({ channel: 'email', recipients: ['karan@mail.example'] }));
  // Sending a mail gets a timeout of 60,000 ms, which is one minute. This has to be checked before
  // the next write replaces the last call.
  expect(post).toHaveBeenLastCalledWith(expect.any(String), expect.anything(), { timeout: 60_000 });
  await stage('sent');
  await act(() => steps.current.chase.mutateAsync({ outcome: 'reached', note: 'Asks his wife' }));
  await act(() => steps.current.reply.mutateAsync({ note: 'One more night', asChangeRequest: true }));
  expect((await stage('negotiating'))?.changeRequests).toHaveLength(1);
  await act(() => steps.current.extend.mutateAsync({ endDate: inAMonth }));
  await act(() => steps.current.lose.mutateAsync({ category: 'budget_constraints', declinedBy: 'customer' }));
  await stage('lost');
  await act(() => steps.current.reopen.mutateAsync({ note: 'Called back' }));
  // Reopening leads back to negotiating and not to sent, since the change request logged above is
  // still open.
  await stage('negotiating');
  await act(() => steps.current.accept.mutateAsync({ selectedPackageId: 2, acceptanceChannel: 'phone' }));
  const won = await stage('won');
  // Package 2 is the second option, hence index 1. The single installment carries its whole total,
  // turned into a plain number by `toNum`.
  const dueAmount = toNum(won?.packageOptions?.[1]?.pricing?.totalAmount);
  const installments = [{ installmentNumber: 1, label: 'All', dueDate: '2030-01-01', dueAmount, notes: '' }];

  const booked = await act(() => steps.current.convert.mutateAsync({ selectedPackageId: 2, installments }));
  expect((await stage('booked'))?.workflow?.linkedBookingId).toBe(booked.data.booking._id);
  const stored = recordsOf(world, seedQuotations).find(({ _id }) => _id === DRAFT);
  expect(stored?.workflow.acceptanceEvidence?.priceSnapshot).toMatchObject({
    currency: 'INR',
    packageName: 'Pool villa',
  });
  const { data } = await api.get(`/bookings/${booked.data.booking._id}`);
  expect(data.data).toMatchObject({ title: 'Bali for two', quotation: { quotationNumber: draft.number } });
});
