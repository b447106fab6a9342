/*
 * Starts the whole app from a tapped push, or taps one while it runs, and checks which screen
 * opens and what lies behind it. The notification module is replaced by two variables:
 * `mockTapped` is what the app finds when it starts, and `mockOnTap` is the listener it registers.
 * Requests go to one seeded service shared by all tests, so the session one test leaves behind is
 * there for the next.
 */
import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { SEEDED_INVOICES } from '@service/invoices/invoiceRows';
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS, SEEDED_LEADS, SEEDED_QUOTATIONS } from '@service/seeded';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { openBrowserAsync } from 'expo-web-browser';
import { DeviceEventEmitter } from 'react-native';
import { api } from '@/core/api/api';
import { queryClient } from '@/core/api/queryClient';
import { WEB_URL } from '@/core/config/config';
import type { PushPayload } from '@/core/notifications/NotificationItem';
import { useAuth } from '@/core/session/useAuth';
import { callService } from '../support/callService';

/** As Android keeps it: the tap that started the app, until the app says that it has dealt with it. */
let mockTapped: PushPayload | null = null;
/** Tells the running app of a tap. */
let mockOnTap: (response: object) => void;

// The app's own push code runs for real here; only the native module beneath it is replaced.
jest.unmock('@/platform/push');
// Jest lifts this call above the imports and lets its factory use outer variables only if their
// names begin with `mock`.
jest.mock('expo-notifications', () => ({
  DEFAULT_ACTION_IDENTIFIER: 'tap',
  // Gives null when nothing was tapped. The action equals `DEFAULT_ACTION_IDENTIFIER`, which marks
  // a tap on the notification itself.
  getLastNotificationResponse: () =>
    mockTapped && {
      actionIdentifier: 'tap',
      notification: { request: { identifier: 'push', content: { data: mockTapped } } },
    },
  clearLastNotificationResponse: () => {
    mockTapped = null;
  },
  // Keeps only the newest listener, and `remove` does not clear it.
  addNotificationResponseReceivedListener: (listener: typeof mockOnTap) => {
    mockOnTap = listener;
    return { remove: () => {} };
  },
  addNotificationReceivedListener: () => ({ remove: () => {} }),
  unregisterForNotificationsAsync: async () => {},
  setNotificationHandler: () => {},
  getPermissionsAsync: async () => ({ granted: false, status: 'denied', canAskAgain: false }),
}));
jest.mock('@/platform/deviceOwner', () => ({
  deviceOwner: { hasScreenLock: async () => true, confirm: async () => true },
}));
jest.mock('expo-web-browser', () => ({ openBrowserAsync: jest.fn(async () => {}) }));

const booking = SEEDED_BOOKINGS.partlyPaid;
const quotation = SEEDED_QUOTATIONS.opened;
const lead = SEEDED_LEADS.breached;
const invoice = SEEDED_INVOICES.overdue;
const customer = SEEDED_CUSTOMERS.ordinary;

beforeAll(() => callService(createService(), api));

const signIn = () => useAuth.getState().signIn('priya@bluelagoon.example', PASSWORD);

/** Nothing is left of the last run but the stored session. */
async function startFrom(payload: PushPayload) {
  // Signing in comes first, to leave a stored session. Setting the state back to loading then
  // makes the rendered app restore that session, and the tap must be in place before the render,
  // as at a cold start.
  await signIn();
  queryClient.clear();
  useAuth.setState({ status: 'loading', user: null });
  mockTapped = payload;
  return renderRouter('./src/routes');
}

const pressPhoneBack = () => act(() => void DeviceEventEmitter.emit('hardwareBackPress'));

/**
 * Matches part of a text and accepts several matches, as a number or name may appear more than
 * once on a screen.
 */
const shows = (text: string) => screen.findAllByText(new RegExp(text));

