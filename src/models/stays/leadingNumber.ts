/** The number an amount begins with ("1200.50 net" is 1200.5); null when nothing is entered or it begins with no number. */
export function leadingNumber(value: unknown): number | null {
  const number = Number.parseFloat(String(value));
  return Number.isFinite(number) ? number : null;
}
