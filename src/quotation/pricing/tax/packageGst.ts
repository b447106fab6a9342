/*
 * Taxes each component after its part of the discount, and adds up the tax and the value supplied
 * outside the home country on the way.
 */
import { round2 } from '@/core/money/moneyRounding';
import type { SupplyShares } from './supplyShares';
import { byComponent, type GstRates, type TaxableComponentKey } from './taxComponents';

type ComponentAmounts = Record<TaxableComponentKey, number>;

/** The tax of each component on its discounted value, as far as it is supplied at home. */
export function packageGst(
  amounts: ComponentAmounts,
  terms: { rates: Partial<GstRates>; taxed: boolean; discountRatio: number; shares: SupplyShares | null },
): { byComponent: ComponentAmounts; total: number; outOfScope: number } {
  let total = 0;
  let outOfScope = 0;
  const taxes = byComponent((key) => {
    const discounted = amounts[key] * terms.discountRatio;
    // Without shares everything counts as supplied at home, so nothing is out of scope.
    const share = terms.shares?.[key] ?? 1;
    // Rounded per component before adding, so the total matches the single amounts that are shown.
    const tax = terms.taxed ? round2(discounted * share * ((terms.rates[key] ?? 0) / 100)) : 0;
    // Counted even where no tax is charged.
    outOfScope += discounted * (1 - share);
    total += tax;
    return tax;
  });
  return { byComponent: taxes, total: round2(total), outOfScope: round2(outOfScope) };
}
