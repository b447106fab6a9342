import { addDaysKey, type DateValue, dayKey } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import { plural } from '@/core/text/plural';
import type { Stored } from '@/core/values/Stored';

import type { ViewedStay } from '../lines/ViewedPackage';

type Rule = Stored<{ daysBefore: number | string; chargeType: string; value: unknown; deadline: string }>;
type Money = (amount: number) => string;

/** One band of what a hotel charges for a cancelled stay. */
export type CancellationTerm = { when: string; charge: string; deadline: string | null };

function chargeText({ chargeType, value }: Rule, money: Money): string {
  if (chargeType === 'free') return 'No charge';
  const figure = toNumber(value);
  if (figure === null) return '';
  if (chargeType === 'percentage') return `${figure}% of the stay`;
  if (chargeType === 'amount') return money(figure);
  return chargeType === 'nights' ? `${plural(figure, "night's", "nights'")} charge` : '';
}

function windowText(days: number, previous: number | undefined): string {
  if (previous === undefined) {
    return days > 0 ? `${plural(days, 'day')} or more before check-in` : 'Any time before check-in';
  }
  if (days === 0 || days > previous - 1) return `Less than ${plural(previous, 'day')} before check-in`;
  return `${days}–${previous - 1} days before check-in`;
}

/**
 * The earliest band first. One whose charge isn't known gives no line, but still ends where the next begins. Deadlines
 * were stored for the check-in of that time, so they are counted back from today's.
 */
export function describeCancellationRules(
  schedule: ViewedStay['cancellationSchedule'],
  { money = String, checkIn }: { money?: Money; checkIn?: DateValue } = {},
): CancellationTerm[] {
  const rules: readonly (Rule | null)[] = Array.isArray(schedule?.rules) ? schedule.rules : [];
  const arrival = dayKey(checkIn);
  const bands = rules
    .flatMap((rule) => (rule ? [{ rule, days: Number(rule.daysBefore) }] : []))
    .filter(({ days }) => Number.isFinite(days) && days >= 0)
    .sort((a, b) => b.days - a.days);
  return bands.flatMap(({ rule, days }, index) => {
    const charge = chargeText(rule, money);
    if (!charge) return [];
    const lastDay = arrival ? addDaysKey(arrival, -Math.ceil(days)) : rule.deadline;
    return [{ when: windowText(days, bands[index - 1]?.days), charge, deadline: (rule.deadline && lastDay) || null }];
  });
}
