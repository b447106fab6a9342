/*
 * Drives the quotation list and the page of a single quotation through their rendered controls,
 * against a World whose records and faults the tests change directly. A test opens a screen,
 * presses and types by label, then checks what is shown and which bodies went through api.post.
 * Object.assign on a stored record plays a change made by somebody else, which the screen learns
 * of when it reads again. An entry in world.faults makes a matching request fail, so it has to be
 * pushed before the press that should meet it.
 */
import { seedBookings } from '@service/bookings/bookingSeeds';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_QUOTATIONS } from '@service/seeded';
import { newWorld, recordsOf, type World } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache } from '@tests/hookSession';
import { measureViews } from '@tests/measureViews';
import { answerAlert, expectSnackbar, openScreen, press, pressLast, type STAFF } from '@tests/openScreen';
import { router } from '@tests/router';
import { Linking } from 'react-native';
import { api } from '@/core/api/api';
import { addDaysKey, DAY_MS, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import { shareDownload } from '@/core/files/shareDownload';
import { suggestNextFollowUpAt } from '../data/followUpCadence';
import { quotationKeys } from '../data/quotationQueries';
import { QuotationDetailScreen } from '../detail/QuotationDetailScreen';
import { QuotationsScreen } from './QuotationsScreen';

jest.mock('@/core/files/shareDownload');

/**
 * The tests use a record's number to search for it in the list and its id to open its page or find
 * it in the store.
 */
const {
  acceptedByAgent,
  acceptedOnline,
  booked,
  changedSinceSent,
  draft,
  opened,
  expired,
  departed,
  manyPackages,
  declined,
  oddlyPriced,
} = SEEDED_QUOTATIONS;
/**
 * A spy without an implementation passes calls on to the real method, so requests still get their
 * answers while the arguments are logged.
 */
const post = jest.spyOn(api, 'post');
const openURL = jest.spyOn(Linking, 'openURL');
beforeEach(() => {
  // Clearing drops the logged calls but keeps the spy passing requests on. openURL is given a stub
  // instead, so that no link is really opened.
  post.mockClear();
  openURL.mockReset().mockResolvedValue(true);
});

/**
 * Gives the bodies in the order of the calls, for paths that end with the step. Calls are logged
 * before their answer, so a refused post counts too; indexes and lengths in the tests rely on
 * that.
 */
const posted = (step: string) => post.mock.calls.filter(([path]) => path.endsWith(step)).map(([, body]) => body);
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);
const button = (name: string | RegExp) => screen.getByRole('button', { name });
/**
 * Uses the query that returns an empty list, since a find or get would throw as soon as the text
 * has gone.
 */
const gone = (text: string) => waitFor(() => expect(screen.queryAllByText(text).length).toBe(0));

beforeAll(measureViews);

/**
 * The search must narrow the list to one quotation, because the press on "More actions for" would
 * otherwise match several cards. The world is returned with the menu open, so a test can still add
 * faults before it chooses an entry.
 */
async function openCardMenu(number: string, as: keyof typeof STAFF = 'consultant', chip = 'All') {
  const world = await openScreen(<QuotationsScreen />, { as });
  // The chip's word can appear more than once on the screen, and the first match is the one
  // pressed.
  fireEvent.press((await screen.findAllByText(chip))[0] as never);
  await type('Search quotations by customer, destination or number', number);
  await screen.findByText('1 quotation');
  await press(/^More actions for/);
  await screen.findByRole('menuitem', { name: 'View quotation' });
  return world;
}

/**
 * Passing a world lets a test change records before the first read; without one, the changes come
 * after the page has already loaded its copy.
 */
async function openDetail(id: string, as: keyof typeof STAFF = 'consultant', world?: World) {
  const opening = await openScreen(<QuotationDetailScreen />, { as, params: { id }, world });
  await screen.findByText('Quotation details');
  return opening;
}

/**
 * Takes the last button of that name, since the page behind the menu may have a button with the
 * same label.
 */
async function choose(entry: string) {
  await press('More actions');
  fireEvent.press((await screen.findAllByRole('button', { name: entry })).at(-1) as never);
}

