import { AnswerError } from '@/core/api/apiErrors';
import type { MySettings } from '@/core/settings/MySettings';
import { toNum } from '@/models/line/toNum';
import { ownMarkup } from '@/quotation/pricing/addOnPrices';
import { marginContextFrom } from '@/quotation/pricing/marginScheme';
import { supplyContextFrom } from '@/quotation/pricing/tax/supplyCountry';
import { byComponent, type GstRates, taxRatesFromSettings } from '@/quotation/pricing/tax/taxComponents';
import type { BookingPricingBlock } from '../BookingPackage';
import { flattenAdditionalItems } from '../bookingAddOns';
import type { BookingForm } from '../form/BookingForm';
import type { FormPackage } from '../form/FormPackage';
import type { BookingPriceDraft, BookingPricing } from './BookingPriceDraft';
import { bookingPricingSettings, soldLevyOf } from './bookingPricingSettings';
import { type BookingTaxLabels, bookingPricingUpdate, bookingTaxLabels } from './bookingPricingUpdate';
import {
  type BookingPricingResult,
  type BookingPricingSettings,
  type ComponentSetting,
  computeBookingPricing,
} from './computeBookingPricing';

/** What a price depends on beside the booking itself. */
export type AgencyTaxContext = Pick<MySettings, 'taxSettings' | 'jurisdiction'>;

type PricedForm = Pick<BookingForm, 'selectedPackage'>;

const discountValue = ({ type, value }: BookingPriceDraft['discount']) => (type === 'none' ? 0 : toNum(value));

type Line = { _id?: string | null; sourceAmendmentId?: unknown };

function amendmentLinesOf({ accommodations, transportation, flights, additionalItems }: FormPackage): string[] {
  const lines: Line[] = [...accommodations, ...transportation, ...flights, ...additionalItems];
  return lines.flatMap((line) => (line.sourceAmendmentId && line._id ? line._id : []));
}

/**
 * The package without the lines that amendments added, which would else be charged twice. They are told by their ids:
 * an edited line keeps its id, and a copy of one is the package's own.
 */
export function ownLines(sold: FormPackage, amendmentLines: readonly string[]): FormPackage {
  const isOwn = ({ _id }: Line) => !_id || !amendmentLines.includes(_id);
  return {
    ...sold,
    accommodations: sold.accommodations.filter(isOwn),
    transportation: sold.transportation.filter(isOwn),
    flights: sold.flights.filter(isOwn),
    additionalItems: sold.additionalItems.filter(isOwn),
  };
}

/** A text that changes whenever the booking has to be priced again. */
function inputsKey(selectedPackage: FormPackage, draft: BookingPriceDraft): string {
  const prices = (line: { costPrice?: unknown; sellingPrice?: unknown }) => [
    toNum(line.costPrice),
    toNum(line.sellingPrice),
  ];
  const units = (line: { quantity?: unknown }) => toNum(line.quantity ?? 1);
  const { adjustments, discount, gstRates, primaryTaxEnabled, tcsApplicable, tcsRate } = draft;
  return JSON.stringify([
    selectedPackage.accommodations.map(prices),
    selectedPackage.transportation.map((line) => [...prices(line), units(line)]),
    selectedPackage.flights.map((line) => [...prices(line), units(line)]),
    // Once stored they come back by category, whatever their order was.
    flattenAdditionalItems(selectedPackage.additionalItems)
      .map((item) => [...prices(item), units(item), toNum(item.unitPrice), item.category, ownMarkup(item)])
      .sort(),
    adjustments,
    // The reason moves no price, but is stored with it: left out here, a new one would not be saved.
    [discount.type, discountValue(discount), discount.reason.trim()],
    gstRates && byComponent((key) => toNum(gstRates[key])),
    [primaryTaxEnabled, tcsApplicable, toNum(tcsRate)],
  ]);
}

