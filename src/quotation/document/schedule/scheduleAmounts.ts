import { roundTo } from '@/core/money/moneyRounding';
import type { StoredAmount } from '@/models/line/toNum';
import { leadingAmount } from '@/models/package/packageCost';

type Share = { percentage?: StoredAmount };

export function totalShare(rows: readonly Share[]): number {
  return roundTo(
    rows.reduce((sum, row) => sum + leadingAmount(row.percentage), 0),
    2,
  );
}

/** Splits a total by the rows' shares. The last payment takes what is left, so that the amounts add up. */
export function allocateAmounts(rows: readonly Share[] | null | undefined, total: StoredAmount): number[] {
  const whole = leadingAmount(total);
  if (!rows || whole <= 0) return (rows ?? []).map(() => 0);
  const decimals = Number.isInteger(whole) ? 0 : 2;
  const amounts = rows.slice(0, -1).map((row) => roundTo((whole * leadingAmount(row.percentage)) / 100, decimals));
  const allocated = amounts.reduce((sum, amount) => sum + amount, 0);
  return rows.length > 0 ? [...amounts, roundTo(whole - allocated, 2)] : [];
}
