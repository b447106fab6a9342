import { editedHtml, escapeHtml, keyMaker, NESTED_LIST, pieceHtml } from './editableHtml';
import { htmlPieces, htmlToText, isHtml } from './htmlPreview';

/** One inclusion or exclusion. */
export interface RichListItem {
  key: string;
  html: string;
  text: string;
}

const newItemKey = keyMaker('li');

export function listItems(stored: unknown): RichListItem[] {
  if (typeof stored !== 'string') return [];
  const pieces = isHtml(stored) ? htmlPieces(stored) : stored.split(/\r?\n/).map(escapeHtml);
  return pieces.flatMap((piece) => {
    const text = htmlToText(piece);
    return text ? [{ key: newItemKey(), html: pieceHtml(piece, text), text }] : [];
  });
}

/** @public */
export function listHtml(items: readonly RichListItem[]): string {
  const written = items.filter(({ text }) => text.trim());
  return written.length ? `<ul>${written.map(({ html }) => `<li><p>${html}</p></li>`).join('')}</ul>` : '';
}

/** @public */
export const editedItem = (item: RichListItem, text: string): RichListItem => ({
  ...item,
  text,
  html: editedHtml(text),
});

/** Whether the stored list holds more than a flat list can keep. @public */
export const keepsFormatting = (stored: unknown): boolean =>
  isHtml(stored) &&
  (/<(?:h[1-6]|table|img|blockquote|pre|hr)(?=[\s/>])/i.test(String(stored)) || NESTED_LIST.test(String(stored)));
