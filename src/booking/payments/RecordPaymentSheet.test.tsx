/*
 * Runs the payment sheet against a seeded service and checks both what the screen says and what
 * the service has stored. The tests go through recording and deleting, an answer that gets lost, a
 * refusal, and bookings that take no payment. Faults are given to `open` when they must be there
 * from the first read, or pushed onto `world.faults` just before the press that should meet them.
 */
import { BOOKING_ROWS } from '@service/bookings/bookingRows';
import { seedBookings } from '@service/bookings/bookingSeeds';
import { idOf } from '@service/ids';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { type Fault, recordsOf, type World } from '@service/World';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';

import { RecordPaymentSheet } from './RecordPaymentSheet';

/**
 * The tests below expect its history to start with three entries and no cash payment among them.
 */
const { id } = SEEDED_BOOKINGS.mixedPayments;
const open = (bookingId = id, faults: Fault[] = []) =>
  openScreen(<RecordPaymentSheet bookingId={bookingId} onClose={() => {}} />, { as: 'accountant', faults });
/**
 * A function, so that each call finds the field as it is now drawn. The label holds only while TDS
 * is off, since the field is called "Amount settled, TDS included" otherwise.
 */
const amount = () => screen.getByLabelText('Amount received (INR) *');
/**
 * Counts in the service's own records, so a payment stored twice is noticed even if the screen
 * shows one.
 */
const inCash = (world: World) =>
  recordsOf(world, seedBookings).payments.filter(
    ({ bookingId, paymentMethod, isDeleted }) => bookingId === id && paymentMethod === 'cash' && !isDeleted,
  );

/**
 * The instalment goes first because the amount is not editable without one. Cash follows because
 * it has no required fields of its own, which leaves the amount as the only thing to type.
 */
async function fillIn(typed: string) {
  await press(/^Second payment/, 'radio');
  await press('Cash', 'radio');
  fireEvent.changeText(amount(), typed);
}

it('records a part payment with its invoice, and deletes it from the history', async () => {
  const world = await open();
  await press(/^Second payment/, 'radio');
  // Read before anything is typed: choosing the instalment has filled in what it asks. The balance
  // after the payment is checked against this number further down.
  const owed = Number(amount().props.value);
  await press('Record payment');
  expect(screen.getByText('Please fix the errors before submitting')).toBeTruthy();
  expect(screen.getByText('UTR number is required for bank transfers')).toBeTruthy();

  // A full card number is cut to its last four digits, so the only complaint left is the missing
  // reference.
  await press('Card', 'radio');
  const lastFour = () => screen.getByLabelText('Last 4 digits *');
  fireEvent.changeText(lastFour(), '4111 1111 1111 1234');
  expect(lastFour().props.value).toBe('1234');
  await press('Record payment');
  expect(screen.getByText(/^Transaction reference is required/)).toBeTruthy();

  // The currency sign and the comma are dropped from the typed text, and the hint below shows the
  // amount as 2,500.10.
  await fillIn('₹2,500.10');
  // The instalment that is chosen already.
  await press(/^Second payment/, 'radio');
  // Cash has none of the fields that were wrong, so their messages and the general one must be
  // gone.
  expect(screen.queryByText(/is required|fix the errors/)).toBeNull();
  // Neither choosing the same instalment again nor fresh data may overwrite the typed amount,
  // which the next line checks.
  await act(() => cache.refetchQueries());
  expect(screen.getByText('Recording ₹2,500.10 by Cash')).toBeTruthy();
  await press('Record payment');
  await expectSnackbar(/^Payment recorded and invoice \S+ raised$/);
  await press(/^Second payment, Partly paid/, 'radio');
  // The form is ready for the next payment: the amount is the rest still owed, and the method is
  // back at its default.
  expect(amount().props.value).toBe((owed - 2500.1).toFixed(2));
  expect(screen.getByText(/^This instalment is billed by invoice/)).toBeTruthy();
  expect(screen.getByRole('radio', { name: 'Bank transfer', checked: true })).toBeTruthy();

  // The three from before and the one just recorded.
  await press('History (4)', 'radio');
  // The cheque, and not the refund beside it.
  expect(screen.getByText(/^When it clears, delete this record/)).toBeTruthy();
  await press(`Delete payment ${inCash(world)[0]?.paymentNumber}`);
  await answerAlert('Delete this payment record?', 'Delete');
  await expectSnackbar('Payment record deleted successfully');
  expect(await screen.findByRole('radio', { name: 'History (3)' })).toBeTruthy();
});

