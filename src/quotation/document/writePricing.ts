/*
 * Fills the stored pricing block of a package option, so that readers find each part even when the
 * form has none. Amounts go through `amountText`, and nested parts are taken as given or replaced
 * by a default. Nothing is calculated here: subtotals, taxes and the total are passed on as they
 * come.
 */
import { amountText } from '@/models/line/storedValues';
import type { StoredMarkup } from '../pricing/PricingOption';
import { byComponent, type PackageTaxComponent } from '../pricing/tax/taxComponents';
import type { DocumentPricing, PricingForm } from './PackageOption';

/**
 * These defaults are handed out by reference, not copied, so the written block must not be changed
 * in place; that would change the default for later calls too.
 */
const NO_MARKUP = { type: 'percentage', value: '0', mode: 'calculated' };
const NO_DISCOUNT = { type: 'none', value: '0', amount: '0', reason: '' };
const NO_TAXES = {
  gst: {
    applicable: false,
    label: 'GST',
    rate: 0,
    amount: '0',
    components: byComponent(() => ({ rate: 0, amount: '0' })),
  },
  // Without a mode: nothing was decided about the levy.
  tcs: { applicable: false, label: 'TCS', rate: 0, amount: '0', reason: '', threshold: 700_000 },
  otherTaxes: [],
  totalTaxAmount: '0',
};
/**
 * Used when `perPersonPricing` is missing as a whole. A block that has some of these prices is
 * kept as it is, without filling in the rest.
 */
const NO_PRICES = {
  pricePerAdult: '0',
  pricePerChild: '0',
  pricePerInfant: '0',
  totalAdultPrice: '0',
  totalChildPrice: '0',
  totalInfantPrice: '0',
};
/**
 * Taken over whole or not at all: rules that are given without `singleSupplement` don't get the
 * one from here.
 */
const DEFAULT_RULES = {
  childPricing: { enabled: true, childPercentage: 70, infantPercentage: 0 },
  singleSupplement: { applicable: false, type: 'percentage', value: '0', amount: '0' },
};
const NO_COMMISSION = {
  applicable: false,
  pricingModel: 'net_rate',
  agentCommission: { type: 'percentage', value: '0', amount: '0' },
  netAmountToOperator: '0',
};

/**
 * A complete markup object wins. Otherwise one is put together from the three flat fields of the
 * part: with `flightsMarkupType` as 'fixed', a value of '500' and no mode, the flights get a fixed
 * markup of 500 in mode 'calculated'.
 */
function markupOf(pricing: PricingForm, part: PackageTaxComponent): StoredMarkup {
  return (
    pricing[`${part}Markup`] || {
      type: pricing[`${part}MarkupType`] || NO_MARKUP.type,
      value: amountText(pricing[`${part}MarkupValue`]),
      mode: pricing[`${part}MarkupMode`] || NO_MARKUP.mode,
    }
  );
}

/** The whole block, whatever the given one lacks. An add-on's markup stands on the add-on, not here. */
export function writePricing(given?: PricingForm | null): DocumentPricing {
  // Null and undefined are read as an empty form, which gives a block made of defaults.
  const pricing = given ?? {};
  // Services take their markup object or the default, without a look at flat fields as for the
  // three parts above it.
  return {
    accommodationSubtotal: amountText(pricing.accommodationSubtotal),
    transportationSubtotal: amountText(pricing.transportationSubtotal),
    flightsSubtotal: amountText(pricing.flightsSubtotal),
    sightseeingSubtotal: amountText(pricing.sightseeingSubtotal),
    mealsSubtotal: amountText(pricing.mealsSubtotal),
    servicesSubtotal: amountText(pricing.servicesSubtotal),
    permitsSubtotal: amountText(pricing.permitsSubtotal),
    miscellaneousSubtotal: amountText(pricing.miscellaneousSubtotal),
    accommodationMarkup: markupOf(pricing, 'accommodation'),
    transportationMarkup: markupOf(pricing, 'transportation'),
    flightsMarkup: markupOf(pricing, 'flights'),
    servicesMarkup: pricing.servicesMarkup || NO_MARKUP,
    subtotalBeforeDiscount: amountText(pricing.subtotalBeforeDiscount),
    discount: pricing.discount || NO_DISCOUNT,
    subtotalAfterDiscount: amountText(pricing.subtotalAfterDiscount),
    taxes: pricing.taxes || NO_TAXES,
    totalBeforeTCS: amountText(pricing.totalBeforeTCS),
    roundingAdjustment: amountText(pricing.roundingAdjustment),
    totalAmount: amountText(pricing.totalAmount),
    calculationMethod: pricing.calculationMethod || 'per_person',
    perPersonPricing: pricing.perPersonPricing || NO_PRICES,
    pricingRules: pricing.pricingRules || DEFAULT_RULES,
    commission: pricing.commission || NO_COMMISSION,
  };
}
