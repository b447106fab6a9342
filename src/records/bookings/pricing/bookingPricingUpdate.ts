/*
 * Turns a computed price into the pricing block that is stored with a booking, and gives the texts
 * that describe it. The update copies the old block, overwrites what was priced and has the taxes
 * built anew; amounts become strings, while rates stay numbers. The block is also input:
 * bookingPricingSettings reads it back at the next edit, so subtotals, rates and levy terms must
 * be written in a form that yields the same settings again. The hash compares two results by their
 * amounts alone.
 */
import { round2, roundTo } from '@/core/money/moneyRounding';
import type { MySettings } from '@/core/settings/MySettings';
import type { MarginSchemeResult } from '@/quotation/pricing/marginScheme';
import { byComponent, TAXABLE_COMPONENT_KEYS, type TaxableComponentKey } from '@/quotation/pricing/tax/taxComponents';

import type { BookingPricingBlock, BookingTaxes } from '../BookingPackage';
import type { BookingPricingResult, BookingPricingSettings } from './computeBookingPricing';

/** What the main tax and the levy are called. */
export type BookingTaxLabels = { taxLabel: string; secondaryLabel: string };

/** A booking keeps the names that it was sold with. */
export function bookingTaxLabels(
  stored?: BookingPricingBlock | null,
  taxSettings?: MySettings['taxSettings'],
): BookingTaxLabels {
  // The fallbacks use ||, so an empty stored label also gives way to the agency's and then to the
  // default.
  return {
    taxLabel: stored?.taxes?.gst?.label || taxSettings?.primaryTax?.label || 'GST',
    secondaryLabel: stored?.taxes?.tcs?.label || taxSettings?.secondaryTax?.label || 'TCS',
  };
}

/** "12% accommodation + 5% transportation". */
export function taxBreakdownText(
  { componentAmounts, gstComponents }: Pick<BookingPricingResult, 'componentAmounts' | 'gstComponents'>,
  labels: Readonly<Record<TaxableComponentKey, string>>,
): string {
  // Components are picked by amount, so one that was sold at a rate of 0 still appears. Their
  // order is that of TAXABLE_COMPONENT_KEYS, not that of the booking.
  return TAXABLE_COMPONENT_KEYS.filter((key) => componentAmounts[key] > 0)
    .map((key) => `${gstComponents[key].rate}% ${labels[key].toLowerCase()}`)
    .join(' + ');
}

/**
 * Only the money fields become strings; the rate, the zone and whatever else the result holds are
 * copied as they are.
 */
const storedMargin = (margin: MarginSchemeResult) => ({
  ...margin,
  sellingAmount: String(margin.sellingAmount),
  costAmount: String(margin.costAmount),
  marginAmount: String(margin.marginAmount),
  taxableMargin: String(margin.taxableMargin),
  vatDue: String(margin.vatDue),
});

/**
 * Builds the whole tax block from the result. Of the stored taxes only the levy's mode and the
 * other taxes are carried over, so an old margin or place of supply disappears when the new price
 * has none.
 */
function taxesOf(
  stored: BookingTaxes | null | undefined,
  result: BookingPricingResult,
  { taxLabel, secondaryLabel }: BookingTaxLabels,
  settings: BookingPricingSettings,
): BookingTaxes {
  const { margin, placeOfSupply, gstAmount, tcsAmount, soldLevy } = result;
  // The main tax rate is a blend over all components: 1,359 on 14,850 is stored as 9.15. Its
  // divisor is at least 1, so an empty booking gets a rate of 0 instead of a division by zero. The
  // sold levy is spread last because its reason must replace the general one. Its base and excess
  // amounts are what soldLevyOf looks for at the next edit; without them the levy's terms would be
  // lost.
  return {
    ...(margin && { margin: storedMargin(margin) }),
    gst: {
      applicable: settings.primaryTaxEnabled && !margin,
      label: taxLabel,
      rate: roundTo((gstAmount / Math.max(result.subtotalAfterDiscount, 1)) * 100, 2),
      amount: String(gstAmount),
      ...(placeOfSupply && { outOfScopeAmount: String(result.outOfScopeAmount), placeOfSupply }),
      components: byComponent((key) => ({
        rate: result.gstComponents[key].rate,
        amount: String(result.gstComponents[key].amount),
      })),
    },
    tcs: {
      applicable: settings.tcsApplicable && !margin,
      label: secondaryLabel,
      mode: stored?.tcs?.mode || 'flat',
      rate: settings.tcsRate,
      amount: String(tcsAmount),
      reason: settings.tcsApplicable ? `${secondaryLabel} applicable` : '',
      // By these the next edit knows the terms again.
      ...(soldLevy && {
        reason: soldLevy.reason,
        threshold: String(soldLevy.threshold),
        upperRate: soldLevy.upperRate,
        effectiveRate: roundTo(soldLevy.effectiveRate, 2),
        baseAmount: String(round2(soldLevy.baseAmount)),
        excessAmount: String(round2(soldLevy.excessAmount)),
      }),
    },
    otherTaxes: stored?.otherTaxes ?? [],
    totalTaxAmount: String(round2(gstAmount + tcsAmount)),
  };
}

