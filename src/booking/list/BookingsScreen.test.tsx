import { SEEDED_BOOKINGS } from '@service/seeded';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { measureViews } from '@tests/measureViews';
import { openScreen, press } from '@tests/openScreen';
import { bookingKeys } from '@/records/bookings/bookingQueries';
import { BookingDetailScreen } from '../detail/BookingDetailScreen';
import { BookingsScreen } from './BookingsScreen';

const { domestic, partlyPaid, settled, bare, amended, staleLedger } = SEEDED_BOOKINGS;

beforeAll(measureViews);

async function openDetail(id: string, opening: Parameters<typeof openScreen>[1] = {}) {
  const world = await openScreen(<BookingDetailScreen />, { params: { id }, ...opening });
  await screen.findByText('Trip readiness');
  await waitFor(() => expect(cache.isFetching()).toBe(0));
  return world;
}

const DESKS = ['Send confirmation', 'Generate voucher', 'Supplier coordination', 'Share trip link'];

it.each([
  ['owner', domestic, ['Edit booking', 'Manage changes', 'View booking', ...DESKS, 'Record payment']],
  ['consultant', domestic, ['Edit booking', 'Manage changes', 'View booking', ...DESKS]],
  ['accountant', domestic, ['View booking', 'Share trip link', 'Record payment']],
  ['owner', settled, ['Manage changes', 'View booking', ...DESKS.slice(1)]],
  ['viewer', bare, ['View booking']],
] as const)('offers the %s what rights and status allow: %#', async (as, { number }, entries) => {
  await openScreen(<BookingsScreen />, { as });
  fireEvent.press((await screen.findAllByText('All'))[0] as never);
  fireEvent.changeText(screen.getByPlaceholderText('Search bookings'), number);
  await screen.findByText('1 booking');
  await press(/^More actions for/);
  expect(await screen.findAllByRole('menuitem')).toEqual(entries.map((name) => screen.getByRole('menuitem', { name })));
});

it('searches all bookings until a view is chosen', async () => {
  await openScreen(<BookingsScreen />);
  const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search bookings'), text);
  const chip = (name: string) => screen.getAllByRole('button', { name })[0] as never;
  await screen.findAllByText(/^\d+ bookings$/);
  search(amended.number);
  await screen.findByText('1 booking');
  expect(chip('All')).toBeSelected();
  search('');
  await waitFor(() => expect(chip('Upcoming')).toBeSelected());
  fireEvent.press(chip('Upcoming'));
  search(amended.number);
  await screen.findByText('No bookings found');
});

it('keeps a half-typed payment when the booking can’t be read behind it', async () => {
  const world = await openDetail(partlyPaid.id, { as: 'accountant' });
  await press(/^Payments — 75% collected/);
  fireEvent.changeText(await screen.findByLabelText('Amount received (INR) *'), '123');
  world.faults.push({ path: `/bookings/${partlyPaid.id}`, status: 404, body: { message: 'Gone for now' } });
  await act(() => cache.refetchQueries({ queryKey: bookingKeys.detail(partlyPaid.id), exact: true }));
  await screen.findAllByText('Gone for now', { includeHiddenElements: true });
  expect(screen.getByDisplayValue('123')).toBeTruthy();
});

it('shows a viewer a stale ledger and an unread list as such, and opens no desk', async () => {
  await openDetail(staleLedger.id, { as: 'viewer', faults: [{ path: '/documents/booking', status: 500 }] });
  expect(await screen.findByText(/^This booking’s stored totals are behind/)).toBeTruthy();
  expect(await screen.findByText('Documents could not be checked')).toBeTruthy();
  expect(screen.queryByRole('button', { name: /^(Record payment|Payments|Suppliers|Vouchers)/ })).toBeNull();
});

it('reads the amendments only near the pricing page', async () => {
  await openDetail(amended.id);
  expect(cache.getQueryData(bookingKeys.amendments(amended.id))).toBeUndefined();
  await press('Additional', 'tab');
  await waitFor(() => expect(cache.getQueryData(bookingKeys.amendments(amended.id))).toBeDefined());
});
