import { editedHtml, keyMaker } from './editableHtml';
import { htmlToText } from './htmlPlainLines';

export type TermsKind = 'heading' | 'paragraph' | 'bullet' | 'numbered';

/** One heading, paragraph or clause of stored terms. */
export interface TermsBlock {
  /** Its identity on the phone; never stored. */
  key: string;
  kind: TermsKind;
  /** What stands inside the element, inline markup included. */
  html: string;
  /** The same as one line of plain text. */
  text: string;
  /** Of a heading: "h1" to "h6". */
  tag?: string;
  /** Of a heading or paragraph: its alignment, written as an attribute with the blank before it. */
  attrs?: string;
}

/** Terms as records store them. */
export interface TermsContent {
  formatted?: string;
  plainText?: string;
}

export const newBlockKey = keyMaker('tb');

export const blankBlock = (kind: TermsKind = 'paragraph'): TermsBlock => ({
  key: newBlockKey(),
  kind,
  html: '',
  text: '',
});

export const isBlank = ({ text }: { text: string }): boolean => text.trim() === '';

export function withKind(block: TermsBlock, kind: TermsKind): TermsBlock {
  if (block.kind === kind) return block;
  const { tag: _, attrs, ...rest } = block;
  const aligned = attrs !== undefined && (kind === 'heading' || kind === 'paragraph');
  return { ...rest, kind, ...(kind === 'heading' && { tag: 'h3' }), ...(aligned && { attrs }) };
}

/** Typed text replaces what the block held, its inline markup too. */
export const editedBlock = (block: TermsBlock, text: string): TermsBlock => ({
  ...block,
  text,
  html: editedHtml(text),
});

/** "1.", "2." … or "•" beside each clause, nothing beside the others. */
export function blockMarkers(blocks: readonly TermsBlock[]): (string | undefined)[] {
  let number = 0;
  return blocks.map(({ kind }) => {
    number = kind === 'numbered' ? number + 1 : 0;
    if (number) return `${number}.`;
    return kind === 'bullet' ? '•' : undefined;
  });
}

export function termsStats(blocks: readonly TermsBlock[]): { sections: number; clauses: number; words: number } {
  const written = blocks.filter((block) => !isBlank(block));
  const sections = written.filter(({ kind }) => kind === 'heading').length;
  const words = written.reduce((sum, { text }) => sum + text.trim().split(/\s+/).length, 0);
  return { sections, clauses: written.length - sections, words };
}

export const termsValue = (html: string): Required<TermsContent> => ({
  formatted: html,
  plainText: htmlToText(html),
});

export const termsOf = (value: string | TermsContent | null | undefined): string =>
  (typeof value === 'string' ? value : value?.formatted) ?? '';
