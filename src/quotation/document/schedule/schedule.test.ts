/*
 * Checks the payment schedule with fixed dates and amounts: how loose rows are read, when they
 * fall due, how a total is split, how payment terms become rows, and how errors, warnings and
 * labels are worded. Raw rows go straight into the functions, which normalise them on their own,
 * so the expectations also pin the defaults of `normaliseRow`. The tests share `trip` and `locked`
 * and change neither, so their order doesn't matter.
 */
import { normaliseRow, type ScheduleRowInput } from './ScheduleRow';
import { allocateAmounts } from './scheduleAmounts';
import { scheduleDateWarnings, validateSchedule } from './scheduleChecks';
import { addDaysToKey, dayKey, formatDayKey } from './scheduleDays';
import { resolveDueDayKey, toStoredInstallments } from './scheduleDueDays';
import { scheduleFromTerms } from './scheduleFromTerms';
import { SCHEDULE_PRESETS } from './schedulePresets';
import { defaultLabel, describeRule, summariseSchedule } from './scheduleTexts';

const trip = { startDate: '2026-12-20', endDate: '2026-12-27', confirmedDate: '2026-11-03' };
/**
 * The trigger alone would give 5 December, 15 days before departure. The lock makes the date set
 * by hand win.
 */
const locked = { trigger: 'before_departure', offsetDays: 15, dueDateLocked: true, dueDate: '2026-12-01' };

// Each row goes through both the due day and the wording, so that the two can't drift apart. The 5
// days of the first row are dropped, because `on_confirmation` takes no offset, and the text '15'
// counts as a number.
test.each<[ScheduleRowInput, string, string]>([
  [{ trigger: 'on_confirmation', offsetDays: 5 }, '2026-11-03', 'On confirmation'],
  [{ trigger: 'after_confirmation', offsetDays: 7 }, '2026-11-10', 'Within 7 days of confirmation'],
  [{ trigger: 'before_departure', offsetDays: '15' }, '2026-12-05', '15 days before departure'],
  [{ trigger: 'after_departure', offsetDays: 1 }, '2026-12-21', '1 day after departure'],
  [{ trigger: 'before_return' }, '2026-12-27', 'On the last day of the trip'],
  [{ trigger: 'after_return', offsetDays: 3 }, '2026-12-30', '3 days after the trip ends'],
  [{ trigger: 'on_date', dueDate: '2026-11-05' }, '2026-11-05', 'On 5 Nov 2026'],
  [{ trigger: 'on_date' }, '', 'Date to be confirmed'],
  [locked, '2026-12-01', 'On 1 Dec 2026'],
  // Older records say only this, or nothing.
  [{ daysBeforeDeparture: 10 }, '2026-12-10', '10 days before departure'],
  [{ daysBeforeDeparture: -3 }, '', 'Date to be confirmed'],
])('%j is due on %p: %s', (row, due, rule) => {
  expect(resolveDueDayKey(row, trip)).toBe(due);
  expect(describeRule(row)).toBe(rule);
});

test('a due day waits for the date it is counted from', () => {
  const row = { trigger: 'before_return', offsetDays: 2 };
  // Without an end date the trip is taken to end on its departure day, so two days before the end
  // is 18 December.
  expect(resolveDueDayKey(row, { startDate: '2026-12-20' })).toBe('2026-12-18');
  expect(resolveDueDayKey(row)).toBe('');
  // The trip dates can't stand in for a missing confirmation, so the day stays empty.
  expect(resolveDueDayKey({ trigger: 'after_confirmation', offsetDays: 7 }, { ...trip, confirmedDate: null })).toBe('');
});

test('a row is read into its limits', () => {
  // The share is rounded to four decimals and the 900 days are cut to `MAX_OFFSET_DAYS`.
  expect(normaliseRow({ percentage: '33.333333', trigger: 'before_departure', offsetDays: 900 })).toEqual({
    description: '',
    percentage: 33.3333,
    trigger: 'before_departure',
    offsetDays: 730,
    dueDateLocked: false,
    dueDate: null,
  });
});

// Whole totals are split into whole amounts: 33.33% of 99999 is 33329.67, so 33330 twice, and the
// last payment takes the remaining 33339. The last share itself is not used, which is why 30 and
// 30 of 1000 give 300 and 700. A total with decimals is split to two decimals, and one below zero
// gives zeros.
test.each([
  [200000, [30, 70], [60000, 140000]],
  [99999, [33.33, 33.33, 33.34], [33330, 33330, 33339]],
  [1000, [30, 30], [300, 700]],
  ['1000.5', [50, 50], [500.25, 500.25]],
  [-5, [50, 50], [0, 0]],
  [100, [], []],
])('%p split by %j is %j', (total, shares, amounts) => {
  expect(
    allocateAmounts(
      shares.map((percentage) => ({ percentage })),
      total,
    ),
  ).toEqual(amounts);
});

