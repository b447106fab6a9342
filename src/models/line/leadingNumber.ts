/** The number a value starts with ("12 km" is 12, "1,500" is 1), or null. For amounts that must read as the service reads them. */
export function leadingNumber(value: unknown): number | null {
  const number = Number.parseFloat(String(value));
  return Number.isFinite(number) ? number : null;
}
