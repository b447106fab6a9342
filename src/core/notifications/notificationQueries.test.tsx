/*
 * Runs the notification hooks against a real query client and a mocked `api`, to check what the
 * cache shows before, during and after a change. Most inbox tests start from `openInbox`, which
 * loads two pages and then forgets the calls made so far. Requests are held open by promises that
 * a test settles by hand, so the moment between the change and the answer can be examined. All
 * tests share one client, so the cache is cleared and the mocks are reset around each of them.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';

import { api } from '@/core/api/api';

import {
  notificationKeys,
  useClearRead,
  useHide,
  useMarkRead,
  useMarkSeen,
  useNotificationFeed,
  usePreferences,
  useSaveMutedCategories,
  useUnreadSummary,
} from './notificationQueries';

jest.mock('@/core/api/api', () => ({ api: { get: jest.fn(), post: jest.fn(), patch: jest.fn() } }));
const { get, post, patch } = jest.mocked(api);

/**
 * Without retries a refusal fails at once. `notifyOnChangeProps: 'all'` renders the hook again on
 * every change; by default only fields that have already been read would count, and the tests read
 * them late.
 */
const client = new QueryClient({ defaultOptions: { queries: { retry: false, notifyOnChangeProps: 'all' } } });
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);

const item = (id: string, isUnread: boolean) => ({ id, isUnread, status: isUnread ? 'unread' : 'read' });
/**
 * Only `a` is unread, so clearing the read entries must leave `a` on the first page and nothing on
 * the second.
 */
const pages = [
  { items: [item('a', true), item('b', false)], hasMore: true, nextCursor: 'next' },
  { items: [item('c', false)], hasMore: false, nextCursor: null },
];

/** The inbox with both of its pages loaded, and the reads it made. */
async function openInbox() {
  get.mockImplementation(async (path, config) => {
    if (path === '/notifications/unread-count') return { data: { data: { unseen: 1, total: 1 } } };
    // `Object(undefined)` gives an empty object, so a call without parameters gets the first page
    // instead of throwing.
    return { data: { data: Object(config?.params).cursor ? pages[1] : pages[0] } };
  });
  const { result } = renderHook(
    () => ({
      feed: useNotificationFeed(),
      summary: useUnreadSummary(),
      markRead: useMarkRead(),
      hide: useHide(),
      clearRead: useClearRead(),
      markSeen: useMarkSeen(),
    }),
    { wrapper },
  );
  // The first page must be there before the next is asked for, since its `nextCursor` is what the
  // second read sends.
  await waitFor(() => expect(result.current.feed.hasNextPage).toBe(true));
  await act(() => result.current.feed.fetchNextPage());
  await waitFor(() => expect(result.current.feed.hasNextPage).toBe(false));
  // Forgets the calls but keeps the implementation, so `reads()` lists only what happens after
  // loading and later reads still get answers.
  get.mockClear();
  // One string of ids for each page: the loaded inbox reads as `['ab', 'c']`.
  const shown = () => result.current.feed.data?.pages.map(({ items }) => items.map(({ id }) => id).join(''));
  return { result, shown, reads: () => get.mock.calls.map(([path]) => path) };
}

// A reset also drops the implementations, so each test has to say what the service answers.
beforeEach(() => jest.resetAllMocks());
afterEach(() => client.clear());

test('a change shows at once; afterwards only the counts are read again', async () => {
  const { result, shown, reads } = await openInbox();
  let answer = (_: unknown) => {};
  // The promise runs its function at once, so `answer` is already the real resolver when the
  // mutation starts.
  post.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  act(() => result.current.clearRead.mutate());
  await waitFor(() => expect(shown()).toEqual(['a', '']));
  // The request is still open: the list has changed, but the counts are read only once the
  // mutation settles.
  expect(reads()).toEqual([]);
  act(() => answer({}));
  await waitFor(() => expect(reads()).toEqual(['/notifications/unread-count']));
  expect(shown()).toEqual(['a', '']);
});