test('payment terms of every kind become rows', () => {
  // Shows the fixed date where a row has one, else its offset, so that one column covers both
  // kinds of rule.
  const rowsOf = (terms: Parameters<typeof scheduleFromTerms>[0]) =>
    scheduleFromTerms(terms).map(({ percentage, trigger, offsetDays, dueDate }) => [
      percentage,
      trigger,
      dueDate ?? offsetDays,
    ]);
  const deposit = [30, 'on_confirmation', 0];
  // An advance of 150 is out of range and falls back to 30, which leaves 70 for the balance.
  expect(rowsOf({ structure: 'partial', advancePercentage: 150 })).toEqual([deposit, [70, 'before_departure', 7]]);
  expect(rowsOf({ structure: 'partial', balanceDueDate: '2026-12-01' })).toEqual([
    deposit,
    [70, 'on_date', '2026-12-01'],
  ]);
  // Nothing is left for a balance here, so there is one row instead of a second one with 0%.
  expect(rowsOf({ structure: 'partial', advancePercentage: '100' })).toEqual([[100, 'on_confirmation', 0]]);
  expect(rowsOf({ structure: 'installments', installments: [] })).toEqual([]);
  // Given out of order on purpose: the rows must come back sorted by their number.
  const installments = [3, 1, 2].map((installmentNumber) => ({ installmentNumber, percentage: installmentNumber }));
  expect(scheduleFromTerms({ installments }).map(({ percentage }) => percentage)).toEqual([1, 2, 3]);
});

test('a schedule is stored with its amounts and due days', () => {
  const rows = SCHEDULE_PRESETS.find(({ key }) => key === 'deposit_balance')?.rows ?? [];
  expect(summariseSchedule(rows)).toBe('30% on confirmation · 70% 15 days before departure');
  // 30% of 1001 is 300.3, stored as 300, and the balance takes 701. The deposit has no due day
  // because no confirmation date is passed.
  expect(toStoredInstallments(rows, { total: 1001, startDate: trip.startDate })).toEqual([
    {
      installmentNumber: 1,
      description: 'Deposit',
      percentage: 30,
      trigger: 'on_confirmation',
      offsetDays: 0,
      dueDateLocked: false,
      amount: '300',
      dueDate: null,
    },
    {
      installmentNumber: 2,
      description: 'Balance',
      percentage: 70,
      trigger: 'before_departure',
      offsetDays: 15,
      dueDateLocked: false,
      amount: '701',
      dueDate: '2026-12-05',
    },
  ]);
});

test('errors name the payment and what it wants', () => {
  const share = (percentage: number) => ({ percentage, trigger: 'on_confirmation' });
  // The second row has no trigger and is read as `on_date`, hence the request for a date. Its name
  // comes from its place, counted from 1.
  expect(validateSchedule([{ ...share(0), description: ' Deposit ' }, { percentage: 90 }])).toEqual([
    'Deposit: the share must be more than 0%.',
    'Payment 2: pick the date it is due.',
    'The payments add up to 90% of the total. They must add up to exactly 100%.',
  ]);
  // Three times 33.33 is 99.99, which is not 100. The next case adds up to 100.004 and passes,
  // since the sum is rounded to two decimals.
  expect(validateSchedule([share(33.33), share(33.33), share(33.33)])).toHaveLength(1);
  expect(validateSchedule([share(50), share(50.004)])).toEqual([]);
  // The thirteen shares add up to 100 after rounding, so the number of payments is the one error.
  expect(validateSchedule(Array.from({ length: 13 }, () => share(100 / 13)))).toEqual([
    'A payment schedule can have at most 12 payments.',
  ]);
  expect(validateSchedule([])).toEqual([]);
});

test('warnings tell which due days are odd', () => {
  const rows = [
    { trigger: 'on_confirmation' },
    { trigger: 'on_date' },
    { trigger: 'on_date', dueDate: '2026-12-29' },
    { trigger: 'before_departure', offsetDays: 15 },
    { trigger: 'after_return', offsetDays: 3 },
  ];
  // The second row has no day and is skipped, yet the later rows keep their own index. The last is
  // due on 30 December, after the trip, which its trigger allows.
  expect(scheduleDateWarnings(rows, { ...trip, today: '2026-11-15' })).toEqual([
    { index: 0, message: 'This date has already passed.' },
    { index: 2, message: 'Due after the trip ends.' },
    { index: 3, message: 'Due before the payment above it.' },
  ]);
});

test('days are calendar days', () => {
  // How a trip's first day is written on the phone
  expect(dayKey(new Date(2026, 11, 20).toISOString())).toBe('2026-12-20');
  // The two days span the night of 29 March 2026, when European clocks go forward; the result must
  // not slip by a day.
  expect(addDaysToKey('2026-03-28', 2)).toBe('2026-03-30');
  expect([addDaysToKey('', 2), formatDayKey(''), dayKey('soon')]).toEqual(['', '', '']);
});

test('payments without a name are called by their place', () => {
  expect([0, 1, 2, 3].map((index) => defaultLabel(index, 4))).toEqual(['Deposit', 'Payment 2', 'Payment 3', 'Balance']);
  expect(defaultLabel(0, 1)).toBe('Full payment');
});
