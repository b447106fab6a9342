/** A text as a record holds it: older ones have phone and account numbers as numbers. */
export const storedText = (value: unknown): string => String(value ?? '').trim();
