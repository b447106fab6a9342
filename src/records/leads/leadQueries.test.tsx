/*
 * Runs the lead hooks against a seeded service world and checks what the caches show after reads
 * and writes. Each test starts signed in as meera; some sign in again with the same world to see
 * it through another user's rights. A spy on api.get tells which reads were made and with which
 * parameters.
 */
import { seedLeads } from '@service/leads/leadSeeds';
import { SEEDED_LEADS } from '@service/seeded';
import { recordsOf, type World } from '@service/World';
import { act, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache, openHook, signIn } from '@tests/hookSession';
import { pageSizes, readAllPages } from '@tests/pages';
import { api } from '@/core/api/api';
import { leadKeys, useAssignable, useDeskSummary, useLead, useLeadActivity, useLeadList } from './leadQueries';
import { leadDestinations } from './leadTexts';
import {
  useAddNote,
  useArchiveLead,
  useAssignLead,
  useLogContact,
  useMarkLost,
  useMoveStage,
  useRecordMessage,
  useSaveLead,
  useSaveQualification,
  useScheduleFollowUp,
} from './leadWrites';

/**
 * The spy still calls the real method, so reads are answered as usual while being recorded.
 */
const get = jest.spyOn(api, 'get');
const UNANSWERED = SEEDED_LEADS.unanswered.id;

let world: World;
beforeEach(async () => {
  world = await signIn('meera');
  // Reads made during sign-in must not count in a test.
  get.mockClear();
});

test('the list finds leads by chip and words, page by page', async () => {
  // Clearing the spy first makes calls[0] the first read of this very list, so its params can be
  // compared.
  const read = async (search: string, filter: string) => {
    get.mockClear();
    const list = openHook(() => useLeadList(search, filter));
    await waitFor(() => expect(list.current.isSuccess).toBe(true));
    return { list, params: get.mock.calls[0]?.[1]?.params };
  };
  const all = await read('', '');
  // The empty chip and an empty search add no parameter at all.
  expect(all.params).toEqual({ page: 1, limit: 20 });
  await readAllPages(all.list);
  // Archived leads are left out of the expected count, as the list does not show them.
  const leads = recordsOf(world, seedLeads).filter(({ archived }) => !archived);
  expect(all.list.current.data?.pages.map(({ items }) => items.length)).toEqual(pageSizes(leads.length));
  expect(all.list.current.data?.pages[0]?.pagination?.totalCount).toBe(leads.length);

  const hot = await read('maldives', 'hot');
  // The chip's term goes ahead of the typed words, joined by one space.
  expect(hot.params).toEqual({ page: 1, limit: 20, search: 'priority:hot maldives' });
  const wanted = leads.filter((lead) => lead.priority === 'hot' && leadDestinations(lead).includes('Maldives'));
  // Without this, two empty sets would match below and prove nothing.
  expect(wanted).not.toEqual([]);
  expect(new Set(hot.list.current.data?.pages[0]?.items.map(({ _id }) => _id))).toEqual(
    new Set(wanted.map(({ _id }) => _id)),
  );

  // A stage chip is sent as a status, not as part of the search.
  const won = await read('', 'converted');
  expect(won.params).toEqual({ page: 1, limit: 20, status: 'converted' });
  // Only the first page is compared, which works while the seeds hold no more than 20 converted
  // leads.
  expect(won.list.current.data?.pages[0]?.items).toHaveLength(
    leads.filter(({ status }) => status === 'converted').length,
  );

  // Same world, other user: priya gets her own leads only, and the page says so in its scope.
  await signIn('priya', world);
  const own = (await read('', 'new')).list.current.data?.pages[0];
  expect(own?.scope).toBe('mine');
  expect(new Set(own?.items.map(({ assignedToName }) => assignedToName))).toEqual(new Set(['Priya Sharma']));
});

