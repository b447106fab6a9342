/*
 * Pins down the timeline's order, wording and shortening through its one exported function. Leads
 * are given as small partial objects, so the tests also show that missing fields produce no
 * entries.
 */
import { buildLeadTimeline } from './buildLeadTimeline';

/**
 * Takes a single digit only: the zero before it is fixed, so 10 would give no valid date.
 */
const on = (day: number) => `2031-03-0${day}T09:07:00.000Z`;

// The stage move and the note share day 5 and must stay in that order. The entry filed on day 9
// has no communicationDate and must not appear, though it would be the newest.
test('everything is told newest first, and what happened together keeps its order', () => {
  const entries = buildLeadTimeline(
    {
      createdAt: on(1),
      source: 'Website',
      firstRespondedAt: on(2),
      firstResponseMinutes: 1500,
      statusHistory: [{ status: 'follow_up', changedAt: on(5), reason: 'Exams', notes: 'Till May' }],
      internalNotes: [{ note: 'Never before six', isImportant: true, addedAt: on(5) }],
      followUpDate: '2031-04-01',
      followUpHistory: [{ setAt: on(3), completedAt: on(6), outcome: 'no_answer' }],
      assignmentHistory: [
        { at: on(4), toUserName: 'Priya', fromUserName: 'Arjun', method: 'fallback' },
        { at: on(7), fromUserName: 'Priya' },
      ],
    },
    [
      { entryKind: 'message', subject: 'Dates', description: 'Dates', communicationDate: on(8) },
      { description: 'Filed without its time', createdAt: on(9) },
    ],
  );
  expect(entries.map(({ title, note }) => (note ? `${title}: ${note}` : title))).toEqual([
    'Dates',
    'Returned to the unassigned pool',
    'Follow-up completed · no answer',
    'Moved to Follow-up: Exams — Till May',
    'Important note: Never before six',
    'Reassigned to Priya: Previously Arjun — Routed automatically',
    'Follow-up scheduled',
    'First response — 1 day after the enquiry arrived',
    'Enquiry received via Website',
  ]);
});

test('a follow-up without history stands on its day, and has no time', () => {
  const [first] = buildLeadTimeline({ createdAt: on(1), followUpDate: '2031-03-05' });
  expect(first).toMatchObject({ title: 'Follow-up scheduled', at: '2031-03-05', day: '2031-03-05' });
});

test('a long message is cut at a word; the note of a call stays whole', () => {
  const description = 'Munnar,\n then the coast. '.repeat(20);
  const noteOf = (entryKind: string, text = description) =>
    buildLeadTimeline({}, [{ entryKind, description: text, communicationDate: on(1) }])[0]?.note;
  // Each repeat is 24 characters once its line break is collapsed. Seven make 168, and 'Munnar,
  // then' adds 12, which lands on 180 exactly.
  expect(noteOf('message')).toBe(`${'Munnar, then the coast. '.repeat(7)}Munnar, then…`);
  expect(noteOf('message', 'x'.repeat(181))).toBe(`${'x'.repeat(180)}…`);
  expect(noteOf('contact')).toBe(description);
});
