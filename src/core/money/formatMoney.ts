/*
 * Formats amounts for screens with Intl's own currency styles. Each currency gets a pair of
 * formats, made on first use and kept for later calls. A code that Intl refuses is written in
 * front of a plainly grouped number instead.
 */
import { withoutTraces } from './formatNumber';
import { moneyLocale } from './moneyLocale';
import { toNumber } from './toNumber';

type CurrencyFormats = { whole: Intl.NumberFormat; fraction: Intl.NumberFormat };

/**
 * Null records a code that was refused, so it is not tried again; undefined means not tried yet.
 */
const formats = new Map<string, CurrencyFormats | null>();
let plainNumber: Intl.NumberFormat | undefined;

/** Null for a code that the platform does not take as a currency. */
function formatsOf(currency: string): CurrencyFormats | null {
  const known = formats.get(currency);
  if (known !== undefined) return known;
  const locale = currency === 'INR' ? 'en-IN' : 'en';
  const style = { style: 'currency', currency } as const;
  let made: CurrencyFormats | null = null;
  try {
    // The currency's usual decimals, capped at two below: the dinar's three become two ("1.50"),
    // while the yen's none let 99.5 stay "99.5".
    const digits = new Intl.NumberFormat(locale, style).resolvedOptions().minimumFractionDigits ?? 2;
    made = {
      whole: new Intl.NumberFormat(locale, { ...style, minimumFractionDigits: 0, maximumFractionDigits: 0 }),
      fraction: new Intl.NumberFormat(locale, {
        ...style,
        minimumFractionDigits: Math.min(digits, 2),
        maximumFractionDigits: 2,
      }),
    };
  } catch {}
  formats.set(currency, made);
  return made;
}

/**
 * The amount as screens show it: "₹1,23,456", "$1,234.50". Only a whole amount goes without decimals, so 1234.999
 * reads "₹1,235.00". Documents have `formatDocumentMoney`.
 */
export function formatMoney(amount: unknown, currency = 'INR'): string {
  const number = toNumber(amount);
  if (number === null) return '';
  const format = formatsOf(currency);
  // The choice looks at the number before traces are removed, so a sum that leaves -0.00000001
  // reads "₹0.00" and a plain zero "₹0".
  if (format) return (Number.isInteger(number) ? format.whole : format.fraction).format(withoutTraces(number, 2));
  plainNumber ??= new Intl.NumberFormat(moneyLocale(currency));
  return `${currency} ${plainNumber.format(number)}`;
}
