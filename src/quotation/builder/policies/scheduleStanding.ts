import { roundTo } from '@/core/money/moneyRounding';
import { normaliseRow, type ScheduleRow } from '@/quotation/document/schedule/ScheduleRow';
import { totalShare } from '@/quotation/document/schedule/scheduleAmounts';
import { validateSchedule } from '@/quotation/document/schedule/scheduleChecks';
import { defaultLabel } from '@/quotation/document/schedule/scheduleTexts';

type Rows = readonly ScheduleRow[];

export const shareText = (share: number) => `${roundTo(share, 2)}%`;

export const paymentName = (rows: Rows, index: number) => rows[index]?.description || defaultLabel(index, rows.length);

/** Below 0 where more than the total is scheduled. */
export const remainingShare = (rows: Rows) => roundTo(100 - totalShare(rows), 2);

/** To all four decimals that a share keeps: with two, 69.615 % and the rest would come to 100.01. */
const shareLeftBy = (rows: Rows) => roundTo(100 - rows.reduce((sum, row) => sum + row.percentage, 0), 4);

export function nextPayment(rows: Rows): ScheduleRow {
  const rule = rows.length === 0 ? { trigger: 'on_confirmation' } : { trigger: 'before_departure', offsetDays: 7 };
  return normaliseRow({ percentage: remainingShare(rows) > 0 ? shareLeftBy(rows) : 0, ...rule });
}

export type ScheduleStanding = {
  complete: boolean;
  text: string;
  /** The last payment takes up the difference, where that leaves something of it. */
  fix: { label: string; rows: ScheduleRow[] } | null;
  /** All but the one about the total, which `text` tells. */
  errors: string[];
};

/** Complete is exactly what the quotation's checks accept: 99.99 % is not. */
export function scheduleStanding(rows: Rows, totalText: string | null): ScheduleStanding {
  const errors = validateSchedule(rows).filter((message) => !message.endsWith('must add up to exactly 100%.'));
  const remaining = remainingShare(rows);
  if (remaining === 0) {
    return { complete: true, text: totalText ? `100% scheduled · ${totalText}` : '100% scheduled', fix: null, errors };
  }
  const gap = Math.abs(remaining);
  const rest = remaining > 0 ? `${gap}% still has no due date` : `${gap}% more than the total`;
  const before = rows.slice(0, -1);
  const percentage = shareLeftBy(before);
  const name = paymentName(rows, before.length);
  const fix = {
    label: remaining > 0 ? `Add ${gap}% to ${name}` : `Take ${gap}% off ${name}`,
    rows: [...before, normaliseRow({ ...rows.at(-1), percentage })],
  };
  return {
    complete: false,
    text: `${totalShare(rows)}% scheduled — ${rest}`,
    fix: percentage > 0 ? fix : null,
    errors,
  };
}
