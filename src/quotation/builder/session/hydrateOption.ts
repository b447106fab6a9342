/*
 * Reads one stored package option into the option that the form holds. Its lines go through the
 * line hydrators, its pricing is laid over the blank pricing, and older flat keys for markups,
 * subtotals and tax fill the places of today's nested ones. The result is built key by key, so a
 * key of the option that is not named in it is dropped.
 */
import { isGiven } from '@/core/values/isGiven';
import { POLICY_SECTIONS } from '../../document/policySections';
import { byComponent } from '../../pricing/tax/taxComponents';
import { hydrateAddOns, hydrateStay, hydrateTransfer, withPrices } from './hydrateLines';
import { BLANK_PRICING } from './initialState';
import { amountsOf, decimalText, type Fields, fieldsOf, recordsOf, storedOr } from './storedParts';
import { deriveTransportDays, withLineIds } from './transportLineIds';

/**
 * Picks the top-level keys of the blank pricing whose value is exactly '0'. A new amount with that
 * default is thus read as a decimal text without a change here; nested amounts are not reached.
 */
const AMOUNTS = Object.entries(BLANK_PRICING).flatMap(([key, value]) => (value === '0' ? key : []));

/** The rates of an option without any. */
const USUAL_TAX_COMPONENTS = {
  accommodation: { rate: 12, amount: '0' },
  transportation: { rate: 5, amount: '0' },
  flights: { rate: 5, amount: '0' },
  services: { rate: 18, amount: '0' },
};

/** Older options store one rate, which holds for all their lines, and one amount of tax. */
function oldTaxes({ taxRate, taxAmount }: Fields): Fields {
  const amount = decimalText(taxAmount);
  // A stored rate of 0 counts as given and taxes nothing; only an option without a rate falls back
  // to the usual ones.
  const components = isGiven(taxRate) ? byComponent(() => ({ rate: taxRate, amount: '0' })) : USUAL_TAX_COMPONENTS;
  const gst = { applicable: true, rate: taxRate || 0, amount, components };
  return { ...BLANK_PRICING.taxes, gst, totalTaxAmount: amount };
}

function hydratePricing(pricing: Fields): Fields {
  // An older `accommodationMarkupType` of 'fixed' with a value of 2000 gives { type: 'fixed',
  // value: '2000' }.
  const markupOf = (key: string) =>
    pricing[key] || { type: pricing[`${key}Type`] || 'percentage', value: decimalText(pricing[`${key}Value`]) };
  // Later keys win, so the fallbacks must follow the two spreads. With only `subtotalBeforeTax`
  // 50000 stored, both subtotals become '50000'.
  return {
    ...storedOr(BLANK_PRICING, pricing),
    ...amountsOf(pricing, ...AMOUNTS),
    accommodationMarkup: markupOf('accommodationMarkup'),
    transportationMarkup: markupOf('transportationMarkup'),
    flightsMarkup: markupOf('flightsMarkup'),
    subtotalBeforeDiscount: decimalText(pricing.subtotalBeforeDiscount || pricing.subtotalBeforeTax),
    subtotalAfterDiscount: decimalText(pricing.subtotalAfterDiscount || pricing.subtotalBeforeTax),
    taxes: pricing.taxes || oldTaxes(pricing),
    totalBeforeTCS: decimalText(pricing.totalBeforeTCS || pricing.totalAmount),
  };
}

/** The sections that an option words for itself, under `policies`; nothing where it has none. */
function loadedPolicies(stored: unknown): { policies?: Fields } {
  const own = Object.entries(fieldsOf(stored)).filter(
    ([key, value]) => POLICY_SECTIONS.some((section) => section === key) && value && typeof value === 'object',
  );
  return own.length > 0 ? { policies: Object.fromEntries(own) } : {};
}

export function hydrateOption(option: Fields): Fields {
  // The days are derived from these same lines, so the ids have to be given first.
  const transportation = withLineIds(recordsOf(option.transportation).map(hydrateTransfer));
  return {
    optionId: option.optionId,
    optionName: option.optionName,
    isRecommended: option.isRecommended || false,
    ...loadedPolicies(option.policies),
    accommodations: recordsOf(option.accommodations).map(hydrateStay),
    transportation,
    flights: recordsOf(option.flights).map(withPrices),
    additionalItems: hydrateAddOns(option.additionalItems),
    pricing: hydratePricing(fieldsOf(option.pricing)),
    transportDays: deriveTransportDays(transportation),
  };
}
