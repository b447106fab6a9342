import type { CurrencyDisplay } from './currencyTable';
import { formatCurrency } from './formatCurrency';
import { type FractionDigits, groupDigits, readLeadingNumber } from './formatNumber';
import { moneyLocale } from './moneyLocale';

/** No decimals for an amount that is whole once rounded, else exactly `places`. */
function moneyFractionDigits(value: number | null | undefined, places = 2): Required<FractionDigits> {
  const scale = 10 ** places;
  const whole = Number.isInteger(Math.round(((value ?? 0) + Number.EPSILON) * scale) / scale);
  const digits = whole ? 0 : places;
  return { minimumFractionDigits: digits, maximumFractionDigits: digits };
}

/**
 * The amount as documents and messages show it, by the app's own currency table. Unlike the `formatMoney` of screens it
 * looks whether an amount is whole after rounding: 1234.999 reads "₹1,235".
 * @public
 */
export function formatDocumentMoney(
  value: unknown,
  currency = 'INR',
  displayFormat: CurrencyDisplay = 'symbol',
): string {
  const number = readLeadingNumber(value);
  return formatCurrency(number, currency, { displayFormat, ...moneyFractionDigits(number) });
}

/** The grouped amount without a symbol: "1,23,456.78". Takes a currency or a locale such as "en-GB". */
export function formatMoneyAmount(value: unknown, currencyOrLocale?: string | null): string {
  const number = readLeadingNumber(value) ?? 0;
  const locale = currencyOrLocale?.includes('-') ? currencyOrLocale : moneyLocale(currencyOrLocale);
  const digits = moneyFractionDigits(number).maximumFractionDigits;
  return groupDigits(number, locale, digits, digits);
}
