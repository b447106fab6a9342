/** The longest message that WhatsApp takes. */
export const WHATSAPP_MAX_CHARS = 65_536;

export type InlineToken =
  { t: 'text' | 'link' | 'code' | 'mono'; v: string } | { t: 'bold' | 'italic' | 'strike'; c: InlineToken[] };

export type MarkupBlock =
  | { type: 'p' | 'quote'; lines: InlineToken[][] }
  | { type: 'ul'; items: InlineToken[][] }
  | { type: 'ol'; start: number; items: InlineToken[][] }
  | { type: 'gap' };

/** In the order in which they are tried. */
const MARKERS = [
  ['```', 'mono'],
  ['`', 'code'],
  ['*', 'bold'],
  ['_', 'italic'],
  ['~', 'strike'],
] as const;

const isSpace = (unit: string) => /\s/.test(unit);
const isWord = (unit: string) => /[\p{L}\p{N}]/u.test(unit);

const LINK = /https?:\/\/[^\s<>"]+/y;

function linkAt(text: string, at: number): string | undefined {
  if (at > 0 && !isSpace(text.charAt(at - 1))) return undefined;
  LINK.lastIndex = at;
  // A full stop after the address belongs to the sentence.
  const link = LINK.exec(text)?.[0].replace(/[.,;:!?)\]]+$/, '');
  return link && /\/\/[\s\S]{2}/.test(link) ? link : undefined;
}

/** Where the marker that opens at the position closes, or -1. */
function closingOf(text: string, marker: string, at: number): number {
  const inside = at + marker.length;
  const opens = !isWord(text.charAt(at - 1)) && inside < text.length && !isSpace(text.charAt(inside));
  if (!opens) return -1;
  let end = text.indexOf(marker, inside);
  while (end >= 0 && (isSpace(text.charAt(end - 1)) || isWord(text.charAt(end + marker.length)))) {
    end = text.indexOf(marker, end + 1);
  }
  return end > inside ? end : -1;
}

/** One line as styled runs. There is no escape: a marker that can't open or close is ordinary text. */
export function parseInline(text: string): InlineToken[] {
  const tokens: InlineToken[] = [];
  let plainFrom = 0;
  let at = 0;
  const emit = (token: InlineToken | undefined, end: number) => {
    if (at > plainFrom) tokens.push({ t: 'text', v: text.slice(plainFrom, at) });
    if (token) tokens.push(token);
    plainFrom = end;
    at = end;
  };

  while (at < text.length) {
    const link = linkAt(text, at);
    if (link) {
      emit({ t: 'link', v: link }, at + link.length);
      continue;
    }
    const [marker, kind] = MARKERS.find(([one]) => text.startsWith(one, at)) ?? [];
    const end = marker ? closingOf(text, marker, at) : -1;
    if (!marker || end < 0) {
      at += 1;
      continue;
    }
    const content = text.slice(at + marker.length, end);
    const isLiteral = kind === 'mono' || kind === 'code';
    emit(isLiteral ? { t: kind, v: content } : { t: kind, c: parseInline(content) }, end + marker.length);
  }
  emit(undefined, at);
  return tokens;
}

/** A message in WhatsApp's markup as blocks. Nothing continues from one line to the next. */
export function parseWhatsApp(message: unknown): MarkupBlock[] {
  const blocks: MarkupBlock[] = [];
  for (const line of String(message ?? '').split(/\r\n?|\n/)) {
    const last = blocks.at(-1);
    const [, quote] = /^>\s?(.*)$/.exec(line) ?? [];
    const [, bullet] = /^\s*[-*•]\s+(.*)$/.exec(line) ?? [];
    const [, number, numbered] = /^\s*(\d{1,3})[.)]\s+(.*)$/.exec(line) ?? [];

    if (!line.trim()) {
      if (last && last.type !== 'gap') blocks.push({ type: 'gap' });
    } else if (quote !== undefined) {
      if (last?.type === 'quote') last.lines.push(parseInline(quote));
      else blocks.push({ type: 'quote', lines: [parseInline(quote)] });
    } else if (bullet !== undefined) {
      if (last?.type === 'ul') last.items.push(parseInline(bullet));
      else blocks.push({ type: 'ul', items: [parseInline(bullet)] });
    } else if (numbered !== undefined) {
      if (last?.type === 'ol') last.items.push(parseInline(numbered));
      else blocks.push({ type: 'ol', start: Number(number), items: [parseInline(numbered)] });
    } else if (last?.type === 'p') last.lines.push(parseInline(line));
    else blocks.push({ type: 'p', lines: [parseInline(line)] });
  }
  return blocks.at(-1)?.type === 'gap' ? blocks.slice(0, -1) : blocks;
}
