import { indexTags } from './mergeTags';
import type { TagValues } from './tagValues';

/** A tag as written: in any letter case, with blanks inside its braces or without. */
export const TAG_PATTERN = /\{\{\s*([a-z0-9_]+)\s*\}\}/gi;

/** Puts a tag where the selection is, apart from the words around it. */
export function insertTag(
  text: string,
  { start, end }: { start: number; end: number },
  id: string,
): { text: string; cursor: number } {
  const before = text.slice(0, start);
  const after = text.slice(end);
  const blankBefore = /\S$/.test(before) ? ' ' : '';
  const blankAfter = /^[^\s.,!?;:)]/.test(after) ? ' ' : '';
  const upToCursor = `${before}${blankBefore}{{${id}}}${blankAfter}`;
  return { text: upToCursor + after, cursor: upToCursor.length };
}

const TAGS = indexTags();

/** The text with its tags filled in; the name of a tag without a value stands in brackets. */
export function readTags(text: string, values: TagValues): string {
  return text.replace(TAG_PATTERN, (_, written: string) => {
    const id = written.toUpperCase();
    return values[id] ?? `[${TAGS[id]?.label ?? id}]`;
  });
}
