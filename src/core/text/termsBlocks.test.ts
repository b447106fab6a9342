/*
 * Follows stored terms through their round trip: `termsBlocks` cuts HTML or plain lines into
 * blocks, the `TermsBlock` helpers number and change them, and `termsHtml` writes them back.
 * Further tests cover the warning about what an edit would lose and the flat lists of inclusions.
 */
import { listHtml, listItems } from './RichListItem';
import { blockMarkers, editedBlock, type TermsBlock, withKind } from './TermsBlock';
import { termsBlocks } from './termsBlocks';
import { termsHtml, termsLosses } from './termsHtml';

/**
 * Leaves out the keys, which are made afresh and could not be written down as expected values.
 */
const outline = (stored: string) => termsBlocks(stored).map(({ kind, html }) => [kind, html]);

test('a document written on the web comes back as it was', () => {
  const html =
    '<h2 style="text-align: center">Payment</h2><ul><li><p>By <strong>card</strong></p></li><li><p>By UPI</p></li></ul>' +
    '<p style="text-align: right">Thank you &amp; safe travels</p><ol><li><p>One</p></li></ol>';
  // Neighbouring items of one kind must come back in a single list, and the alignment must survive
  // in the opening tags.
  const blocks = termsBlocks(html);
  expect(blocks.map(({ kind }) => kind)).toEqual(['heading', 'bullet', 'bullet', 'paragraph', 'numbered']);
  expect(blocks[1]?.text).toBe('By card');
  expect(termsHtml(blocks)).toBe(html);
});

// A piece cut through an open `<b>` falls back to its bare text. What follows a break in a heading
// becomes a paragraph, and an image splits a paragraph but not a list item.
test.each([
  [
    '<p>Pay <b>now</p><p>later</p>',
    [
      ['paragraph', 'Pay now'],
      ['paragraph', 'later'],
    ],
  ],
  [
    '<ol><li>One<br>Two</li></ol>',
    [
      ['numbered', 'One'],
      ['numbered', 'Two'],
    ],
  ],
  [
    '<h3>Head<br>rest</h3>',
    [
      ['heading', 'Head'],
      ['paragraph', 'rest'],
    ],
  ],
  [
    '<ul><li>Out<ol><li>In</li></ol></li></ul>',
    [
      ['bullet', 'Out'],
      ['numbered', 'In'],
    ],
  ],
  [
    '<p>a<img src="x">b</p><ul><li>c<img src="x">d</li></ul>',
    [
      ['paragraph', 'a'],
      ['paragraph', 'b'],
      ['bullet', 'cd'],
    ],
  ],
  ['<p> </p><!-- <p>note</p> --><p>Text</p>', [['paragraph', 'Text']]],
])('%s', (html, blocks) => {
  expect(outline(html)).toEqual(blocks);
});

test('plain text gives its clauses, a marker on its own line joins the next', () => {
  // The lone "-" reaches over the blank line to "First", while the last "*" has nothing to join
  // and disappears. "-no clause" has no space after its dash, so it stays a paragraph.
  expect(outline('Terms & more\r\n-\r\n\r\nFirst\n3) Third\n-no clause\n*')).toEqual([
    ['paragraph', 'Terms &amp; more'],
    ['bullet', 'First'],
    ['numbered', 'Third'],
    ['paragraph', '-no clause'],
  ]);
});

/**
 * One text serves as key, html and text, so it must hold no characters that HTML would escape.
 */
const block = (kind: TermsBlock['kind'], text: string): TermsBlock => ({ key: text, kind, html: text, text });

test('a blank block is no part of the document and ends no list', () => {
  expect(termsHtml([block('bullet', 'a'), block('paragraph', ' '), block('bullet', 'b')])).toBe(
    '<ul><li><p>a</p></li><li><p>b</p></li></ul>',
  );
});

test('numbers start again after anything else', () => {
  // The paragraph sets the count back to zero, so the fourth block reads "1." again.
  const kinds = ['numbered', 'numbered', 'paragraph', 'numbered', 'bullet'] as const;
  expect(blockMarkers(kinds.map((kind) => block(kind, 'x')))).toEqual(['1.', '2.', undefined, '1.', '•']);
});

test('a block changes its kind and its text', () => {
  const centred = { ...block('paragraph', 'a'), attrs: ' style="text-align: center"' };
  expect(withKind(centred, 'heading')).toEqual({ ...centred, kind: 'heading', tag: 'h3' });
  // A bullet has neither tag nor alignment, so `attrs` must be gone, not just unused.
  expect(withKind(centred, 'bullet')).toEqual(block('bullet', 'a'));
  // The text keeps its outer blanks as typed; only the html is trimmed and escaped.
  expect(editedBlock(centred, ' 1 < 2 ')).toMatchObject({ text: ' 1 < 2 ', html: '1 &lt; 2' });
});

test('names what an edit on the phone would lose', () => {
  // The names come in a fixed order, not that of the markup: the checklist opens before the list
  // nested in it, yet is named after it. Two lists side by side are not nested.
  const html = '<table></table><ul data-type="taskList"><li>a<ul><li>b</li></ul></li></ul><hr>';
  expect(termsLosses(html)).toEqual(['a table', 'nested lists', 'checklists', 'dividers']);
  expect(termsLosses('<ul><li>a</li></ul><ul><li>b</li></ul>')).toEqual([]);
});

test('inclusions are a flat list, from HTML or from lines', () => {
  const items = listItems('<p>Breakfast<br><b>Taxes</b>, <i>fees</i> &amp; tips</p><p></p>');
  expect(items.map(({ text }) => text)).toEqual(['Breakfast', 'Taxes, fees & tips']);
  expect(listHtml(items)).toBe(
    '<ul><li><p>Breakfast</p></li><li><p><b>Taxes</b>, <i>fees</i> &amp; tips</p></li></ul>',
  );
  // Here a leading "- " stays part of the text, unlike in `termsBlocks`, where it marks a bullet.
  expect(listItems('- Visa < 30 days\n\nTips').map(({ text }) => text)).toEqual(['- Visa < 30 days', 'Tips']);
  expect(listHtml([])).toBe('');
});
