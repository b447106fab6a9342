import { seedBookings } from '@service/bookings/bookingSeeds';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { type Fault, recordsOf, type World } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache } from '@tests/hookSession';
import { expectSnackbar, openScreen, press, pressLast, type STAFF } from '@tests/openScreen';

import { openLink } from '@/core/contact/openLink';
import { formatMoney } from '@/core/money/formatMoney';
import { type ReadinessLists, useBookingReadinessLists } from '@/records/bookings/bookingQueries';

import { SuppliersPanel } from './SuppliersPanel';

jest.mock('@/core/contact/openLink');

const { id } = SEEDED_BOOKINGS.withSuppliers;

/** Stands for the booking under the desk, which reads the work orders for its readiness. */
function Booking({ bookingId, onRead }: { bookingId: string; onRead?: (lists?: ReadinessLists) => void }) {
  const { data } = useBookingReadinessLists(bookingId);
  onRead?.(data);
  return <SuppliersPanel bookingId={bookingId} onClose={() => {}} />;
}

const open = (as: keyof typeof STAFF = 'consultant', faults: Fault[] = [], bookingId = id) =>
  openScreen(<SuppliersPanel bookingId={bookingId} onClose={() => {}} />, { as, faults });
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);
const button = (name: string | RegExp) => screen.getByRole('button', { name });
const stored = (world: World, name: string) =>
  recordsOf(world, seedBookings).suppliers.find(
    ({ bookingId, supplierName }) => bookingId === id && supplierName.startsWith(name),
  );

async function openSupplier(name: string) {
  await press(/^Suppliers · /, 'tab');
  await press(new RegExp(`^${name}`));
}

async function openHotelRequest(name: string) {
  await openSupplier(name);
  await press('Send the hotel a request');
  await screen.findByLabelText('Note to the hotel');
}

it('takes a hotel from its request to its first payment, and the booking’s readiness follows', async () => {
  const onRead = jest.fn();
  const world = await openScreen(<Booking bookingId={id} onRead={onRead} />, { as: 'owner' });
  await press('Ask: Ask Tea Ridge Bungalows to confirm');
  await press(/^Reservation request/);
  await type('To', 'desk@hotel');
  await press('Send request');
  await screen.findByText('“desk@hotel” is not an email address.');
  await type('To', 'desk@hotel.example; DESK@hotel.example, gm@hotel');
  screen.getByText('“gm@hotel” is not an email address yet, and would be left out.');
  const answer = holdBack(world, { path: '/hotel-request', method: 'GET' });
  await press('Send request');
  await screen.findByText('Sent to desk@hotel.example. The work order is marked as requested.');
  // Until the service proposes what comes next, the hotel would get the same request again.
  await waitFor(() => expect(screen.queryAllByText('Sending…').length).toBe(0));
  expect(button('Send request')).toBeDisabled();
  answer();
  await waitFor(() => expect(button('Send amendment')).toBeEnabled());
  await press('Close');

  await press('Reply: Waiting on Tea Ridge Bungalows');
  await type('Confirmation number', ' TR-77 ');
  await press('Save reply');
  await expectSnackbar('Tea Ridge Bungalows confirmed');
  const ready = expect.objectContaining({ confirmationNumber: 'TR-77', status: 'confirmed' });
  await waitFor(() => expect(onRead.mock.lastCall?.[0].suppliers).toContainEqual(ready));

  await press('Plan: Plan payments to Tea Ridge Bungalows');
  await press('All in advance');
  await screen.findByText(/^1 instalments, /);
  await press('Save plan');
  await press(/^Pay: Pay Tea Ridge Bungalows/);
  await type('Amount paid (INR)', '9,99,999');
  expect(button('Record payment')).toBeDisabled();
  await type('Amount paid (INR)', '1,000');
  await press('Record payment');
  await expectSnackbar('₹1,000 paid to Tea Ridge Bungalows');
  expect(stored(world, 'Tea Ridge')?.paymentStatus).toBe('partial');
});

