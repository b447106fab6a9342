/*
 * Runs the policy and inclusion tabs of the builder through the screen, then checks both what is
 * shown and what the held draft stores. Each test opens its own builder and works in order, so
 * later steps rely on the bands, payments or lists left by earlier ones. Small readers turn the
 * stored policies into short strings, which makes order and figures easy to compare.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { heldDraft, openBuilder } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, press, pressLast } from '@tests/openScreen';

import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { newFlight } from '@/models/flights/FlightLine';
import { blankDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';

import { addPackage, switchPackage } from '../packages/draftPackageOps';

const POLICY = 'Terms and Conditions';
/**
 * Finds the field by its label and replaces its whole text.
 */
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * Writes each band as days and charge: "30:25" is 25% from 30 days before departure. It gives
 * undefined while the draft has no policies of its own.
 */
const bands = () =>
  heldDraft().policies?.cancellation.rules.map((rule) => `${rule.daysBeforeDeparture}:${rule.cancellationCharge}`);
const payments = () => heldDraft().policies?.schedule.map((row) => `${row.description}:${row.percentage}`);

/** ₹1,05,000 with its tax, leaving in 20 days. */
const priced = () => ({
  startDate: addDaysKey(todayKey(), 20),
  flights: [{ ...newFlight(blankDraft().pax), quantity: 1, costPrice: '90000', sellingPrice: '100000' }],
});

// The trip leaves in 20 days, which lies in the band from 15 days at 50%, so cancelling today
// costs half of ₹1,05,000, or ₹52,500.
test('bands are removed, brought back, changed and set aside, and the first change stores all the defaults', async () => {
  await openBuilder(POLICY, priced());
  expect(await screen.findByText(/^Today is 20 days before departure/)).toHaveTextContent(
    /50% of the package \(₹52,500\)\.$/,
  );
  // What is on screen so far comes from the defaults; opening the tab must not write them into the
  // draft.
  expect(heldDraft().policies).toBeNull();

  // Removing the band for the last days leaves 50% as the highest charge. It is also the first
  // change, so the terms and both default payments must now be stored as well.
  await press(/^Less than 15 days/);
  await press('Remove this band');
  screen.getByText('Cancellations under 15 days, and no-shows, fall under no band — the highest charge (50%) applies.');
  expect(heldDraft().policies).toMatchObject({
    terms: expect.stringContaining('Rooms are held'),
    schedule: { length: 2 },
  });
  await press('Undo');
  expect(screen.queryByText('Band removed')).toBeNull();

  // Day 15 is taken and has to be refused. Day 20 is accepted with its charge left at 0, which
  // makes cancelling at 20 days cheaper than at 30, where it is 25%, and brings up the check on
  // the ladder.
  await press('Add a charge band');
  type('Cancelled from (days before departure)', '15');
  await press('Add band');
  screen.getByText(/^Another band already starts 15 days before departure/);
  type('Cancelled from (days before departure)', '20');
  await press('Add band');
  expect(bands()).toEqual(['30:25', '20:0', '15:50', '0:100']);
  screen.getByText(/^Cancelling 20 days before departure costs less/);

  // The four bands leave the draft but not the editor, so switching back has to return all of
  // them.
  await press(/^Non-refundable/, 'radio');
  screen.getByText(/^Your 4 charge bands are kept/);
  expect(bands()).toEqual([]);
  await press(/^Refundable/, 'radio');
  expect(bands()).toHaveLength(4);
});

// The library's first answer is an error, to show that its message appears and a second try loads
// the templates. Cancelling the question must leave the draft without policies of its own.
test('a template asks before it replaces something, and only then', async () => {
  const world = await openBuilder(POLICY);
  world.faults.push({ path: '/quotation-master-data', status: 422, body: { message: 'The library is closed.' } });
  await press('Use a saved cancellation policy template');
  await screen.findByText('The library is closed.');
  await press('Try again');
  await press(/^Special fares/);
  await answerAlert('Replace the cancellation policy?', 'Cancel');
  expect(heldDraft().policies).toBeNull();
  await press(/^Special fares/);
  await answerAlert('Replace the cancellation policy?', 'Replace');
  await expectSnackbar('“Special fares” applied');
  expect(heldDraft().policies?.cancellation).toEqual({
    policyType: 'non_refundable',
    rules: [],
    text: '<p>Names and dates cannot be changed.</p>',
  });

  // A paragraph holding nothing but a space counts as empty, so this template goes in without a
  // question.
  type('Payment instructions', '<p> </p>');
  await press('Use a saved payment instructions template');
  await press(/^From abroad/);
  expect(heldDraft().policies?.bankDetails).toContain('SWIFT');
});

// The terms are set before the second package is added, so they belong to the first, and the note
// has to name that one.
test('a package with terms of its own, which these don’t reach, is named', async () => {
  const ownTerms = { termsAndConditions: { formatted: '<p>No pets</p>', plainText: 'No pets' } };
  await openBuilder(POLICY, addPackage({ ...blankDraft(), ownTerms }, { copy: false }));
  screen.getByText(/^Standard Package has its own terms and conditions, set on the web\./);
});

// The new payment makes the shares 30, 70 and 10, which is 110%, so 10% comes off the balance. At
// 21 days before a departure 20 days away, the balance fell due yesterday, hence the warning.
test('payments are added, moved without what was typed, and made to add up', async () => {
  await openBuilder(POLICY, priced());
  await press('Add a payment');
  await press('Add payment');
  screen.getByText('The share must be more than 0%.');
  type('Payment', 'Visa');
  type('Amount (INR)', '10500');
  await press('Add payment');

  // The new name is typed but never saved: moving the payment must drop it and keep "Visa".
  await press(/^Visa, 10%/);
  type('Payment', 'Visa fees');
  await press('Move earlier');
  await press('Take 10% off Balance');
  expect(payments()).toEqual(['Deposit:30', 'Visa:10', 'Balance:60']);
  screen.getByText('100% scheduled · ₹1,05,000');
  screen.getByRole('button', {
    name: /^Balance, 60%, ₹63,000, 21 days before departure, due .*This date has already passed/,
  });
});

// Leaves the start stamp out of what is passed to the builder and keeps the two packages.
test('lists are split and rejoined, and a template’s Undo finds its package after a switch', async () => {
  const { startedAt, ...two } = addPackage(blankDraft(), { copy: false });
  await openBuilder('Inclusion and Exclusion', two);
  await press('Same list of inclusions for all packages. Change');
  await press('Different for each package', 'radio');
  await screen.findByText('Inclusions for Package 2 · 3 items');
  type('Inclusions', '<p>Dinner</p>');

  await press('Use a saved inclusion template');
  await press(/^Honeymoon/);
  await expectSnackbar('“Honeymoon” applied to the inclusions');
  // Opens the first package while the snackbar still offers to undo a change to the second. The
  // field must go on showing the first one's list.
  act(() => useBuilder.getState().start(switchPackage(heldDraft(), 1)));
  await pressLast('Undo');
  expect(screen.getByLabelText('Inclusions').props.value).toContain('Stay with breakfast');

  // Choosing the second package's version proves that the undo reached it, since its list is
  // "Dinner" again. Joining removes the separate lists, and the last undo brings them back.
  await press('Different list of inclusions for each package. Change');
  await press('Same for all packages', 'radio');
  await press('Package 2’s version', 'radio');
  await expectSnackbar('Every package now uses Package 2’s list of inclusions.');
  expect([heldDraft().inclusions, heldDraft().lists]).toEqual(['<p>Dinner</p>', undefined]);
  await pressLast('Undo');
  await screen.findByText('Inclusions for Standard Package · 3 items');
});
