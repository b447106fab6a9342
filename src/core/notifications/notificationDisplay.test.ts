/*
 * Checks the plain functions that place a notification in the app: where it leads, whether its
 * record is already on screen, which cached data it makes stale, and how its icon, badge and
 * section read. Nothing is rendered or mocked. Most cases are rows of input and expected result,
 * and `about` builds the `relatedTo` part that the destination and refresh checks share.
 */
import { describeInZones } from '@tests/describeInZones';

import { destinationFor } from './destinationFor';
import { badgeLabel, iconFor, sectionFor } from './notificationDisplay';
import { isOnScreen, queriesToRefresh } from './notificationRefresh';

/**
 * Twenty-four lower-case hex digits, the form that `isOnScreen` wants at the end of an address.
 * The upper-case copy in the table leads only to the list.
 */
const ID = '0123456789abcdef01234567';
const OTHER = 'ffffffffffffffffffffffff';
const about = (entityType: string, entityId = ID) => ({ relatedTo: { entityType, entityId } });

test.each([
  [{ actionUrl: `/app/bookings/${ID}/vouchers`, ...about('lead') }, `/bookings/${ID}`],
  [{ actionUrl: `/app/invoices/${ID}?tab=paid` }, `/more/invoices/${ID}`],
  [{ actionUrl: '/app/bookings', ...about('customer') }, `/more/customers/${ID}`],
  [{ actionUrl: `/app/bookings/${ID.toUpperCase()}` }, '/bookings'],
  [{ actionUrl: `/app/queries/${ID}` }, '/leads'],
  [{ actionUrl: '/app/dashboard#today' }, '/'],
  [{ ...about('invoice') }, `/more/invoices/${ID}`],
  [{ ...about('payment') }, undefined],
  [{ ...about('invoice', '../../settings') }, undefined],
  [{ actionUrl: '//evil.example/app/bookings' }, undefined],
  [{ actionUrl: 'https://evil.example/' }, undefined],
  [{}, undefined],
])('%j leads to %s', (notification, href) => {
  // An undefined `href` stays undefined through `&&`, so those rows expect no destination at all.
  expect(destinationFor(notification)).toEqual(href && { kind: 'app', href });
});

test.each(['/app/bookingsheet', '/app/settings/billing', '/app/constructor'])('%s opens on the web', (path) => {
  expect(destinationFor({ actionUrl: path })).toEqual({ kind: 'web', path });
});

test('only the record on screen is on screen', () => {
  expect(isOnScreen(about('booking'), `/bookings/${ID}/`)).toBe(true);
  expect(isOnScreen(about('booking'), `/bookings/${OTHER}`)).toBe(false);
  expect(isOnScreen({ actionUrl: '/app/bookings' }, '/bookings')).toBe(false);
  // Without a path the default is `viewingPath`, which is still undefined because no test here
  // sets it.
  expect(isOnScreen(about('booking'))).toBe(false);
});

// The entity wins over the category: a quotation in `payments` refreshes quotations, not bookings
// and invoices. With no known entity, `payments` decides; otherwise only the dashboard is left.
test.each([
  [{ ...about('payment') }, ['bookings', 'invoices', 'dashboard']],
  [{ ...about('quotation'), category: 'payments' }, ['quotations', 'dashboard']],
  [{ category: 'payments' }, ['bookings', 'invoices', 'dashboard']],
  [{ ...about('constructor'), category: 'leads' }, ['dashboard']],
])('%j makes stale: %j', (payload, words) => {
  expect(queriesToRefresh(payload).flat()).toEqual(words);
});

test('icons fall back to the category, then to the bell', () => {
  expect(iconFor(' request_quote ', 'team')).toBe('request-quote');
  expect(iconFor('toString', 'team')).toBe('group');
  expect(iconFor(undefined, 'other')).toBe('notifications');
});

test('a badge counts to nine', () => {
  expect([0, -1, Number.NaN, 1, 9, 10].map(badgeLabel)).toEqual([undefined, undefined, undefined, '1', '9', '9+']);
});

// In New York the clocks change two days before.
describeInZones(() => {
  test('sections go by the days of the phone', () => {
    const now = new Date(2026, 2, 10, 8, 30);
    // Months count from 0, so this is March. With the 10th as today, six days back is the 4th:
    // midnight on the 4th is still this week, 23:00 on the 3rd is earlier.
    const at = (day: number, hour: number) => sectionFor(new Date(2026, 2, day, hour), now);
    expect([at(11, 9), at(10, 0), at(9, 23), at(4, 0), at(3, 23), sectionFor('soon', now)]).toEqual([
      'Today',
      'Today',
      'This week',
      'This week',
      'Earlier',
      'Earlier',
    ]);
  });
}, ['Asia/Kolkata', 'America/New_York']);