test('a lead follows all that is done with it', async () => {
  // The hooks are mounted together and share one cache, so a write through one has to show in the
  // others.
  const opened = openHook(() => ({
    lead: useLead(UNANSWERED),
    activity: useLeadActivity(UNANSWERED),
    desk: useDeskSummary(),
    staff: useAssignable(true),
    contact: useLogContact(UNANSWERED),
    message: useRecordMessage(UNANSWERED),
    stage: useMoveStage(UNANSWERED),
    followUp: useScheduleFollowUp(UNANSWERED),
    note: useAddNote(UNANSWERED),
    checklist: useSaveQualification(UNANSWERED),
    assign: useAssignLead(UNANSWERED),
    lose: useMarkLost(UNANSWERED),
  }));
  // Read through a function, because current is replaced at each render.
  const lead = () => opened.current.lead.data;
  await waitFor(() => expect(opened.current.staff.isSuccess && opened.current.activity.isSuccess).toBe(true));
  expect(lead()?.firstRespondedAt).toBeUndefined();
  const unassigned = opened.current.desk.data?.unassigned ?? 0;

  const logged = await act(() => opened.current.contact.mutateAsync({ method: 'phone', outcome: 'no_answer' }));
  // The message stands beside the data in the service's answer; the write hook puts both into one
  // result.
  expect(logged).toMatchObject({ firstResponse: true, message: 'Contact logged' });
  await act(() =>
    opened.current.message.mutateAsync({
      method: 'sms',
      direction: 'inbound',
      body: 'Call at six',
      followUpDate: null,
    }),
  );
  // The newest entry comes first, so the message stands above the contact. The method 'phone'
  // comes back as type 'call'. The wait is needed because the history is read again rather than
  // patched in the cache.
  await waitFor(() =>
    expect(opened.current.activity.data).toMatchObject([
      { entryKind: 'message', direction: 'inbound', description: 'Call at six' },
      { entryKind: 'contact', type: 'call', direction: 'outbound', outcome: 'no_answer' },
    ]),
  );

  await act(() => opened.current.stage.mutateAsync({ status: 'negotiation' }));
  await act(() => opened.current.followUp.mutateAsync({ followUpDate: '2031-05-02', followUpReason: 'Dates' }));
  await act(() => opened.current.note.mutateAsync({ note: 'Sea view', isImportant: true }));
  // The four required checks are enough for isQualified; hasDocuments is left out.
  const qualificationCriteria = { hasNeed: true, hasTimeline: true, hasBudget: true, hasAuthority: true };
  await act(() => opened.current.checklist.mutateAsync({ qualificationCriteria }));
  // Takes the second member of the staff; the check of openLeads below relies on that place in the
  // list staying the same.
  const [, colleague] = opened.current.staff.data?.users ?? [];
  await act(() => opened.current.assign.mutateAsync({ assignedTo: colleague?._id ?? '' }));
  // No wait here: the lead from each answer is merged into the cache before mutateAsync resolves.
  expect(lead()).toMatchObject({
    status: 'negotiation',
    followUpDate: '2031-05-02',
    internalNotes: [{ note: 'Sea view', isImportant: true }],
    isQualified: true,
    assignedToName: colleague?.name,
  });
  // The desk count and the staff's open leads come from new reads, so these two are waited for.
  await waitFor(() => expect(opened.current.desk.data?.unassigned).toBe(unassigned - 1));
  await waitFor(() => expect(opened.current.staff.data?.users[1]?.openLeads).toBe((colleague?.openLeads ?? 0) + 1));

  await act(() => opened.current.lose.mutateAsync({ lostReason: 'No Response' }));
  expect(lead()).toMatchObject({ status: 'lost', lostReason: 'No Response' });
});

test('a refused write changes nothing and reads nothing again', async () => {
  await signIn('rohan', world);
  const opened = openHook(() => ({ lead: useLead(UNANSWERED), stage: useMoveStage(UNANSWERED) }));
  await waitFor(() => expect(opened.current.lead.isSuccess).toBe(true));
  get.mockClear();
  // The service refuses rohan's change with a 403, and the hook passes that error on to its
  // caller.
  await act(() =>
    expect(opened.current.stage.mutateAsync({ status: 'qualified' })).rejects.toMatchObject({
      response: { status: 403 },
    }),
  );
  expect(opened.current.lead.data?.status).toBe('new');
  // A refused write runs no onSuccess, so nothing is merged and no query is refreshed.
  expect(get).not.toHaveBeenCalled();
});

test('leads are created, saved and archived; their list shows it before it is read again', async () => {
  const list = openHook(() => useLeadList('Lotus', ''));
  const found = () => list.current.data?.pages[0]?.items.map(({ name }) => name);
  const create = openHook(() => useSaveLead());
  const lead = await act(() => create.current.mutateAsync({ name: 'Lotus Club', phone: '+91 98200 11223' }));
  // The new lead reaches the open list because creating it refreshes the lists.
  await waitFor(() => expect(found()).toEqual(['Lotus Club']));

  const id = lead?._id ?? '';
  const opened = openHook(() => ({ lead: useLead(id), save: useSaveLead(id), archive: useArchiveLead(id) }));
  // With reads of the list held back until readOn is called, the changes seen below can come only
  // from the cache.
  const readOn = holdBack(world, { path: '/leads', method: 'GET', times: 20 });
  await act(() => opened.current.save.mutateAsync({ name: 'Lotus Garden Club' }));
  // Only the name was sent; the phone has to survive in the cached record.
  expect(cache.getQueryData(leadKeys.detail(id))).toMatchObject({
    name: 'Lotus Garden Club',
    phone: '+91 98200 11223',
  });
  expect(found()).toEqual(['Lotus Garden Club']);

  get.mockClear();
  await act(() => opened.current.archive.mutateAsync());
  // The row leaves the list at once, while the service's own list is still held back.
  expect(found()).toEqual([]);
  readOn();
  // The lead's query is still mounted here, yet archiving must not make it ask for a lead that is
  // gone.
  expect(get.mock.calls.map(([path]) => path)).not.toContain(`/leads/${id}`);
});
