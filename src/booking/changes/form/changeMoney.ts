import { round2 } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';
import type { MySettings } from '@/core/settings/MySettings';
import { TAX_COMPONENT_LABELS, taxRatesFromSettings } from '@/quotation/pricing/tax/taxComponents';

import type { ChangeCategory } from '../amendment/amendmentVocabulary';
import { type AmendmentForm, categoryOf, isServiceIntent, itemTypeOf } from './AmendmentForm';

export type ChangeTax = { label: string; rate: number };

const DEFAULT_RATE = 5;

export function taxOf(settings: MySettings['taxSettings'], category: ChangeCategory): ChangeTax {
  const { enabled, label, components } = settings?.primaryTax ?? {};
  const stored = components?.[category === 'additional_service' ? 'services' : category];
  const isUntaxed = enabled === false || stored === null;
  return { label: label || 'GST', rate: isUntaxed ? 0 : (toNumber(stored) ?? DEFAULT_RATE) };
}

/** What quotations tax this kind of service with, where the chosen category has another rate. */
export function quotedTaxNote(form: AmendmentForm, settings: MySettings | undefined): string | null {
  const { taxSettings, jurisdiction } = settings ?? {};
  const tax = taxSettings?.primaryTax;
  // Under a margin scheme, too, quotations carry no tax.
  const isTaxed = tax?.enabled !== false && !jurisdiction?.marginScheme?.applies;
  if (!settings || !isTaxed || !isServiceIntent(form)) return null;
  const { quotedAs } = itemTypeOf(form);
  const rate = taxRatesFromSettings(tax)[quotedAs];
  if (rate === taxOf(taxSettings, categoryOf(form)).rate) return null;
  return `Your quotations tax ${TAX_COMPONENT_LABELS[quotedAs].toLowerCase()} with ${rate}%.`;
}

/** A typed amount, its commas read as grouping: 0 for a blank, null for what is no number. */
export const typedAmount = (text: string): number | null => toNumber(text.replaceAll(',', '').trim() || '0');

const SIGNS = { charge: 1, credit: -1, none: 0 };

/** For one unit, negative for a credit. */
export function signedPrices({ direction, costPrice, sellingPrice }: AmendmentForm) {
  const signed = (text: string) => (typedAmount(text) ?? 0) * SIGNS[direction] || 0;
  return { costPrice: signed(costPrice), sellingPrice: signed(sellingPrice) };
}

/** The estimate that shows while the form is filled in; a credit carries no tax in it. */
export function formMoney(form: AmendmentForm, rate: number) {
  const { costPrice, sellingPrice } = signedPrices(form);
  const selling = round2(sellingPrice * form.quantity);
  const cost = round2(costPrice * form.quantity);
  const tax = selling > 0 ? round2((selling * rate) / 100) : 0;
  return { selling, cost, margin: round2(selling - cost), tax, total: round2(selling + tax) };
}
