/*
 * Pins how rich text turns into plain text, and how a package's policies are rebuilt with plain
 * texts made by that same conversion.
 */
import { htmlToPlainText } from './htmlToPlainText';
import { buildPackagePolicies } from './PackagePolicies';

// Entities are decoded once, so an escaped ampersand followed by "lt;" stays an entity. Number
// 9999999 lies beyond the last Unicode code point, 1114111, and stays as written.
test.each([
  ['<p>Hello</p><ul><li>A</li><li>B</li></ul>', 'Hello\n\n• A\n• B'],
  ['<ul><li><p>A</p></li><li><p>B</p></li></ul><p>C</p>', '• A\n• B\n\nC'],
  ['<h2>Day 1</h2><p>Arrive</p><p></p><p>Rest</p>', 'Day 1\n\nArrive\n\nRest'],
  ['<p>Fish &amp; chips&nbsp;&rupee;500</p>', 'Fish & chips ₹500'],
  ['&amp;lt;b&gt; &#8377;&#X20b9; &unknown; &#9999999;', '&lt;b> ₹₹ &unknown; &#9999999;'],
  ['  ', ''],
  [undefined, ''],
])('the plain text of %j', (html, text) => {
  expect(htmlToPlainText(html)).toBe(text);
});

test("a package's policies hold only the sections given, with fresh plain texts", () => {
  // One section has a stale plain text, one lacks its list, one is null, and one key is unknown.
  const stored = {
    termsAndConditions: { formatted: '<p>New</p>', plainText: 'Old' },
    paymentSchedule: {},
    inclusions: null,
    note: 'dropped',
  };
  expect(buildPackagePolicies(stored)).toEqual({
    termsAndConditions: { formatted: '<p>New</p>', plainText: 'New' },
    paymentSchedule: { installments: [] },
  });
  expect(buildPackagePolicies({})).toEqual({});
});
