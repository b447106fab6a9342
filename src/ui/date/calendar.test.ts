/*
 * Checks the month and bounds arithmetic behind the date picker on plain text keys, without
 * drawing anything. The functions that depend on today take it as an argument, so a fixed day
 * keeps their results stable; the last test alone reads the clock.
 */
import {
  isMonthWithin,
  isWithin,
  monthInYear,
  monthWeeks,
  openingMonth,
  pickableYears,
  shiftMonth,
  writeDay,
} from './calendar';

const TODAY = '2026-03-05';

test('months carry over the years', () => {
  expect(shiftMonth('2026-12', 1)).toBe('2027-01');
  expect(shiftMonth('2026-01-31', -1)).toBe('2025-12');
  // Counted in months: 2026 × 12 + 2 - 27 = 24287, which is 2023 × 12 + 11, so December 2023.
  expect(shiftMonth('2026-03', -27)).toBe('2023-12');
});

test.each([
  // month, empty cells before the 1st, weeks, last day
  ['2026-06', 0, 5, '2026-06-30'], // begins on a Monday
  ['2026-03', 6, 6, '2026-03-31'], // begins on a Sunday
  ['2024-02', 3, 5, '2024-02-29'],
  ['2027-02', 0, 4, '2027-02-28'],
])('%s stands under its weekdays', (month, empty, weeks, last) => {
  // For March 2026, 6 empty cells and 31 days make 37, which need six rows of seven.
  const rows = monthWeeks(month);
  expect(rows).toHaveLength(weeks);
  expect(rows.flat().indexOf(`${month}-01`)).toBe(empty);
  expect(rows.flat().filter(Boolean).at(-1)).toBe(last);
  expect(rows.every((row) => row.length === 7)).toBe(true);
});

// The value comes first, then `opensOn`, even when it lies before `min` as in the second case.
// Without either, today's month is used, or that of the bound today falls outside of.
test.each([
  ['2019-07-09', '2026-05-01', {}, '2019-07'],
  ['', '2026-05-01', { min: '2027-01-01' }, '2026-05'],
  ['', undefined, { min: '2026-06-10' }, '2026-06'],
  [null, undefined, { max: '2025-11-30' }, '2025-11'],
  [null, undefined, { min: '2026-01-01', max: '2026-12-31' }, '2026-03'],
])('a picker for %p that opens on %p within %p shows %s', (value, opensOn, bounds, month) => {
  expect(openingMonth(value, opensOn, bounds, TODAY)).toBe(month);
});

test('the bounds are days that may be picked', () => {
  const bounds = { min: '2026-03-05', max: '2026-03-05' };
  expect(['2026-03-04', '2026-03-05', '2026-03-06'].map((day) => isWithin(day, bounds))).toEqual([false, true, false]);
  expect(['2026-02', '2026-03', '2026-04'].map((month) => isMonthWithin(month, bounds))).toEqual([false, true, false]);
});

test('the years follow the bounds, and a chosen year stays within them', () => {
  const open = pickableYears({}, TODAY);
  expect([open[0], open.at(-1)]).toEqual([1916, 2046]);
  // Crossed bounds would give a length of 0, which is raised to 1, so the list is never empty.
  expect(pickableYears({ min: '2027-01-01', max: '2026-12-31' }, TODAY)).toEqual([2027]);

  const bounds = { min: '2025-06-10', max: '2027-02-01' };
  expect([2025, 2026, 2027].map((year) => monthInYear('2026-04', year, bounds))).toEqual([
    '2025-06',
    '2026-04',
    '2027-02',
  ]);
});

test('a written day always names its year', () => {
  const thisYear = new Date().getFullYear();
  // The current year is the case that matters, as `formatDay` could drop it here.
  expect(writeDay(`${thisYear}-03-05`)).toBe(`5 Mar ${thisYear}`);
  expect(writeDay('')).toBe('');
});
