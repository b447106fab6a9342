import { groupDigits } from '@/core/money/formatNumber';

export const isNumber = (value: unknown): value is number => Number.isFinite(value);

/** Halves go away from zero. */
export const toTenths = (value: number): number => (Math.sign(value) * Math.round(Math.abs(value) * 10)) / 10 || 0;

/** Without decimals: in lakhs and crores beside rupees, in thousands beside any other currency. */
export const grouped = (value: number, currency = 'INR'): string =>
  groupDigits(Math.round(value), currency === 'INR' ? 'en-IN' : 'en', 0, 0);

const CURRENCY_SYMBOLS: Readonly<Record<string, string>> = {
  INR: '₹',
  USD: '$',
  EUR: '€',
  GBP: '£',
  AUD: 'A$',
  SGD: 'S$',
};

const INDIAN_UNITS = [
  { from: 1e7, unit: 1e7, suffix: 'Cr' },
  { from: 1e5, unit: 1e5, suffix: 'L' },
];

const UNITS = [
  { from: 1e9, unit: 1e9, suffix: 'B' },
  { from: 1e6, unit: 1e6, suffix: 'M' },
  { from: 1e4, unit: 1e3, suffix: 'K' },
];

/** "₹12.3L", "−$45.7K". */
export function compactMoney(amount: unknown, currency = 'INR'): string {
  if (!isNumber(amount)) return '';
  const size = Math.abs(amount);
  const prefix = `${amount < 0 ? '−' : ''}${CURRENCY_SYMBOLS[currency] ?? `${currency} `}`;
  const scale = (currency === 'INR' ? INDIAN_UNITS : UNITS).find(({ from }) => size >= from);
  if (!scale) return prefix + grouped(size, currency);
  const scaled = size / scale.unit;
  return `${prefix}${scaled >= 100 ? Math.round(scaled) : Math.round(size / (scale.unit / 10)) / 10}${scale.suffix}`;
}

export type Direction = 'up' | 'down' | 'flat';

/** A change in per cent as it is told: whole from 10 on. `size` is without the sign, `signed` with it. */
export function roundedChange(percent: number): { direction: Direction; size: string; signed: string } {
  const rounded = Math.abs(percent) >= 10 ? Math.round(percent) : toTenths(percent);
  const size = `${Math.abs(rounded)}%`;
  if (rounded === 0) return { direction: 'flat', size, signed: size };
  return rounded > 0 ? { direction: 'up', size, signed: `+${size}` } : { direction: 'down', size, signed: `−${size}` };
}

export type GrowthReading = { direction: Direction | 'none'; label: string };

export function growthOf(growth: unknown, hasPrevious: boolean | null = true): GrowthReading {
  if (!isNumber(growth) || !hasPrevious) return { direction: 'none', label: 'No earlier period to compare' };
  const { direction, signed } = roundedChange(growth);
  return { direction, label: direction === 'flat' ? 'Same as the period before' : signed };
}

/** From 0 to 1. */
export const ratio = (part: number | null | undefined, whole: number | null | undefined): number =>
  part && whole && whole > 0 ? Math.min(1, Math.max(0, part / whole)) : 0;
