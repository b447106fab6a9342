/*
 * Runs the new quotation screen against a simulated service whose records and faults each test can
 * set. The helper starts a draft in the builder store, if one is given, before it mounts the
 * route, so the route finds unfinished work already there. The tests then press, answer dialogs
 * and read the held draft back, or look in the service's records for what was stored. Answers can
 * be held back, which lets a test close the screen, open it again or change the draft while a
 * request is still on its way.
 */
import { idOf } from '@service/ids';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { type Fault, recordsOf, type World } from '@service/World';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache } from '@tests/hookSession';
import { heldDraft } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router, useLocalSearchParams } from '@tests/router';
import { View } from 'react-native';

import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { blankDraft, type QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { CustomerSheet } from '@/quotation/editors/customer/CustomerSheet';

import { NewQuotationRoute } from './NewQuotationRoute';

/**
 * The same customer as in the seeds by id, so a draft that holds this object matches what the
 * service knows.
 */
const KARAN = { id: idOf('customer', 1), name: 'Karan Malhotra', type: 'b2c' } as const;
const LEAD_FOR_GOA = idOf('lead', 2);
/** Of a known customer, leaving for Manali in 18 days. */
const LEAD_OF_CUSTOMER = idOf('lead', 6);
/**
 * Leaves in 12 days, sooner than the usual 14 days of validity, so the offer's last day has to be
 * cut short.
 */
const LEAD_LEAVING_SOON = idOf('lead', 10);

/**
 * Counted from today, so that the departures stay in the future whenever the tests run.
 */
const inDays = (days: number) => addDaysKey(todayKey(), days);
const TRIP = { customer: KARAN, startDate: inDays(120), nights: 4 };
/**
 * The last record in the service's list, or undefined if it holds none.
 */
const newest = (world: World) => recordsOf(world, seedQuotations).at(-1);
/**
 * The route sets the validity only after the pre-fill has ended and the agency's rules have been
 * read, so a filled day shows that both are over. While no draft is held the read throws, and
 * waitFor tries again.
 */
const prefilled = () => waitFor(() => expect(heldDraft().validUntil).not.toBe(''));

/** Opens the route on a phone that holds this unfinished quotation. */
async function openHolding(fields: Partial<QuotationDraft> | null, opening?: Parameters<typeof openScreen>[1]) {
  // An empty view comes first: the store has to hold the draft before the route mounts.
  const world = await openScreen(<View />, opening);
  // Dated a minute back, so that it differs from a draft which the route starts itself. Drafts are
  // told apart by when they were started.
  if (fields) useBuilder.getState().start({ ...blankDraft(new Date(Date.now() - 60_000)), ...fields });
  screen.rerender(<NewQuotationRoute />);
  return world;
}

// Without a departure nothing shortens the validity, so it is the full 14 days from today. That
// filled day doesn't count as work, hence no Discard button. Notes is opened first so that the
// selected Overview tab at the end proves that submitting moved there.
test('a blank quotation gets the agency’s validity, and submitting it leads to the first error', async () => {
  await openHolding(null);
  await prefilled();
  expect(heldDraft().validUntil).toBe(inDays(14));
  expect(screen.queryByRole('button', { name: 'Discard' })).toBeNull();
  await press('Notes', 'tab');
  await press('Create quotation');
  await expectSnackbar('2 things to fix before creating');
  expect(screen.getByRole('tab', { name: 'Overview, 2 to fix' })).toBeSelected();
});

// Starting over puts a blank draft in the store and takes the banner away; Undo has to bring back
// both the fields and the banner, since the screen shows the draft as resumed again.
test('"Start over" can be undone for as long as the blank quotation is there', async () => {
  await openHolding({ ...TRIP, subject: 'Four nights away' });
  await press('Start over');
  expect(heldDraft()).toMatchObject({ subject: '', customer: null });
  expect(screen.queryByText(/^Continuing/)).toBeNull();
  await press('Undo');
  expect(heldDraft()).toMatchObject({ subject: 'Four nights away', customer: KARAN });
  screen.getByText(/^Continuing/);
});

// Three attempts on one draft: the first is refused by the service, the second is stored but its
// link to the enquiry fails. Only the first may leave the draft in place.
test('a resumed quotation survives a refusal, is created in spite of a warning, and is linked', async () => {
  const world = await openHolding({ ...TRIP, leadId: LEAD_FOR_GOA, subject: 'Four nights away' });
  await screen.findByText(/^Continuing your unfinished quotation from/);
  await prefilled();
  world.faults.push({
    path: '/quotations',
    method: 'POST',
    status: 422,
    body: { message: 'Numbering is not set up.' },
  });
  await press('Notes', 'tab');
  await press('Create quotation');
  // Review creates nothing and opens the tab that the warning is about, so the same button has to
  // be pressed again.
  await answerAlert(/to check$/, 'Review');
  expect(screen.getByRole('tab', { name: 'Overview' })).toBeSelected();
  await press('Create quotation');
  await answerAlert(/to check$/, 'Create anyway');
  await screen.findByText('Numbering is not set up.');

  // This fails only the linking, which comes after the quotation has been stored.
  world.faults.push({ path: `/leads/${LEAD_FOR_GOA}/quotations`, method: 'POST', status: 422 });
  await press('Create quotation');
  await answerAlert(/to check$/, 'Create anyway');
  await expectSnackbar(/^Quotation created, but it could not be linked/);
  expect(newest(world)?.metadata.subject).toBe('Four nights away');
  // The draft goes although the link failed: the quotation exists by now, and a draft left behind
  // could be created a second time.
  expect(heldDraft()).toBeNull();
  expect(router.left).toHaveBeenCalledTimes(1);
  expect(router.push).toHaveBeenCalledWith(`/quotations/${newest(world)?._id}`, { withAnchor: true });
});

// Whether a create is running must be known outside the screen, because the screen that began it
// is unmounted here. The one mounted afterwards has to show it as busy and still lead to the
// stored quotation.
test('closed and opened again while it is being created, a draft still makes one quotation', async () => {
  const world = await openHolding({ ...TRIP, subject: 'Slow one' });
  await prefilled();
  // The service's answer waits until the returned function is called.
  const answer = holdBack(world, { path: '/quotations', method: 'POST' });
  await press('Create quotation');
  await answerAlert(/to check$/, 'Create anyway');
  screen.rerender(<View />);
  screen.rerender(<NewQuotationRoute />);
  expect(await screen.findByRole('button', { name: 'Creating…' })).toBeBusy();

  answer();
  await expectSnackbar(/created$/);
  expect(recordsOf(world, seedQuotations).filter(({ metadata }) => metadata.subject === 'Slow one')).toHaveLength(1);
  expect(heldDraft()).toBeNull();
  expect(router.push).toHaveBeenCalledWith(`/quotations/${newest(world)?._id}`, { withAnchor: true });
});

// A refusal is an answer, so nothing was stored and the banner gives no warning. A dropped request
// leaves it open whether the service stored the quotation, so the banner has to say so.
test('a draft that was sent before the app ended says so when it is taken up again, unless it was refused', async () => {
  const world = await openHolding({ ...TRIP, subject: 'Cut off' });
  const create = async (fault: Partial<Fault>) => {
    await prefilled();
    world.faults.push({ path: '/quotations', method: 'POST', ...fault });
    await press('Create quotation');
    await answerAlert(/to check$/, 'Create anyway');
  };
  // The screen reads this doubt once, when it mounts, so it has to be unmounted and mounted again
  // for the banner to change.
  const takeUpAgain = async () => {
    screen.rerender(<View />);
    screen.rerender(<NewQuotationRoute />);
    return (await screen.findByText(/^Continuing your unfinished quotation from/)).props.children;
  };
  await create({ status: 422, body: { message: 'Numbering is not set up.' } });
  await screen.findByText('Numbering is not set up.');
  expect(await takeUpAgain()).not.toMatch(/may have been created/);
  await create({ drop: true });
  await screen.findByText(/^No answer came/);
  expect(await takeUpAgain()).toMatch(/\. It may have been created already: look under Quotations/);
});

// The held draft has work and belongs to no enquiry, so opening one asks first. The link also
// wants the package picker, but that stays shut whenever the question was asked.
test('another enquiry asks before it replaces unfinished work, then fills in trip and customer', async () => {
  await openHolding(TRIP, { params: { leadId: LEAD_OF_CUSTOMER, fromPackage: '1' } });
  await screen.findByText('You were building a quotation for Karan Malhotra. Starting a new one discards it.');
  await answerAlert('Replace your unfinished quotation?', 'Start new');
  await screen.findByText('Answers enquiry LD-0006. They are linked when you create this.');
  expect(heldDraft()).toMatchObject({
    customer: { id: idOf('customer', 22) },
    destinations: ['Manali'],
    startDate: inDays(18),
    pax: { adults: 6, children: 2 },
  });
  expect(screen.queryByText('Start from a package')).toBeNull();
  // What the app has filled in is no work: the next new quotation is not this one.
  expect(screen.queryByRole('button', { name: 'Discard' })).toBeNull();
  // Nine nights differ from what the enquiry brought in, which turns the draft into work and
  // brings the Discard button.
  act(() => useBuilder.getState().patch({ nights: 9 }));
  screen.getByRole('button', { name: 'Discard' });
});

// The destination is changed while the enquiry is awaited, so it no longer equals the blank
// draft's and is kept. The start date is still blank and takes the enquiry's.
test('a slow enquiry keeps what was typed meanwhile, and the offer closes before its departure', async () => {
  const faults: Fault[] = [];
  const answer = holdBack({ faults }, { path: '/leads/' });
  // The faults are handed over at opening, so that the enquiry's very first read is already held
  // back.
  await openHolding(null, { params: { leadId: LEAD_LEAVING_SOON }, faults });
  await screen.findByText('Filling in what the enquiry already says…');
  act(() => useBuilder.getState().patch({ destinations: ['Gokarna'] }));
  answer();
  await prefilled();
  const { destinations, startDate, validUntil } = heldDraft();
  expect({ destinations, startDate }).toEqual({ destinations: ['Gokarna'], startDate: inDays(12) });
  // Day keys sort as text in the order of their dates. With a departure in 12 days, 14 days of
  // validity would end after it, so the day must lie between today and the departure.
  expect(validUntil > todayKey() && validUntil < startDate).toBe(true);
});

// Two drafts follow each other while the first enquiry is still unanswered. Its answer would bring
// Manali and a customer, so Goa without a customer shows that it wrote nothing into the second.
test('the late answer for an enquiry that was closed leaves the next quotation alone', async () => {
  const faults: Fault[] = [];
  const answer = holdBack({ faults }, { path: LEAD_OF_CUSTOMER });
  await openHolding(null, { params: { leadId: LEAD_OF_CUSTOMER }, faults });
  useLocalSearchParams.mockReturnValue({ leadId: LEAD_FOR_GOA });
  // Another key makes React mount the route anew instead of updating the one that is open.
  screen.rerender(<NewQuotationRoute key="opened again" />);
  await prefilled();
  answer();
  // Waits until no query is running, so that the late answer has had its chance to do harm before
  // the draft is checked.
  await act(() => waitFor(() => expect(cache.isFetching()).toBe(0)));
  expect(heldDraft()).toMatchObject({ leadId: LEAD_FOR_GOA, destinations: ['Goa'], customer: null });
});

// The first load fails and leaves the picker open for another try. A package that is used brings
// its options but keeps the customer and start date of the draft.
test('a saved package fills the draft for its customer; replacing it asks, and so does discarding', async () => {
  const world = await openHolding({ ...TRIP, exclusions: '<p>Tips</p>' }, { params: { fromPackage: '1' } });
  world.faults.push({ path: '/for-quotation', status: 500 });
  await press(/^Royal Rajasthan/);
  await screen.findByText(/^Its terms and lists, where it has any, replace yours\./);
  await answerAlert('Start from “Royal Rajasthan”?', 'Use package');
  await expectSnackbar('This package could not be loaded. Try again.');
  await press(/^Royal Rajasthan/);
  await answerAlert('Start from “Royal Rajasthan”?', 'Use package');
  await expectSnackbar(/^Filled from “Royal Rajasthan”\. Royal Rajasthan has 2 options/);
  expect(heldDraft()).toMatchObject({ customer: KARAN, startDate: TRIP.startDate });

  const { packageId } = heldDraft();
  await press('Switch package');
  // Picks the option that is not the current one, whatever it is called.
  fireEvent.press(await screen.findByRole('radio', { name: /./, checked: false }));
  await expectSnackbar(/^Editing /);
  expect(heldDraft().packageId).not.toBe(packageId);
  await press(/ total .+\. Open Pricing\.$/);
  expect(screen.getByRole('tab', { name: 'Pricing' })).toBeSelected();

  await press('Start from a saved package');
  await press(/^Kerala in five days/);
  // The draft has two options by now, so the question counts both of them as replaced.
  await screen.findByText(/replace what you have planned in all 2 packages\. So do its terms and lists/);
  await answerAlert('Start from “Kerala in five days”?', 'Keep mine');
  fireEvent.press(screen.getAllByRole('button', { name: 'Close' }).at(-1) as never);
  await press('Discard');
  await answerAlert('Discard this quotation?', 'Discard');
  expect(heldDraft()).toBeNull();
  expect(router.left).toHaveBeenCalledTimes(1);
});

// The role is checked before anything is built, so no form is shown.
test('a viewer is refused', async () => {
  await openHolding(null, { as: 'viewer' });
  await screen.findByText('Your role cannot create quotations');
});

// The search text becomes the new customer's name. A number without its country code is turned
// down on the form; one with spaces is accepted and handed on without them, and the sheet closes
// once the customer is added.
test('a customer who is not found is added from the search text and picked', async () => {
  const [onPick, onClose] = [jest.fn(), jest.fn()];
  await openScreen(<CustomerSheet onPick={onPick} onClose={onClose} />);
  fireEvent.changeText(screen.getByLabelText('Search name, phone or email'), 'Sahyadri');
  within(await screen.findByRole('button', { name: 'Sahyadri Software, business' })).getByText('Business');
  fireEvent.changeText(screen.getByLabelText('Search name, phone or email'), 'Zoya Qureshi');
  await screen.findByText('No customer matches. Add them as a new customer.');
  await press('New customer');
  fireEvent.changeText(screen.getByLabelText('Mobile'), '098 7654');
  await press('Add customer');
  screen.getByText('Enter the number with its country code, digits only.');
  fireEvent.changeText(screen.getByLabelText('Mobile'), '+91 90000 12345');
  await press('Add customer');
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  expect(onPick.mock.calls).toMatchObject([[{ name: 'Zoya Qureshi', type: 'b2c', mobile: '+919000012345' }]]);
});
