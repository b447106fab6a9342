/*
 * Runs the inbox and its settings against a simulated service and checks what the user sees, what
 * is posted and what the service then holds. The screen tests open a screen in a world, change its
 * records or add faults, press by visible label and wait for the cache or the screen to settle.
 * Those waits matter, because a step taken too early would meet a request still under way. One
 * test calls feedRows directly.
 */
import { seedInbox } from '@service/notifications/notifications';
import { newWorld, recordsOf } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache } from '@tests/hookSession';
import { expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router } from '@tests/router';
import { View } from 'react-native';

import { api } from '@/core/api/api';
import type { NotificationItem } from '@/core/notifications/NotificationItem';
import { notificationKeys } from '@/core/notifications/notificationQueries';

import { feedRows } from './feedRows';
import { NotificationSettingsScreen } from './NotificationSettingsScreen';
import { NotificationsScreen } from './NotificationsScreen';

// Denied with no further asking, so the invitation card is there to dismiss and the settings
// screen offers the phone settings.
jest.mock('@/core/push/usePushPermission', () => ({
  usePushPermission: () => [{ status: 'denied', canAskAgain: false }, () => {}],
}));

// Answers at once with a 40 by 40 box at the origin, so code that waits for a measurement can go
// on.
beforeEach(() => {
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation((tell) => (tell as CallableFunction)(0, 0, 40, 40));
});
afterEach(() => jest.restoreAllMocks());

/**
 * The last path segment of each post, in call order: '/notifications/7/unread' becomes 'unread'.
 */
const posted = (post: jest.SpyInstance) => post.mock.calls.map(([path]) => path.split('/').at(-1));

/**
 * Anchored at the start, so an unread entry does not match: its label begins with 'Unread. '.
 */
const READ_ENQUIRY = /^New enquiry.*\d+ min ago/;

/** Row 0 is the screen's own menu. */
async function choose(row: number, label: string) {
  // The entries' menu buttons exist only once the feed is there; row 1 is then the first entry.
  await screen.findAllByText('New enquiry');
  fireEvent.press(screen.getAllByRole('button', { name: 'Notification options' })[row] as never);
  await press(label, 'menuitem');
}

it('gives a section that comes twice two keys', () => {
  // Day 30 - 30 = 0 of June is 31 May, so the dates run 30 June, 31 May, 30 June and the first
  // section returns at the end.
  const items = [0, 30, 0].map((days, i) => ({ id: `${i}`, createdAt: new Date(2026, 5, 30 - days).toISOString() }));
  const keys = feedRows(items as NotificationItem[], new Date(2026, 5, 30, 9)).map(({ key }) => key);
  // Three headers and three entries; a repeated key would make the set smaller.
  expect(new Set(keys).size).toBe(6);
});

it.each([
  ['failed', { path: '/seen', status: 500 }],
  ['without effect yet', { path: '/seen', status: 200, body: { success: true } }],
])('does not repeat a seen mark that was %s until there is more to see', async (_, fault) => {
  const post = jest.spyOn(api, 'post');
  await openScreen(<NotificationsScreen />, { faults: [fault] });
  await waitFor(() => expect(posted(post)).toContain('seen'));
  // Neither fault lowers the count, so it still stands at 4 after the mark.
  await waitFor(() => expect(cache.getQueryData(notificationKeys.summary)).toMatchObject({ unseen: 4 }));
  await press(/^Unread. Payment received/);
  expect(router.push).toHaveBeenCalledWith(expect.stringMatching(/^\/bookings\//), expect.anything());
  // The new total shows that a fresh summary has arrived, which gave the hook its chance to send
  // the mark again.
  await waitFor(() => expect(cache.getQueryData(notificationKeys.summary)).toMatchObject({ total: 5 }));
  expect(posted(post).filter((name) => name === 'seen')).toHaveLength(1);

  // Five is above the four already handled, which is what allows a second mark.
  act(() => void cache.setQueryData(notificationKeys.summary, { unseen: 5, total: 6 }));
  await waitFor(() => expect(posted(post).filter((name) => name === 'seen')).toHaveLength(2));
});

it('shows a notification that arrives in the open inbox before it marks it as seen', async () => {
  const world = await openScreen(<NotificationsScreen />);
  await waitFor(() => expect(cache.getQueryData(notificationKeys.summary)).toMatchObject({ unseen: 0 }));
  // Lets the first requests finish, so that the refetch below is a new one that finds the late
  // entry.
  await waitFor(() => expect(cache.isFetching()).toBe(0));
  const { items } = recordsOf(world, seedInbox);
  items.unshift({ ...(items[0] as (typeof items)[number]), id: 'late', title: 'Just in', seen: false });
  // Only the summary is fetched here; the screen itself has to reload the feed.
  await act(() => cache.refetchQueries({ queryKey: notificationKeys.summary }));
  await screen.findByText('Just in');
  await waitFor(() => expect(items[0]?.seen).toBe(true));
});

it('reads on when "Clear read" leaves nothing of the first page', async () => {
  const world = newWorld();
  const { items } = recordsOf(world, seedInbox);
  // Leaves one unread entry, the 45th, far enough down that the first page is empty after the
  // clearing.
  for (const [i, item] of items.entries()) item.isUnread = i === 44;
  Object.assign(items[44] ?? {}, { title: 'Overlooked' });
  await openScreen(<NotificationsScreen />, { world });
  await choose(0, 'Clear read');
  await screen.findByText('Overlooked');
});

it('brings a hidden entry back as read, after the hiding has ended', async () => {
  const world = await openScreen(<NotificationsScreen />);
  await choose(2, 'Mark as read');
  await screen.findByLabelText(READ_ENQUIRY);
  // Holds the answer to the hiding until answer() is called, so Undo is pressed while the write is
  // still open.
  const answer = holdBack(world, { path: '/archive' });
  const post = jest.spyOn(api, 'post');
  await choose(2, 'Hide notification');
  await waitFor(() => expect(screen.queryAllByLabelText(READ_ENQUIRY).length).toBe(0));
  await press('Undo');
  answer();
  await screen.findByLabelText(READ_ENQUIRY);
  // 'unread' brings the entry back, and the 'read' after it restores the state it had when hidden.
  expect(posted(post)).toEqual(['archive', 'unread', 'read']);
});

it('tells when a category could not be turned off', async () => {
  const world = await openScreen(<NotificationsScreen />);
  await press('Not now');
  expect(screen.queryByText('Get notified on this phone')).toBeNull();
  world.faults.push({ path: '/preferences', method: 'PATCH', status: 500 });
  await choose(1, 'Turn off similar');
  await expectSnackbar('Could not change that. Try again.');
});

it('saves the whole list of muted categories, and turns a refused switch back', async () => {
  const world = await openScreen(<NotificationSettingsScreen />);
  const patch = jest.spyOn(api, 'patch');
  await press('Billing', 'switch');
  await waitFor(() =>
    expect(patch).toHaveBeenCalledWith(expect.any(String), { mutedCategories: ['system', 'billing'] }),
  );
  // Otherwise the fault below could hit the first save.
  await waitFor(() => expect(cache.isMutating()).toBe(0));
  world.faults.push({ path: '/preferences', method: 'PATCH', status: 500 });
  // System starts out muted, so this press tries to turn it on, and the refusal must leave it
  // unchecked.
  await press('System', 'switch');
  await expectSnackbar('Could not save that. Try again.');
  await screen.findByRole('switch', { name: 'System', checked: false });
  expect(screen.getByRole('button', { name: 'Open phone settings' })).toBeOnTheScreen();
});
