/*
 * Turns a computed package price into the block that is kept with its option, with money as
 * decimal text and rates as plain numbers. The amounts come ready from the pricing result; apart
 * from the overall GST rate and the mode of the add-on markup, little is worked out here.
 * buildPricingUpdate lays out the block and leaves its tax part to taxesOf, and both write amounts
 * through decimalText. The option itself supplies just its other taxes and its calculation method,
 * which are carried over from the earlier block.
 */
import { round2, roundTo } from '@/core/money/moneyRounding';
import type { AdditionalItemsTotals } from './addOnPrices';
import type { MarkupMode } from './componentTotals';
import type { ComponentMarkup, DecimalText, PackagePricing, PackageTaxes } from './PackagePricing';
import type { PackagePricingResult } from './PackagePricingResult';
import type { PricingOption } from './PricingOption';
import { byComponent, type GstRates } from './tax/taxComponents';

/**
 * These terms only describe the taxes and change no amount, so they have to be the ones the result
 * was priced with. A component without a rate is stored with rate 0, even if the result holds tax
 * for it.
 */
type TaxTerms = {
  gstRates?: Partial<GstRates>;
  /**
   * Counts as on when absent; only an explicit false marks GST as not applicable. A margin scheme
   * marks it so in either case.
   */
  primaryTaxEnabled?: boolean;
  taxLabel?: string;
  secondaryLabel?: string;
};

export type PricingUpdateInput = TaxTerms & {
  opt?: PricingOption | null;
  result: PackagePricingResult;
  /**
   * The add-on totals that went into the result. The result keeps sums but no add-on lines, so the
   * markup of each add-on can only come from here.
   */
  additional?: AdditionalItemsTotals | null;
};

/** Sums of doubles can leave a residue such as 5.6e-17, which is nothing, and no decimal text either. */
function decimalText(amount: number): DecimalText {
  // Below 0.000001 JavaScript writes numbers with an exponent: 0.000001 still prints in full,
  // 0.0000001 would become "1e-7". The limit sits exactly there, and Math.abs lets it catch
  // negative residues too.
  return Math.abs(amount) < 1e-6 ? '0' : String(amount);
}

/**
 * The type is "fixed" because the value is the adjustment in currency, not a percentage. In
 * calculated mode the adjustment is 0, so the text is "0".
 */
const markupOf = (value: number, mode: MarkupMode): ComponentMarkup => ({
  type: 'fixed',
  value: decimalText(value),
  mode,
});

/**
 * Object.fromEntries forgets which keys it was given, so the cast restores them; it holds because
 * each key is mapped to exactly one text.
 */
function decimalTexts<Key extends string>(amounts: Record<Key, number>): Record<Key, DecimalText> {
  const texts = Object.entries<number>(amounts).map(([key, amount]) => [key, decimalText(amount)]);
  return Object.fromEntries(texts) as Record<Key, DecimalText>;
}

function taxesOf(result: PackagePricingResult, otherTaxes: readonly unknown[], terms: TaxTerms): PackageTaxes {
  const { margin, placeOfSupply, tcsLevy: levy } = result;
  // The add-on categories are spread beside the three main components so that byComponent can look
  // up any taxable component by its key.
  const taxAmounts = {
    accommodation: result.accTaxAmount,
    transportation: result.transTaxAmount,
    flights: result.flightTaxAmount,
    ...result.addonTaxAmounts,
  };
  // Spreading null adds nothing, so the margin and place of supply keys are absent, not null,
  // where they don't apply. The GST rate is an effective one over the whole discounted value: 2500
  // of tax on 50000 gives 5, even if some components are taxed at other rates. The divisor is at
  // least 1, so a free package doesn't divide by zero.
  return {
    ...(margin && {
      margin: {
        ...margin,
        sellingAmount: decimalText(margin.sellingAmount),
        costAmount: decimalText(margin.costAmount),
        marginAmount: decimalText(margin.marginAmount),
        taxableMargin: decimalText(margin.taxableMargin),
        vatDue: decimalText(margin.vatDue),
      },
    }),
    gst: {
      applicable: terms.primaryTaxEnabled !== false && !margin,
      label: terms.taxLabel ?? 'GST',
      rate: roundTo((result.totalGstAmount / Math.max(result.subtotalAfterDiscount, 1)) * 100, 2),
      amount: decimalText(result.totalGstAmount),
      ...(placeOfSupply && { outOfScopeAmount: decimalText(result.outOfScopeAmount), placeOfSupply }),
      components: byComponent((key) => ({
        rate: terms.gstRates?.[key] ?? 0,
        amount: decimalText(taxAmounts[key]),
      })),
    },
    tcs: {
      applicable: levy.applicable,
      label: terms.secondaryLabel ?? 'TCS',
      mode: levy.mode,
      rate: levy.rate,
      upperRate: levy.upperRate,
      effectiveRate: roundTo(levy.effectiveRate, 2),
      baseAmount: decimalText(round2(levy.baseAmount)),
      excessAmount: decimalText(round2(levy.excessAmount)),
      amount: decimalText(result.tcsAmount),
      reason: levy.reason,
      threshold: decimalText(levy.threshold),
    },
    otherTaxes,
    totalTaxAmount: decimalText(result.totalTaxAmount),
  };
}

