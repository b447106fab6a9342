/*
 * Derives the figures quoted around a package's total: the price per traveller, the supplement for
 * a single room and the commission. The functions share no state and read stored amounts through
 * toNum. The supplement starts from an adult's price, which the caller passes in, and the
 * commission is left to computeB2BCommission.
 */
import { roundTo } from '@/core/money/moneyRounding';
import { type StoredAmount, toNum } from '@/models/line/toNum';
import { type AmountType, type CommissionResult, type CommissionTerms, computeB2BCommission } from './commission';

export type PerPersonPricing = {
  pricePerAdult: number;
  pricePerChild: number;
  pricePerInfant: number;
  totalAdultPrice: number;
  totalChildPrice: number;
  totalInfantPrice: number;
};

export type TravellerCount = { adults?: StoredAmount; children?: StoredAmount; infants?: StoredAmount };
/** Shares of the adult price, in per cent. */
export type ChildPricing = { childPercentage?: StoredAmount; infantPercentage?: StoredAmount };
export type SingleSupplementRule = { applicable?: boolean | null; type?: string | null; value?: StoredAmount };
export type SingleSupplement = { applicable: boolean; type: AmountType; value: number; amount: number };

export const DEFAULT_CHILD_PERCENTAGE = 70;

/** Splits a package's total over its party: adults carry what children and infants do not pay. */
export function computePerPersonPricing(
  totalAmount: StoredAmount,
  party?: TravellerCount | null,
  rules?: { childPricing?: ChildPricing | null } | null,
): PerPersonPricing {
  const adults = toNum(party?.adults);
  const children = toNum(party?.children);
  const infants = toNum(party?.infants);
  const childPercentage = toNum(rules?.childPricing?.childPercentage, DEFAULT_CHILD_PERCENTAGE);
  // Infants have no default share: without a percentage they travel free.
  const infantPercentage = toNum(rules?.childPricing?.infantPercentage);
  // The party counted in adults. For 100000, two adults and a child at 70% make 2.7, so an adult
  // pays 37037.04 and the child 25925.93.
  const adultEquivalents = adults + (children * childPercentage) / 100 + (infants * infantPercentage) / 100;
  // A party with nobody who pays gets prices of 0 instead of a division by zero.
  const perAdult = adultEquivalents > 0 ? toNum(totalAmount) / adultEquivalents : 0;
  const perChild = (perAdult * childPercentage) / 100;
  const perInfant = (perAdult * infantPercentage) / 100;
  // Rounding comes last, from the exact prices. The two adults above total 74074.07, not twice
  // 37037.04, and with the child's 25925.93 that makes 100000 again.
  return {
    pricePerAdult: roundTo(perAdult, 2),
    pricePerChild: roundTo(perChild, 2),
    pricePerInfant: roundTo(perInfant, 2),
    totalAdultPrice: roundTo(perAdult * adults, 2),
    totalChildPrice: roundTo(perChild * children, 2),
    totalInfantPrice: roundTo(perInfant * infants, 2),
  };
}

/** What a traveller alone in a room pays on top. It is quoted beside the price and is part of no total. */
export function computeSingleSupplement(
  pricePerAdult: StoredAmount,
  rule?: SingleSupplementRule | null,
): SingleSupplement {
  // Any type but "fixed", a missing one included, is read as a percentage.
  const type = rule?.type === 'fixed' ? 'fixed' : 'percentage';
  const value = toNum(rule?.value);
  // The type and value are still returned, so a rule that is switched off keeps its terms.
  if (!rule?.applicable) return { applicable: false, type, value, amount: 0 };
  // At 50 per cent an adult price of 37037.04 gives 18518.52; a fixed value ignores the price.
  const amount = type === 'fixed' ? value : (toNum(pricePerAdult) * value) / 100;
  return { applicable: true, type, value, amount: roundTo(amount, 2) };
}

/**
 * Where the caller gives no pre-tax amount, the total serves as both bases. The default replaces
 * undefined only, not null.
 */
export function computeCommission(
  totalAmount: StoredAmount,
  terms?: CommissionTerms | null,
  preTaxAmount: StoredAmount = totalAmount,
): CommissionResult {
  return computeB2BCommission(terms, { preTaxAmount, totalAmount });
}
