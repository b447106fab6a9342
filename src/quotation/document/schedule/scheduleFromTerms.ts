/*
 * Turns the payment terms of a quotation into normalised schedule rows. Stored installments are
 * used unless the structure is `full_advance` or `partial`; those two are built from the advance
 * and the balance date instead. Terms that fit neither way give an empty schedule.
 */
import type { DateValue } from '@/core/dates/dayKey';
import { roundTo } from '@/core/money/moneyRounding';
import type { StoredAmount } from '@/models/line/toNum';
import { leadingAmount } from '@/models/package/packageCost';
import { normaliseRow, type ScheduleRow, type ScheduleRowInput } from './ScheduleRow';

/** What a schedule is read from, of a quotation's payment terms. */
export type ScheduleTerms = {
  structure?: string | null;
  advancePercentage?: StoredAmount;
  balanceDueDate?: DateValue;
  installments?: readonly (ScheduleRowInput & { installmentNumber?: StoredAmount })[] | null;
};

const DEFAULT_ADVANCE = 30;
const DEFAULT_BALANCE_DAYS = 7;

export function scheduleFromTerms(terms?: ScheduleTerms | null): ScheduleRow[] {
  const { structure, installments, balanceDueDate } = terms ?? {};
  if (installments?.length && structure !== 'full_advance' && structure !== 'partial') {
    // Copied first, because `sort` would otherwise reorder the caller's own list.
    return [...installments]
      .sort((a, b) => leadingAmount(a.installmentNumber) - leadingAmount(b.installmentNumber))
      .map((installment) => normaliseRow(installment));
  }
  if (structure !== 'full_advance' && structure !== 'partial') return [];

  const given = leadingAmount(terms?.advancePercentage);
  // A missing, zero or negative advance, or one above 100, becomes the default of 30.
  const advance = given > 0 && given <= 100 ? given : DEFAULT_ADVANCE;
  if (structure === 'full_advance' || advance === 100) {
    return [normaliseRow({ description: 'Full payment', percentage: 100, trigger: 'on_confirmation' })];
  }
  // A given balance date wins; without one the balance is due `DEFAULT_BALANCE_DAYS` before
  // departure.
  const balanceRule = balanceDueDate
    ? { trigger: 'on_date', dueDate: balanceDueDate }
    : { trigger: 'before_departure', offsetDays: DEFAULT_BALANCE_DAYS };
  return [
    normaliseRow({ description: 'Deposit', percentage: roundTo(advance, 2), trigger: 'on_confirmation' }),
    normaliseRow({ description: 'Balance', percentage: roundTo(100 - advance, 2), ...balanceRule }),
  ];
}
