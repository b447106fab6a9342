/*
 * Answers the calls on leads: the list and its summary, single leads, and the writes that log
 * contacts, plan follow-ups, move stages and change owners. Leads live as mutable objects in the
 * world's records, so a handler finds one, checks the request, gathers the changes as a plain
 * object and hands them to written, which applies them and answers. The helpers for stages and
 * follow-ups return changes without touching the lead; file is different, as it adds to the
 * activity log at once. Checks therefore have to come before file, and every refusal must end the
 * call.
 */
import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { ROLE_LABELS } from '@/core/roles/roleLabels';
import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { personName } from '@/core/text/personName';
import type { Lead } from '@/records/leads/Lead';
import { followUpDay } from '@/records/leads/leadAdvice';
import { qualificationState } from '@/records/leads/leadQualification';
import { isOpenStage, PIPELINE_STAGES } from '@/records/leads/options/leadStatuses';
import { seedStaff } from '../agency/staff';
import { answer, found, need, paginationPage, refuse } from '../answers';
import { normalizedMobile } from '../customers/customerSeeds';
import { idOf } from '../ids';
import { type Area, type Call, nowOf, recordsOf } from '../World';
import { describeLead, findLeads, summarise } from './leadDesk';
import { ownerOf, type SeededActivity, type SeededLead, seedLeadActivity, seedLeads } from './leadSeeds';

/**
 * The handlers push to this array and change its members, so they rely on recordsOf giving the
 * same array for the same world on each call.
 */
const leadsIn = (c: Call) => recordsOf(c.get('world'), seedLeads);

/**
 * An archived lead counts as missing here, so it can be neither read nor changed by its id.
 */
const leadOf = (c: Call) =>
  found(
    leadsIn(c).find(({ _id, archived }) => _id === c.req.param('id') && !archived),
    'Lead',
  );

const nameOf = (c: Call) => personName(c.get('user'));

/** Consultants work their own leads; who may read everybody's, and who only reads, sees them all. */
export function seesOwnOnly(c: Call): boolean {
  // A role that can update but not read all leads is limited to its own. A role without the update
  // right is not limited, because it could hold no leads and would see an empty list.
  const { role } = c.get('user');
  return roleHasPermission(role, PERMISSIONS.LEAD_UPDATE) && !roleHasPermission(role, PERMISSIONS.LEAD_READ_ALL);
}

export const deskOf = (c: Call) =>
  leadsIn(c)
    .filter(({ archived, assignedTo }) => !archived && (!seesOwnOnly(c) || assignedTo === c.get('user')._id))
    .map((lead) => describeLead(c.get('world'), lead));

/**
 * Used both to list the people a lead may go to and to check the one chosen, so the two can't
 * disagree.
 */
const holdersIn = (c: Call) =>
  recordsOf(c.get('world'), seedStaff).filter(
    ({ role, trouble }) => !trouble && roleHasPermission(role, PERMISSIONS.LEAD_UPDATE),
  );

/** Who is given a lead; nobody for no id. */
function ownerFor(c: Call, assignedTo: string | null | undefined) {
  // Returns before the permission check: a new lead sent without an owner needs no right to assign
  // and falls to the person who creates it.
  if (!assignedTo) return undefined;
  need(c, PERMISSIONS.LEAD_ASSIGN);
  return holdersIn(c).find(({ _id }) => _id === assignedTo) ?? refuse(422, 'This person can’t hold enquiries.');
}

/** What the editor sends. Stage and owner have calls of their own. */
function formOf({ _id, leadId, status, assignedTo, ...body }: Lead, lead?: SeededLead) {
  // The body is laid over the stored lead for the checks, so an edit that sends just a phone
  // number still passes on the stored name. An empty phone in the body does replace the stored one
  // here.
  const { name, phone, email } = { ...lead, ...body };
  const errors = [
    ...(name?.trim() ? [] : [{ message: 'Name is required' }]),
    ...(phone?.trim() || email?.trim() ? [] : [{ message: 'A phone number or an email address is required' }]),
  ];
  // Both errors are gathered first, so that the form can show them together.
  if (errors.length > 0) refuse(422, 'Validation failed', { errors });
  // Returns the sent fields, not the merged ones. The normalized number is worked out from the
  // merged phone, so an edit that leaves the phone out doesn't clear it.
  return { ...body, phoneNormalized: phone?.trim() ? normalizedMobile(phone) : null };
}

