import { seedLeadActivity, seedLeads } from '@service/leads/leadSeeds';
import { SEEDED_LEADS } from '@service/seeded';
import { newWorld, recordsOf, type World } from '@service/World';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache, signIn } from '@tests/hookSession';
import { AppRoot, answerAlert, expectSnackbar, openScreen, press, pressLast } from '@tests/openScreen';
import { router, useLocalSearchParams } from '@tests/router';
import { Linking, View } from 'react-native';

import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { useAppLock } from '@/core/lock/useAppLock';
import { leadKeys } from '@/records/leads/leadQueries';
import { startLeadList } from '@/records/leads/useLeadFilter';

import { LeadDetailScreen } from './detail/LeadDetailScreen';
import { EditLeadRoute } from './editor/EditLeadRoute';
import { NewLeadRoute } from './editor/NewLeadRoute';
import { LeadsScreen } from './list/LeadsScreen';
import { morningOf } from './morningOf';

const mockReturns = new Set<() => void>();
jest.mock('@/platform/onReturn', () => ({
  onReturn: (listener: () => void) => {
    mockReturns.add(listener);
    return () => mockReturns.delete(listener);
  },
}));

const openURL = jest.spyOn(Linking, 'openURL');
beforeEach(() => {
  openURL.mockReset().mockResolvedValue(true);
  useAppLock.setState({ locked: false });
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation((tell) => (tell as CallableFunction)(0, 0, 40, 40));
});

type Opening = Parameters<typeof openScreen>[1];

const stored = (world: World, { id }: { id: string }) => recordsOf(world, seedLeads).find(({ _id }) => _id === id);
const openLead = ({ id }: { id: string }, more?: Opening) =>
  openScreen(<LeadDetailScreen />, { params: { id }, ...more });
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);
const choose = (name: string | RegExp) => press(name, 'radio');

async function comeBack() {
  await waitFor(() => expect(openURL).toHaveBeenCalled());
  await act(async () => {});
  act(() => {
    for (const listener of [...mockReturns]) listener();
  });
}

async function fromMenu(entry: RegExp) {
  await press('More actions');
  await pressLast(entry);
}

describe('the list', () => {
  test('asks for nothing that an accountant would be refused', async () => {
    await openScreen(<LeadsScreen />, { as: 'accountant' });
    expect(screen.getByText('Your role cannot see leads')).toBeVisible();
    expect(cache.getQueryCache().findAll({ queryKey: leadKeys.all })).toEqual([]);
  });

  test('opens with a filter from elsewhere, without what was searched for before', async () => {
    await openScreen(<LeadsScreen />);
    const search = 'Search leads by name, phone, destination or number';
    await type(search, 'nobody');
    await screen.findByText('No leads found');
    act(() => startLeadList('breached'));
    expect(screen.getByLabelText(search)).toHaveDisplayValue('');
    await screen.findByText(SEEDED_LEADS.breached.name);
    act(() => startLeadList(''));
  });

  test('a call is logged once the app is unlocked, and its confirmation outlives the card', async () => {
    const { name } = SEEDED_LEADS.breached;
    await openScreen(<LeadsScreen />);
    await press(/^No response yet · \d/);
    await screen.findByText(/^\d leads? assigned to you$/);
    await press(`More actions for ${name}`);
    await press('Call', 'menuitem');

    act(() => useAppLock.setState({ locked: true }));
    await comeBack();
    expect(screen.queryByText('What happened')).toBeNull();
    act(() => useAppLock.getState().unlock());
    expect(await screen.findByRole('radio', { name: 'Call' })).toBeChecked();

    await choose('Not interested');
    await press('Save');
    await screen.findByText(/^First response — 2 days after/);
    await waitFor(() => expect(screen.queryByText(name, { includeHiddenElements: true })).not.toBeOnTheScreen());
    expect(screen.getByText('No follow-up is set on this enquiry.')).toBeTruthy();

    await pressLast('Done');
    await comeBack();
    expect(screen.queryByText('What happened')).toBeNull();
  });
});