describe('a card', () => {
  it.each([
    ['viewer', opened, ['View quotation', 'Download PDF']],
    ['owner', booked, ['Edit notes', 'View quotation', 'Download PDF', 'Duplicate quotation']],
  ] as const)('offers a %s what rights and stage allow', async (as, { number }, entries) => {
    await openCardMenu(number, as);
    // Compares the whole menu in order, so an additional entry fails the test just as an absent
    // one does.
    expect(screen.getAllByRole('menuitem')).toEqual(entries.map((name) => screen.getByRole('menuitem', { name })));
  });

  it('leaves the list on conversion, while its sheet tells of the deposit that was not recorded', async () => {
    const world = await openCardMenu(acceptedByAgent.number, 'consultant', 'Won');
    await press('Convert to booking', 'menuitem');
    await press('Deposit received', 'checkbox');
    // Reuses the reference of a payment that is already on record, which gets the deposit refused
    // although the booking is made.
    await type('Reference (Optional)', recordsOf(world, seedBookings).payments[0]?.transactionRef ?? '');
    await press('Convert to Booking');
    // Conversion takes the quotation out of the "Won" filter. The empty list lies behind the open
    // sheet, hence the search through hidden elements.
    await screen.findByText('0 quotations', { includeHiddenElements: true });
    expect(screen.getByText('One step did not complete, and still needs you:')).toBeTruthy();
    await press(/^Open BK-/);
    expect(router.push).toHaveBeenCalledWith(`/bookings/${recordsOf(world, seedBookings).bookings.at(-1)?._id}`, {
      withAnchor: true,
    });
  });

  it('approves one of several packages only once it is chosen', async () => {
    await openCardMenu(opened.number);
    await press('Approve quotation', 'menuitem');
    await screen.findByText('Choose the package the customer accepted.');
    expect(button('Approve quotation')).toBeDisabled();
    await press(/^Water villa, recommended/, 'radio');
    // A lone blank must count as nothing typed: the body expected below has no name of who
    // accepted.
    await type('Accepted by', ' ');
    await press('Approve quotation');
    await screen.findByText('Chosen');
    expect(posted('/accept')).toEqual([{ selectedPackageId: 2, acceptanceChannel: 'whatsapp' }]);
  });

  it('keeps the sheet in use when the news of a missing PDF comes late', async () => {
    await openCardMenu(opened.number);
    // The empty function is a placeholder until the promise's executor, which runs at once, puts
    // the real resolve in its place.
    let answer = (_: unknown) => {};
    // Holds the next read open until the test calls answer. By then the approval sheet is up with
    // a note typed into it, and the late news must not replace that sheet.
    jest.spyOn(api, 'get').mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    await press('Download PDF', 'menuitem');
    await press(/^More actions for/);
    await press('Approve quotation', 'menuitem');
    await type('Note', 'By phone');
    await act(async () => answer({ data: { status: 'not_generated' } }));
    expect(screen.getByLabelText('Note')).toHaveDisplayValue('By phone');
  });

  // The number is how many times a new PDF is asked for: a viewer goes straight to the old one,
  // while a consultant first tries to make one, meets the 500 and then gets the old one as well.
  it.each([
    ['viewer', 0],
    ['consultant', 1],
  ] as const)('tells a %s which PDF they get where it is old and no new one is made', async (as, attempts) => {
    const world = await openCardMenu(changedSinceSent.number, as);
    world.faults.push({ path: '/pdf', method: 'POST', status: 500 });
    await press('Download PDF', 'menuitem');
    await expectSnackbar(/^Quotation PDF of \d.* ready$/);
    expect(posted('/pdf')).toHaveLength(attempts);
    expect(shareDownload).toHaveBeenCalled();
  });

  it('leads from a missing PDF to the page that makes one, and then downloads it', async () => {
    const world = await openCardMenu(draft.number);
    await press('Download PDF', 'menuitem');
    await press('Editorial', 'radio');
    // The service's own message has to reach the page. The body is checked although the request
    // fails, because the choice of template is already in it.
    world.faults.push({ path: '/pdf', method: 'POST', status: 500, body: { message: 'The printer jammed' } });
    await press('Generate PDF');
    await screen.findByText('The printer jammed');
    expect(posted('/pdf')).toEqual([{ currency: 'base', template: 'editorial' }]);

    await press('Close');
    // The share step is lined up to succeed and the next read to report a ready file, so the same
    // menu entry that led to the generating page now downloads.
    jest.mocked(shareDownload).mockResolvedValueOnce(true);
    jest.spyOn(api, 'get').mockResolvedValueOnce({ data: { status: 'ready', url: '/a.pdf' } });
    await press(/^More actions for/);
    await press('Download PDF', 'menuitem');
    await expectSnackbar('Quotation downloaded successfully');
    expect(shareDownload).toHaveBeenCalledWith(
      '/a.pdf',
      expect.objectContaining({ name: `Quotation_${draft.number}.pdf` }),
    );
  });
});

