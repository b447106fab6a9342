import type { AddOnCategory } from '@/models/extras/addOnCategories';
import type { CommissionResult } from './commission';
import type { MarkupMode } from './componentTotals';
import type { MarginSchemeResult } from './marginScheme';
import type { DiscountType } from './packageInputs';
import type { LevyResult } from './tax/secondaryLevy';
import type { SupplyShares } from './tax/supplyShares';
import type { PerPersonPricing, SingleSupplement } from './travellerPricing';

export type PricingRules = {
  childPricing: { enabled: boolean; childPercentage: number; infantPercentage: number };
  singleSupplement: SingleSupplement;
};

/** Everything that makes up a package's price, in the agency's base currency. */
export type PackagePricingResult = {
  optionId: number | string | null | undefined;
  optionName: string | null | undefined;

  /** Selling prices with markups, like the amounts of the add-ons. */
  accommodationSubtotal: number;
  transportationSubtotal: number;
  flightsSubtotal: number;
  additionalSubtotal: number;
  subtotalBeforeDiscount: number;
  discountType: DiscountType;
  /** As given: a percentage or an amount. */
  discountValue: number;
  discountAmount: number;
  discountReason: string;
  hasDiscount: boolean;
  subtotalAfterDiscount: number;

  accTaxAmount: number;
  transTaxAmount: number;
  flightTaxAmount: number;
  servicesTaxAmount: number;
  /** Not rounded, before the discount. */
  addonAmounts: Record<AddOnCategory, number>;
  addonTaxAmounts: Record<AddOnCategory, number>;
  totalGstAmount: number;
  /** Only under a margin scheme. */
  margin: MarginSchemeResult | null;
  /** Only where the place of supply decides on the tax, like `placeOfSupply`. */
  supplyShares: SupplyShares | null;
  /** The discounted value that is supplied, and so taxed, in another country. */
  outOfScopeAmount: number;
  placeOfSupply: { homeCountry: string; tripCountry: string } | null;

  tcsApplicable: boolean;
  tcsAmount: number;
  tcsLevy: LevyResult;
  totalBeforeTCS: number;
  exactTotal: number;
  /** Positive when the total was rounded up. */
  roundingAdjustment: number;
  /** What the customer pays, in whole currency units. */
  totalAmount: number;
  totalTaxAmount: number;

  profit: number;
  profitMarginPct: number;
  perPersonPricing: PerPersonPricing;
  pricingRules: PricingRules;
  commission: CommissionResult;

  accCostPrice: number;
  /** Before the markup, like the other two. */
  accSellingPrice: number;
  accBaseProfit: number;
  accAdjustmentProfit: number;
  accMode: MarkupMode;
  accIsAdjusted: boolean;
  transCostPrice: number;
  transSellingPrice: number;
  transBaseProfit: number;
  transAdjustmentProfit: number;
  transMode: MarkupMode;
  transIsAdjusted: boolean;
  flightCostPrice: number;
  flightSellingPrice: number;
  flightBaseProfit: number;
  flightAdjustmentProfit: number;
  flightMode: MarkupMode;
  flightIsAdjusted: boolean;
  additionalCostPrice: number;
  additionalSellingPrice: number;
  additionalProfit: number;
};
