/*
 * Runs policies through the band, check, wording and storage functions together, so that one set
 * of rules must give matching charges, dates, warnings and texts. Rules come from the presets or
 * from rulesOf, and no state passes from one test to the next. The cases lean on the edges: days
 * that no band reaches, non-refundable policies, unreadable values, singular days and limits.
 */
import { canonicalPolicy } from '../canonicalPolicy';
import { bandDates, bandsOf, type CancellationRule, chargeAt, normaliseRule, uncoveredDays } from './cancellationBands';
import { policyWarnings, validatePolicy } from './cancellationChecks';
import { POLICY_PRESETS } from './cancellationPresets';
import { describeWindow, ladderRows, summarisePolicy } from './cancellationTexts';

/**
 * The parameters are unknown and the result is cast, so a test can pass numbers, texts or decimal
 * objects alike without the compiler objecting.
 */
const rulesOf = (...bands: [days: unknown, charge: unknown][]) =>
  bands.map(([daysBeforeDeparture, cancellationCharge]) => ({
    daysBeforeDeparture,
    cancellationCharge,
  })) as CancellationRule[];

/**
 * Should the preset be missing, the empty list makes the expectations below fail instead of
 * stopping the whole file while it loads.
 */
const standard = POLICY_PRESETS.find(({ key }) => key === 'standard')?.rules ?? [];
const strict = POLICY_PRESETS.find(({ key }) => key === 'strict')?.rules ?? [];

test('a full ladder, from its words to its dates', () => {
  const policy = { policyType: 'standard', rules: standard };
  expect(ladderRows(policy).map(({ window, charge }) => [window, charge])).toEqual([
    ['30 days or more before departure', '25% of the package cost'],
    ['15 to 29 days before departure', '50% of the package cost'],
    ['7 to 14 days before departure', '75% of the package cost'],
    ['Less than 7 days before departure, or a no-show', 'The full package cost'],
  ]);
  expect(summarisePolicy(policy)).toBe('25% 30+ days · 50% 15–29 days · 75% 7–14 days · 100% under 7 days');
  expect([validatePolicy(policy), policyWarnings(policy)]).toEqual([[], []]);
  // Band 1 runs from 29 to 15 days before departure: 20 December less 29 days is 21 November, and
  // less 15 days is 5 December. Each later band starts the day after the one before it ends.
  expect(bandDates(standard, '2026-12-20')).toEqual([
    { index: 0, firstDay: null, lastDay: '2026-11-20' },
    { index: 1, firstDay: '2026-11-21', lastDay: '2026-12-05' },
    { index: 2, firstDay: '2026-12-06', lastDay: '2026-12-13' },
    { index: 3, firstDay: '2026-12-14', lastDay: '2026-12-20' },
  ]);
  expect(bandDates(standard, '')).toEqual([]);
});

// 45 days misses the band from 60 and lands in the one from 30. At -2, after departure, no band
// matches and the highest charge applies; a number of days that is not finite gives null.
test.each([
  [60, 50],
  [45, 75],
  [0, 100],
  [-2, 100],
  [Number.NaN, null],
])('cancelling %p days before departure costs %p %%', (days, charge) => {
  expect(chargeAt({ rules: strict }, days)).toBe(charge);
});

test('the last days, in no band, cost the most', () => {
  const policy = { rules: rulesOf([15, 25], [30, 50]) };
  expect(uncoveredDays(policy.rules)).toBe(15);
  // The nearest band, from 15 days, charges 25%, but uncovered days take the highest charge of the
  // ladder.
  expect(chargeAt(policy, 3)).toBe(50);
  expect(ladderRows(policy).at(-1)).toEqual({
    window: 'Less than 15 days before departure, or a no-show',
    charge: '50% of the package cost',
    percent: 50,
    fromDays: 0,
    toDays: 14,
    note: '',
    implied: true,
  });
  expect(policyWarnings(policy)).toEqual([
    'Cancellations less than 15 days before departure, and no-shows, are not covered by any band — the highest charge (50%) would apply.',
    'Cancelling 15 days before departure costs less (25%) than cancelling 30 days before (50%). Charges usually rise as departure gets closer.',
  ]);
});

test('a non-refundable policy charges everything, whatever rules it holds', () => {
  // 900 days would break the limit of 730 if the rules were read, so the empty error list shows
  // that they are passed over.
  const policy = { policyType: 'non_refundable', rules: rulesOf([900, 10]) };
  expect(chargeAt(policy, 400)).toBe(100);
  expect([validatePolicy(policy), policyWarnings(policy), ladderRows(policy)]).toEqual([[], [], []]);
  expect(summarisePolicy(policy)).toBe('Non-refundable once confirmed');
  expect(canonicalPolicy(policy)).toEqual({ policyType: 'non_refundable', policyText: '', rules: [] });
});

test('rules are read from texts and decimal objects, and stored complete, in order and described', () => {
  const rules = [
    ...rulesOf([{ $numberDecimal: '15.6' }, '33.333'], ['', 10], ['30 days', 0]),
    { daysBeforeDeparture: 40, cancellationCharge: null },
  ];
  expect(normaliseRule(rules[0])).toEqual({ daysBeforeDeparture: 16, cancellationCharge: 33.33, description: '' });
  // The empty days and the null charge each drop their rule. '30 days' counts as 30 and sorts
  // first, so the 16-day band ends at 29. 'strict' is a preset key but no policy type, and falls
  // back to 'standard'.
  expect(canonicalPolicy({ policyType: 'strict', policyText: '<p>No</p>', rules })).toEqual({
    policyType: 'standard',
    policyText: '<p>No</p>',
    rules: [
      {
        daysBeforeDeparture: 30,
        cancellationCharge: 0,
        description: '30 days or more before departure: no charge',
      },
      {
        daysBeforeDeparture: 16,
        cancellationCharge: 33.33,
        description: '16 to 29 days before departure: 33.33% of the package cost',
      },
    ],
  });
});

test('only what the agency wrote itself is a note', () => {
  const [rule] = rulesOf([0, 40]);
  // The first description equals the text generated for this band, so it is no note; the second
  // differs and is only trimmed.
  const notes = ['At any time before departure, or a no-show: 40% of the package cost', ' Festival season '].map(
    (description) => ladderRows({ rules: [{ ...rule, description }] })[0]?.note,
  );
  expect(notes).toEqual(['', 'Festival season']);
});

test.each([
  [1, null, '1 day or more before departure'],
  [0, 0, 'On the day of departure, or a no-show'],
  [1, 1, '1 day before departure'],
])('the window from %p to %p days', (fromDays, toDays, window) => {
  expect(describeWindow({ fromDays, toDays })).toBe(window);
});

test('errors name the band and what it wants', () => {
  const eleven = Array.from({ length: 11 }, (_, days): [number, number] => [days, 50]);
  expect(validatePolicy({ rules: rulesOf(...eleven) })).toEqual([
    'A cancellation policy can have at most 10 charge bands.',
  ]);
  // Band 3 fails on both values and gets two messages. 1.2 days is rounded to 1 before the check,
  // so band 4 passes as a whole number but clashes with band 1.
  expect(validatePolicy({ rules: rulesOf([1, 50], ['', 10], [731, 101], [1.2, 60]) })).toEqual([
    'Band 2: the days before departure must be a whole number from 0 to 730.',
    'Band 3: the days before departure must be a whole number from 0 to 730.',
    'Band 3: the charge must be between 0% and 100% of the package cost.',
    'Two bands start 1 day before departure. Each band needs its own starting point.',
  ]);
  expect(bandsOf(null)).toEqual([]);
});