describe('the screen of a quotation', () => {
  it('gives a viewer no way to the share sheet', async () => {
    await openDetail(draft.id, 'viewer');
    expect(button('Share')).toBeDisabled();
    expect(screen.queryByRole('button', { name: 'Share with customer' })).toBeNull();
  });

  it('switches the package without writing, copies, and leaves once deleted', async () => {
    await openDetail(draft.id, 'owner');
    await choose('Switch package');
    await press('Pool villa', 'radio');
    await expectSnackbar('Showing Pool villa');
    await press('Additional', 'tab');
    // The choice of package has to reach the other tabs too, not just the snackbar.
    await screen.findByText(/Included in Pool villa/);
    await choose('Duplicate quotation');
    await expectSnackbar(/^Copy created — QT-/);
    await choose('Delete quotation');
    await answerAlert('Delete this quotation?', 'Delete');
    await waitFor(() => expect(router.back).toHaveBeenCalledTimes(1));
  });

  // The functions put off working out the date until the check. "Suggested" sends no nextAt at
  // all, while "Stop chasing" sends null; the strict comparison below keeps a missing key apart
  // from one set to undefined.
  it.each([
    ['Suggested', () => ({})],
    ['Stop chasing', () => ({ nextAt: null })],
    ['Tomorrow', () => ({ nextAt: dayKeyToIso(addDaysKey(todayKey(), 1)) })],
  ])('records a follow-up with "%s", though a read fails behind it', async (next, nextAt) => {
    const world = await openDetail(opened.id);
    await press('Follow up');
    await press('Spoke to them', 'radio');
    await type('Note', ' Keen ');
    await press(next, 'radio');
    // Makes the background read fail while the form is filled in. The sheet has to survive that
    // and still save what was entered.
    world.faults.push({ path: opened.id, status: 404 });
    await act(() => cache.refetchQueries({ queryKey: quotationKeys.detail(opened.id) }));
    await press('Save follow-up');
    await gone('What happened');
    expect(posted('/follow-up')).toStrictEqual([{ outcome: 'reached', note: 'Keen', ...nextAt() }]);
  });

  it('shows the total also as the customer was quoted it', async () => {
    await openDetail(oddlyPriced.id);
    await press('Pricing', 'tab');
    await screen.findByText(/^IDR\s[\d,.]+ for the customer$/);
  });

  // Leaving today still allows an offer, with a warning. Having left yesterday asks for the dates
  // to be moved first.
  it.each([
    [0, /^The trip leaves on /],
    [-1, /^The trip was to leave on .*: move its dates first\.$/],
  ])('warns of an offer that would outlast a departure in %d days', async (days, warning) => {
    const world = newWorld();
    const stored = recordsOf(world, seedQuotations).find(({ _id }) => _id === expired.id);
    // The fallback to an empty object turns the change into a no-op if the record is not found;
    // the test then fails at the expected text rather than here.
    Object.assign(stored?.tripDetails ?? {}, { startDate: dayKeyToIso(addDaysKey(todayKey(), days)) });
    await openDetail(expired.id, 'consultant', world);
    await press('Extend & resend');
    await screen.findByText(warning);
  });

  it('extends a lapsed offer from today, logs the reply and marks it lost', async () => {
    await openDetail(expired.id);
    await press('Extend & resend');
    await press('2 weeks', 'radio');
    await press(/^Valid till \d/);
    // The customer still has to hear of it.
    await screen.findByText('Share with customer');
    await press('Close');
    await screen.findByLabelText('Stage: Sent');
    await choose('Log their reply');
    await type('What they said', 'Too dear');
    await press('Save reply');
    await screen.findByLabelText('Stage: Negotiating');
    await choose('Mark as lost');
    // Picks a reason with a field of its own, fills that in and then changes to "Budget". The
    // competitor's name must not go along, which the exact body at the end proves.
    await press('Went with a competitor', 'radio');
    await type('Competitor (optional)', 'Others');
    await press('Budget', 'radio');
    await press('Mark as lost');
    await screen.findByLabelText('Stage: Lost');
    // Fourteen days are counted from today, not from the date on which the offer lapsed.
    expect(posted('/extend-validity')).toEqual([{ endDate: dayKeyToIso(addDaysKey(todayKey(), 14)) }]);
    expect(posted('/decline')).toEqual([{ category: 'budget_constraints', declinedBy: 'customer' }]);
  });

  it('neither loses nor deletes what the customer has accepted meanwhile, until the screen has shown that', async () => {
    const world = await openDetail(opened.id, 'owner');
    const stored = () => recordsOf(world, seedQuotations).find(({ _id }) => _id === opened.id);
    const refusal = 'This quotation has been accepted meanwhile. Nothing was changed.';
    await choose('Delete quotation');
    await screen.findByText('Delete this quotation?');
    // The customer accepts while the confirmation is already open, so the answer "Delete" rests on
    // an outdated view and has to be refused.
    Object.assign(stored() ?? {}, { status: 'accepted', selectedPackageId: 2 });
    await answerAlert('Delete this quotation?', 'Delete');
    await expectSnackbar(refusal);
    await screen.findByLabelText('Stage: Won');

    // Puts the record back to sent and reads it again, so that the second half starts from a page
    // that shows an open offer.
    Object.assign(stored() ?? {}, { status: 'sent' });
    await act(() => cache.refetchQueries({ queryKey: quotationKeys.detail(opened.id) }));
    await choose('Mark as lost');
    await press('Budget', 'radio');
    Object.assign(stored() ?? {}, { status: 'accepted' });
    await press('Mark as lost');
    await screen.findByText(refusal);
    await screen.findByLabelText('Stage: Won', { includeHiddenElements: true });
    expect(stored()).toMatchObject({ status: 'accepted' });
    // By now the page has shown that the quotation is won, so the same press counts as an informed
    // decision and goes through.
    await press('Mark as lost');
    await gone(refusal);
    // One post in all: the refused press stopped before it reached the service.
    expect(posted('/decline')).toHaveLength(1);
  });

  it('shows the price that a colleague has cut once the service refuses the old one, and keeps the schedule', async () => {
    const world = await openDetail(acceptedByAgent.id);
    await press('Convert to booking');
    await type('Trip ID (Optional)', 'MINE');
    const stored = recordsOf(world, seedQuotations).find(({ _id }) => _id === acceptedByAgent.id);
    // Cuts the price in the store alone. The open sheet still holds a schedule for the old total,
    // which the service then refuses.
    for (const { pricing } of stored?.packageOptions ?? []) Object.assign(pricing ?? {}, { totalAmount: 1000 });
    await press('Convert to Booking');
    await screen.findByText('The installments must equal the package total.');
    await screen.findByText(/^Schedule totals ₹[\d,]{5,} — package total is ₹1,000$/);
    // The new price must arrive without resetting the form, so the typed trip ID has to be there
    // still.
    expect(screen.getByLabelText('Trip ID (Optional)')).toHaveDisplayValue('MINE');
  });

  it('learns that the booking exists when the answer to a conversion is lost', async () => {
    const world = await openDetail(acceptedByAgent.id);
    await press('Convert to booking');
    // The booking is made first and the answer is dropped afterwards, so the app sees a failure
    // for something that succeeded. It has to find the booking instead of making a second one.
    world.faults.push({ path: '/convert', method: 'POST', drop: true, afterwards: true });
    await press('Convert to Booking');
    await press('Open the booking');
    expect(router.push).toHaveBeenCalledWith(expect.stringMatching(/^\/bookings\/\w+$/), expect.anything());
  });

  it('books and shows the package that the customer accepted meanwhile, never the one of an older copy', async () => {
    const world = await openDetail(opened.id);
    const stored = recordsOf(world, seedQuotations).find(({ _id }) => _id === opened.id);
    Object.assign(stored ?? {}, { status: 'accepted', selectedPackageId: 2 });
    // Marks the cached copy as outdated without reading it again, so the page still holds the
    // version from before the acceptance.
    await cache.invalidateQueries({ queryKey: quotationKeys.detail(opened.id), refetchType: 'none' });
    // The read made on opening the sheet fails, and it must offer another try rather than go on
    // with the old copy. After the retry package 2 is booked, and the page shows it by its name,
    // "Water villa".
    world.faults.push({ path: opened.id, method: 'GET', status: 404, body: { message: 'Not now' } });
    await choose('Mark as won');
    await pressLast('Try again');
    await press('Convert to Booking');
    await waitFor(() => expect(posted('/convert')).toMatchObject([{ selectedPackageId: 2 }]));
    await press('Pricing', 'tab');
    await screen.findByText('Price · Water villa');
  });

  it('follows an acceptance while the sheet is open', async () => {
    const world = await openDetail(opened.id);
    await choose('Mark as won');
    await screen.findByText('Package Accepted by Customer');
    // Choosing a package would replace what is typed there.
    expect(screen.queryByText('Deposit received')).toBeNull();
    const stored = recordsOf(world, seedQuotations).find(({ _id }) => _id === opened.id);
    // Nobody picks a package in the sheet; the 3 in the posted body can come just from the
    // acceptance that is read again while the sheet is open.
    Object.assign(stored ?? {}, { status: 'accepted', selectedPackageId: 3 });
    await act(() => cache.refetchQueries({ queryKey: quotationKeys.detail(opened.id) }));
    await press('Convert to Booking');
    await waitFor(() => expect(posted('/convert')).toMatchObject([{ selectedPackageId: 3 }]));
  });

  it('reopens a lost one for a reason', async () => {
    await openDetail(declined.id);
    await press('Reopen');
    await type('Why it is back', 'They called');
    // The page's own button and the one that confirms in the sheet share the name "Reopen"; the
    // last match is the sheet's.
    fireEvent.press(screen.getAllByRole('button', { name: 'Reopen' }).at(-1) as never);
    await screen.findByLabelText('Stage: Sent');
  });

  it('asks anew for every override after a refusal, and keeps what was typed', async () => {
    const world = await openDetail(departed.id);
    // Pressed twice in this test, because the refusal clears the tick and the button stays
    // disabled until it is set again.
    const override = () => press('Convert anyway — I have verified this', 'checkbox');
    await choose('Mark as won');
    await override();
    await type('Reason for overriding *', 'They left a day late');
    const errors = { blockers: [{ code: 'DEPARTURE_PASSED', message: 'Still in the past' }] };
    // The fault serves one request: the first conversion is refused with a new blocker, and the
    // second one gets through.
    world.faults.push({ path: '/convert', method: 'POST', status: 409, body: { message: 'Refused', errors } });
    await press('Mark as Won & Create Booking');
    await screen.findByText('Still in the past');
    expect(button('Mark as Won & Create Booking')).toBeDisabled();
    await override();
    await press('Mark as Won & Create Booking');
    await waitFor(() => expect(router.push).toHaveBeenCalledTimes(1));
    // Index 1 is the second post. The reason was typed before the refusal and not again, so it
    // must have been kept.
    expect(posted('/convert')[1]).toMatchObject({ overrideNote: 'They left a day late' });
  });
});

