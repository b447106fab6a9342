/** A count as a record holds it; what is no number, or below 0, is 0. */
export function countOrZero(value: unknown): number {
  return Math.max(0, Number(value) || 0);
}
