// The app does not use it yet: reads the amount of a money text.
/** Reads an amount out of a money text ("-$1,234"); null when it holds none. */
export function parseCurrency(text: string | null | undefined): number | null {
  const digits = (text ?? '').replace(/[^\d.-]/g, '').replace(/(?!^)-/g, '');
  const number = Number.parseFloat(digits);
  return Number.isNaN(number) ? null : number;
}
