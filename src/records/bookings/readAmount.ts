import { isRecord } from '@/core/values/isRecord';

/** Thousands commas, in groups of three or as India writes them: "1,250", "1,25,000". */
const GROUPED_DIGITS = /^\s*[+-]?\d{1,3}(?:,\d{2,3})*,\d{3}(?!\d)/;

const isDecimal = (value: unknown): value is { $numberDecimal: unknown } =>
  isRecord(value) && '$numberDecimal' in value;

/** The number that a stored amount begins with ("12 EUR" is 12), 0 where there is none. */
export function readAmount(value: unknown): number {
  const amount = isDecimal(value) ? value.$numberDecimal : value;
  if (typeof amount !== 'number' && typeof amount !== 'string') return 0;
  const digits = String(amount).replace(GROUPED_DIGITS, (grouped) => grouped.replaceAll(',', ''));
  const number = Number.parseFloat(digits);
  return Number.isFinite(number) ? number : 0;
}

/** The same, but nothing for an amount that was never given. */
export const optionalAmount = (amount: unknown): number | undefined =>
  amount === null || amount === undefined || amount === '' ? undefined : readAmount(amount);

/** A copy of the value, however deep, with its decimal objects as text. */
export function plainDecimals<Value>(value: Value): Value {
  const plain = (inner: unknown): unknown => {
    if (isDecimal(inner)) return String(inner.$numberDecimal);
    if (Array.isArray(inner)) return inner.map(plain);
    if (!isRecord(inner)) return inner;
    return Object.fromEntries(Object.entries(inner).map(([field, next]) => [field, plain(next)]));
  };
  return plain(value) as Value;
}
