/*
 * Tests the payment sheet's entry functions and the schedule standing, often by running their
 * results through the real checks and amount allocation. That way a rounding difference between
 * the modules fails here, even where each function looks right alone.
 */
import { normaliseRow } from '@/quotation/document/schedule/ScheduleRow';
import { allocateAmounts } from '@/quotation/document/schedule/scheduleAmounts';
import { validateSchedule } from '@/quotation/document/schedule/scheduleChecks';

import {
  dueDayHint,
  entryOf,
  paymentProblems,
  rowOf,
  withAmount,
  withDueDay,
  withOffset,
  withShare,
  withTrigger,
} from './paymentEntry';
import { nextPayment, scheduleStanding } from './scheduleStanding';

const shares = (...all: number[]) => all.map((percentage) => normaliseRow({ percentage, trigger: 'on_confirmation' }));
const BALANCE = normaliseRow({ percentage: 70, trigger: 'before_departure', offsetDays: 1 });
const DATES = { startDate: '2026-11-20' };

// In the third case the last payment becomes 92.7678, not 92.77, because the fix keeps four
// decimals while the label shows two. In the fourth, the first payment alone exceeds 100, so
// nothing would be left for the last one and no fix is offered.
test.each([
  [[40, 30, 20], '90% scheduled — 10% still has no due date', 'Add 10% to Balance'],
  [[33.33, 33.33, 33.33], '99.99% scheduled — 0.01% still has no due date', 'Add 0.01% to Balance'],
  [[7.2322, 100], '107.23% scheduled — 7.23% more than the total', 'Take 7.23% off Balance'],
  [[105, 5], '110% scheduled — 10% more than the total', undefined],
])('shares of %j are not complete, and their fix passes the checks', (given, text, label) => {
  const { fix, ...standing } = scheduleStanding(shares(...given), '₹1,000');
  expect([standing, fix?.label]).toEqual([{ complete: false, text, errors: [] }, label]);
  if (fix) expect(validateSchedule(fix.rows)).toEqual([]);
});

// The description contains "100%" on purpose: a filter that looked for that text anywhere in a
// message would also drop this error.
test('only the error about the total is left to the tally', () => {
  const rows = [normaliseRow({ description: '100% advance', percentage: 90, trigger: 'on_date' })];
  expect(scheduleStanding(rows, null).errors).toEqual(['100% advance: pick the date it is due.']);
});

// 25,000 of 345,678 is kept as 7.2322%. Going through the displayed 7.23 would bring back about
// 24,992.5 instead.
test('an amount comes back as it was typed, also after a rename', () => {
  const total = 345_678;
  const typed = withAmount(entryOf(BALANCE, total), '25,000', total);
  expect(typed.share).toBe('7.23');
  const renamed = rowOf({ ...entryOf(rowOf(typed), total), description: 'Token' });
  expect(allocateAmounts([renamed, BALANCE], total)[0]).toBe(25_000);
  expect(withShare(typed, '10', total)).toMatchObject({ percentage: 10, amount: '34567.8' });
  expect(paymentProblems(rowOf(withAmount(typed, '', total)))).toEqual({ share: 'The share must be more than 0%.' });
});

// One day before 20 November gives the 19th as the starting fixed date. The cleared offset later
// falls back to 7, the default after confirmation, and the change of trigger also drops the date
// set by hand.
test('a due day follows its rule until it is picked, and a fixed date starts from it', () => {
  const entry = entryOf(BALANCE, 0);
  expect(withOffset(entry, '999').offset).toBe('730');
  expect(dueDayHint(BALANCE, {})).toBe('1 day before departure · add the departure date to date it');
  expect(rowOf(withTrigger(entry, 'on_date', DATES))).toMatchObject({ dueDate: '2026-11-19', dueDateLocked: false });
  expect(paymentProblems(rowOf(withTrigger(entry, 'on_date', {})))).toEqual({ day: 'Pick the date it is due.' });

  const picked = withDueDay(withOffset(entry, ''), '2026-10-01');
  expect(dueDayHint(rowOf(withTrigger(picked, picked.trigger, DATES)), DATES)).toBe('Date set by hand.');
  expect(rowOf(withTrigger(picked, 'after_confirmation', DATES))).toMatchObject({
    offsetDays: 7,
    dueDate: null,
    dueDateLocked: false,
  });
});

// The next payment has to carry 30.385, with all its decimals, to pass the check.
test('the next payment completes a schedule whose share was typed as money', () => {
  const deposit = shares(69.615);
  expect(validateSchedule([...deposit, nextPayment(deposit)])).toEqual([]);
});