/** The stored pricing block after the booking was priced again. What a booking doesn't price stays as it was. */
export function bookingPricingUpdate(
  stored: BookingPricingBlock | null | undefined,
  result: BookingPricingResult,
  labels: BookingTaxLabels,
  settings: BookingPricingSettings,
): BookingPricingBlock {
  // These two fields are taken out so that old figures do not stay beside the new ones. The rest,
  // such as the commission, is kept, and a missing block starts as an empty one.
  const { subtotalBeforeTax: _subtotalBeforeTax, taxAmount: _taxAmount, ...kept } = stored ?? {};
  // The kept fields come first so that the new amounts win. Component subtotals include the manual
  // adjustment, and the next edit gets it back from them: 10,500 stored over lines of 10,000 gives
  // 500. The markup values only repeat it and are not read by bookingPricingSettings. Add-ons have
  // no such adjustment, hence their fixed '0'.
  return {
    ...kept,
    accommodationSubtotal: String(result.accommodationSubtotal),
    transportationSubtotal: String(result.transportationSubtotal),
    flightsSubtotal: String(result.flightsSubtotal),
    additionalSubtotal: String(result.additionalSubtotal),
    sightseeingSubtotal: String(result.componentAmounts.sightseeing),
    mealsSubtotal: String(result.componentAmounts.meals),
    servicesSubtotal: String(result.componentAmounts.services),
    permitsSubtotal: String(result.componentAmounts.permits),
    miscellaneousSubtotal: String(result.componentAmounts.miscellaneous),
    accommodationMarkupType: 'fixed',
    transportationMarkupType: 'fixed',
    flightsMarkupType: 'fixed',
    additionalMarkupType: 'fixed',
    accommodationMarkupValue: String(result.accAdjustmentProfit),
    transportationMarkupValue: String(result.transAdjustmentProfit),
    flightsMarkupValue: String(result.flightAdjustmentProfit),
    additionalMarkupValue: '0',
    accommodationMarkupMode: result.accMode,
    transportationMarkupMode: result.transMode,
    flightsMarkupMode: result.flightMode,
    subtotalBeforeDiscount: String(result.subtotalBeforeDiscount),
    discount: {
      type: result.discountType,
      value: String(result.discountValue),
      amount: String(result.discountAmount),
      reason: result.discountReason,
    },
    subtotalAfterDiscount: String(result.subtotalAfterDiscount),
    taxes: taxesOf(stored?.taxes, result, labels, settings),
    totalBeforeTCS: String(result.totalBeforeTCS),
    roundingAdjustment: String(result.roundingAdjustment),
    totalAmount: String(result.totalAmount),
  };
}

/** One text that is equal for two results exactly when they charge the same, to the cent. @public */
export function bookingPricingHash(result: BookingPricingResult): string {
  // The position of an amount is its only name in the text, so reordering or adding entries makes
  // new hashes differ from any that were kept.
  const amounts = [
    result.accommodationSubtotal,
    result.transportationSubtotal,
    result.flightsSubtotal,
    result.additionalSubtotal,
    result.subtotalBeforeDiscount,
    result.discountAmount,
    result.subtotalAfterDiscount,
    result.gstAmount,
    result.tcsAmount,
    result.roundingAdjustment,
    result.totalAmount,
  ];
  // Two fixed decimals make 1650 into "1650.00" and hide floating-point noise below a cent.
  return JSON.stringify(amounts.map((amount) => amount.toFixed(2)));
}
