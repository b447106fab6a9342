import { act, fireEvent, screen } from '@testing-library/react-native';
import { openBookingEditor } from '@tests/openBookingEditor';
import { expectSnackbar, press, pressLast } from '@tests/openScreen';

import { readAmount } from '@/records/bookings/readAmount';

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const CUSTOM = { 'cancellationPolicy.policyType': 'custom' };

afterEach(() => jest.useRealTimers());

test('custom charges come back unchanged from a preset, from an Undo and from their sheet', async () => {
  const { save } = await openBookingEditor('cancellation', { stored: CUSTOM });
  await press(/^Flexible\./, 'radio');
  screen.getByText('Your 3 custom charges are kept while you edit — choose Custom to bring them back.');
  expect(screen.queryByRole('button', { name: /^7 to 14 days/ })).toBeNull();
  await press('Customise these charges');
  await press(/^15 to 29 days/);
  await press('Remove this charge');
  await press('Undo');
  await press(/^30 days or more/);
  await press('Save');
  expect(await save()).toEqual({});
});

test('the charges that were sold come back after a look at another type', async () => {
  const { save, before } = await openBookingEditor('cancellation', {
    stored: { 'cancellationPolicy.policyType': 'standard' },
  });
  expect(before.cancellationPolicy?.rules).toHaveLength(3);
  await press(/^Flexible\./, 'radio');
  await press(/^Standard\./, 'radio');
  expect(await save()).toEqual({});
});

test('one charge is changed, and only that differs', async () => {
  const { save } = await openBookingEditor('cancellation', { stored: CUSTOM });
  await press(/^15 to 29 days/);
  type('Charge (%)', '100.5');
  await press('Save');
  screen.getByText('Between 0% and 100% of the booking value.');
  type('Charge (%)', '33.333');
  await press(/^Use suggested wording/);
  await press('Save');
  expect(await save()).toEqual({
    'cancellationPolicy.rules.1.cancellationCharge': 33.33,
    'cancellationPolicy.rules.1.description': '15 to 29 days before departure: 33.33% of the package cost',
  });
});

test('a sentence of the app’s own goes along with the figures, also with days that another charge moves', async () => {
  const { save, booking } = await openBookingEditor('cancellation', { stored: { cancellationPolicy: undefined } });
  await press(/^Custom\./, 'radio');
  await press('Start from Flexible: 10% → 25% → 50%');
  await press(/^7 to 14 days/);
  type('Notice (days)', '10');
  type('Charge (%)', '40');
  await press('Save');
  await save();
  expect(booking.cancellationPolicy?.rules?.map(({ description }) => description)).toEqual([
    '10% charge if cancelled 15 or more days before departure',
    '10 to 14 days before departure: 40% of the package cost',
    'Less than 10 days before departure, or a no-show: 50% of the package cost',
  ]);
});

test('a booking without a policy can take the standard charges', async () => {
  const { save, booking } = await openBookingEditor('cancellation', { stored: { cancellationPolicy: undefined } });
  await press(/^Standard\./, 'radio');
  await save();
  expect(booking.cancellationPolicy?.rules?.map((rule) => rule.daysBeforeDeparture)).toEqual([30, 15, 7, 0]);
});

test('a booking from a non-refundable quotation, which has no charges, shows as what it is', async () => {
  const cancellationPolicy = { policyType: 'non_refundable', policyText: '', rules: [] };
  await openBookingEditor('cancellation', { stored: { cancellationPolicy } });
  expect(screen.getByRole('radio', { name: /^Non-refundable/ })).toBeChecked();
  expect(screen.queryByText(/^Pick a policy type/)).toBeNull();
});

test('a blank policy is built up from a preset, and a removal can be undone for eight seconds', async () => {
  const { save, booking } = await openBookingEditor('cancellation', { stored: { cancellationPolicy: undefined } });
  screen.getByText('Pick a policy type above and its charge schedule appears here.');
  await press(/^Custom\./, 'radio');
  await press('Start from Flexible: 10% → 25% → 50%');
  await press(/^Less than 7 days/);
  jest.useFakeTimers();
  fireEvent.press(screen.getByRole('button', { name: 'Remove this charge' }));
  act(() => jest.advanceTimersByTime(7900));
  screen.getByText('Charge removed');
  act(() => jest.advanceTimersByTime(200));
  expect(screen.queryByText('Charge removed')).toBeNull();
  jest.useRealTimers();

  await press('Add a charge for the last 7 days');
  await save();
  expect(
    booking.cancellationPolicy?.rules?.map((rule) => [rule.daysBeforeDeparture, readAmount(rule.cancellationCharge)]),
  ).toEqual([
    [15, 10],
    [7, 25],
    [0, 100],
  ]);
});

test('terms and lists write only their own text, and keep the customer’s agreement', async () => {
  const { save } = await openBookingEditor('terms');
  await press('Use a saved terms template');
  await screen.findByText(/replaces the terms & conditions on this booking\.$/);
  await press(/^International trips/);
  await expectSnackbar('“International trips” applied to the terms & conditions');
  await pressLast('Undo');
  await press('Inclusions & Exclusions', 'tab');
  type('Exclusions', '<p>Tips &amp; porters</p><p>Camera fees</p>');
  expect(await save()).toEqual({
    'inclusionsExclusions.exclusions.formatted': '<p>Tips &amp; porters</p><p>Camera fees</p>',
    'inclusionsExclusions.exclusions.plainText': 'Tips & porters\nCamera fees',
  });
});
