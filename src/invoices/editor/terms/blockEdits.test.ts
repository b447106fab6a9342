/*
 * Checks the edits that the composer makes to its blocks, and the note about formatting that it
 * can't keep. Each edit takes the list and the block it acts on and returns the next list with the
 * block to focus, which a helper turns into short strings to compare.
 */
import { blankBlock, editedBlock, type TermsBlock, type TermsKind } from '@/core/text/TermsBlock';

import { type BlockEdit, formattingNote, pressBackspace, pressEnter, toggleKind, typeInto } from './blockEdits';

/** "kind:text", with a star on the block that takes the focus. */
const shown = ({ blocks, focus }: BlockEdit) =>
  blocks.map(({ key, kind, text }) => `${key === focus ? '*' : ''}${kind}:${text}`);

/**
 * A paste arrives as the block's new text in one piece. The sample mixes both kinds of line
 * ending, a blank line, a dash and a number with a bracket.
 */
const paste = (blocks: readonly TermsBlock[], block: TermsBlock) =>
  typeInto(blocks, block, 'Bring\r\n- a hat\n\n2) a map');
const bullets = (blocks: readonly TermsBlock[], block: TermsBlock) => toggleKind(blocks, block, 'bullet');

// Enter goes on with the same kind in a list but with a paragraph after a heading, and in a blank
// bullet it ends the list instead of adding another. In the paste, the blank line is dropped, the
// signs become kinds, and the last block takes the focus. Choosing the kind a block already has
// makes it a paragraph.
test.each<[typeof paste, TermsKind, string, string[]]>([
  [pressEnter, 'numbered', 'One', ['numbered:One', '*numbered:']],
  [pressEnter, 'heading', 'Fees', ['heading:Fees', '*paragraph:']],
  [pressEnter, 'bullet', ' ', ['paragraph: ']],
  [pressBackspace, 'heading', '', ['paragraph:']],
  [paste, 'paragraph', '', ['paragraph:Bring', 'bullet:a hat', '*numbered:a map']],
  [bullets, 'heading', 'Fees', ['bullet:Fees']],
  [bullets, 'bullet', 'Fees', ['paragraph:Fees']],
])('%p in the %s %j', (edit, kind, text, after) => {
  const block = editedBlock(blankBlock(kind), text);
  expect(shown(edit([block], block))).toEqual(after);
});

test('a long text is pasted whole: what a block can’t hold goes on in the next', () => {
  const block = blankBlock('paragraph');
  // Over 6,500 characters together, more than the single line below that needs two blocks, yet no
  // clause is split: the limit holds for a block, not for the paste.
  const clauses = Array.from({ length: 40 }, (_, i) => `Clause ${i} ${'word '.repeat(30)}end`);
  expect(typeInto([block], block, clauses.join('\n')).blocks.map(({ text }) => text)).toEqual(clauses);
  // A single line of 4,999 characters. Joining the two parts with a space must give it back, so
  // the cut has to fall between words and drop just that space.
  const long = 'word '.repeat(1000).trim();
  const parts = typeInto([block], block, long).blocks.map(({ text }) => text);
  expect(parts).toHaveLength(2);
  expect(parts.join(' ')).toBe(long);
});

test('backspace takes an empty block away and goes on in the one before', () => {
  // The same object goes into the list and in as the block to act on, as it does in the composer.
  const empty = blankBlock('bullet');
  expect(shown(pressBackspace([blankBlock('heading'), empty], empty))).toEqual(['*heading:']);
});

test('the note names what editing would lose', () => {
  // Line breaks, spans and plain lists are no loss, so there is no note.
  expect(formattingNote('<p>a<br><span>b</span></p><ul><li>c</li></ul>')).toBe('');
  // Two groups are told apart: bold opens the first sentence, while the table, picture and divider
  // are named together in a later one. The pattern leaves the wording between them open.
  expect(formattingNote('<p><b>a</b></p><table></table><img src="x"><hr>')).toMatch(
    /^Bold, .*into\. A table, pictures and dividers cannot/,
  );
});