it('knows a part payment again whose answer was lost', async () => {
  const world = await open('owner');
  await press(/^Payments/, 'tab');
  await press(/^Fort Lantern House, Second payment, /);
  const owed = Number((await screen.findByLabelText('Amount paid (INR)')).props.value);
  await type('Amount paid (INR)', '100');
  world.faults.push(
    { path: '/instalments/', method: 'POST', drop: true, afterwards: true },
    { path: '/payment-schedule', method: 'GET', drop: true },
  );
  await press('Record payment');
  await screen.findByText(/^No answer came\. It may have been saved/);
  await press('Record payment');
  await expectSnackbar('₹100 paid to Fort Lantern House');
  await screen.findByRole('button', {
    name: `Fort Lantern House, Second payment, ${formatMoney(owed - 100, 'INR')}, record the payment`,
  });
});

it('hands WhatsApp only the words of the options as they stand, and only once that is recorded', async () => {
  const world = await open();
  await openHotelRequest('Tea Ridge');
  await press('WhatsApp', 'tab');
  const ready = () => waitFor(() => expect(button('Open WhatsApp')).toBeEnabled());
  await press('Include the guest’s mobile', 'switch');
  await ready();
  await press('Include the guest’s mobile', 'switch');
  expect(button('Open WhatsApp')).toBeDisabled();
  await ready();
  await type('Note to the hotel', 'A cot, please');
  expect(button('Copy message')).toBeDisabled();
  await ready();

  world.faults.push({ path: '/hotel-request/record', drop: true, afterwards: true });
  await press('Open WhatsApp');
  await screen.findByText(/^No answer came\. .* WhatsApp was not opened\.$/);
  expect(openLink).not.toHaveBeenCalled();
  await ready();
  await press('Open WhatsApp');
  await expectSnackbar(/^WhatsApp could not be opened/);
  const link = decodeURIComponent(jest.mocked(openLink).mock.calls[0]?.[0] ?? '');
  expect(link).toMatch(/^https:\/\/wa\.me\/919847020018\?text=.*New reservation.*A cot, please/s);
  expect(link).not.toMatch('mobile');
});

it('asks no hotel for the same rooms twice when an answer is lost', async () => {
  const world = await open();
  await openHotelRequest('Tea Ridge');
  world.faults.push({ path: '/hotel-request/send', drop: true, afterwards: true });
  await press('Send request');
  await screen.findByText(/^No answer came/);
  await waitFor(() => expect(button('Send amendment')).toBeEnabled());
});

it('stores a missing contact, and sends no request that the service blocks', async () => {
  const world = await open();
  await openHotelRequest('Cardamom');
  expect(button('Send request')).toBeDisabled();
  await pressLast('Close');

  await press('Ask to confirm');
  await type('Contact name', ' Mary ');
  expect(button('Mark as asked')).toBeDisabled();
  await type('Phone', '04869 222');
  await press('Mark as asked');
  await screen.findByRole('button', { name: 'Record reply' });
  expect(stored(world, 'Cardamom')?.primaryContact).toEqual({ name: 'Mary', phone: '04869 222' });
});

it('saves what was changed of the details, and keeps what was typed through failed reads', async () => {
  const world = await open();
  const deadline = stored(world, 'Fort Lantern')?.cancellationDeadline;
  await openSupplier('Fort Lantern');
  await press('Edit');
  await type('Phone', 'ask Anil');
  expect(screen.getByText('The phone number can only hold digits, spaces, + - ( ).')).toBeTruthy();
  await type('Phone', '+91 484 221');
  world.faults.push({ path: '/suppliers/booking', status: 403, times: 2 });
  await act(() => cache.refetchQueries());
  world.faults.push({ path: '/suppliers/booking', drop: true });
  await press('Save');
  await screen.findByText(/^Nothing has been saved\. /);
  Object.assign(stored(world, 'Fort Lantern') ?? {}, { confirmationNumber: 'FL-9001' });
  await press('Save');
  await expectSnackbar('Details saved');
  expect(stored(world, 'Fort Lantern')).toMatchObject({
    confirmationNumber: 'FL-9001',
    cancellationDeadline: deadline,
    supplierResponseDeadline: null,
    primaryContact: { phone: '+91 484 221' },
  });
});

