import { escapeHtml } from '@/core/text/editableHtml';
import { trimmedLines } from '@/core/text/textToHtml';

/** @public */
export { htmlToText as dayText } from '@/core/text/htmlPlainLines';

const LIST_ITEM = /^[•\-*]\s+(.*)$/;

/**
 * Typed text as the rich text of a day: a line becomes a paragraph, lines in a row with a bullet become a list.
 * @public
 */
export function dayHtml(text: string): string {
  let html = '';
  let items = '';
  // The last, empty line closes an open list.
  for (const line of [...trimmedLines(text), '']) {
    const item = LIST_ITEM.exec(line)?.[1];
    if (item !== undefined) {
      items += `<li><p>${escapeHtml(item)}</p></li>`;
      continue;
    }
    if (items) html += `<ul>${items}</ul>`;
    if (line) html += `<p>${escapeHtml(line)}</p>`;
    items = '';
  }
  return html;
}

/** Whether rich text holds anything to read. */
export function hasProse(html: string | null | undefined): boolean {
  return (
    (html ?? '')
      .replace(/<[^>]*>/g, ' ')
      .replaceAll('&nbsp;', ' ')
      .trim() !== ''
  );
}
