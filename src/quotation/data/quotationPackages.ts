import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';
import { plural } from '@/core/text/plural';
import { flattenAdditionalItems } from '@/models/extras/AdditionalItem';
import { toNum } from '@/models/line/toNum';
import { computePackageProfit } from '@/models/package/packageCost';
import type { PackageOptionForm } from '../document/PackageOption';
import { findPackage } from '../document/policySections';
import type { QuotationRecord } from './QuotationRecord';

/** The package that the customer chose, else the first. */
export const primaryPackage = (
  quotation: Pick<QuotationRecord, 'packageOptions' | 'selectedPackageId'>,
): PackageOptionForm | undefined => findPackage(quotation) ?? undefined;

export const packageName = ({ optionName }: PackageOptionForm, index: number): string =>
  optionName?.trim() || `Option ${index + 1}`;

/** An open quotation may name a package, too: it is agreed once the customer has accepted. */
export const isPackageAgreed = ({ status, selectedPackageId }: QuotationRecord): boolean =>
  (status === 'accepted' || status === 'converted') && !!selectedPackageId;

/** What the package costs the customer; null while it has no price. */
export function packageTotal({ pricing }: PackageOptionForm): number | null {
  const total = toNumber(pricing?.totalAmount);
  return total !== null && total > 0 ? total : null;
}

/** In whole units of the agency's currency. "no_cost": nobody has said what the package costs the agency. */
export type QuotedProfit = { kind: 'no_cost' } | { kind: 'profit' | 'loss'; amount: number; marginPct: number };

export function packageProfit(option: PackageOptionForm | null | undefined): QuotedProfit | null {
  if (!option) return null;
  const { isPriced, netSales, totalCost, grossProfit, marginPct } = computePackageProfit(option);
  if (!isPriced || netSales <= 0) return null;
  if (totalCost <= 0) return { kind: 'no_cost' };
  const amount = Math.round(grossProfit);
  return { kind: amount < 0 ? 'loss' : 'profit', amount: Math.abs(amount), marginPct };
}

export function packageContents(option: PackageOptionForm): string {
  const contents: [number | undefined, string][] = [
    [option.accommodations?.length, 'hotel'],
    [option.transportation?.length, 'transfer'],
    [option.flights?.length, 'flight'],
    [flattenAdditionalItems(option.additionalItems).length, 'add-on'],
  ];
  return contents.flatMap(([count, noun]) => (count ? [plural(count, noun)] : [])).join(' · ');
}

/** The customer's currency and what one unit of it costs; null where they pay in the agency's, or no rate is set. */
export function customerCurrencyOf({ currency }: QuotationRecord): { code: string; rate: number } | null {
  const code = currency?.customerCurrency;
  const rate = toNum(currency?.exchangeRate);
  return code && code !== currency?.baseCurrency && rate > 0 ? { code, rate } : null;
}

/** The amount in the customer's currency, where they have one of their own. */
export function customerAmount(
  quotation: QuotationRecord,
  amount: number | null,
): { amount: number; currency: string } | null {
  const foreign = customerCurrencyOf(quotation);
  return foreign && amount !== null ? { amount: round2(amount / foreign.rate), currency: foreign.code } : null;
}

/** The package's price as the customer reads it, where they have a currency of their own; else empty. */
export function customerPriceText(quotation: QuotationRecord, option: PackageOptionForm | undefined): string {
  const price = option && customerAmount(quotation, packageTotal(option));
  return price ? `${formatMoney(price.amount, price.currency)} for the customer` : '';
}

/** The price that stood when the customer accepted. */
export const agreedAmount = ({ workflow }: QuotationRecord): number | null =>
  toNumber(workflow?.acceptanceEvidence?.priceSnapshot?.totalAmount);
