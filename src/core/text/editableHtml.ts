/** Plain text as HTML. Quotes stay: the text never stands inside an attribute. */
export function escapeHtml(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');
}

const EMPTY_TAGS = new Set(['br', 'hr', 'img', 'wbr', 'input', 'meta', 'link', 'source']);

function isBalanced(html: string): boolean {
  const open: string[] = [];
  for (const [tag, closing, written = ''] of html.matchAll(/<(\/?)([a-z][a-z\d]*)[^>]*>/gi)) {
    const name = written.toLowerCase();
    if (EMPTY_TAGS.has(name) || tag.endsWith('/>')) continue;
    if (!closing) open.push(name);
    else if (open.pop() !== name) return false;
  }
  return open.length === 0;
}

/** A piece cut out of a document: with its markup where that stands on its own, else as its bare text. */
export function pieceHtml(html: string, text: string): string {
  return isBalanced(html) ? html.trim() : escapeHtml(text);
}

/** The HTML of a text as typed. */
export const editedHtml = (text: string): string => escapeHtml(text.trim());

/** Two keys made in the same millisecond differ by their counter. */
export function keyMaker(prefix: string): () => string {
  let made = 0;
  return () => prefix + Date.now().toString(36) + (made++).toString(36);
}

/** A list inside a list item. */
export const NESTED_LIST = /<li\b[^>]*>(?:(?!<\/li>)[\s\S])*?<[uo]l\b/i;