/**
 * The service stores the payment and its answer is then dropped. Tests push a copy, so that they
 * share no object.
 */
const LOST = { path: '/payments', method: 'POST', drop: true, afterwards: true };

it('finds a payment whose answer was lost', async () => {
  const world = await open();
  await fillIn('1000');
  // The history has to be read before the payment is sent, as this test is about the case in which
  // it is available.
  await screen.findByRole('radio', { name: 'History (3)' });
  world.faults.push({ ...LOST });
  await press('Record payment');
  await expectSnackbar(/^Payment recorded successfully \(PAY-/);
  expect(inCash(world)).toHaveLength(1);
});

// The first press stores the payment but gets no answer, and the second must not store another.
// After that success, an equal payment entered anew is a separate one and has to be stored.
it('stores a payment once by its key when the history cannot be read, and a like one after it again', async () => {
  const world = await open(id, [{ path: '/payments/booking', status: 403 }]);
  await fillIn('1000');
  world.faults.push({ ...LOST });
  await press('Record payment');
  await screen.findByText(/^No answer came\. It may have been saved/);
  expect(inCash(world)).toHaveLength(1);

  await press('Record payment');
  await expectSnackbar(/^Payment recorded successfully \(PAY-/);
  expect(inCash(world)).toHaveLength(1);

  await fillIn('1000');
  await press('Record payment');
  // Three from the start and the two recorded here.
  await screen.findByRole('radio', { name: 'History (5)' });
  expect(inCash(world)).toHaveLength(2);
});

it('shows what a colleague has recorded once a payment is refused, and keeps what was typed', async () => {
  const world = await open();
  await fillIn('1000');
  await screen.findByRole('radio', { name: 'History (3)' });
  const { payments } = recordsOf(world, seedBookings);
  const earlier = payments.find(({ bookingId }) => bookingId === id);
  // Added after the history was read, so it can show up only if the refusal leads to another read.
  if (earlier) payments.push({ ...earlier, _id: 'colleague' });
  world.faults.push({ path: '/payments', method: 'POST', status: 422 });
  await press('Record payment');
  await screen.findByRole('radio', { name: 'History (4)' });
  expect(amount().props.value).toBe('1000');
});

it('says what is owed by the recorded payments, and asks for nothing that was credited', async () => {
  await open(SEEDED_BOOKINGS.staleLedger.id);
  await screen.findByText('25% collected so far');
  expect(screen.getByRole('radio', { name: /^Second payment, Credited/ })).toBeDisabled();
  expect(screen.getByText(/^“Second payment” was credited and takes no payment\./)).toBeTruthy();
  // Each instalment that is due or overdue says what is still owed, and no other does, so the two
  // counts must match.
  expect(screen.getAllByText(/still owed/).length).toBe(
    screen.getAllByRole('radio', { name: /, (Due|Overdue), / }).length,
  );
});

it('shows what a cancelled booking’s customer paid, and nothing that would be refused', async () => {
  // Ids count from one and rows from zero, hence the added 1.
  await open(idOf('booking', BOOKING_ROWS.findIndex(({ status }) => status === 'cancelled') + 1));
  await screen.findByText('Payments on record');
  expect(screen.queryByRole('radio')).toBeNull();
  expect(screen.queryByRole('button', { name: /^(Record|Delete) payment/ })).toBeNull();
});

// Without a schedule there is no instalment to choose, which locks both the button and the amount.
it('takes no payment on a booking without a schedule', async () => {
  await open(SEEDED_BOOKINGS.withoutSchedule.id);
  await screen.findByText(/^This booking has no payment schedule yet/);
  expect(screen.getByRole('button', { name: 'Record payment' })).toBeDisabled();
  expect(amount()).toBeDisabled();
});