/** The block that is stored with a priced option. */
export function buildPricingUpdate({ opt, result, additional, ...terms }: PricingUpdateInput): PackagePricing {
  // Without add-on totals the list of item markups is empty and the add-on markup is 0, while the
  // category subtotals, which come from the result, still show the add-ons.
  const addOns = additional?.items ?? [];
  // One sum over the add-ons of all categories, though it is stored as the services markup. Its
  // mode is judged by the text, so a tiny residue counts as calculated. Adjustments of 500 and
  // -500 also cancel to calculated, while each item keeps its manual mode.
  const addOnMarkup = additional?.totalMarkupAdjustment ?? 0;
  const { addonAmounts, commission, pricingRules } = result;
  return {
    accommodationSubtotal: decimalText(result.accommodationSubtotal),
    transportationSubtotal: decimalText(result.transportationSubtotal),
    flightsSubtotal: decimalText(result.flightsSubtotal),
    sightseeingSubtotal: decimalText(addonAmounts.sightseeing),
    mealsSubtotal: decimalText(addonAmounts.meals),
    servicesSubtotal: decimalText(addonAmounts.services),
    permitsSubtotal: decimalText(addonAmounts.permits),
    miscellaneousSubtotal: decimalText(addonAmounts.miscellaneous),
    accommodationMarkup: markupOf(result.accAdjustmentProfit, result.accMode),
    transportationMarkup: markupOf(result.transAdjustmentProfit, result.transMode),
    flightsMarkup: markupOf(result.flightAdjustmentProfit, result.flightMode),
    servicesMarkup: markupOf(addOnMarkup, decimalText(addOnMarkup) === '0' ? 'calculated' : 'manual'),
    subtotalBeforeDiscount: decimalText(result.subtotalBeforeDiscount),
    discount: {
      type: result.discountType,
      value: decimalText(result.discountValue),
      amount: decimalText(result.discountAmount),
      reason: result.discountReason,
    },
    subtotalAfterDiscount: decimalText(result.subtotalAfterDiscount),
    taxes: taxesOf(result, opt?.pricing?.taxes?.otherTaxes ?? [], terms),
    totalBeforeTCS: decimalText(result.totalBeforeTCS),
    roundingAdjustment: decimalText(result.roundingAdjustment),
    totalAmount: decimalText(result.totalAmount),
    calculationMethod: opt?.pricing?.calculationMethod || 'per_person',
    perPersonPricing: decimalTexts(result.perPersonPricing),
    pricingRules: {
      childPricing: pricingRules.childPricing,
      singleSupplement: {
        ...pricingRules.singleSupplement,
        value: decimalText(pricingRules.singleSupplement.value),
        amount: decimalText(pricingRules.singleSupplement.amount),
      },
    },
    commission: {
      ...commission,
      baseAmount: decimalText(commission.baseAmount),
      agentCommission: {
        type: commission.agentCommission.type,
        value: decimalText(commission.agentCommission.value),
        amount: decimalText(commission.agentCommission.amount),
      },
      netAmountToAgent: decimalText(commission.netAmountToAgent),
      netAmountToOperator: decimalText(commission.netAmountToOperator),
    },
    additionalItemsMarkup: addOns.map((item) => ({
      itemId: item.itemId,
      category: item.category,
      markupType: 'fixed',
      markupValue: decimalText(item.markupAdjustment),
      markupMode: item.isAdjusted ? 'manual' : 'calculated',
    })),
  };
}