describe('a lead', () => {
  test('is reached by a viewer, who is offered nothing else', async () => {
    await openLead(SEEDED_LEADS.emailOnly, { as: 'viewer' });
    await press('Email');
    await comeBack();
    expect(screen.getByRole('button', { name: 'Call' })).toBeDisabled();
    expect(screen.getByRole('checkbox', { name: 'Budget is known' })).toBeDisabled();
    for (const text of ['What happened', 'Next step', 'Message', 'Save']) expect(screen.queryByText(text)).toBeNull();
  });

  test('keeps a typed note through a late return and a failed read, and its sheet through its write', async () => {
    const lead = SEEDED_LEADS.detailed;
    const world = await openLead(lead);
    await press('WhatsApp');
    await fromMenu(/^Add a note/);
    await type('Note', ' Wants January ');
    await comeBack();
    world.faults.push({ path: `/leads/${lead.id}`, status: 404 });
    await act(() => cache.refetchQueries({ queryKey: leadKeys.detail(lead.id) }));

    await press('Cancel');
    await answerAlert('Discard what you wrote?', 'Keep editing');

    const answer = holdBack(world, { path: '/notes', drop: true });
    await press('Add note');
    await press('Cancel');
    answer();
    await screen.findByText(/^No answer came\. It may have been saved/);
    await press('Add note');
    await expectSnackbar('Note added');
    expect(stored(world, lead)?.internalNotes?.[0]?.note).toBe('Wants January');
  });

  test('is written to only once the message is recorded, and never at a stranger’s number', async () => {
    const lead = SEEDED_LEADS.localNumber;
    const world = await openLead(lead);
    await press('Message');
    await type('WhatsApp message', ' Hello & welcome ');
    world.faults.push({ path: '/messages', drop: true });
    await press('Send on WhatsApp');
    await screen.findByText(/looked for first\. WhatsApp was not opened\.$/);
    expect(openURL).not.toHaveBeenCalled();

    openURL.mockRejectedValue(new Error('No app'));
    await press('Send on WhatsApp');
    await expectSnackbar('WhatsApp could not be opened on this phone.');
    expect(openURL.mock.calls).toEqual([['https://wa.me/?text=Hello%20%26%20welcome']]);
    expect(stored(world, lead)?.followUpDate).toBe(morningOf(addDaysKey(todayKey(), 3)));
    await waitFor(() => expect(screen.queryByText('Send on WhatsApp')).not.toBeOnTheScreen());
  });

  test('keeps the follow-up that is planned when a message goes out, and a typed message when the panel is closed', async () => {
    const world = newWorld();
    const lead = recordsOf(world, seedLeads).find((each) => (each.followUpDate ?? '') > todayKey());
    const { _id: id = '', followUpDate, followUpReason } = lead ?? {};
    await openLead({ id }, { world, as: 'owner' });
    await press('Message');
    await screen.findByText('Already planned for this day.');
    // Whoever wrote waits for an answer.
    await press('Record', 'tab');
    expect(screen.queryByText('Already planned for this day.')).not.toBeOnTheScreen();
    await press('Close');
    await waitFor(() => expect(screen.queryByText('Send on WhatsApp')).not.toBeOnTheScreen());

    await press('Message');
    await type('WhatsApp message', 'Two options');
    await press('Close');
    await answerAlert('Discard what you wrote?', 'Keep editing');
    await press('Send on WhatsApp');
    await expectSnackbar(/^Recorded/);
    expect(lead).toMatchObject({ followUpDate, followUpReason, lastContactedAt: expect.anything() });
  });

  test('that is closed takes a pasted message without a follow-up, but no mistyped address', async () => {
    const lead = SEEDED_LEADS.comingBack;
    const world = await openLead(lead);
    await screen.findByText(/Timing Not Right · Coming back/);
    await press('Message');
    await press('Email', 'tab');
    await type('To', 'abc');
    await press('Open in mail app');
    await screen.findByText('Invalid email: abc');

    await press('Record', 'tab');
    await type('The message', 'We are free in June');
    await press('Record message');
    await expectSnackbar('Message recorded');
    expect(recordsOf(world, seedLeadActivity)[0]).toMatchObject({ leadId: lead.id, direction: 'inbound' });
    expect(stored(world, lead)?.followUpDate).toBeUndefined();
  });

  test('gets a new owner, stage and follow-up, and is lost', async () => {
    const lead = SEEDED_LEADS.ownerLeft;
    const world = await openLead(lead, { as: 'owner' });
    await press('Reassign');
    await screen.findByText('Currently Nikhil Rane, who can no longer hold enquiries.');
    await choose(/^Meera Nair, you/);
    await expectSnackbar('Assigned to Meera Nair');

    await fromMenu(/^Change stage/);
    await choose(/^Qualified/);
    await choose(/^Negotiation/);
    await expectSnackbar('Moved to Negotiation');

    await press('Schedule follow-up');
    await choose('Next week');
    await press(/^Follow up /);
    await expectSnackbar('Follow-up scheduled');

    await fromMenu(/^Mark as lost/);
    await choose('Changed Plans');
    await choose('Price Too High');
    await pressLast('Mark as lost');
    await expectSnackbar('Lead marked as lost');
    expect(stored(world, lead)).toMatchObject({
      followUpDate: addDaysKey(todayKey(), 7),
      reengageAt: null,
      statusHistory: ['new', 'contacted', 'qualified', 'negotiation', 'lost'].map((status) => ({ status })),
    });
  });

  test('keeps its ticks when they can’t be saved, and moves on once they are', async () => {
    const world = await openLead(SEEDED_LEADS.emailOnly);
    for (const check of [/^When they travel/, /^Budget is known/, /^Talking to/]) await press(check, 'checkbox');
    world.faults.push({ path: '/qualification', status: 409, body: { message: 'Somebody else was quicker.' } });
    await press('Save');
    await expectSnackbar('Somebody else was quicker.');
    const lead = stored(world, SEEDED_LEADS.emailOnly);
    Object.assign(lead ?? {}, { qualificationCriteria: { ...lead?.qualificationCriteria, hasDocuments: true } });
    await press('Save');
    await expectSnackbar('Enquiry qualified');
    expect(lead?.qualificationCriteria).toMatchObject({ hasBudget: true, hasDocuments: true });
    await pressLast('Move to Qualified');
    await expectSnackbar('Moved to Qualified');
    await press('Create quotation');
    expect(router.push).toHaveBeenCalledWith({
      pathname: '/quotation/new',
      params: { leadId: SEEDED_LEADS.emailOnly.id },
    });
  });
});

