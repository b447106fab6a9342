/*
 * Turns the lines of a sold package and its settings into a full price breakdown. Cost and selling
 * totals are gathered per component, marked up, joined with the add-ons, then discounted, taxed,
 * levied and rounded to whole units, in that order, because the later amounts are worked out from
 * the earlier ones. A margin context switches off both GST and the levy, and the VAT due under the
 * margin scheme comes off the profit instead. The commission is settled last, since it reads the
 * final total. The outcome is one flat record that repeats the settings behind the figures beside
 * the figures themselves.
 */
import { round2, roundGrandTotal, roundingDelta } from '@/core/money/moneyRounding';
import { type StoredAmount, toNum } from '@/models/line/toNum';
import { type AdditionalItemsTotals, amountsByCategory } from '@/quotation/pricing/addOnPrices';
import { type CommissionTerms, commissionNow } from '@/quotation/pricing/commission';
import {
  type ComponentTotals,
  calculateItemPrice,
  computeAccommodationTotals,
  type MarkupMode,
} from '@/quotation/pricing/componentTotals';
import { computeMarginScheme, type MarginContext, type MarginSchemeResult } from '@/quotation/pricing/marginScheme';
import type { PricingOption } from '@/quotation/pricing/PricingOption';
import type { DiscountSetting } from '@/quotation/pricing/packageInputs';
import { packageGst } from '@/quotation/pricing/tax/packageGst';
import { computeSecondaryLevy, type LevyConfig, type LevyResult } from '@/quotation/pricing/tax/secondaryLevy';
import { placeOfSupply, type SupplyContext } from '@/quotation/pricing/tax/supplyCountry';
import { supplyShares } from '@/quotation/pricing/tax/supplyShares';
import {
  byComponent,
  type GstRates,
  type PackageTaxComponent,
  type TaxableComponentKey,
} from '@/quotation/pricing/tax/taxComponents';

import { computeAdditionalItems } from '../bookingAddOns';

/** What pricing reads of the package sold, stored or in an edit form. */
export type BookedPackage = Omit<PricingOption, 'pricing'>;

/** In manual mode the adjustment is added to the selling total of the component's lines. */
export type ComponentSetting = { mode: MarkupMode; manualAdjustment: number };

/** What prices a booking besides its lines. Rates are in per cent. */
export type BookingPricingSettings = Record<PackageTaxComponent, ComponentSetting> & {
  discount: DiscountSetting;
  gstRates: GstRates;
  /**
   * Governs GST alone; with a margin context GST stays off even where this is true.
   */
  primaryTaxEnabled: boolean;
  /**
   * Decides the levy only where soldLevy is null.
   */
  tcsRate: number;
  /**
   * Gates the sold levy as well as the flat one.
   */
  tcsApplicable: boolean;
  /** The terms of a levy that is still the one sold. Any other is flat, on the whole total after tax. */
  soldLevy: LevyConfig | null;
};

/**
 * Builds the flat field names for one component: 'acc' gives accCostPrice, accMode, accIsAdjusted
 * and so on. A suffix added here has to be filled in for all three prefixes in the object that
 * computeBookingPricing returns, or it no longer compiles.
 */
type ComponentFigures<Prefix extends string> = Record<
  `${Prefix}${'CostPrice' | 'SellingPrice' | 'BaseProfit' | 'AdjustmentProfit'}`,
  number
> &
  Record<`${Prefix}Mode`, MarkupMode> &
  Record<`${Prefix}IsAdjusted`, boolean>;

