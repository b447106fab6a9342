import { seedBookings } from '@service/bookings/bookingSeeds';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { recordsOf, type World } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache } from '@tests/hookSession';
import { expectSnackbar, openScreen, press, pressLast, type STAFF } from '@tests/openScreen';

import { api } from '@/core/api/api';
import { dayKey, todayKey } from '@/core/dates/dayKey';
import { readAmount } from '@/records/bookings/readAmount';

import { ChangesPanel } from './ChangesPanel';

const { withChanges, domestic, settled } = SEEDED_BOOKINGS;
const post = jest.spyOn(api, 'post');
beforeEach(() => post.mockClear());

const open = (bookingId: string, as: keyof typeof STAFF = 'owner', world?: World) =>
  openScreen(<ChangesPanel bookingId={bookingId} onClose={() => {}} />, { as, world });
const type = async (label: string | RegExp, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label), text);
const stored = (world: World, id: string) => recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === id);
const contract = (world: World, id: string) => readAmount(stored(world, id)?.payments?.totalAmount);
const gone = (name: string | RegExp) => waitFor(() => expect(screen.queryAllByRole('button', { name }).length).toBe(0));
const answered = () => act(() => Promise.allSettled(post.mock.results.map(({ value }) => value)));

async function begin(intent: string) {
  await press('New change');
  await press(intent);
  await type('What changed', 'As agreed today');
  await type('Why', 'They asked for it');
}

it('takes a date change from the consultant to the owner, and to the customer’s answer', async () => {
  const world = await open(domestic.id, 'consultant');
  const before = { total: contract(world, domestic.id), start: stored(world, domestic.id)?.tripDetails?.startDate };
  await begin('Travel dates');
  await press('Review the change');
  expect(screen.getByText('Enter the new travel dates so the booking is actually moved.')).toBeTruthy();
  await press(/^New start/);
  await press('Today');
  await press('OK');
  await press('Customer pays more', 'radio');
  await type(/^Customer pays, per unit/, '2,000');
  await press('Needs a manager’s approval', 'switch');
  await press('Ask them to accept', 'radio');
  await press('Review the change');
  await press('Confirm change');
  await expectSnackbar(/^AM-\d+-1 raised — waiting for approval$/);
  await screen.findByText('Nothing has moved yet');
  expect(screen.queryByRole('button', { name: 'Approve' })).toBeNull();
  expect(stored(world, domestic.id)?.tripDetails?.startDate).toBe(before.start);

  screen.unmount();
  cache.clear();
  await open(domestic.id, 'owner', world);
  await press('Approve: Waiting for your approval');
  await gone(/^Approve: /);
  expect(dayKey(stored(world, domestic.id)?.tripDetails?.startDate)).toBe(todayKey());
  expect(contract(world, domestic.id)).toBeGreaterThan(before.total + 1999);

  await press('Send: Tell the customer');
  await type('To', 'karan@mail.invalid');
  await pressLast('Send');
  await screen.findByText('The notice could not be delivered to karan@mail.invalid.');
  await type('To', 'karan@mail.example');
  await pressLast('Send');
  await expectSnackbar('Notice sent to karan@mail.example');
  await press('Record their answer');
  await press('Save answer');
  await expectSnackbar('Recorded: the customer agreed');

  await press('Reverse this change');
  await type('Reason', 'Back to the old dates');
  await press('Reverse');
  await screen.findByText('Reversed by a later change');
  expect(screen.queryByRole('button', { name: 'Cancel this change' })).toBeNull();
  expect([contract(world, domestic.id), stored(world, domestic.id)?.tripDetails?.startDate]).toEqual([
    before.total,
    before.start,
  ]);
});

