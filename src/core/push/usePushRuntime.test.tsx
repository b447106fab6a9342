/*
 * Tests the push hook with the router, the `api` client, the phone and the registration functions
 * all mocked, so only the hook's own timing and routing of messages is at stake. The mocked
 * `onReceived` and `onTap` hand their listeners to `receive` and `tap`, through which a test plays
 * an incoming push or a tap. Time is faked: nothing delayed happens until `pass` moves the clock.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { router, usePathname } from 'expo-router';
import type { PropsWithChildren } from 'react';

import { api } from '@/core/api/api';
import { type PushMessage, push } from '@/platform/push';

import {
  askPushPermission,
  getPushPermission,
  hasAskedForPush,
  registerForPush,
  setAppBadge,
} from './pushRegistration';
import { usePushRuntime } from './usePushRuntime';

jest.mock('expo-router', () => ({
  router: { push: jest.fn() },
  usePathname: jest.fn(),
  useNavigationContainerRef: () => ({ isReady: () => false }),
}));
jest.mock('@/core/api/api', () => ({ api: { get: jest.fn(), post: jest.fn() }, setSessionExpiredHandler: jest.fn() }));
jest.mock('@/platform/push', () => ({ push: { onReceived: jest.fn(), onTap: jest.fn(), dismiss: jest.fn() } }));
jest.mock('./pushRegistration', () => ({
  askPushPermission: jest.fn(),
  getPushPermission: jest.fn(),
  hasAskedForPush: jest.fn(),
  registerForPush: jest.fn(),
  setAppBadge: jest.fn(),
}));
jest.mock('uniwind', () => ({}));

const ID = '0123456789abcdef01234567';
const { get, post } = jest.mocked(api);
const phone = jest.mocked(push);
/**
 * Serves as the unsubscribe function of both listeners, so a full clean-up counts two calls.
 */
const stop = jest.fn();

let client: QueryClient;
let receive: (message: PushMessage) => void;
let tap: (message: PushMessage) => void;

function open() {
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  return renderHook(() => usePushRuntime(), { wrapper });
}

/**
 * The async variant also lets promises settle, so `pass(0)` is enough to finish work that waits
 * for no timer.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Queries here stay fresh for 60 seconds, so one that is listed soon after being filled was
 * invalidated.
 */
const stale = () =>
  client
    .getQueryCache()
    .findAll({ stale: true })
    .map(({ queryKey }) => queryKey.join('/'));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  client = new QueryClient({ defaultOptions: { queries: { staleTime: 60_000 } } });
  // Different numbers on purpose: the badge has to show the 3 unseen, not the total of 5.
  get.mockResolvedValue({ data: { data: { unseen: 3, total: 5 } } });
  post.mockResolvedValue({});
  phone.dismiss.mockResolvedValue();
  phone.onReceived.mockImplementation((listener) => {
    receive = listener;
    return stop;
  });
  phone.onTap.mockImplementation((listener) => {
    tap = listener;
    return stop;
  });
  jest.mocked(usePathname).mockReturnValue(`/bookings/${ID}`);
  jest.mocked(getPushPermission).mockResolvedValue({ status: 'undetermined', canAskAgain: true });
  // The prompt fails by default, which shows that registration goes ahead without its answer.
  jest.mocked(askPushPermission).mockRejectedValue(new Error('no activity'));
});
afterEach(() => {
  client.clear();
  jest.useRealTimers();
});

test('asks once, a moment after the first screen, and registers whatever the answer', async () => {
  open();
  // 1,199 ms is one short of the delay; the next millisecond completes it.
  await pass(1_199);
  expect(getPushPermission).not.toHaveBeenCalled();
  await pass(1);
  expect(askPushPermission).toHaveBeenCalledTimes(1);
  expect(registerForPush).toHaveBeenCalledTimes(1);
  expect(setAppBadge).toHaveBeenLastCalledWith(3);

  jest.mocked(hasAskedForPush).mockReturnValue(true);
  // The first hook is still mounted but its timer has already fired, so the second registration
  // comes from this one.
  open();
  await pass(1_200);
  expect(askPushPermission).toHaveBeenCalledTimes(1);
  expect(registerForPush).toHaveBeenCalledTimes(2);
});

test('signing out first leaves no prompt and no registration', async () => {
  // Unmounting clears the timer, so even 2,000 ms later nothing has run.
  open().unmount();
  await pass(2_000);
  expect(getPushPermission).not.toHaveBeenCalled();
  expect(registerForPush).not.toHaveBeenCalled();
  expect(stop).toHaveBeenCalledTimes(2);
});

test('a push about the record on screen is read at once, one about another only refreshes', async () => {
  open();
  await pass(0);
  // `leads` is the control: a push about a booking must leave it fresh. Nothing observes these
  // lists, so once invalidated they stay stale instead of being fetched again.
  for (const key of ['bookings', 'leads', 'dashboard']) client.setQueryData([key, 'list'], []);
  const about = (entityId: string): PushMessage => ({
    id: 'tray-1',
    data: { notificationId: 'n1', relatedTo: { entityType: 'booking', entityId } },
  });

  // `replace` changes the first zero only, giving `f123…`, a booking other than the one on screen.
  act(() => receive(about(ID.replace('0', 'f'))));
  await pass(0);
  expect(post).not.toHaveBeenCalled();
  expect(stale()).toEqual(['bookings/list', 'dashboard/list']);

  act(() => receive(about(ID)));
  await pass(0);
  expect(phone.dismiss).toHaveBeenCalledWith('tray-1');
  expect(post).toHaveBeenCalledWith('/notifications/read', { ids: ['n1'] });
});

test('a tap opens its record without waiting for the service', async () => {
  // This answer never comes, so a navigation that waited for it would fail the test.
  post.mockReturnValue(new Promise(() => {}));
  open();
  act(() => tap({ id: 'tray-1', data: { notificationId: 'n1', actionUrl: `/app/leads/${ID}` } }));
  expect(router.push).toHaveBeenCalledWith(`/leads/${ID}`, { withAnchor: true });
  expect(post).toHaveBeenCalledWith('/notifications/read', { ids: ['n1'] });

  // Without a `notificationId` there is nothing to mark as read, and the count stays at 1.
  act(() => tap({ id: 'tray-2', data: {} }));
  expect(post).toHaveBeenCalledTimes(1);
});
