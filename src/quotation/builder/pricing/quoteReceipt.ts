/*
 * Words an already priced package as receipt lines, choosing and labelling amounts without pricing
 * anything again. One export describes tax and levy and leaves the layout to receiptLines; the
 * other builds its own lines for the travellers' prices and a partner's share.
 */
import type { PricedDraftPackage } from '@/quotation/draft/pricePackage';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import type { PriceTexts } from '@/quotation/editors/pricing/priceTexts';
import { type ReceiptLine, receiptLines } from '@/quotation/editors/pricing/receiptLines';
import type { PackagePricingResult } from '@/quotation/pricing/PackagePricingResult';
import type { LevyResult } from '@/quotation/pricing/tax/secondaryLevy';
import { type GstRates, TAX_COMPONENT_LABELS, TAXABLE_COMPONENT_KEYS } from '@/quotation/pricing/tax/taxComponents';

/**
 * Components without a positive amount are left out: with 5% on accommodation, 18% on flights and
 * no other amounts, the note holds just those two rates, joined by a plus. With no amounts at all
 * it is empty.
 */
function rateBreakdown(result: PackagePricingResult, rates: GstRates): string {
  const amounts = {
    accommodation: result.accommodationSubtotal,
    transportation: result.transportationSubtotal,
    flights: result.flightsSubtotal,
    ...result.addonAmounts,
  };
  return TAXABLE_COMPONENT_KEYS.filter((key) => amounts[key] > 0)
    .map((key) => `${rates[key]}% ${TAX_COMPONENT_LABELS[key].toLowerCase()}`)
    .join(' + ');
}

/**
 * Two rates are named only once the upper one applies: 5, 20 and an effective 7.5 read "5% then
 * 20%, 7.50% effective", while a slab without excess reads "5%".
 */
const levyNote = ({ mode, rate, upperRate, excessAmount, effectiveRate }: LevyResult) =>
  mode === 'slab' && excessAmount > 0
    ? `${rate}% then ${upperRate}%, ${effectiveRate.toFixed(2)}% effective`
    : `${rate}%`;

export function quoteReceipt(
  { result, taxContext }: Pick<PricedDraftPackage, 'result' | 'taxContext'>,
  texts: PriceTexts,
): ReceiptLine[] {
  const { taxLabel, secondaryLabel, primaryTaxEnabled, gstRates } = taxContext;
  return receiptLines(
    result,
    {
      taxLabel,
      showsUntaxed: primaryTaxEnabled,
      tax: primaryTaxEnabled ? { amount: result.totalGstAmount, note: rateBreakdown(result, gstRates) } : null,
      levy: result.tcsApplicable
        ? { label: secondaryLabel, amount: result.tcsAmount, note: levyNote(result.tcsLevy) }
        : null,
      insidePrice: 'Inside the price, not shown to the customer.',
    },
    texts,
  );
}

/** Who pays what of the total. */
export function travellerLines(
  { perPersonPricing, pricingRules, commission }: PackagePricingResult,
  pax: QuotationDraft['pax'],
  partner: string,
  { money }: PriceTexts,
): ReceiptLine[] {
  const { pricePerAdult, pricePerChild, pricePerInfant } = perPersonPricing;
  // Without an adult price there are no lines at all, not even for children or commission.
  if (pricePerAdult <= 0) return [];
  const { singleSupplement: single } = pricingRules;
  const kept = commission.agentCommission.amount;
  const quiet = (label: string, amount: string, note?: string): ReceiptLine => ({ label, amount, note, tone: 'quiet' });
  // A condition that fails leaves false or a similar blank in its place, which the filter at the
  // end removes, so the order of the remaining lines is fixed.
  return [
    { label: 'Per adult', amount: money(pricePerAdult), kind: 'subtotal' } as const,
    pax.children > 0 && quiet('Per child', money(pricePerChild)),
    pax.infants > 0 && quiet('Per infant', money(pricePerInfant)),
    single.applicable && single.amount > 0 && quiet('Single supplement', `+${money(single.amount)}`),
    commission.applicable &&
      kept > 0 &&
      quiet('Partner commission', `−${money(kept)}`, `${partner} remits ${money(commission.netAmountToOperator)}`),
  ].filter((line) => !!line);
}
