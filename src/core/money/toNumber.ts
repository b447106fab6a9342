/** A money value as the service sends it. */
export type MoneyAmount = number | string | { $numberDecimal?: string | number | null };

/** The amount as a number, or null when there is none or the text is anything but one plain numeral. */
export function toNumber(value: unknown): number | null {
  if (typeof value === 'number') return Number.isFinite(value) ? value : null;
  if (typeof value === 'string') {
    // Number() also reads "0x1f", "0o17" and "0b11", which no amount is written in.
    if (value === '' || /[xob]/i.test(value)) return null;
    const number = Number(value);
    return Number.isFinite(number) ? number : null;
  }
  if (typeof value !== 'object' || value === null || !('$numberDecimal' in value)) return null;
  const digits = value.$numberDecimal;
  return typeof digits === 'object' ? null : toNumber(digits);
}