/** Changes the lead and answers with it as every write does. */
function written(c: Call, lead: SeededLead, changes: object, message: string, more: object = {}) {
  // Changes the stored object in place. updatedAt comes last and wins over one in the changes, and
  // the lead is described afterwards so that the answer shows the new state.
  Object.assign(lead, changes, { updatedAt: nowOf(c) });
  return c.json({ success: true, message, data: { lead: describeLead(c.get('world'), lead), ...more } });
}

/**
 * Builds a new history array and leaves the stored one alone until written applies it. Whether the
 * move is allowed is for the caller to check.
 */
const movedTo = (c: Call, { statusHistory }: SeededLead, status: string, more: object = {}) => ({
  status,
  statusHistory: [...(statusHistory ?? []), { status, changedAt: nowOf(c), changedByName: nameOf(c), ...more }],
});

/** Replaces the follow-up; the history keeps both. */
function followUpSet(c: Call, lead: Lead, followUpDate: string, followUpReason?: string | null) {
  // An entry without completedAt is open. It goes to the end, which is where followUpDone looks
  // for the one to complete.
  const entry = { setAt: nowOf(c), setByName: nameOf(c), reason: followUpReason };
  const followUpHistory = [...(lead.followUpHistory ?? []), entry];
  return { followUpDate, followUpReason: followUpReason ?? null, followUpCompleted: false, followUpHistory };
}

/** A contact does what the follow-up was for. */
function followUpDone(
  c: Call,
  { followUpDate, followUpCompleted, followUpHistory }: Lead,
  outcome: string,
  note?: string,
) {
  const last = followUpHistory?.at(-1);
  // With nothing planned, or a follow-up already done, the history stays as it is, so a second
  // contact doesn't overwrite the outcome of an earlier one.
  if (!followUpDate || followUpCompleted || !last) return { followUpCompleted: true };
  const done = { ...last, completedAt: nowOf(c), completedByName: nameOf(c), outcome, note };
  return { followUpCompleted: true, followUpHistory: [...(followUpHistory ?? []).slice(0, -1), done] };
}

/** Files what was said. The agency's first word to the enquirer is the lead's first response. */
function file(c: Call, lead: SeededLead, entry: Partial<SeededActivity>) {
  const activity = recordsOf(c.get('world'), seedLeadActivity);
  const communicationDate = nowOf(c);
  const made = { communicationDate, createdAt: communicationDate, loggedByName: nameOf(c), leadId: lead._id };
  // The id is made from the length before the entry goes in, so it grows with each entry. Its own
  // kind, newtalk, keeps it apart from the seeded talk ids.
  activity.unshift({ _id: idOf('newtalk', activity.length), ...made, ...entry });

  // Who writes to the agency still waits for its answer.
  if (entry.direction === 'inbound') return { changes: {}, told: { firstResponse: false } };

  // Must be read before the changes are applied, since they fill in firstRespondedAt. Minutes are
  // rounded: an answer after 90 seconds counts as 2.
  const firstResponse = !lead.firstRespondedAt;
  const sinceArrival = Date.parse(communicationDate) - Date.parse(lead.createdAt);
  const response = { firstRespondedAt: communicationDate, firstResponseMinutes: Math.round(sinceArrival / 60_000) };
  return {
    changes: {
      lastContactedAt: communicationDate,
      contactAttempts: (lead.contactAttempts ?? 0) + 1,
      ...(firstResponse && response),
      ...(firstResponse && lead.status === 'new' && movedTo(c, lead, 'contacted')),
    },
    told: { firstResponse, ...(firstResponse && { firstResponseMinutes: response.firstResponseMinutes }) },
  };
}

/** Days until the next try, by what came of this one; none ends the chase. */
const NEXT_TRY: Record<string, number | undefined> = {
  connected: 3,
  no_answer: 1,
  busy: 1,
  left_message: 2,
  callback_requested: 1,
  other: 3,
};

