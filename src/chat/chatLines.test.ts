import type { ConversationEntry } from '@/quotation/data/ConversationEntry';

import { CHAT_SOURCE, isWaiting, permissionsFor, unseenCount } from './chatLines';
import { buildThread, dayLabel, tileSize } from './thread/buildThread';

const at = (time: string, day = 17) => new Date(`2026-12-${day}T${time}`).toISOString();

const theirs = (_id: string, time: string, more: Partial<ConversationEntry> = {}): ConversationEntry => ({
  _id,
  source: CHAT_SOURCE,
  entryKind: 'message',
  direction: 'inbound',
  communicationDate: at(time),
  ...more,
});

const ours = (id: string, time: string, more: Partial<ConversationEntry> = {}) =>
  theirs(id, time, { direction: 'outbound', loggedBy: 'priya', ...more });

it('groups lines into turns by author, gap, day and what stands between them', () => {
  const told = [
    theirs('a', '10:00:00'),
    theirs('b', '10:04:59', { deleted: true }),
    theirs('c', '10:09:58'),
    theirs('d', '10:14:58'),
    ours('e', '10:15:00'),
    ours('f', '10:15:10', { loggedBy: 'arjun' }),
    ours('mail', '10:15:20', { source: null }),
    ours('g', '10:15:30', { loggedBy: 'arjun' }),
    ours('call', '10:16:00', { source: null, entryKind: 'event' }),
    theirs('h', '23:59:00'),
    theirs('i', '00:01:00', { communicationDate: at('00:01:00', 18) }),
  ];
  const rows = buildThread(told.reverse()).map((row) =>
    row.kind === 'turn' ? row.entries.map(({ _id }) => _id).join('') : row.kind,
  );
  expect(rows).toEqual(['day', 'abc', 'd', 'e', 'f', 'recorded', 'g', 'event', 'h', 'day', 'i']);
});

it('counts the customer’s lines after the mark, or after the last reply that still stands', () => {
  const entries = [
    theirs('mail', '15:00:00', { source: null }),
    theirs('gone', '14:00:00', { deleted: true }),
    ours('taken back', '13:30:00', { deleted: true }),
    theirs('c', '13:00:00'),
    theirs('b', '12:00:00'),
    ours('reply', '11:00:00'),
    theirs('a', '10:00:00'),
  ];
  expect(unseenCount(entries, null)).toBe(2);
  expect(unseenCount(entries, Date.parse(at('12:00:00')))).toBe(1);
  expect(unseenCount(entries.slice(-1), null)).toBe(1);
  expect([isWaiting(entries), isWaiting(entries.slice(-2)), isWaiting([])]).toEqual([true, false, false]);
});

it.each<[string, Partial<ConversationEntry>, object, boolean, boolean]>([
  ['the author', {}, {}, true, true],
  ['a colleague', {}, { userId: 'rohan' }, false, false],
  ['an administrator', {}, { userId: 'arjun', isAdmin: true }, false, true],
  ['the customer’s own words', { direction: 'inbound' }, { isAdmin: true }, false, true],
  ['a customer’s e-mail that the user recorded', { direction: 'inbound', source: null }, {}, true, true],
  ['what the service recorded', { source: null, isSystemGenerated: true }, { isAdmin: true }, false, false],
  ['an event', { entryKind: 'event' }, { isAdmin: true }, false, false],
  ['a reader', {}, { canWrite: false }, false, false],
])('gives rights: %s', (_, entry, asker, canEdit, canDelete) => {
  const who = { userId: 'priya', isAdmin: false, canWrite: true, ...asker };
  expect(permissionsFor(ours('a', '10:00:00', entry), who)).toEqual({ canEdit, canDelete });
});

it('names days by the phone’s calendar', () => {
  const labels = [at('00:05:00'), at('23:55:00', 16), at('23:55:00', 15)].map((time) =>
    dayLabel(time, () => 'a date', new Date(at('00:10:00'))),
  );
  expect(labels).toEqual(['Today', 'Yesterday', 'a date']);
});

it.each([
  [800, 600, 174],
  [600, 1800, 300],
  [800, 200, 140],
  [0, 0, 174],
])('draws a photo of %i × %i alone %i high', (width, height, drawn) => {
  expect(tileSize({ id: 'a', width, height }, 1)).toEqual({ width: 232, height: drawn });
});