// Each row holds the payload, a text the opened screen must show, and the paths passed on the way
// back, before the dashboard. Invoices and customers lie under the More tab, hence `/more`.
test.each<[string, PushPayload, string, string[]]>([
  ['a booking', { actionUrl: `/app/bookings/${booking.id}/vouchers` }, booking.number, ['/bookings']],
  ['a quotation', { actionUrl: `/app/quotations/${quotation.id}?tab=chat` }, quotation.number, ['/quotations']],
  ['an enquiry', { relatedTo: { entityType: 'lead', entityId: lead.id } }, lead.name, ['/leads']],
  ['an invoice', { relatedTo: { entityType: 'invoice', entityId: invoice.id } }, invoice.number, ['/more']],
  ['a customer', { actionUrl: `/app/customers/${customer.id}` }, customer.name, ['/more']],
])('a push about %s starts the app on it, and leads back to the dashboard', async (_, payload, name, behind) => {
  const app = await startFrom(payload);
  await shows(name);
  // The path must end in the record's 24-character id, so the `/vouchers` of the first row is not
  // part of it.
  expect(app.getPathname()).toMatch(/\/\w{24}$/);

  // The first step back uses the button on the screen, the others the phone's. For an invoice that
  // gives `/more`, then `/`.
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  for (const path of behind) {
    expect(app.getPathname()).toBe(path);
    pressPhoneBack();
  }
  expect(app.getPathname()).toBe('/');
});

test('a push about a list starts the app on the list', async () => {
  const app = await startFrom({ actionUrl: '/app/invoices?status=overdue' });
  await screen.findByPlaceholderText('Search invoices');
  for (const path of ['/more', '/']) {
    pressPhoneBack();
    expect(app.getPathname()).toBe(path);
  }
});

test('a push closes a record that was left open in its tab, but not the one in front', async () => {
  // The address doubles as the identifier, so the two taps below count as different notifications.
  const tap = (actionUrl: string) =>
    act(async () =>
      mockOnTap({
        actionIdentifier: 'tap',
        notification: { request: { identifier: actionUrl, content: { data: { actionUrl } } } },
      }),
    );
  const app = await startFrom({ actionUrl: `/app/customers/${customer.id}` });
  await shows(customer.name);
  await tap(`/app/invoices/${invoice.id}`);
  await shows(invoice.number);
  // The customer was in front when the invoice came, so it is still beneath it.
  pressPhoneBack();
  expect(app.getPathname()).toBe(`/more/customers/${customer.id}`);

  // Now the customer is left open in a tab that is not in front. The next push lands in that tab,
  // and going back reaches `/more` instead of the customer.
  fireEvent.press(screen.getByRole('tab', { name: 'Dashboard' }));
  await tap('/app/invoices');
  await screen.findByPlaceholderText('Search invoices');
  pressPhoneBack();
  expect(app.getPathname()).toBe('/more');
});

test('a push about a page of the web application opens it over the dashboard', async () => {
  await startFrom({ actionUrl: '/app/settings/billing' });
  await screen.findByRole('tab', { name: 'Dashboard', selected: true });
  expect(openBrowserAsync).toHaveBeenCalledWith(`${WEB_URL}/app/settings/billing`, expect.anything());
});

test('a push tapped after the session has ended waits for the sign-in, and opens only once', async () => {
  // Ends the session left by earlier tests, so that the app starts at the sign-in with the tap
  // still waiting.
  await useAuth.getState().signOut();
  mockTapped = { actionUrl: `/app/bookings/${booking.id}` };
  const app = renderRouter('./src/routes');
  await screen.findByText('Forgot password?');
  await act(signIn);
  await shows(booking.number);
  expect(app.getPathname()).toBe(`/bookings/${booking.id}`);

  // A second sign-in in the same run must end on the dashboard: the tap was used up by the first.
  await act(() => useAuth.getState().signOut());
  await act(signIn);
  expect(await screen.findByRole('tab', { name: 'Dashboard', selected: true })).toBeOnTheScreen();
});
