/*
 * Runs two functions of the same name on the same HTML, one giving a single line and the other
 * keeping line breaks, then tests `isHtml`, `truncate` and `previewOf`. The table also pins where
 * the two conversions differ, so a change to one must not be copied blindly to the other.
 */
import { htmlToText as toLines } from './htmlPlainLines';
import { isHtml, previewOf, htmlToText as toOneLine, truncate } from './htmlPreview';

// Each row has the input, the one-line result and the result with lines. 1114112 is 0x110000, one
// past the last code point, so that reference stays as written.
test.each([
  ['<p>Two&nbsp;<strong>words</strong></p>', 'Two words', 'Two words'],
  ['<ul><li><p>One</p></li> <li><p>Two</p></li></ul>', 'One Two', '• One\n • Two'],
  ['a<br/>b', 'a b', 'a\nb'],
  ['<h2>Head</h2>\n\n\n\n<p>Text</p>', 'Head Text', 'Head\n\nText'],
  [
    '&#8377;5 &#x20B9;6 &apos;&eacute; &#1114112;',
    "₹5 ₹6 '&eacute; &#1114112;",
    '&#8377;5 &#x20B9;6 &apos;&eacute; &#1114112;',
  ],
  [
    'Charges<table><tr><th>Days</th> <th>Charge</th></tr><tr><td><p>7</p></td><td><p>100%</p></td></tr></table>',
    'Charges Days Charge 7 100%',
    'Charges\nDays · Charge\n7 · 100%',
  ],
  [
    'said<blockquote>quoted</blockquote><blockquote><p>twice</p></blockquote>',
    'said quoted twice',
    'said\nquoted\ntwice',
  ],
  ['&amp;lt;b&amp;gt; &lt;b&gt;', '&lt;b&gt; <b>', '&lt;b&gt; <b>'],
  ['<style>p { color: red }</style>Text<!-- a > b -->', 'Text', 'p { color: red }Text b -->'],
])('%s', (html, oneLine, lines) => {
  expect(toOneLine(html)).toBe(oneLine);
  expect(toLines(html)).toBe(lines);
});

// A tag needs a letter straight after "<", so a space, a slash or a digit there does not count.
test('a comparison is no HTML', () => {
  expect(isHtml('5 < 7 and 9 > 8')).toBe(false);
  expect(isHtml('</p> <3')).toBe(false);
  expect(isHtml('one<br/>two')).toBe(true);
  expect(isHtml('<a href="x">')).toBe(true);
});

test('a long text is cut between words where one ends late enough', () => {
  // The window is 180 characters, and a space counts only after position 108. Here it is at 120,
  // so the second word goes.
  expect(truncate(`${'a'.repeat(120)} ${'b'.repeat(80)}`)).toBe(`${'a'.repeat(120)}…`);
  // The space at 100 comes too early, so the cut falls inside the word: 100 + 1 + 79 = 180.
  expect(truncate(`${'a'.repeat(100)} ${'b'.repeat(100)}`)).toBe(`${'a'.repeat(100)} ${'b'.repeat(79)}…`);
  expect(truncate('a'.repeat(180))).toBe('a'.repeat(180));
  // The window ends in the middle of the first emoji; its leftover half is removed, which leaves
  // 179 letters.
  expect(truncate(`${'a'.repeat(179)}🏝🏝`)).toBe(`${'a'.repeat(179)}…`);
});

describe('preview of a template', () => {
  const summarise = (policy: { rule: string }) => policy.rule;

  test('a cancellation policy shows its summary and its text without the title', () => {
    const entry = { title: 'Standard', content: '<p>STANDARD: No refund later.</p>', cancellation: { rule: '25%' } };
    expect(previewOf(entry, { cancellation: true }, summarise)).toBe('25% — No refund later.');
    // The text is nothing but the title, and removing it would leave an empty preview, so it
    // stays.
    expect(previewOf({ ...entry, content: 'Standard' }, {}, summarise)).toBe('Standard');
  });

  test('a list reads as its items, and bold text leaves no space', () => {
    const content = '<ul><li><p>Stay with <b>breakfast</b>.</p></li><li><p>All taxes</p></li></ul>';
    expect(previewOf({ content }, {}, summarise)).toBe('Stay with breakfast. · All taxes');
    expect(previewOf({ title: 'Beach', content: `<h3>Beach</h3>${content}` }, {}, summarise)).toMatch(/^Stay with/);
  });

  // The blank `number` is dropped, and the order follows `fields`, not the keys of `bankData`.
  test('bank details show the filled fields in the order of the category', () => {
    const fields = [{ key: 'bank' }, { key: 'number' }, { key: 'name' }];
    const bankData = { name: 'Blue Lagoon', number: ' ', bank: 'HDFC' };
    expect(previewOf({ bankData }, { fields }, summarise)).toBe('HDFC · Blue Lagoon');
  });
});
