import { deleteBefore } from '../emoji/deleteBefore';

/** In UTF-16 code units, as the service counts. */
export const CHAT_REPLY_MAX = 2000;

export type Selection = { start: number; end: number };

/** A text and the place in it where the next thing goes. */
export type Typed = { text: string; caret: number };

const within = (text: string, { start, end }: Selection): Selection => ({
  start: Math.min(start, end, text.length),
  end: Math.min(Math.max(start, end), text.length),
});

export function insertAt(text: string, selection: Selection, inserted: string): Typed {
  const { start, end } = within(text, selection);
  return { text: text.slice(0, start) + inserted + text.slice(end), caret: start + inserted.length };
}

export function backspaceAt(text: string, selection: Selection): Typed {
  const { start, end } = within(text, selection);
  return start < end ? insertAt(text, selection, '') : deleteBefore(text, start);
}

/** What was typed after a text that has been taken out of the box, when the field had not lost it yet. */
export const typedAfter = (sent: string, typed: string): string =>
  typed.length > sent.length && typed.startsWith(sent) ? typed.slice(sent.length) : typed;
