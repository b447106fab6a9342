/*
 * Works out the full price of one package option as a single chain in which each step needs the
 * one before. Components are summed and marked up, add-ons join them, and the discount comes off
 * that subtotal. GST and the secondary levy follow, then the total is rounded, and per-person
 * prices, commission and profit are derived from the results. It reads no outside state, so the
 * same input gives the same price.
 */
import { round2, roundGrandTotal, roundingDelta } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';
import { type AdditionalItemsTotals, amountsByCategory, computeAdditionalItems } from './addOnPrices';
import { type CommissionTerms, computeB2BCommission } from './commission';
import {
  type ComponentTotals,
  calculateItemPrice,
  computeAccommodationTotals,
  computeFlightTotals,
  computeTransportationTotals,
  type MarkupSetting,
} from './componentTotals';
import { computeMarginScheme, type MarginContext } from './marginScheme';
import type { PackagePricingResult, PricingRules } from './PackagePricingResult';
import type { PricingOption } from './PricingOption';
import type { DiscountSetting, PackageInputs, RuleSetting } from './packageInputs';
import { packageGst } from './tax/packageGst';
import { computeSecondaryLevy, type LevyConfig } from './tax/secondaryLevy';
import { placeOfSupply, type SupplyContext } from './tax/supplyCountry';
import { supplyShares } from './tax/supplyShares';
import type { GstRates } from './tax/taxComponents';
import {
  computeCommission,
  computePerPersonPricing,
  computeSingleSupplement,
  DEFAULT_CHILD_PERCENTAGE,
  type TravellerCount,
} from './travellerPricing';

export type PackageResultInput = {
  opt: PricingOption;
  setting?: Partial<PackageInputs['setting']>;
  discountSetting?: DiscountSetting;
  /** Priced here, without markups of their own, when absent. */
  additional?: AdditionalItemsTotals;
  gstRates?: Partial<GstRates>;
  /**
   * Switches GST alone; the secondary levy has its own switch in levyConfig.
   */
  primaryTaxEnabled?: boolean;
  levyConfig?: Partial<LevyConfig>;
  travellerCount?: TravellerCount | null;
  /**
   * When false, no commission is worked out, whatever commissionSetting holds.
   */
  isB2B?: boolean;
  ruleSetting?: Partial<RuleSetting>;
  commissionSetting?: CommissionTerms;
  supplyContext?: SupplyContext | null;
  /**
   * Its mere presence turns off both GST and the levy, even if their settings are on.
   */
  marginContext?: MarginContext | null;
};

const NO_DISCOUNT: DiscountSetting = { type: 'none', value: 0, reason: '' };

/**
 * The mode is added because calculateItemPrice doesn't return it, and the stored markup needs it.
 * A component without a setting is in calculated mode.
 */
function priceComponent(totals: ComponentTotals, markup?: MarkupSetting) {
  return { ...calculateItemPrice(totals.cost, totals.selling, markup), mode: markup?.mode ?? 'calculated' };
}

/** Never more than the subtotal, and never a surcharge. */
function discountOn(subtotal: number, { type, value }: DiscountSetting): number {
  // A value left over from an earlier discount type has no effect.
  if (type === 'none') return 0;
  // Any type other than a percentage is read as an amount in currency. Ten percent of 50000 takes
  // off 5000.
  const discount = type === 'percentage' ? (subtotal * Math.min(toNum(value), 100)) / 100 : toNum(value);
  // A fixed 60000 on a subtotal of 50000 is cut to 50000. The outer limit of 0 comes last, so a
  // negative value, or a subtotal pushed below zero by manual adjustments, also gives no discount.
  return round2(Math.max(0, Math.min(discount, subtotal)));
}

