import { storedText } from '@/core/text/storedText';
import { COUNTRIES, type Country } from './countries';

/** The country that an international number belongs to; of countries that share a prefix, the first of the table. */
export function countryByDialCode(phone: string | null | undefined): Country | null {
  const text = storedText(phone);
  return COUNTRIES.find(({ dialCode }) => text.startsWith(dialCode)) ?? null;
}

/** Writes the digits into the mask's slots. Digits beyond the mask follow unchanged. */
function applyNationalMask(digits: string, mask: string): string {
  if (!mask) return digits;
  let placed = 0;
  let text = '';
  for (const character of mask) {
    if (placed === digits.length) break;
    text += character === 'X' ? digits[placed++] : character;
  }
  return text + digits.slice(placed);
}

/** A plus and nothing but digits: what holds more, like a second number, was typed to be read as it stands. */
const INTERNATIONAL = /^\+\d+$/;

/** "+91 98765 43210": the country's usual grouping, or the text as typed when it isn't one plain known number. */
export function formatPhoneNumber(phone: string | null | undefined): string {
  const text = storedText(phone);
  const country = INTERNATIONAL.test(text) ? countryByDialCode(text) : null;
  if (!country) return text;
  const digits = text.slice(country.dialCode.length);
  return digits ? `${country.dialCode} ${applyNationalMask(digits, country.format)}` : country.dialCode;
}
