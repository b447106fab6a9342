import { capitalised } from '@/core/text/capitalised';
import { joined, joinLabels } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import {
  blankBlock,
  editedBlock,
  isBlank,
  type TermsBlock,
  type TermsKind,
  termsStats,
  withKind,
} from '@/core/text/TermsBlock';
import { blocksFromText } from '@/core/text/termsBlocks';
import { termsLosses } from '@/core/text/termsHtml';

type Blocks = readonly TermsBlock[];

/** `focus` is the key of the block in which writing goes on, where that is another one. */
export type BlockEdit = { blocks: Blocks; focus?: string };

const replaced = (blocks: Blocks, { key }: TermsBlock, ...others: TermsBlock[]): Blocks =>
  blocks.flatMap((block) => (block.key === key ? others : block));

const LONGEST_BLOCK = 4000;

/** A line that is too long for one block goes on in the next, from a space on where it has one. */
function blockLines(line: string): string[] {
  if (line.length <= LONGEST_BLOCK) return [line];
  const end = line.lastIndexOf(' ', LONGEST_BLOCK);
  const cut = end > 0 ? end : LONGEST_BLOCK;
  return [line.slice(0, cut), ...blockLines(line.slice(cut).trimStart())];
}

/** The further lines of a pasted text become blocks of their own. */
export function typeInto(blocks: Blocks, block: TermsBlock, text: string): BlockEdit {
  const [first = '', ...rest] = text.split(/\r?\n/).flatMap(blockLines);
  const added = blocksFromText(rest.join('\n'));
  return { blocks: replaced(blocks, block, editedBlock(block, first), ...added), focus: added.at(-1)?.key };
}

/** Goes on with a list, or ends it on an empty item. */
export function pressEnter(blocks: Blocks, block: TermsBlock): BlockEdit {
  const isItem = block.kind === 'bullet' || block.kind === 'numbered';
  if (isItem && isBlank(block)) return { blocks: replaced(blocks, block, withKind(block, 'paragraph')) };
  const next = blankBlock(isItem ? block.kind : 'paragraph');
  return { blocks: replaced(blocks, block, block, next), focus: next.key };
}

/** In a block without any character. */
export function pressBackspace(blocks: Blocks, block: TermsBlock): BlockEdit {
  const before = blocks[blocks.findIndex(({ key }) => key === block.key) - 1];
  if (before) return { blocks: replaced(blocks, block), focus: before.key };
  return { blocks: replaced(blocks, block, withKind(block, 'paragraph')) };
}

/** The kind that a block has already takes it back to plain text. */
export const toggleKind = (blocks: Blocks, block: TermsBlock, kind: TermsKind): BlockEdit => ({
  blocks: replaced(blocks, block, withKind(block, block.kind === kind ? 'paragraph' : kind)),
});

export function writingStatus(blocks: Blocks): string {
  if (blocks.every(isBlank)) return 'Nothing written yet';
  const { sections, clauses, words } = termsStats(blocks);
  return joined([sections > 0 && plural(sections, 'section'), plural(clauses, 'clause'), plural(words, 'word')], ' · ');
}

/** What becomes of formatting from the web; empty for a text without any. */
export function formattingNote(html: string): string {
  const losses = joinLabels(termsLosses(html));
  return joined(
    [
      /<(strong|b|em|i|u|s|a|mark|code)\b/i.test(html) &&
        'Bold, links and highlights from the web stay on every block you do not type into.',
      losses &&
        `${capitalised(losses)} cannot be edited on the phone; changing anything here saves them as plain text.`,
    ],
    ' ',
  );
}
