/** Comments, and script and style elements with what they hold: none of it is text. */
export const UNREADABLE = /<!--[\s\S]*?-->|<\s*(script|style)\b[^>]*>[\s\S]*?<\s*\/\s*\1\s*>/gi;

const NAMED: Record<string, string> = {
  '&nbsp;': ' ',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&apos;': "'",
  '&ndash;': '–',
  '&mdash;': '—',
  '&hellip;': '…',
  '&lsquo;': '‘',
  '&rsquo;': '’',
  '&ldquo;': '“',
  '&rdquo;': '”',
  '&bull;': '•',
  '&middot;': '·',
  '&times;': '×',
  '&rupee;': '₹',
};
const NAMED_REFERENCE = new RegExp(Object.keys(NAMED).join('|'), 'g');

/** The character of a numeric reference; one that names no character stays as written. */
export function characterOf(reference: string, code: string, base: 10 | 16): string {
  const point = Number.parseInt(code, base);
  return point <= 0x10ffff ? String.fromCodePoint(point) : reference;
}

/** Where a line of text ends. */
const BREAK =
  /<\/?(?:p|li|ul|ol|h[1-6]|div|blockquote|pre|table|thead|tbody|tfoot|tr|td|th|section|article)(?=[\s/>])[^>]*>|<br\s*\/?>|<hr(?=[\s/>])[^>]*>/i;

const INLINE_TAG = /<\/?(?:strong|b|em|i|u|s|strike|a|span|mark|code|sub|sup|small|font)(?=[\s/>])[^>]*>/gi;

/** HTML, cut where a line ends. Some pieces may be empty. */
export const htmlPieces = (html: string): string[] => html.replace(UNREADABLE, '').split(BREAK);

/** HTML as one line, for previews and searches. `htmlPlainLines` has the twin that keeps the lines. */
export function htmlToText(html: unknown): string {
  if (typeof html !== 'string') return '';
  return (
    html
      .replace(UNREADABLE, ' ')
      // These leave no space: "<b>Visa</b>, tips".
      .replace(INLINE_TAG, '')
      .replace(/<[^>]*>/g, ' ')
      .replace(NAMED_REFERENCE, (reference) => NAMED[reference] ?? reference)
      .replace(/&#(\d+);/g, (reference, code) => characterOf(reference, code, 10))
      .replace(/&#x([\da-f]+);/gi, (reference, code) => characterOf(reference, code, 16))
      // Last, so that "&amp;lt;" reads "&lt;".
      .replace(/&amp;/g, '&')
      .replace(/\s+/g, ' ')
      .trim()
  );
}

export const isHtml = (value: unknown): boolean =>
  typeof value === 'string' && /<[a-z][a-z\d-]*(?:\s[^>]*)?\/?>/i.test(value);

/** The length of a preview. */
const PREVIEW_LIMIT = 180;

/** Cuts at the last space of the window, or inside a word when that would lose much. */
export function truncate(text: string, limit = PREVIEW_LIMIT): string {
  if (text.length <= limit) return text;
  const cut = text.slice(0, limit);
  const space = cut.lastIndexOf(' ');
  const kept = space > limit * 0.6 ? cut.slice(0, space) : cut;
  // Half an emoji shows as a blot.
  return `${kept.replace(/[\uD800-\uDBFF]$/, '').trimEnd()}…`;
}

/** What a preview reads of a template of the content library; `Policy` is its cancellation policy. */
export interface ContentEntry<Policy> {
  title?: string | null;
  content?: string | null;
  cancellation?: Policy | null;
  bankData?: Readonly<Record<string, unknown>> | null;
}

export interface ContentCategory {
  /** The category of payment schedules. */
  schedule?: boolean;
  /** The category of cancellation policies. */
  cancellation?: boolean;
  /** The fields of the bank-details category. */
  fields?: readonly { key: string }[];
}

/** The content in one line: "Breakfast · Private transfers". */
const lineOf = ({ content }: ContentEntry<unknown>): string =>
  htmlPieces(content ?? '')
    .map(htmlToText)
    .filter(Boolean)
    .join(' · ');

/** The same, without a title that it repeats. */
function bodyOf(entry: ContentEntry<unknown>): string {
  const { title } = entry;
  const text = lineOf(entry);
  const name = title?.trim() ?? '';
  if (!name || text.slice(0, name.length).toLowerCase() !== name.toLowerCase()) return text;
  return text.slice(name.length).replace(/^[\s:.\-–—|·]+/, '') || text;
}

export function previewOf<Policy>(
  entry: ContentEntry<Policy>,
  category: ContentCategory,
  summarisePolicy: (policy: Policy) => string,
): string {
  if (category.schedule) return truncate(lineOf(entry));
  if (category.cancellation && entry.cancellation) {
    return truncate([summarisePolicy(entry.cancellation), bodyOf(entry)].filter(Boolean).join(' — '));
  }
  if (category.fields) {
    const values = category.fields.map(({ key }) => entry.bankData?.[key]);
    return truncate(values.filter((value) => typeof value === 'string' && value.trim()).join(' · '));
  }
  return truncate(bodyOf(entry));
}
