import { characterOf, UNREADABLE } from './htmlPreview';

export interface RichTextRun {
  text: string;
  bold?: true;
  italic?: true;
  underline?: true;
}

export type RichTextBlock = { runs: RichTextRun[] } & (
  | { kind: 'p' }
  | { kind: 'h'; level: number }
  /** `index` counts from 1 within its list, `depth` the lists around that list. */
  | { kind: 'li'; ordered: boolean; index: number; depth: number }
);

const TOKEN = /<(\/?)([a-z][a-z\d]*)[^>]*>|[^<]+/gi;

/** Stands for a line break of the markup until the line breaks of the source have become spaces. */
const BREAK = '\u2028';

/** Between the cells of a table's row, which is one line here. */
const CELL_GAP = ' · ';

const NAMED: Partial<Record<string, string>> = { nbsp: ' ', amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };

const decode = (text: string): string =>
  text.replace(/&(?:#(\d+)|#x([\da-f]+)|([a-z]+));/gi, (reference, decimal, hex, name) => {
    if (name) return NAMED[name.toLowerCase()] ?? reference;
    return decimal ? characterOf(reference, decimal, 10) : characterOf(reference, hex, 16);
  });

const MARKS: Partial<Record<string, 'bold' | 'italic' | 'underline'>> = {
  strong: 'bold',
  b: 'bold',
  em: 'italic',
  i: 'italic',
  u: 'underline',
};

function tidyRuns(runs: readonly RichTextRun[]): RichTextRun[] {
  const tidy = runs.map((run) => ({ ...run, text: run.text.replace(/[ \t\r\n]+/g, ' ') }));
  const first = tidy[0];
  if (first) first.text = first.text.replace(/^ /, '');
  const last = tidy.at(-1);
  if (last) last.text = last.text.replace(/ $/, '');
  if (!tidy.some(({ text }) => text.trim())) return [];
  return tidy
    .filter(({ text }) => text !== '')
    .map((run) => ({ ...run, text: run.text.replaceAll(` ${BREAK} `, '\n').replaceAll(BREAK, '\n') }));
}

function parseHtml(html: string): RichTextBlock[] {
  const blocks: RichTextBlock[] = [];
  const lists: { ordered: boolean; items: number }[] = [];
  const marks = { bold: 0, italic: 0, underline: 0 };
  let current: RichTextBlock | undefined;
  let inRow = false;
  /** The next text belongs to another cell of the row than the one before it. */
  let isNextCell = false;

  const finish = () => {
    const runs = tidyRuns(current?.runs ?? []);
    if (current && runs.length) blocks.push({ ...current, runs });
    current = undefined;
    isNextCell = false;
  };
  const start = (block: RichTextBlock) => {
    finish();
    current = block;
  };
  const add = (text: string) => {
    if (isNextCell) {
      if (!text.trim()) return;
      isNextCell = false;
      add(CELL_GAP);
    }
    current ??= { kind: 'p', runs: [] };
    current.runs.push({
      text,
      ...(marks.bold > 0 && { bold: true }),
      ...(marks.italic > 0 && { italic: true }),
      ...(marks.underline > 0 && { underline: true }),
    });
  };
  const readTag = (name: string, closing: boolean) => {
    const mark = MARKS[name];
    if (mark) marks[mark] = Math.max(0, marks[mark] + (closing ? -1 : 1));
    else if (name === 'br') add(BREAK);
    else if (name === 'td' || name === 'th' || (inRow && (name === 'p' || name === 'div'))) {
      isNextCell = !!current?.runs.some(({ text }) => text.trim());
    } else if (name === 'tr') {
      inRow = !closing;
      if (closing) finish();
      else start({ kind: 'p', runs: [] });
    } else if (name === 'p' || name === 'div' || name === 'blockquote') {
      // The editor wraps the text of each list item in a paragraph.
      if (current?.kind === 'li') return;
      if (closing) finish();
      else start({ kind: 'p', runs: [] });
    } else if (/^h[1-4]$/.test(name)) {
      if (closing) finish();
      else start({ kind: 'h', level: Number(name[1]), runs: [] });
    } else if (name === 'ul' || name === 'ol') {
      finish();
      if (closing) lists.pop();
      else lists.push({ ordered: name === 'ol', items: 0 });
    } else if (name === 'li') {
      if (closing) return finish();
      const list = lists.at(-1) ?? { ordered: false, items: 0 };
      list.items += 1;
      const depth = Math.max(0, lists.length - 1);
      start({ kind: 'li', ordered: list.ordered, index: list.items, depth, runs: [] });
    }
  };

  for (const [token, slash, name] of html.replace(UNREADABLE, '').matchAll(TOKEN)) {
    if (name) readTag(name.toLowerCase(), slash === '/');
    else add(decode(token));
  }
  finish();
  return blocks;
}

/** A day description, written as HTML or as plain text, as blocks to draw. Never fails; unknown tags are skipped. */
export function parseRichText(stored: string | null | undefined): RichTextBlock[] {
  const text = stored?.trim() ?? '';
  if (/<[a-z][^>]*>/i.test(text)) return parseHtml(text);
  return text
    .split(/\r\n?|\n/)
    .map((line) => line.trim())
    .filter(Boolean)
    .map((line) => ({ kind: 'p', runs: [{ text: decode(line) }] }));
}