export const leads: Area = (app) => {
  // The read right covers GET and the update right the other methods. Handlers for deleting and
  // assigning ask for a further right on top.
  app.use('/leads/*', (c, next) => {
    need(c, c.req.method === 'GET' ? PERMISSIONS.LEAD_READ : PERMISSIONS.LEAD_UPDATE);
    return next();
  });

  app.get('/leads', (c) => {
    const { search, status } = c.req.query();
    const found = findLeads(deskOf(c), search).filter((lead) => !status || lead.status === status);
    // Sorting in place is harmless to the records, because filter has made a new array. It must
    // come before the paging, or each page would be sorted by itself.
    found.sort((a, b) => b.createdAt.localeCompare(a.createdAt));
    const { items, pagination } = paginationPage(c, found);
    return answer(c, { leads: items, pagination, scope: seesOwnOnly(c) ? 'mine' : 'all' });
  });

  app.get('/leads/desk-summary', (c) => answer(c, { summary: summarise(deskOf(c)) }));

  app.get('/leads/assignable', (c) => {
    // Counts over all unarchived leads and not over deskOf, since a viewer limited to their own
    // leads would otherwise see colleagues with no load.
    const open = leadsIn(c)
      .filter(({ archived }) => !archived)
      .map((lead) => describeLead(c.get('world'), lead))
      .filter(({ status }) => isOpenStage(status));
    const users = holdersIn(c).map((holder) => {
      const own = open.filter(({ assignedTo }) => assignedTo === holder._id);
      return {
        _id: holder._id,
        name: personName(holder),
        roleLabel: ROLE_LABELS[holder.role],
        openLeads: own.length,
        overdueLeads: own.filter(({ _followUpOverdue }) => _followUpOverdue).length,
      };
    });
    // Puts the person with the fewest open leads first.
    users.sort((a, b) => a.openLeads - b.openLeads);
    return answer(c, { users, viewerId: c.get('user')._id });
  });

  app.post('/leads', async (c) => {
    need(c, PERMISSIONS.LEAD_CREATE);
    const body = await c.req.json();
    const form = formOf(body);
    const owner = ownerFor(c, body.assignedTo) ?? c.get('user');
    const all = leadsIn(c);
    // Archived leads stay in the array, so its length still gives an unused number: after 41 leads
    // comes LD-0042. There is no await between this line and the push, so two requests can't take
    // the same number.
    const number = all.length + 1;
    const createdAt = nowOf(c);
    // The form is spread first, so the id, stage, owner and creation time set here win over fields
    // of the same name in the body.
    const lead: SeededLead = {
      ...form,
      ...ownerOf(owner),
      _id: idOf('lead', number),
      leadId: `LD-${String(number).padStart(4, '0')}`,
      status: 'new',
      statusHistory: [{ status: 'new', changedAt: createdAt, changedByName: nameOf(c) }],
      createdAt,
      createdByName: nameOf(c),
    };
    all.push(lead);
    return written(c, lead, {}, 'Lead created');
  });

  // The pattern takes 24 hex digits, so words such as desk-summary can't be read as an id.
  app.get('/leads/:id{[0-9a-f]{24}}', (c) => answer(c, { lead: describeLead(c.get('world'), leadOf(c)) }));

  app.patch('/leads/:id', async (c) => {
    const lead = leadOf(c);
    return written(c, lead, formOf(await c.req.json(), lead), 'Lead saved');
  });

  app.delete('/leads/:id', (c) => {
    need(c, PERMISSIONS.LEAD_DELETE);
    // The lead is flagged and kept in the array, which the numbering of new leads depends on.
    return written(c, leadOf(c), { archived: true }, 'Lead archived');
  });

  app.get('/leads/:id/communications', (c) => {
    const { _id } = leadOf(c);
    const entries = recordsOf(c.get('world'), seedLeadActivity)
      .filter(({ leadId }) => leadId === _id)
      .sort((a, b) => b.communicationDate.localeCompare(a.communicationDate));
    // Cut after sorting, so the newest entries remain. A missing, zero or non-numeric limit gives
    // 20.
    return answer(c, { communications: entries.slice(0, Number(c.req.query('limit')) || 20) });
  });

  app.post('/leads/:id/contact', async (c) => {
    const lead = leadOf(c);
    const { method, outcome, note, direction } = await c.req.json();
    if (!method || !outcome) refuse(422, 'Say how you reached them and what happened.');
    const type = method === 'phone' ? 'call' : method;
    const { changes, told } = file(c, lead, { entryKind: 'contact', type, direction, outcome, description: note });
    // The next follow-up is built on the lead with this result laid over it. Built on the lead
    // alone, its history would hold the old entry still open and, being spread last, replace the
    // completed one. After a busy call with one open follow-up, the history has that entry done
    // and a new one for tomorrow.
    const done = followUpDone(c, lead, outcome, note);
    const days = NEXT_TRY[outcome];
    const next =
      days &&
      followUpSet(c, { ...lead, ...done }, addDaysKey(todayKey(c.get('world').now()), days), lead.followUpReason);
    return written(c, lead, { ...changes, ...done, ...next }, 'Contact logged', told);
  });

  app.post('/leads/:id/messages', async (c) => {
    const lead = leadOf(c);
    const { method, direction, body, subject, followUpDate } = await c.req.json();
    if (!body) refuse(422, 'Write the message first.');
    const { changes, told } = file(c, lead, {
      entryKind: 'message',
      type: method,
      direction,
      subject,
      description: body,
    });
    // Sending the day that is already planned and still open adds no second entry to the history.
    // Unlike a contact, a message leaves the current follow-up open.
    const isPlanned = !lead.followUpCompleted && followUpDay(lead) === followUpDay({ ...lead, followUpDate });
    const followUp = followUpDate && !isPlanned && followUpSet(c, lead, followUpDate);
    return written(c, lead, { ...changes, ...followUp }, 'Message recorded', told);
  });

  app.patch('/leads/:id/status', async (c) => {
    const lead = leadOf(c);
    const { status, reason } = await c.req.json();
    // Stages may be skipped or gone back to; the one test is that the target is in the pipeline.
    if (!PIPELINE_STAGES.includes(status)) refuse(422, 'A lead can’t be moved to this stage by hand.');
    return written(c, lead, movedTo(c, lead, status, { reason }), 'Stage changed');
  });

  app.post('/leads/:id/lost', async (c) => {
    const lead = leadOf(c);
    // Without a date, reengageAt becomes null and clears one set earlier.
    const { lostReason, lostReasonDetails, lostToCompetitor, reengageAt = null } = await c.req.json();
    if (!lostReason) refuse(422, 'Say why the lead is lost.');
    // Empty parts are dropped before joining, so a competitor without details leaves no stray
    // dash.
    const notes = [lostToCompetitor, lostReasonDetails].filter(Boolean).join(' — ');
    const moved = movedTo(c, lead, 'lost', { reason: lostReason, notes });
    return written(c, lead, { ...moved, lostReason, reengageAt }, 'Lead marked as lost');
  });

  app.post('/leads/:id/follow-up', async (c) => {
    const lead = leadOf(c);
    const { followUpDate, followUpReason } = await c.req.json();
    if (!followUpDate) refuse(422, 'Choose a day.');
    return written(c, lead, followUpSet(c, lead, followUpDate, followUpReason), 'Follow-up scheduled');
  });

  app.post('/leads/:id/notes', async (c) => {
    const lead = leadOf(c);
    const { note, isImportant = false } = await c.req.json();
    if (!note) refuse(422, 'Write the note first.');
    // New notes go first, whereas the stage, follow-up and assignment histories grow at the end.
    const internalNotes = [
      { note, isImportant, addedAt: nowOf(c), addedByName: nameOf(c) },
      ...(lead.internalNotes ?? []),
    ];
    return written(c, lead, { internalNotes }, 'Note added');
  });

  app.patch('/leads/:id/qualification', async (c) => {
    const lead = leadOf(c);
    const { qualificationCriteria } = await c.req.json();
    if (!qualificationCriteria) refuse(422, 'The checklist is missing.');
    const { isQualified } = qualificationState(qualificationCriteria);
    // Saving the list again keeps the time at which the lead first qualified. Once it no longer
    // qualifies the time is cleared, and qualifying later starts a new one.
    const qualifiedAt = isQualified ? (lead.qualifiedAt ?? nowOf(c)) : null;
    return written(c, lead, { qualificationCriteria, qualifiedAt }, 'Checklist saved');
  });

  app.patch('/leads/:id/assign', async (c) => {
    // Needed here as well as in ownerFor, which skips its check when the id is empty, that is,
    // when the lead is taken from its owner.
    need(c, PERMISSIONS.LEAD_ASSIGN);
    const lead = leadOf(c);
    const { assignedTo } = await c.req.json();
    const owner = ownerFor(c, assignedTo);
    // Reads the former owner's name before written replaces it.
    const entry = {
      at: nowOf(c),
      toUserName: owner && personName(owner),
      fromUserName: lead.assignedToName,
      byUserName: nameOf(c),
    };
    const assignmentHistory = [...(lead.assignmentHistory ?? []), entry];
    return written(c, lead, { ...ownerOf(owner), assignmentHistory }, 'Lead assigned');
  });

  /** Ties a new quotation to the enquiry that it answers. */
  app.post('/leads/:id/quotations', async (c) => {
    const lead = leadOf(c);
    const { quotationId, quotationRef } = await c.req.json();
    if (!quotationId) refuse(422, 'Name the quotation.');
    // Linking the same quotation again replaces its entry and moves it to the end, so an id
    // appears once.
    const others = (lead.quotations ?? []).filter((link) => link.quotationId !== quotationId);
    const quotations = [...others, { quotationId, quotationRef }];
    return written(c, lead, { quotations }, 'Quotation linked');
  });
};
