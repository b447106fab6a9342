import type { BuilderIssue } from '../checks/BuilderIssue';
import { fieldIssue, groupIssues } from './overviewIssues';
import { prefixProblem, tidyPrefix } from './tidyPrefix';
import { validityCountdown } from './validityCountdown';

test.each([
  [' / DOM  - 24 / ', 'DOM - 24', null],
  ['#A&', '#A&', null],
  ['/-.', '', 'A number needs a prefix.'],
  ['Dóm', 'Dóm', 'Use letters, numbers, spaces and / - . _ # & only.'],
])('the prefix %j', (typed, tidied, problem) => {
  expect([tidyPrefix(typed), prefixProblem(typed)]).toEqual([tidied, problem]);
});

test.each([
  ['2026-03-09', 'This quotation has expired.', 'error'],
  ['2026-03-10', 'Expires today.', 'warning'],
  ['2026-03-11', 'Expires tomorrow.', 'warning'],
  ['2026-03-13', 'Expires in 3 days.', 'warning'],
  ['2026-03-17', 'Expires in 7 days.', 'muted'],
  ['2026-03-18', 'Valid for 8 days.', 'success'],
])('an offer until %s', (day, text, tone) => {
  expect(validityCountdown(day, '2026-03-10')).toEqual({ text, tone });
});

test('an issue stands in one place: beside its field, with the party, or under its group', () => {
  const codes = ['CUSTOMER_REQUIRED', 'CHILD_AGE_MISSING', 'EMAIL_INVALID'];
  const errors = codes.map((code): BuilderIssue => ({ section: 'customer', code, message: code }));
  expect(fieldIssue(errors, 'customer')).toBe('CUSTOMER_REQUIRED');
  expect(groupIssues('party', errors, []).errors).toEqual([errors[1]]);
  expect(groupIssues('customer', errors, []).errors).toEqual([errors[2]]);
});
