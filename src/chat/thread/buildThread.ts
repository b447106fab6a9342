/*
 * Arranges a conversation into the rows of a thread, and supplies the labels, author names and
 * photo sizes needed to draw them. Entries are walked once from the oldest; a change of day adds a
 * row, then the entry joins the turn directly above or gets a row of its own. Any other row in
 * between therefore ends a turn.
 */
import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import type { ChatAttachment, ConversationEntry } from '@/quotation/data/ConversationEntry';

import { isChat, isInbound, timeOf } from '../chatLines';

/**
 * Measured from the line before, not from the start of the turn: 10:00, 10:04 and 10:08 make one
 * turn. Exactly five minutes apart is already too far.
 */
export const TURN_GAP_MS = 300_000;

export const CHANNEL_LABEL: Readonly<Record<string, string>> = {
  email: 'Email',
  whatsapp: 'WhatsApp',
  sms: 'SMS',
  call: 'Call',
  meeting: 'Meeting',
  in_person: 'In person',
  other: 'Message',
};

export type ThreadItem =
  | { kind: 'day'; key: string; at: string }
  /** Successive chat lines of one author, the oldest first. */
  | { kind: 'turn'; key: string; mine: boolean; entries: [ConversationEntry, ...ConversationEntry[]] }
  | { kind: 'recorded'; key: string; mine: boolean; entry: ConversationEntry }
  | { kind: 'event'; key: string; entry: ConversationEntry };

const continues = (last: ConversationEntry | undefined, line: ConversationEntry) =>
  !!last &&
  last.direction === line.direction &&
  String(last.loggedBy ?? '') === String(line.loggedBy ?? '') &&
  timeOf(line) - timeOf(last) < TURN_GAP_MS;

/** The rows of a conversation that came newest first; they stand oldest first. */
export function buildThread(entries: readonly ConversationEntry[]): ThreadItem[] {
  const rows: ThreadItem[] = [];
  let lastDay = '';
  // Copied first, because reverse works in place and the array belongs to the caller.
  for (const entry of [...entries].reverse()) {
    const day = todayKey(new Date(entry.communicationDate));
    if (day !== lastDay) rows.push({ kind: 'day', key: `day-${day}`, at: entry.communicationDate });
    lastDay = day;

    // Read after the day row is added, so a turn cannot run past midnight: 23:59 and 00:01 stand
    // apart.
    const above = rows.at(-1);
    const mine = !isInbound(entry);
    if (isChat(entry)) {
      if (above?.kind === 'turn' && continues(above.entries.at(-1), entry)) above.entries.push(entry);
      else rows.push({ kind: 'turn', key: `turn-${entry._id}`, mine, entries: [entry] });
    } else if (entry.entryKind === 'message') rows.push({ kind: 'recorded', key: entry._id, mine, entry });
    else rows.push({ kind: 'event', key: entry._id, entry });
  }
  return rows;
}

export function dayLabel(at: string, format: (at: string) => string, now = new Date()): string {
  const day = todayKey(new Date(at));
  const today = todayKey(now);
  if (day === today) return 'Today';
  return day === addDaysKey(today, -1) ? 'Yesterday' : format(at);
}

export const authorOf = ({ loggedByName, createdByName }: ConversationEntry): string =>
  loggedByName || createdByName || '';

const SINGLE_WIDTH = 232;
const TILE = 122;

/** A photo alone keeps its shape, within bounds; several are squares. */
export function tileSize({ width, height }: ChatAttachment, photos: number) {
  if (photos > 1) return { width: TILE, height: TILE };
  // A missing or zero side counts as 4:3, giving a height of 174. A 3:4 portrait would need 309
  // and is held at 300; a 4:1 panorama would get 58 and is raised to 140.
  const ratio = width && height ? width / height : 4 / 3;
  return { width: SINGLE_WIDTH, height: Math.round(Math.min(300, Math.max(140, SINGLE_WIDTH / ratio))) };
}
