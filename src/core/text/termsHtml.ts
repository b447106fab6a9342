import { NESTED_LIST } from './editableHtml';
import { isHtml } from './htmlPreview';
import { isBlank, type TermsBlock } from './TermsBlock';

const LISTS: Partial<Record<TermsBlock['kind'], string>> = { bullet: 'ul', numbered: 'ol' };

/** The blocks as stored HTML. Editors compare it to see a change: the same blocks always give the same text. */
export function termsHtml(blocks: readonly TermsBlock[]): string {
  let html = '';
  let open: string | undefined;
  // A blank block is no part of the document: it doesn't end a list either.
  for (const block of blocks.filter((one) => !isBlank(one))) {
    const list = LISTS[block.kind];
    if (open !== list) {
      if (open) html += `</${open}>`;
      if (list) html += `<${list}>`;
      open = list;
    }
    if (list) {
      html += `<li><p>${block.html}</p></li>`;
    } else {
      const heading = /^h[1-6]$/.test(block.tag ?? '') ? block.tag : 'h3';
      const tag = block.kind === 'heading' ? heading : 'p';
      html += `<${tag}${block.attrs ?? ''}>${block.html}</${tag}>`;
    }
  }
  return open ? `${html}</${open}>` : html;
}

const LOSSES: readonly [RegExp, string][] = [
  [/<table\b/i, 'a table'],
  [/<img\b/i, 'pictures'],
  [NESTED_LIST, 'nested lists'],
  [/data-type="taskList"/i, 'checklists'],
  [/<hr\b/i, 'dividers'],
];

/** Names what editing the text on the phone would drop. */
export const termsLosses = (stored: unknown): string[] =>
  isHtml(stored) ? LOSSES.filter(([pattern]) => pattern.test(String(stored))).map(([, noun]) => noun) : [];
