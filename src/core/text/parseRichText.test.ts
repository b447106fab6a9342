/*
 * Compares the blocks that `parseRichText` makes of HTML and of plain text with expected ones,
 * written through two small builders.
 */
import { parseRichText } from './parseRichText';

/**
 * A string stands for a run without marks; an object is the run itself.
 */
const p = (...runs: (string | object)[]) => ({
  kind: 'p',
  runs: runs.map((run) => (typeof run === 'string' ? { text: run } : run)),
});
const li = (text: string, index: number, ordered: boolean, depth = 0) => ({
  kind: 'li',
  ordered,
  index,
  depth,
  runs: [{ text }],
});

// In the nested list, "d" follows a closed inner list, so it has no open item and becomes a
// paragraph. "e" is still number 3, because the outer list keeps its count. A stray `</b>` changes
// nothing, as marks never fall below zero.
test.each([
  ['One &amp; two\n \nThree', [p('One & two'), p('Three')]],
  ['<p>A <b>bold</b> word</p>', [p('A ', { text: 'bold', bold: true }, ' word')]],
  [
    '<p><em>a<strong>b</em></strong></b>c</p>',
    [p({ text: 'a', italic: true }, { text: 'b', bold: true, italic: true }, 'c')],
  ],
  ['<div>one<br>two</div>\n<p><br></p>', [p('one', '\n', 'two')]],
  ['<h2>Head</h2><h5>Small</h5>', [{ kind: 'h', level: 2, runs: [{ text: 'Head' }] }, p('Small')]],
  [
    '<ol><li><p>a</p></li><li>b<ul><li>c</li></ul>d</li><li>e</li></ol>',
    [li('a', 1, true), li('b', 2, true), li('c', 1, false, 1), p('d'), li('e', 3, true)],
  ],
  ['<p>1 < 2 &#99999999; &#x20b9;</p>', [p('1 ', ' 2 &#99999999; ₹')]],
  [
    '<table><tr><th>Days before</th><th>Charge</th></tr>\n<tr> <td><p>7</p></td>\n <td></td> <td><p>100%</p></td> </tr></table>after',
    [p('Days before', ' · ', 'Charge'), p('7', ' · ', '100%'), p('after')],
  ],
  ['said<blockquote>quoted</blockquote>', [p('said'), p('quoted')]],
  ['<style>p { margin: 0 }</style><p>Text</p>', [p('Text')]],
  [null, []],
])('%s', (stored, blocks) => {
  expect(parseRichText(stored)).toEqual(blocks);
});
