import { escapeHtml } from './editableHtml';
import { isHtml } from './htmlPreview';

/** The lines of a text, trimmed, empty ones included. */
export function trimmedLines(text: string): string[] {
  return text.split(/\r?\n/).map((line) => line.trim());
}

/** One paragraph for each line that holds something. */
export function textToHtml(text: string): string {
  return trimmedLines(text)
    .filter((line) => line !== '')
    .map((line) => `<p>${escapeHtml(line)}</p>`)
    .join('');
}

/** A note that is rich text already stays as it is. */
export function noteHtml(text: string): string {
  return isHtml(text) ? text : textToHtml(text);
}