/** Like a quotation's, the price is rounded to cents at each step, so that both come to the same total. */
export type BookingPricingResult = ComponentFigures<'acc'> &
  ComponentFigures<'trans'> &
  ComponentFigures<'flight'> & {
    additionalCalculations: AdditionalItemsTotals;
    /**
     * The component's final price, with its adjustment; accSellingPrice is the selling price that
     * calculateItemPrice reports apart from it.
     */
    accommodationSubtotal: number;
    transportationSubtotal: number;
    flightsSubtotal: number;
    additionalSubtotal: number;
    subtotalBeforeDiscount: number;
    discountType: DiscountSetting['type'];
    discountValue: number;
    discountAmount: number;
    discountReason: string;
    /**
     * Follows the amount, not the type: 10 per cent of an empty booking is 0, so this is false.
     */
    hasDiscount: boolean;
    subtotalAfterDiscount: number;
    /** Before the discount. */
    componentAmounts: Record<TaxableComponentKey, number>;
    /**
     * The rate is the one in the settings, even where GST is not charged.
     */
    gstComponents: Record<TaxableComponentKey, { rate: number; amount: number }>;
    gstAmount: number;
    /** The discounted value that is supplied, and so taxed, in another country. */
    outOfScopeAmount: number;
    /**
     * Null where no supply context was given.
     */
    placeOfSupply: { homeCountry: string; tripCountry: string } | null;
    margin: MarginSchemeResult | null;
    totalBeforeTCS: number;
    tcsAmount: number;
    /** What a levy on the terms sold comes to. */
    soldLevy: LevyResult | null;
    /**
     * The total with tax and levy in cents, before it is rounded to whole units.
     */
    exactTotal: number;
    roundingAdjustment: number;
    /** In whole currency units. */
    totalAmount: number;
    /** What a trade partner keeps of it. */
    commission: number;
    /**
     * GST, the levy and the final rounding play no part in it. Component and add-on profits of
     * 1500, less a discount of 200, a commission of 100 and margin VAT of 50, leave 1150.
     */
    profit: number;
    additionalCostPrice: number;
    additionalSellingPrice: number;
    additionalProfit: number;
  };

type PricedLine = { costPrice?: StoredAmount; sellingPrice?: StoredAmount; quantity?: StoredAmount };

