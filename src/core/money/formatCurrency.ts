/*
 * Turns a number, or a text that begins with one, into money text. Symbols come from the app's
 * currency table and Intl only groups the digits, so the sign and prefix are put on here by hand.
 * `formatCurrency` writes the full amount and hands over to `formatCompactCurrency` when asked for
 * the short form; the variants for settings and price ranges end in these two. A value that holds
 * no number gives an empty text.
 */
import {
  CURRENCY_TABLE,
  type CurrencyDisplay,
  currencyCode,
  getCurrencyDisplayToken,
  ZERO_DECIMAL_CURRENCIES,
} from './currencyTable';
import { type FractionDigits, groupDigits, readLeadingNumber } from './formatNumber';
import { moneyLocale } from './moneyLocale';

type SymbolOptions = { showSymbol?: boolean; displayFormat?: CurrencyDisplay; showCode?: boolean };
export type CurrencyOptions = SymbolOptions & FractionDigits & { compact?: boolean };

type CurrencySettings = { currency?: string | null } | null | undefined;

/**
 * Largest unit first, because the search takes the first one that the size reaches: in reverse
 * order 12,345,678 would be counted in thousands.
 */
const CRORES = [
  [10_000_000, 'Cr'],
  [100_000, 'L'],
  [1000, 'K'],
] as const;
const BILLIONS = [
  [1_000_000_000, 'B'],
  [1_000_000, 'M'],
  [1000, 'K'],
] as const;

function displayOf({ displayFormat, showCode }: SymbolOptions): CurrencyDisplay {
  // An explicit `displayFormat` outranks `showCode`.
  return displayFormat ?? (showCode ? 'code' : 'symbol');
}

function prefixOf(code: string, display: CurrencyDisplay): string {
  if (display === 'code') return `${code} `;
  const symbol = CURRENCY_TABLE[code]?.symbol ?? code;
  // A symbol that ends in three letters, such as "AED" or an unlisted code, would run into the
  // digits and gets a space; "RM" and "A$" do not.
  return /[A-Z]{3}$/i.test(symbol) ? `${symbol} ` : symbol;
}

/** An amount by the app's own currency table: "-₹1,23,456.50", "AED 1,500.00". */
export function formatCurrency(value: unknown, currency = 'INR', options: CurrencyOptions = {}): string {
  const number = readLeadingNumber(value);
  if (number === null) return '';
  const code = currencyCode(currency);
  // The short form sets its own decimals, so the fraction digits in the options have no effect on
  // it.
  if (options.compact) return formatCompactCurrency(number, code, options);

  const usualDigits = ZERO_DECIMAL_CURRENCIES.includes(code) ? 0 : 2;
  const maximum = options.maximumFractionDigits ?? usualDigits;
  // Capped because a caller may give a maximum of 0 alone: the usual minimum of 2 would then
  // exceed it, and Intl throws.
  const minimum = Math.min(options.minimumFractionDigits ?? usualDigits, maximum);
  try {
    // Grouped without the sign, which has to stand before the symbol: "-₹1,23,456.50".
    const digits = groupDigits(Math.abs(number), moneyLocale(code), minimum, maximum);
    // What shows as zero has no sign.
    const sign = number < 0 && /[1-9]/.test(digits) ? '-' : '';
    return `${sign}${options.showSymbol === false ? '' : prefixOf(code, displayOf(options))}${digits}`;
  } catch (error) {
    console.warn('Currency formatting error:', error);
    return String(number);
  }
}

/** "₹1.23Cr", "₹2.5L", "$2.5M". The unit is chosen before rounding: a rupee short of a crore reads "₹100L". */
export function formatCompactCurrency(value: unknown, currency = 'INR', options: SymbolOptions = {}): string {
  const number = readLeadingNumber(value);
  if (number === null) return '';
  const code = currencyCode(currency);
  const display = displayOf(options);
  const token = options.showSymbol === false ? '' : getCurrencyDisplayToken(code, display);
  // Only a code is set off by a space: "USD 1.5K", but "AED1.5K" when AED is shown as the symbol.
  const prefix = `${number < 0 ? '-' : ''}${token}${token && display === 'code' ? ' ' : ''}`;

  const size = Math.abs(number);
  const unit = (code === 'INR' ? CRORES : BILLIONS).find(([from]) => size >= from);
  // Going back through `Number` drops trailing zeros: 2,500,000 dollars give "2.50" and read
  // "2.5M".
  if (unit) return `${prefix}${Number((size / unit[0]).toFixed(2))}${unit[1]}`;
  return prefix + groupDigits(size, 'en', 0, ZERO_DECIMAL_CURRENCIES.includes(code) ? 0 : 2);
}

/** @public */
export function formatCurrencyWithSettings(
  value: unknown,
  settings: CurrencySettings,
  options?: CurrencyOptions,
): string {
  return formatCurrency(value, settings?.currency || 'INR', options);
}

/** @public */
export function formatCompactCurrencyWithSettings(
  value: unknown,
  settings: CurrencySettings,
  options?: SymbolOptions,
): string {
  return formatCompactCurrency(value, settings?.currency || 'INR', options);
}

/** "₹1,000.00 - ₹2,000.00", in the order given; one amount when the ends are equal or one is missing. @public */
export function formatPriceRange(low: unknown, high: unknown, currency = 'INR', options?: CurrencyOptions): string {
  // A missing or unreadable end is dropped here, and with both gone the result is an empty text.
  const ends = [readLeadingNumber(low), readLeadingNumber(high)].filter((end) => end !== null);
  return [...new Set(ends)].map((end) => formatCurrency(end, currency, options)).join(' - ');
}