/** Prices one package option, from its lines to the total and each person's part of it. */
export function computePackageResult({
  opt,
  setting = {},
  discountSetting = NO_DISCOUNT,
  additional = computeAdditionalItems(opt),
  gstRates = {},
  primaryTaxEnabled = true,
  levyConfig = {},
  travellerCount,
  isB2B = false,
  ruleSetting = {},
  commissionSetting = {},
  supplyContext = null,
  marginContext = null,
}: PackageResultInput): PackagePricingResult {
  const accommodation = priceComponent(computeAccommodationTotals(opt), setting.accommodation);
  const transportation = priceComponent(computeTransportationTotals(opt), setting.transportation);
  const flights = priceComponent(computeFlightTotals(opt), setting.flights);

  // Rounds the sum, not its parts. The component subtotals in the result are rounded one by one,
  // so adding them up can differ slightly from this figure.
  const subtotalBeforeDiscount = round2(
    accommodation.finalPrice + transportation.finalPrice + flights.finalPrice + additional.total,
  );
  const discountAmount = discountOn(subtotalBeforeDiscount, discountSetting);
  // The GST step receives component amounts from before the discount, together with the ratio of
  // this value to the full subtotal: 45000 of 50000 gives 0.9. With a subtotal of 0 the ratio is
  // 1, which avoids dividing by zero.
  const subtotalAfterDiscount = round2(subtotalBeforeDiscount - discountAmount);

  const shares = supplyShares(opt, supplyContext);
  // An add-on of unknown category is part of the subtotal through additional.total, but is missing
  // here and so never reaches the GST calculation.
  const addonAmounts = amountsByCategory(additional.items);
  // Under a margin scheme the price carries neither GST nor levy, whatever the settings say.
  const gst = packageGst(
    {
      accommodation: accommodation.finalPrice,
      transportation: transportation.finalPrice,
      flights: flights.finalPrice,
      ...addonAmounts,
    },
    {
      rates: gstRates,
      taxed: primaryTaxEnabled && !marginContext,
      discountRatio: subtotalBeforeDiscount > 0 ? subtotalAfterDiscount / subtotalBeforeDiscount : 1,
      shares,
    },
  );
  // Whatever is left after the three main components is taken as add-on tax, so a new main
  // component has to be named here as well.
  const { accommodation: accTax, transportation: transTax, flights: flightTax, ...addonTaxAmounts } = gst.byComponent;
  // The levy is given the discounted value without GST. The disabling flag comes after the spread
  // so that it wins over the configured one.
  const levy = computeSecondaryLevy(
    subtotalAfterDiscount,
    marginContext ? { ...levyConfig, enabled: false } : levyConfig,
  );

  // Rounded before it is added, so that the total is the sum of the amounts shown.
  const tcsAmount = round2(levy.amount);
  const totalBeforeTCS = round2(subtotalAfterDiscount + gst.total);
  const exactTotal = round2(totalBeforeTCS + tcsAmount);
  // The exact total is kept beside the rounded one because the rounding adjustment is the
  // difference between them.
  const totalAmount = roundGrandTotal(exactTotal);

  const childEnabled = ruleSetting.childEnabled !== false;
  // With child pricing off a child counts at 100 percent, like an adult. The infant percentage is
  // kept in both cases.
  const childPricing: PricingRules['childPricing'] = {
    enabled: childEnabled,
    childPercentage: childEnabled ? toNum(ruleSetting.childPercentage, DEFAULT_CHILD_PERCENTAGE) : 100,
    infantPercentage: toNum(ruleSetting.infantPercentage),
  };
  // Starts from the rounded total, so the shares relate to what the customer really pays.
  const perPersonPricing = computePerPersonPricing(totalAmount, travellerCount, { childPricing });
  // Needs the price per adult, so it follows the per-person step. The supplement is reported with
  // the pricing rules and is not added to the total.
  const singleSupplement = computeSingleSupplement(perPersonPricing.pricePerAdult, {
    applicable: ruleSetting.singleApplicable === true,
    type: ruleSetting.singleType,
    value: ruleSetting.singleValue,
  });

  // Has to come after rounding, since a commission may be taken of the final total. For a direct
  // sale the disabled call returns a result of the same shape, with the net rate model and zero
  // amounts.
  const commission = isB2B
    ? computeCommission(totalAmount, commissionSetting, subtotalAfterDiscount)
    : computeB2BCommission({}, { preTaxAmount: 0, totalAmount }, false);
  const margin = computeMarginScheme(opt, subtotalAfterDiscount, marginContext);
  // Markup adjustments are already inside each totalProfit. GST, the levy and the rounding
  // adjustment are left out. For a cost of 40000 sold at 50000, with a discount of 5000 and a
  // commission of 4500, the profit is 10000 - 5000 - 4500 = 500.
  const profit = round2(
    accommodation.totalProfit +
      transportation.totalProfit +
      flights.totalProfit +
      additional.totalProfit -
      discountAmount -
      commission.agentCommission.amount -
      (margin?.vatDue ?? 0),
  );

  // A discount counts as present by its amount, so a percentage of 0 shows none. The profit margin
  // is relative to the discounted value and not rounded, and it is 0 when that value is not
  // positive. The place of supply is given only if there are supply shares.
  return {
    optionId: opt.optionId,
    optionName: opt.optionName,
    accommodationSubtotal: round2(accommodation.finalPrice),
    transportationSubtotal: round2(transportation.finalPrice),
    flightsSubtotal: round2(flights.finalPrice),
    additionalSubtotal: round2(additional.total),
    subtotalBeforeDiscount,
    discountType: discountSetting.type,
    discountValue: discountSetting.value,
    discountAmount,
    discountReason: discountSetting.reason,
    hasDiscount: discountAmount > 0,
    subtotalAfterDiscount,
    accTaxAmount: accTax,
    transTaxAmount: transTax,
    flightTaxAmount: flightTax,
    servicesTaxAmount: addonTaxAmounts.services,
    addonAmounts,
    addonTaxAmounts,
    totalGstAmount: gst.total,
    margin,
    supplyShares: shares,
    outOfScopeAmount: gst.outOfScope,
    placeOfSupply: shares && placeOfSupply(supplyContext),
    tcsApplicable: levy.applicable,
    tcsAmount,
    tcsLevy: levy,
    totalBeforeTCS,
    exactTotal,
    roundingAdjustment: roundingDelta(totalAmount, exactTotal),
    totalAmount,
    totalTaxAmount: round2(gst.total + tcsAmount),
    profit,
    profitMarginPct: subtotalAfterDiscount > 0 ? (profit / subtotalAfterDiscount) * 100 : 0,
    perPersonPricing,
    pricingRules: { childPricing, singleSupplement },
    commission,
    accCostPrice: accommodation.costPrice,
    accSellingPrice: accommodation.sellingPrice,
    accBaseProfit: accommodation.baseProfit,
    accAdjustmentProfit: accommodation.adjustmentProfit,
    accMode: accommodation.mode,
    accIsAdjusted: accommodation.isAdjusted,
    transCostPrice: transportation.costPrice,
    transSellingPrice: transportation.sellingPrice,
    transBaseProfit: transportation.baseProfit,
    transAdjustmentProfit: transportation.adjustmentProfit,
    transMode: transportation.mode,
    transIsAdjusted: transportation.isAdjusted,
    flightCostPrice: flights.costPrice,
    flightSellingPrice: flights.sellingPrice,
    flightBaseProfit: flights.baseProfit,
    flightAdjustmentProfit: flights.adjustmentProfit,
    flightMode: flights.mode,
    flightIsAdjusted: flights.isAdjusted,
    additionalCostPrice: additional.totalCost,
    additionalSellingPrice: additional.totalSelling,
    additionalProfit: additional.totalProfit,
  };
}