const sumOf = (amounts: readonly number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

/** The charges beside a transport line's price, such as tolls, cost a booking nothing. */
function unitTotals(lines: readonly PricedLine[] | null | undefined): ComponentTotals {
  // Price times quantity, summed over the lines: 100 × 3 and 50 × 1 come to 350. A missing list
  // comes to 0.
  const totalOf = (price: 'costPrice' | 'sellingPrice') =>
    sumOf((lines ?? []).map((line) => toNum(line[price]) * toNum(line.quantity, 1)));
  return { cost: totalOf('costPrice'), selling: totalOf('sellingPrice') };
}

/**
 * Accommodation has a calculation of its own, while transport and flights share the plain price
 * times quantity. These are the totals before any markup setting is applied.
 */
export function componentLineTotals(booked?: BookedPackage | null): Record<PackageTaxComponent, ComponentTotals> {
  return {
    accommodation: computeAccommodationTotals(booked),
    transportation: unitTotals(booked?.transportation),
    flights: unitTotals(booked?.flights),
  };
}

/** May exceed the subtotal. */
function discountAmountOf({ type, value }: DiscountSetting, subtotal: number): number {
  // Type 'none' wins over a value that is still filled in. Otherwise 10 per cent of 1250 is 125,
  // while a fixed value is taken as it stands, whatever the subtotal.
  if (type === 'none') return 0;
  return round2(type === 'percentage' ? (subtotal * toNum(value)) / 100 : toNum(value));
}

/**
 * The price of a booking. A quotation's engine has rules of its own: it caps the discount, and its levy is on the price
 * before tax.
 */
export function computeBookingPricing({
  selectedPackage,
  settings,
  supplyContext,
  marginContext,
  commission: agreed,
}: {
  selectedPackage?: BookedPackage | null;
  settings: BookingPricingSettings;
  supplyContext?: SupplyContext | null;
  marginContext?: MarginContext | null;
  commission?: CommissionTerms | null;
}): BookingPricingResult {
  const lines = componentLineTotals(selectedPackage);
  const priceOf = (component: PackageTaxComponent) =>
    calculateItemPrice(lines[component].cost, lines[component].selling, settings[component]);
  const accommodation = priceOf('accommodation');
  const transportation = priceOf('transportation');
  const flights = priceOf('flights');
  const additional = computeAdditionalItems(selectedPackage?.additionalItems);
  const { discount } = settings;

  // Add-ons join with their own total, as they have no markup setting among the components.
  const subtotalBeforeDiscount = round2(
    accommodation.finalPrice + transportation.finalPrice + flights.finalPrice + additional.total,
  );
  const discountAmount = discountAmountOf(discount, subtotalBeforeDiscount);
  // Not held at zero: a fixed discount of 150 on a subtotal of 100 gives -50.
  const subtotalAfterDiscount = round2(subtotalBeforeDiscount - discountAmount);

  // These stay undiscounted because packageGst gets the discount separately, as a ratio. The
  // add-ons are spread in by category, so that each category can have its own rate.
  const componentAmounts = {
    accommodation: accommodation.finalPrice,
    transportation: transportation.finalPrice,
    flights: flights.finalPrice,
    ...amountsByCategory(additional.items),
  };
  const shares = supplyContext ? supplyShares(selectedPackage, supplyContext) : null;
  const rates = byComponent((key) => toNum(settings.gstRates[key]));
  // With a subtotal of 1000 and a discount of 100 the ratio is 900 / 1000 = 0.9. A subtotal of
  // zero would mean dividing by zero, so the ratio is then 1.
  const gst = packageGst(componentAmounts, {
    rates,
    taxed: settings.primaryTaxEnabled && !marginContext,
    discountRatio: subtotalBeforeDiscount > 0 ? subtotalAfterDiscount / subtotalBeforeDiscount : 1,
    shares,
  });

  const totalBeforeTCS = round2(subtotalAfterDiscount + gst.total);
  const hasLevy = settings.tcsApplicable && !marginContext;
  // The sold levy is worked out on the discounted price before tax, unlike the flat one.
  // forceApplicable comes after the spread so that it overrides whatever the stored terms say.
  const soldLevy =
    hasLevy && settings.soldLevy
      ? computeSecondaryLevy(subtotalAfterDiscount, { ...settings.soldLevy, forceApplicable: true })
      : null;
  // A total after tax of 10500 at 5 per cent gives 525.
  const flatLevy = hasLevy ? (totalBeforeTCS * toNum(settings.tcsRate)) / 100 : 0;
  // A sold levy of 0 stands, because ?? falls back to the flat levy only where there is no sold
  // levy at all.
  const tcsAmount = round2(soldLevy?.amount ?? flatLevy);
  const exactTotal = round2(totalBeforeTCS + tcsAmount);
  const totalAmount = roundGrandTotal(exactTotal);

  const margin = computeMarginScheme(selectedPackage, subtotalAfterDiscount, marginContext);
  // Has to follow the rounding, as it takes the whole-unit total along with the discounted
  // subtotal.
  const commission = commissionNow({ commission: agreed, subtotalAfterDiscount, totalAmount }).agentCommission.amount;

  return {
    additionalCalculations: additional,
    accommodationSubtotal: accommodation.finalPrice,
    transportationSubtotal: transportation.finalPrice,
    flightsSubtotal: flights.finalPrice,
    additionalSubtotal: additional.total,
    subtotalBeforeDiscount,
    discountType: discount.type,
    discountValue: discount.value,
    discountAmount,
    discountReason: discount.reason,
    hasDiscount: discountAmount > 0,
    subtotalAfterDiscount,
    componentAmounts,
    gstComponents: byComponent((key) => ({ rate: rates[key], amount: gst.byComponent[key] })),
    gstAmount: gst.total,
    outOfScopeAmount: gst.outOfScope,
    placeOfSupply: shares && placeOfSupply(supplyContext),
    margin,
    totalBeforeTCS,
    tcsAmount,
    soldLevy,
    exactTotal,
    roundingAdjustment: roundingDelta(totalAmount, exactTotal),
    totalAmount,
    commission,
    profit:
      accommodation.totalProfit +
      transportation.totalProfit +
      flights.totalProfit +
      additional.totalProfit -
      discountAmount -
      commission -
      (margin?.vatDue ?? 0),

    accCostPrice: accommodation.costPrice,
    accSellingPrice: accommodation.sellingPrice,
    accBaseProfit: accommodation.baseProfit,
    accAdjustmentProfit: accommodation.adjustmentProfit,
    accMode: settings.accommodation.mode,
    accIsAdjusted: accommodation.isAdjusted,
    transCostPrice: transportation.costPrice,
    transSellingPrice: transportation.sellingPrice,
    transBaseProfit: transportation.baseProfit,
    transAdjustmentProfit: transportation.adjustmentProfit,
    transMode: settings.transportation.mode,
    transIsAdjusted: transportation.isAdjusted,
    flightCostPrice: flights.costPrice,
    flightSellingPrice: flights.sellingPrice,
    flightBaseProfit: flights.baseProfit,
    flightAdjustmentProfit: flights.adjustmentProfit,
    flightMode: settings.flights.mode,
    flightIsAdjusted: flights.isAdjusted,
    additionalCostPrice: additional.totalCost,
    additionalSellingPrice: additional.totalSelling,
    additionalProfit: additional.totalProfit,
  };
}
