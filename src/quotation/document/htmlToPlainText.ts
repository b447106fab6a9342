/**
 * Turns HTML into plain text by a chain of replacements, with bullets for list items and line
 * breaks for block tags. Character references go through characterOf, which looks names up in this
 * table and leaves unknown ones as written. A value that is not a string gives an empty text.
 */
const NAMED_CHARACTERS = new Map([
  ['nbsp', ' '],
  ['lt', '<'],
  ['gt', '>'],
  ['quot', '"'],
  ['apos', "'"],
  ['ndash', '–'],
  ['mdash', '—'],
  ['hellip', '…'],
  ['copy', '©'],
  ['reg', '®'],
  ['trade', '™'],
  ['bull', '•'],
  ['rsquo', '’'],
  ['lsquo', '‘'],
  ['rdquo', '”'],
  ['ldquo', '“'],
  ['euro', '€'],
  ['pound', '£'],
  ['yen', '¥'],
  ['cent', '¢'],
  ['rupee', '₹'],
  ['amp', '&'],
]);

function characterOf(reference: string, name: string): string {
  if (!name.startsWith('#')) return NAMED_CHARACTERS.get(name.toLowerCase()) ?? reference;
  const code = /^#x/i.test(name) ? Number.parseInt(name.slice(2), 16) : Number(name.slice(1));
  // Beyond 0x10ffff there is no code point and fromCodePoint would throw, so the reference stays
  // as written.
  return code <= 0x10ffff ? String.fromCodePoint(code) : reference;
}

/** The plain text that a quotation stores beside each rich text, with its paragraphs and list items on lines. */
export function htmlToPlainText(html: unknown): string {
  if (typeof html !== 'string') return '';
  // List items go first, together with a paragraph opening inside them, or the bullet would stand
  // alone on its line. References are decoded after tags are removed, so an escaped less-than sign
  // stays in the text instead of starting a tag.
  return html
    .replace(/<li[^>]*>(?:\s*<p[^>]*>)?/gi, '\n• ')
    .replace(/<\/p>\s*(?=<\/li>)/gi, '')
    .replace(/<\/?(?:p|div|br|h[1-6]|tr|ul|ol)[^>]*>/gi, '\n')
    .replace(/<[^>]*>/g, '')
    .replace(/&(#\d+|#x[\da-f]+|[a-z]+);/gi, characterOf)
    .replace(/[ \t]+/g, ' ')
    .replace(/\n\s*\n/g, '\n\n')
    .split('\n')
    .map((line) => line.trim())
    .join('\n')
    .trim();
}