it('remembers what a cancelled supplier was paid, and calls nothing else due', async () => {
  await open('owner');
  await openSupplier('Fort Lantern');
  await press('Cancel this supplier');
  await type('Reason', 'Changed hotels');
  await press('Cancel supplier');
  const { children: words } = (await screen.findByText(/ paid · check what they refund$/)).props;
  expect(screen.queryByText(/overdue since|(^|· )due /)).toBeNull();
  await press('Close');
  await screen.findByRole('button', { name: `Fort Lantern House, Hotel, Cancelled, ${/^\S+ paid/.exec(words)}` });
});

it('claims nothing about plans and contacts that could not be read', async () => {
  const failing = (path: string) => ({ path, method: 'GET', status: 500, times: 9 });
  await open('consultant', [failing('/payment-schedule'), failing('/communications')]);
  await screen.findByText(/^Couldn’t read the payment plans just now/);
  expect(screen.queryByText(/^Plan payments to/)).toBeNull();
  await openSupplier('Fort Lantern');
  await screen.findByText('The contact log could not be loaded.');
  expect(screen.queryByText(/No payment plan|Plan when they are paid/)).toBeNull();

  await press('Log');
  await type('Summary', 'Rooms are held');
  await press('Save');
  await expectSnackbar('Contact logged');
  expect(screen.queryByText('Loading the suppliers…')).toBeNull();
});

it('keeps the payment plans while they cannot be read anew', async () => {
  const world = await open('owner');
  await screen.findAllByText(/^Pay Fort Lantern House/);
  world.faults.push({ path: '/payment-schedule', method: 'GET', status: 500 });
  await press('Confirm: Confirm Our own guide');
  await press('Save reply');
  await expectSnackbar('Our own guide confirmed');
  await screen.findByText(/may be out of date\.$/);
  expect(screen.getAllByText(/^Pay Fort Lantern House/)).toHaveLength(2);
  await press(/^Payments/, 'tab');
  await screen.findByRole('button', { name: /^Fort Lantern House, Second payment/ });
  await press('Try again');
  await waitFor(() => expect(screen.queryAllByText(/may be out of date\.$/).length).toBe(0));
});

it('opens on the tab that was chosen while it could not load, with the acts of the user’s rights', async () => {
  await open('accountant', [{ path: '/suppliers/booking', status: 403, body: { message: 'Not now.' } }]);
  await screen.findByText('Not now. Nothing has changed.');
  await press(/^Payments/, 'tab');
  await press('Try again');
  await screen.findByRole('button', { name: /^Fort Lantern House, Second payment, .*record the payment$/ });
  screen.getByText(/^₹[\d,]+ overdue$/);
  await press(/^To do/, 'tab');
  const acts = await screen.findAllByRole('button', { name: /^(Pay|Ask|Ask again|Add|Reply|Plan): / });
  expect(acts.map(({ props }) => (props.accessibilityLabel ?? props['aria-label']).split(':')[0])).toEqual([
    'Pay',
    'Pay',
  ]);
});

it('reconfirms a stay that is about to start, and cancels it for a reason', async () => {
  await open('consultant', [], SEEDED_BOOKINGS.partlyPaid.id);
  await openSupplier('Fort Lantern');
  await pressLast('Reconfirm');
  await press('Reconfirmed');
  await waitFor(() => expect(screen.queryAllByRole('button', { name: /^Reconfirm/ }).length).toBe(0));

  await press('Cancel this supplier');
  expect(screen.getByText('1 service is already confirmed')).toBeTruthy();
  await type('Reason', ' Changed hotels ');
  await press('Cancel supplier');
  await screen.findByText('“Changed hotels”');
  expect(screen.queryByRole('button', { name: /^(Edit|Cancel this supplier)$/ })).toBeNull();
  await press('Send the hotel a request');
  await screen.findByRole('button', { name: 'Send cancellation' });
});
