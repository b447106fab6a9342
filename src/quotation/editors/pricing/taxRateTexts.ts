/*
 * Turns tax rates into short notes for the pricing editor. Each typed rate is read as a number and
 * compared with the agency's own, and the count of changed rates reuses that same comparison, so a
 * rate marked as changed is also counted.
 */
import { moneyLocale } from '@/core/money/moneyLocale';
import { num } from '@/quotation/draft/num';
import { type GstRates, TAXABLE_COMPONENT_KEYS, type TaxableComponentKey } from '@/quotation/pricing/tax/taxComponents';

export type TaxRateNote = { changed: boolean; note: string | null };

let percentFormat: Intl.NumberFormat | undefined;

/** A tax rate, to two decimals; markups are written by `pctText`. */
export function formatPercent(percent: number): string {
  // Built on first use and then kept, so a later change of locale does not reach it.
  percentFormat ??= new Intl.NumberFormat(moneyLocale(), { maximumFractionDigits: 2 });
  return `${percentFormat.format(Number.isFinite(percent) ? percent : 0)}%`;
}

/** How a rate stands against the agency's own. */
export function describeTaxRate(given: number, fallback?: number): TaxRateNote {
  const rate = Number.isFinite(given) ? given : 0;
  // A difference within 1e-9 is rounding noise: 5 against 5.01 is a change, 0.1 + 0.2 against 0.3
  // is not. Without a finite default nothing counts as changed.
  if (fallback !== undefined && Number.isFinite(fallback) && Math.abs(rate - fallback) > 1e-9) {
    return { changed: true, note: `Your default is ${formatPercent(fallback)}` };
  }
  return { changed: false, note: rate === 0 ? 'Not taxed' : null };
}

export const countChangedRates = (shown: Record<TaxableComponentKey, string>, agency: GstRates): number =>
  TAXABLE_COMPONENT_KEYS.filter((key) => describeTaxRate(num(shown[key]), agency[key]).changed).length;