describe('sharing', () => {
  it('makes no link by opening, and records that one was sent only when there is one', async () => {
    await openDetail(draft.id);
    await press('Share');
    await screen.findByText('No link yet');
    expect(posted('/share-link')).toHaveLength(0);
    expect(button('Mark as sent')).toBeDisabled();
    await press('Create link');
    await waitFor(() => expect(button('Mark as sent')).toBeEnabled());
    await press('Mark as sent');
    await screen.findByText('Anyone with the link');
    // The suggested moment is reduced to its day before it is turned into ISO form, so the time at
    // which the test runs does not matter.
    expect(posted('/send')).toEqual([{ channel: 'link', followUpAt: dayKeyToIso(todayKey(suggestNextFollowUpAt(0))) }]);
  });

  it('neither shows nor renews a revoked link, even while the quotation can’t be read again', async () => {
    const world = await openDetail(manyPackages.id);
    await press('Share');
    await screen.findByText('Served from your verified domain.');
    // Keeps the read after the revocation waiting, so the page's copy may still hold the old link
    // when the sheet is opened again. "No link yet" has to appear regardless.
    const answer = holdBack(world, { path: manyPackages.id, method: 'GET' });
    await press('Revoke this link');
    await answerAlert('Revoke this link?', 'Revoke');
    await screen.findByText('No link yet');
    await press('Close');
    await press('Share');
    answer();
    await screen.findByText('No link yet');
    // Waits until no read is running, so that a late request for a new link would still show up in
    // the count below.
    await waitFor(() => expect(cache.isFetching()).toBe(0));
    expect(posted('/share-link')).toHaveLength(1);
  });

  it('says that the customer has the previous version until a send is recorded, and not while that is read again', async () => {
    const world = await openDetail(changedSinceSent.id);
    await press('Share');
    await screen.findByText('Not updated yet');
    // With the new read held back, the changed text must come from the recorded send itself. The
    // hold is released at the end so that no request is left hanging.
    const answer = holdBack(world, { path: changedSinceSent.id, method: 'GET' });
    await press('I sent the link');
    await screen.findByText('Anyone with the link');
    expect(posted('/send')).toMatchObject([{ channel: 'link' }]);
    answer();
  });

  it('opens WhatsApp only once the send is recorded, and checks the addresses of an e-mail', async () => {
    const world = await openDetail(opened.id);
    await press('Share');
    await press('WhatsApp', 'tab');
    await type('WhatsApp message', 'Hi');
    // The body carries no message, so the sheet has to use its own words. WhatsApp must stay
    // closed, as the send was not recorded.
    world.faults.push({ path: '/send', status: 500, body: {} });
    await press('Send on WhatsApp');
    await screen.findByText(/^No answer came\. .+ WhatsApp was not opened\.$/);
    expect(openURL).not.toHaveBeenCalled();
    await press('Send on WhatsApp');
    await expectSnackbar('Recorded — opening WhatsApp');
    expect(openURL).toHaveBeenCalledWith(expect.stringMatching(/wa\.me\/91\d{10}\?text=Hi$/));

    await press('Email', 'tab');
    await type('To', 'a@b.example; c@d.example');
    await press('Send again');
    await screen.findByText('Invalid email: a@b.example; c@d.example');
    // Commas part the addresses and the doubled one leaves no empty entry. The semicolon tried
    // before made both addresses one invalid text.
    await type('To', 'a@b.example,, c@d.example');
    await press('Schedule the next chase', 'switch');
    await press('Send again');
    await gone('Schedule the next chase');
    // Index 2 is the third send, after the failed and the repeated WhatsApp one; the attempt with
    // the invalid address posted nothing. Being strict, the comparison also shows that no
    // follow-up date goes along once the chase is switched off.
    expect(posted('/send')[2]).toStrictEqual({
      channel: 'email',
      recipients: ['a@b.example', 'c@d.example'],
      cc: [],
      subject: `Your Travel Quotation — Maldives water villa (${opened.number})`,
      message: '',
      attachPDF: true,
    });
  });

  it('tries to mail a changed quotation with a new PDF, and else with the old one', async () => {
    const world = await openDetail(changedSinceSent.id);
    await press('Share');
    await press('Email', 'tab');
    await screen.findByText('Generated as the email is sent');
    world.faults.push({ path: '/pdf', method: 'POST', status: 500 });
    await press('Send again');
    await gone('Schedule the next chase');
    // Reduces the posts to the last part of their paths and keeps two kinds, which shows their
    // order: the PDF is tried first, and its failure does not hold back the mail.
    const steps = post.mock.calls.map(([path]) => path.split('/').at(-1));
    expect(steps.filter((step) => step === 'pdf' || step === 'send')).toEqual(['pdf', 'send']);
  });

  it('says which of several packages the message is about, and leaves the planned chase where it is', async () => {
    const world = newWorld();
    const stored = recordsOf(world, seedQuotations).find(({ _id }) => _id === opened.id);
    const nextAt = new Date(Date.now() + DAY_MS).toISOString();
    // Spreads the stored workflow so that just its follow-up is replaced.
    Object.assign(stored ?? {}, { selectedPackageId: 2, workflow: { ...stored?.workflow, followUp: { nextAt } } });
    await openDetail(opened.id, 'consultant', world);
    await press('Share');
    await screen.findAllByText('Already planned for this day.');
    await press('WhatsApp', 'tab');
    const note = 'Drafted for “Water villa” alone. The customer link shows all 3 packages.';
    await screen.findByText(note);
    await press('Send on WhatsApp');
    // The planned moment goes back unchanged, time of day included, and is not moved to the start
    // of its day.
    await waitFor(() => expect(posted('/send')).toEqual([{ channel: 'whatsapp', followUpAt: nextAt }]));
    Object.assign(stored ?? {}, { status: 'accepted' });
    await act(() => cache.refetchQueries({ queryKey: quotationKeys.detail(opened.id) }));
    await gone(note);
  });

  it('keeps up with the quotation where nobody has typed', async () => {
    const world = await openDetail(draft.id);
    await press('Share');
    await press('Email', 'tab');
    await type('To', 'a@b.example');
    const metadata = recordsOf(world, seedQuotations).find(({ _id }) => _id === draft.id)?.metadata;
    // The subject changes after an address was typed. The typed field must stay as it is, while
    // the untouched subject and the WhatsApp message take up the new text.
    Object.assign(metadata ?? {}, { subject: 'Honeymoon' });
    await act(() => cache.refetchQueries({ queryKey: quotationKeys.detail(draft.id) }));
    expect(screen.getByLabelText('To')).toHaveDisplayValue('a@b.example');
    expect(screen.getByDisplayValue(/Honeymoon/)).toBeTruthy();
    await press('WhatsApp', 'tab');
    expect(screen.getByLabelText('WhatsApp message')).toHaveDisplayValue(/\*HONEYMOON\*/);
  });

  it.each([acceptedOnline, booked])('knows that $number was accepted, and did not just end', async ({ id }) => {
    await openDetail(id);
    await press('Share');
    await screen.findByText('Can read the quotation, which has been accepted.');
  });

  it('tells to extend an offer past its validity, and opens WhatsApp unrecorded', async () => {
    const world = newWorld();
    Object.assign(recordsOf(world, seedQuotations).find(({ _id }) => _id === opened.id) ?? {}, {
      validityPeriod: { endDate: '2001-01-01' },
    });
    await openDetail(opened.id, 'consultant', world);
    await press('Share');
    await screen.findByText('Can no longer accept the quotation: the offer has ended.');
    await press('Email', 'tab');
    await screen.findByText('The validity date has passed — extend it before sending again.');
    await press('WhatsApp', 'tab');
    await screen.findByText('The validity date has passed — extend it before sending again.');
    await press('Open WhatsApp');
    await expectSnackbar('Opening WhatsApp…');
    // Opening WhatsApp past the validity date is allowed, but it must not be recorded as a send.
    expect(posted('/send')).toEqual([]);
  });
});