it('charges and reverses a change once when the answers are lost', async () => {
  const world = await open(domestic.id);
  const lost = { method: 'POST', drop: true, afterwards: true };
  const before = contract(world, domestic.id);
  await begin('Extra charge or credit');
  await type(/^Customer pays, per unit/, '1000');
  await press('Review the change');
  await screen.findByText('What goes on the bill');
  world.faults.push({ path: '/amendments', ...lost }, { path: '/amendments', method: 'GET', drop: true });
  await press('Confirm change');
  await screen.findByText(/^No answer came\. It may have been saved/);
  await press('Confirm change');
  await expectSnackbar(/^AM-\d+-1 applied to the booking$/);

  await press('Reverse this change');
  await type('Reason', 'Charged in error');
  world.faults.push({ path: '/reverse', ...lost });
  await press('Reverse');
  await expectSnackbar('Reversal raised');
  expect(contract(world, domestic.id)).toBe(before);
});

it('reviews only the form that would be confirmed', async () => {
  const world = await open(domestic.id);
  await begin('Add a service');
  await type('Name', 'Dolphin cruise');
  await type(/^Customer pays, per unit/, '1000');
  let answer = holdBack(world, { path: '/preview' });
  await press('Review the change');
  fireEvent.changeText(screen.getByLabelText(/^Customer pays, per unit/), '3000');
  answer();
  await answered();
  expect(screen.queryByText('What goes on the bill')).toBeNull();

  await press('Review the change');
  await screen.findByText(/^₹3,000 \+ GST/);
  answer = holdBack(world, { path: '/preview' });
  await press('Put it on the trip itself', 'switch');
  await press('Put it on the trip itself', 'switch');
  answer();
  await answered();
  expect(screen.getByText('Dolphin cruise is on the trip')).toBeTruthy();
  expect(screen.getByRole('switch', { name: 'Raise a supplier work order', checked: false })).toBeTruthy();
});

it('confirms nothing that the service blocks, and goes back step by step', async () => {
  const world = await open(domestic.id);
  await begin('Travellers');
  await press('Someone is dropping out', 'radio');
  await press(stored(world, domestic.id)?.metadata?.leadTraveller?.name ?? '');
  await press('Review the change');
  await screen.findByText('This change cannot be made as it stands — see above.');
  expect(screen.getByRole('button', { name: 'Confirm change' })).toBeDisabled();

  fireEvent.press(screen.getAllByRole('button', { name: 'Back' })[0] ?? screen.root);
  expect(screen.getByLabelText('Why').props.value).toBe('They asked for it');
  await type('Why', '');
  await press('Review the change');
  await screen.findByText(/marked in red/);
  await type('Why', 'They asked again');
  expect(screen.queryByText(/marked in red/)).toBeNull();
  await type('Why', '');
  await press('Back');
  expect(screen.getByText('What is changing?')).toBeTruthy();
  expect(screen.queryByText(/marked in red/)).toBeNull();
});

it('approves several to-dos at a time, each once', async () => {
  const world = await open(withChanges.id);
  world.faults.push({ path: '/approve', delay: 80, times: 2 });
  await screen.findByText('Needs you');
  for (const at of [0, 1, 0]) fireEvent.press(screen.getAllByRole('button', { name: /^Approve: / })[at] ?? screen.root);
  await gone(/^Approve: /);
  expect(post.mock.calls.filter(([path]) => path.endsWith('/approve'))).toHaveLength(2);
});

it('rejects a change for a reason, and closes its sheet once it is deleted', async () => {
  await open(withChanges.id);
  await press('All changes · 10', 'tab');
  await press('Waiting 2', 'radio');
  await press(/Photographer/);
  await press('Reject');
  await type('Reason', 'They bring a camera');
  await pressLast('Reject');
  await expectSnackbar('Change rejected');
  await press('Delete');
  await pressLast('Delete');
  await expectSnackbar('Change deleted');
  await gone('Delete');
  expect(screen.getByRole('radio', { name: 'Waiting 1', checked: true })).toBeTruthy();
});

it('takes no change on a booking whose settlement is closed', async () => {
  await open(settled.id);
  await screen.findByText(/^This booking is closed\./);
  expect(screen.queryByRole('button', { name: 'New change' })).toBeNull();
});
