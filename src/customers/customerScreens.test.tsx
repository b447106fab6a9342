/*
 * Drives the customer list and the customer page against seeded records, from what is shown and
 * pressed to the route or message that follows. `open` renders the detail screen with an id as its
 * route parameter; further options choose the role or make certain paths fail. Elements are found
 * by visible text or accessible name, so rewording a screen can break a test here.
 */
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS } from '@service/seeded';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router } from '@tests/router';

import { CustomerDetailScreen } from './detail/CustomerDetailScreen';
import { CustomersScreen } from './list/CustomersScreen';

const { owing, overLimit, limitAbroad, archived, visaToCome } = SEEDED_CUSTOMERS;

/**
 * `params` comes after the spread, so the id given here wins over params in `opening`.
 */
const open = (id: string, opening: Parameters<typeof openScreen>[1] = {}) =>
  openScreen(<CustomerDetailScreen />, { ...opening, params: { id } });
const button = (name: string | RegExp) => screen.queryByRole('button', { name });

test('a customer is found, gets their figures and opens', async () => {
  await openScreen(<CustomersScreen />);
  // The spaces and the small z are deliberate: the search has to find "Zenith Events" in spite of
  // both.
  fireEvent.changeText(screen.getByPlaceholderText('Search customers'), ' zenith ');
  await screen.findByText('1 customer');
  await press(/^Zenith Events, business, VIP, Over the ₹2,00,000 credit limit, \d+ bookings, ₹[\d,.]+ due$/);
  expect(router.push).toHaveBeenCalledWith({ pathname: '/more/customers/[id]', params: { id: overLimit.id } });
});

test('figures that could not be read are not shown as none', async () => {
  await openScreen(<CustomersScreen />, { as: 'viewer', faults: [{ path: '/batch-summary', status: 403 }] });
  await screen.findByText('Zoya Ansari');
  // Without this wait the checks for absent texts would pass simply because the figures were still
  // loading.
  await waitFor(() => expect(screen.queryAllByLabelText('Loading').length).toBe(0));
  expect(screen.queryByText(/No bookings yet|Nothing paid yet| spent/)).toBeNull();
  expect(button('New customer')).toBeNull();
});

test.each([
  [overLimit, 1],
  [limitAbroad, 0],
])('a limit is held against the balance only in the same currency (%#)', async ({ id }, warnings) => {
  await open(id);
  await screen.findByText('Outstanding');
  // `queryAllByText` gives an empty list where `getAllByText` would throw, which lets the case
  // with 0 warnings be asserted.
  expect(screen.queryAllByText(/^Over the ₹[\d,]+ credit limit by ₹[\d,.]+\.$/)).toHaveLength(warnings);
});

test('the figures and each list of the history fail and are read again by themselves', async () => {
  const faults = ['/financial-summary', '/bookings'].map((path) => ({ path, status: 403, body: {} }));
  await open(owing.id, { faults });
  await screen.findByText('Couldn’t load the figures.');
  // The emergency contact belongs to the customer record, so it has to show while the figures are
  // failing.
  expect(screen.getByText('Emergency contact · Spouse')).toBeTruthy();
  await press('Retry');
  await screen.findByText('Total spent');

  await press('Trips & quotes', 'tab');
  await screen.findByText('Couldn’t load bookings.');
  // Quotations are listed although the bookings beside them failed; the Retry that follows is the
  // one for the bookings.
  await screen.findAllByRole('button', { name: /^QT-/ });
  await press('Retry');
  await press(new RegExp(`^${SEEDED_BOOKINGS.partlyPaid.number}, `));
  expect(router.push.mock.lastCall?.[0]).toBe(`/bookings/${SEEDED_BOOKINGS.partlyPaid.id}`);
});

test('documents show without their numbers, and the editor opens on them', async () => {
  await open(visaToCome.id);
  await press('Documents & IDs', 'tab');
  await screen.findByText('Not yet valid');
  // Absence proves something only after the badge above was found, since by then the documents are
  // on screen.
  expect(screen.queryByText(/M9012345/)).toBeNull();
  await press('Edit customer');
  expect(router.push.mock.lastCall?.[0].params).toEqual({ id: visaToCome.id, tab: 'documents' });
});

test('an archived customer is restored, and archived again', async () => {
  await open(archived.id, { as: 'owner' });
  await screen.findByText(/^Archived on .+ Hidden from lists/);
  // The role is owner, so it is the archived state and not a lack of permission that hides both
  // buttons.
  expect([button('Edit customer'), button('Quote')]).toEqual([null, null]);
  await press('Restore');
  // Edit returns only once the customer is no longer marked deleted, so the archiving below starts
  // from a restored record.
  await screen.findByRole('button', { name: 'Edit customer' });

  await press('More actions');
  fireEvent.press(await screen.findByText('Archive customer'));
  await answerAlert(`Archive ${archived.name}?`, 'Archive');
  await expectSnackbar('Customer archived.');
  expect(router.back).toHaveBeenCalledTimes(1);
});