describe('the editor', () => {
  test('takes the keyboard for the name as a new lead opens, not when that page comes back as a neighbour', async () => {
    await openScreen(<NewLeadRoute />, { as: 'owner' });
    expect(await screen.findByLabelText('Name *')).toHaveProp('autoFocus', true);
    for (const tab of ['Travel Details', 'Preferences', 'Travel Details']) await press(tab, 'tab');
    expect(screen.getByLabelText('Name *', { includeHiddenElements: true })).toHaveProp('autoFocus', false);
  });

  test('captures an enquiry for a colleague once it has a way to reach them', async () => {
    const world = await openScreen(<NewLeadRoute />, { as: 'owner' });
    expect(await screen.findByRole('button', { name: 'Create lead' })).toBeDisabled();
    await type('Name *', 'Lotus Club');
    await press('Additional Info', 'tab');
    await press('Owner, Meera Nair (you)');
    await choose(/^Priya Sharma, \d+ open/);
    for (const tag of [' golf ', 'golf', 'Golf']) {
      await type('Add a tag', tag);
      fireEvent(screen.getByLabelText('Add a tag'), 'submitEditing');
    }

    await press('Create lead');
    await expectSnackbar('1 issue to fix before this lead can be saved');
    await press('Close');
    await answerAlert('Discard this lead?', 'Keep editing');
    fireEvent.changeText(screen.getByHintText(/^Add a phone number/), '+91 98200 11223');
    await press('Create lead');
    await expectSnackbar(/^Lead LD-\d+ created$/);

    const made = recordsOf(world, seedLeads).at(-1);
    expect(made).toMatchObject({ name: 'Lotus Club', assignedToName: 'Priya Sharma', tags: ['golf', 'Golf'] });
    expect(router.left).toHaveBeenCalledTimes(1);
    expect(router.push.mock.calls[0]?.[0]).toEqual(`/leads/${made?._id}`);
  });

  test.each([
    ['the lead as it is now', [], 'Natasha Fernandes'],
    ['its old copy when the lead can’t be read', [{ path: '/leads/', status: 404 }], 'Old name'],
  ])('starts from %s', async (_, faults, name) => {
    const { id } = SEEDED_LEADS.detailed;
    const world = await signIn('priya');
    cache.setQueryData(leadKeys.detail(id), { _id: id, name: 'Old name' });
    world.faults.push(...faults);
    useLocalSearchParams.mockReturnValue({ id });
    render(<EditLeadRoute />, { wrapper: AppRoot });
    expect(await screen.findByLabelText('Name *')).toHaveDisplayValue(name);
  });

  test('asks which month it is, and can’t be left while it saves', async () => {
    const world = await openScreen(<EditLeadRoute />, { params: { id: SEEDED_LEADS.detailed.id, tab: 'travel' } });
    await choose('A month');
    await press('Save changes');
    await screen.findByText('Choose a valid travel month.');

    await choose('Not decided');
    const answer = holdBack(world, { path: '/leads/', method: 'PATCH' });
    await press('Save changes');
    await press('Close');
    expect(screen.queryByText('Discard your changes?')).toBeNull();
    expect(router.left).not.toHaveBeenCalled();
    answer();
    await expectSnackbar('Lead saved');
    expect(router.left).toHaveBeenCalledTimes(1);
  });

  test('takes back what a save without an answer has stored', async () => {
    const lead = SEEDED_LEADS.detailed;
    const world = await openScreen(<EditLeadRoute />, { params: { id: lead.id } });
    const name = `${stored(world, lead)?.name}`;
    await type('Name *', 'Somebody else');
    const loseAnswer = holdBack(world, { path: '/leads/', method: 'PATCH', drop: true, afterwards: true });
    await press('Save changes');
    await waitFor(() => expect(world.faults).toEqual([]));
    world.faults.push({ path: '/leads/', status: 500, times: 99 });
    loseAnswer();
    await screen.findByText(/^No answer came/);
    world.faults = [];
    expect(stored(world, lead)?.name).toBe('Somebody else');

    await type('Name *', name);
    await press('Save changes');
    await expectSnackbar('Lead saved');
    expect(stored(world, lead)?.name).toBe(name);
  });

  test('saves a tag that is still being typed', async () => {
    const lead = SEEDED_LEADS.detailed;
    const world = await openScreen(<EditLeadRoute />, { params: { id: lead.id, tab: 'additional' } });
    await type('Add a tag', ' houseboat ');
    await press('Save changes');
    await expectSnackbar('Lead saved');
    expect(stored(world, lead)?.tags?.at(-1)).toBe('houseboat');
  });

  test('changes nothing but what was edited, and leaves what a colleague has saved meanwhile', async () => {
    const lead = SEEDED_LEADS.detailed;
    const world = await openScreen(<EditLeadRoute />, { params: { id: lead.id, tab: 'travel' } });
    await type('Stop 1', 'Cochin');
    // Chosen already, with its dates.
    await press('Possible range', 'radio');
    await press('Preferences', 'tab');
    await choose('4-5 Star');

    const { destinations = [], address } = stored(world, lead) ?? {};
    const theirs = {
      email: 'natasha@mail.example',
      destinations: [{ city: 'Goa', nights: 1, order: 1 }, ...(destinations ?? [])],
      address: { ...address, landmark: 'Behind the church' },
      loyaltyNumber: 'L-77',
    };
    const before = structuredClone({ ...stored(world, lead), ...theirs, updatedAt: undefined });
    Object.assign(stored(world, lead) ?? {}, theirs);
    await press('Save changes');
    await expectSnackbar('Lead saved');
    const [goa, first, ...others] = before.destinations.map((stop, place) => ({ ...Object(stop), order: place + 1 }));
    const expected = {
      ...before,
      destinations: [goa, { ...first, city: 'Cochin' }, ...others],
      preferredHotelCategory: null,
    };
    expect(JSON.parse(JSON.stringify(stored(world, lead)))).toMatchObject(JSON.parse(JSON.stringify(expected)));
  });
});