/** The stored price as a draft, with what priced the booking until now. */
export function seedPricing(form: PricedForm): BookingPricing {
  const { pricing } = form.selectedPackage;
  const amendmentLines = amendmentLinesOf(form.selectedPackage);
  const own = ownLines(form.selectedPackage, amendmentLines);
  const settings = bookingPricingSettings(pricing, own);
  const { discount, gstRates, primaryTaxEnabled, tcsApplicable, tcsRate } = settings;
  const draft: BookingPriceDraft = {
    adjustments: {
      accommodation: settings.accommodation.manualAdjustment,
      transportation: settings.transportation.manualAdjustment,
      flights: settings.flights.manualAdjustment,
    },
    discount: { ...discount, value: discount.value === 0 ? '' : String(discount.value) },
    gstRates: pricing.taxes?.gst?.components ? byComponent((key) => String(gstRates?.[key] ?? 0)) : null,
    primaryTaxEnabled,
    tcsApplicable,
    tcsRate: String(tcsRate),
  };
  return { draft, baseline: inputsKey(own, draft), amendmentLines };
}

export function agencyRates({ taxSettings }: AgencyTaxContext): GstRates {
  return taxRatesFromSettings(taxSettings?.primaryTax);
}

export function settingsOf(
  draft: BookingPriceDraft,
  agency: AgencyTaxContext,
  stored?: BookingPricingBlock,
): BookingPricingSettings {
  const settingOf = (manualAdjustment: number): ComponentSetting => ({
    mode: manualAdjustment === 0 ? 'calculated' : 'manual',
    manualAdjustment,
  });
  const { adjustments, discount, gstRates, primaryTaxEnabled, tcsApplicable } = draft;
  const rates = agencyRates(agency);
  return {
    accommodation: settingOf(adjustments.accommodation),
    transportation: settingOf(adjustments.transportation),
    flights: settingOf(adjustments.flights),
    discount: { type: discount.type, value: discountValue(discount), reason: discount.reason.trim() },
    gstRates: byComponent((key) => toNum(gstRates?.[key] ?? rates[key])),
    primaryTaxEnabled,
    tcsApplicable,
    tcsRate: toNum(draft.tcsRate),
    soldLevy: soldLevyOf(stored, toNum(draft.tcsRate)),
  };
}

export type PricedBooking = {
  settings: BookingPricingSettings;
  result: BookingPricingResult;
  labels: BookingTaxLabels;
};

/** An adjustment goes with the lines that it was made for: without a hotel there is nothing to mark up. */
function adjustmentsOf({ selectedPackage, _pricing }: BookingForm): BookingPriceDraft['adjustments'] {
  const { accommodation, transportation, flights } = _pricing.draft.adjustments;
  return {
    accommodation: selectedPackage.accommodations.length > 0 ? accommodation : 0,
    transportation: selectedPackage.transportation.length > 0 ? transportation : 0,
    flights: selectedPackage.flights.length > 0 ? flights : 0,
  };
}

export function priceForm(form: BookingForm, agency: AgencyTaxContext): PricedBooking {
  const { selectedPackage, tripDetails } = form;
  const draft = { ...form._pricing.draft, adjustments: adjustmentsOf(form) };
  const settings = settingsOf(draft, agency, selectedPackage.pricing);
  const result = computeBookingPricing({
    selectedPackage: ownLines(selectedPackage, form._pricing.amendmentLines),
    settings,
    supplyContext: supplyContextFrom(agency.jurisdiction, tripDetails.supplyCountry),
    marginContext: marginContextFrom(agency.jurisdiction, tripDetails.supplyCountry),
    commission: selectedPackage.pricing.commission,
  });
  return { settings, result, labels: bookingTaxLabels(selectedPackage.pricing, agency.taxSettings) };
}

export function pricingChanged({ selectedPackage, _pricing }: BookingForm): boolean {
  return inputsKey(ownLines(selectedPackage, _pricing.amendmentLines), _pricing.draft) !== _pricing.baseline;
}

/**
 * The form with its price worked out again, or the very same form when nothing changed that prices it. Without the
 * agency's settings there is no new price, and nothing may be saved: it fails with a text for the user.
 */
export function withPricing(form: BookingForm, agency: AgencyTaxContext | null): BookingForm {
  if (!pricingChanged(form)) return form;
  if (!agency) {
    throw new AnswerError(
      'Your agency’s tax settings have not loaded, so the new price cannot be worked out. Try again.',
    );
  }
  const { settings, result, labels } = priceForm(form, agency);
  const pricing = bookingPricingUpdate(form.selectedPackage.pricing, result, labels, settings);
  return { ...form, selectedPackage: { ...form.selectedPackage, pricing } };
}
