import { currencyCode } from './currencyTable';
import { moneyLocale } from './moneyLocale';

export type FractionDigits = { minimumFractionDigits?: number; maximumFractionDigits?: number };

const formats = new Map<string, Intl.NumberFormat>();

/** Zero for what shows as zero: sums leave traces such as -0.0000001, and nobody owes "-0.00". */
export function withoutTraces(number: number, decimals: number): number {
  return Math.abs(number) * 10 ** decimals < 0.5 ? 0 : number;
}

/** Groups the digits by the locale; throws where the platform refuses the number of decimals. */
export function groupDigits(number: number, locale: string, minimum: number, maximum: number): string {
  const key = `${locale} ${minimum} ${maximum}`;
  let format = formats.get(key);
  if (!format) {
    format = new Intl.NumberFormat(locale, { minimumFractionDigits: minimum, maximumFractionDigits: maximum });
    formats.set(key, format);
  }
  return format.format(withoutTraces(number, maximum));
}

/** A number, or the number that a text begins with ("12.5 kg"); null when there is none. */
export function readLeadingNumber(value: unknown): number | null {
  if (value === undefined || value === null || value === '') return null;
  const number = typeof value === 'string' ? Number.parseFloat(value) : value;
  if (typeof number === 'number' && Number.isFinite(number)) return number;
  console.warn('Invalid currency value:', value);
  return null;
}

/** A plain number, grouped as amounts of the currency are. */
export function formatNumber(value: unknown, currency = 'INR', options: FractionDigits = {}): string {
  const number = readLeadingNumber(value);
  if (number === null) return '';
  const { minimumFractionDigits = 0, maximumFractionDigits = 2 } = options;
  return groupDigits(number, moneyLocale(currencyCode(currency)), minimumFractionDigits, maximumFractionDigits);
}

/** @public */
export function formatPercentage(value: unknown, options: { decimals?: number; showSign?: boolean } = {}): string {
  const number = readLeadingNumber(value);
  if (number === null) return '';
  return `${options.showSign && number > 0 ? '+' : ''}${number.toFixed(options.decimals ?? 1)}%`;
}
