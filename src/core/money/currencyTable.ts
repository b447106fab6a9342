/** How an amount names its currency: "AED 1,500" or "₹1,500". */
export type CurrencyDisplay = 'code' | 'symbol';

/** The locale is the currency's home; amounts are grouped by `moneyLocale`. */
type CurrencyEntry = { locale: string; symbol: string; name: string };

/**
 * The lookups of symbol and name fall back on this entry, so it has a name of its own beside the
 * table.
 */
const INR: CurrencyEntry = { locale: 'en-IN', symbol: '₹', name: 'Indian Rupee' };

/**
 * Keys are in upper case, so a code has to pass through `currencyCode` before a lookup. A currency
 * added here that is written without minor units also belongs in `ZERO_DECIMAL_CURRENCIES`, or
 * `formatCurrency` gives it two decimals.
 */
export const CURRENCY_TABLE: Readonly<Record<string, CurrencyEntry>> = {
  INR,
  AED: { locale: 'ar-AE', symbol: 'AED', name: 'UAE Dirham' },
  AUD: { locale: 'en-AU', symbol: 'A$', name: 'Australian Dollar' },
  CAD: { locale: 'en-CA', symbol: 'C$', name: 'Canadian Dollar' },
  CHF: { locale: 'de-CH', symbol: 'CHF', name: 'Swiss Franc' },
  CNY: { locale: 'zh-CN', symbol: '¥', name: 'Chinese Yuan' },
  EUR: { locale: 'de-DE', symbol: '€', name: 'Euro' },
  GBP: { locale: 'en-GB', symbol: '£', name: 'British Pound' },
  HKD: { locale: 'zh-HK', symbol: 'HK$', name: 'Hong Kong Dollar' },
  IDR: { locale: 'id-ID', symbol: 'Rp', name: 'Indonesian Rupiah' },
  JPY: { locale: 'ja-JP', symbol: '¥', name: 'Japanese Yen' },
  KRW: { locale: 'ko-KR', symbol: '₩', name: 'South Korean Won' },
  MYR: { locale: 'ms-MY', symbol: 'RM', name: 'Malaysian Ringgit' },
  SGD: { locale: 'en-SG', symbol: 'S$', name: 'Singapore Dollar' },
  THB: { locale: 'th-TH', symbol: '฿', name: 'Thai Baht' },
  TWD: { locale: 'zh-TW', symbol: 'NT$', name: 'Taiwan Dollar' },
  USD: { locale: 'en-US', symbol: '$', name: 'US Dollar' },
  VND: { locale: 'vi-VN', symbol: '₫', name: 'Vietnamese Dong' },
};

/**
 * Taken from the table's keys, so a currency added there counts as supported without a second list
 * to keep.
 */
const SUPPORTED_CURRENCY_CODES: readonly string[] = Object.keys(CURRENCY_TABLE).sort();

/** Currencies written without minor units. */
export const ZERO_DECIMAL_CURRENCIES: readonly string[] = ['JPY', 'KRW', 'VND', 'IDR'];

/**
 * A missing or empty code counts as the rupee, and "aed" becomes "AED". Nothing is trimmed or
 * looked up: an unlisted "BRL" comes back as it is.
 */
export function currencyCode(currency: string | null | undefined): string {
  return (currency || 'INR').toUpperCase();
}

/** @public */
export function isSupportedCurrency(code: string | null | undefined): boolean {
  // A missing code turns into an empty text, which is no key, so the answer is false although
  // `currencyCode` would read it as INR.
  return SUPPORTED_CURRENCY_CODES.includes((code ?? '').toUpperCase());
}

function getCurrencySymbol(code?: string | null): string {
  return (CURRENCY_TABLE[currencyCode(code)] ?? INR).symbol;
}

/** @public */
export function getCurrencyName(code?: string | null): string {
  return (CURRENCY_TABLE[currencyCode(code)] ?? INR).name;
}

/**
 * The token comes without a space after it; `formatCompactCurrency` adds one behind a code.
 */
export function getCurrencyDisplayToken(code?: string | null, display: CurrencyDisplay = 'symbol'): string {
  return display === 'code' ? currencyCode(code) : getCurrencySymbol(code);
}