test('a refused change puts the entry back in its place, at once, and still reads the counts', async () => {
  const { result, shown, reads } = await openInbox();
  // The read of the counts never ends here. The mutation must still reach its error state, which
  // it could not do if `onSettled` waited for that read.
  get.mockReturnValue(new Promise(() => {}));
  post.mockRejectedValueOnce(new Error('refused'));
  act(() => result.current.hide.mutate('a'));
  await waitFor(() => expect(result.current.hide.isError).toBe(true));
  expect(shown()).toEqual(['ab', 'c']);
  await waitFor(() => expect(reads()).toEqual(['/notifications/unread-count']));
});

test('a change before the inbox has loaded does not stop it from loading', async () => {
  let answer = (_: unknown) => {};
  // Holds back the feed's first read. The change finds no cached feed and so must not cancel that
  // read, or the answer given below would never arrive in the cache.
  get.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  post.mockResolvedValue({});
  const { result } = renderHook(() => ({ feed: useNotificationFeed(), markRead: useMarkRead() }), { wrapper });
  await act(() => result.current.markRead.mutateAsync(['a']));
  act(() => answer({ data: { data: pages[1] } }));
  await waitFor(() => expect(result.current.feed.data?.pages).toEqual([pages[1]]));
});

test('opening the inbox clears the badge before the service answers', async () => {
  const { result } = await openInbox();
  post.mockReturnValueOnce(new Promise(() => {}));
  act(() => result.current.markSeen.mutate());
  // Only `unseen` drops to 0; `total` stays, because seeing an entry does not mark it as read.
  await waitFor(() => expect(result.current.summary.data).toEqual({ unseen: 0, total: 1 }));
});

test('muted categories show at once and go back when refused', async () => {
  const stored = { preferences: { emailEnabled: false, mutedCategories: ['team'] }, schema: [] };
  client.setQueryData(notificationKeys.preferences, stored);
  let refuse = () => {};
  patch.mockReturnValueOnce(new Promise((_, reject) => (refuse = () => reject(new Error('refused')))));
  const { result } = renderHook(useSaveMutedCategories, { wrapper });
  act(() => result.current.mutate(['team', 'leads']));
  await waitFor(() =>
    expect(client.getQueryData(notificationKeys.preferences)).toEqual({
      preferences: { emailEnabled: false, quietHours: { enabled: false }, mutedCategories: ['team', 'leads'] },
      schema: [],
    }),
  );
  act(() => refuse());
  // The snapshot itself comes back, without the `quietHours` that the change had added.
  await waitFor(() => expect(client.getQueryData(notificationKeys.preferences)).toEqual(stored));
});

test('categories muted one after the other are saved in that order, and read once at the end', async () => {
  const muted = () => result.current.preferences.data?.preferences.mutedCategories;
  get.mockResolvedValue({ data: { data: { preferences: { mutedCategories: [] }, schema: [] } } });
  const { result } = renderHook(() => ({ preferences: usePreferences(), save: useSaveMutedCategories() }), { wrapper });
  await waitFor(() => expect(muted()).toEqual([]));

  const answers: (() => void)[] = [];
  patch.mockImplementation(() => new Promise((resolve) => answers.push(() => resolve({}))));
  act(() => result.current.save.mutate(['team']));
  act(() => result.current.save.mutate(['team', 'leads']));
  // The second list shows while its request still waits: both changes reach the cache at once, but
  // the shared scope lets only one `patch` run at a time.
  await waitFor(() => expect(muted()).toEqual(['team', 'leads']));
  expect(patch).toHaveBeenCalledTimes(1);

  act(() => answers[0]?.());
  await waitFor(() => expect(patch).toHaveBeenCalledTimes(2));
  // Still just the first load: when the first save settles the second is pending, and a read now
  // could bring back the old list.
  expect(get).toHaveBeenCalledTimes(1);
  expect(muted()).toEqual(['team', 'leads']);
  act(() => answers[1]?.());
  await waitFor(() => expect(get).toHaveBeenCalledTimes(2));
});
