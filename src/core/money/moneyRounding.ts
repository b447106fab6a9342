export type RoundingMode = 'nearest' | 'up' | 'down';

/** To a number of decimals as the double stands, a half going up. */
export function roundTo(value: number, decimals: number): number {
  const unit = 10 ** decimals;
  return Math.round(value * unit) / unit;
}

/**
 * Money to two decimals. The epsilon lifts amounts such as 1.005, whose double lies just below the half. A stored amount
 * may be a text for all its type says, and still counts.
 */
export function round2(value: number): number {
  const number = Number(value);
  return Number.isFinite(number) ? roundTo(number + Number.EPSILON, 2) : 0;
}

export function roundToUnit(value: unknown, mode: RoundingMode = 'nearest', unit: unknown = 1): number {
  const number = Number(value);
  if (!Number.isFinite(number)) return 0;
  const step = Math.max(1, Number(unit) || 1);
  const round = { nearest: Math.round, up: Math.ceil, down: Math.floor }[mode] ?? Math.round;
  return round(number / step) * step;
}

/** What the customer pays is a whole number of currency units. */
export function roundGrandTotal(value: unknown): number {
  return roundToUnit(round2(Number(value)));
}

/** Positive when rounding raised the total. */
export function roundingDelta(roundedTotal: unknown, exactTotal: unknown): number {
  return round2(round2(Number(roundedTotal)) - round2(Number(exactTotal)));
}
