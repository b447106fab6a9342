import { isTollFree } from '@/core/contact/contactLinks';
import type { InvoiceParty } from '@/records/invoices/Invoice';

import { dialCodeForCountry, normalizeMobile } from './dialCodes';

type Text = string | null | undefined;

const INVALID = 'Enter a valid phone number.';

/** How many digits follow these dial codes. */
const NATIONAL_LENGTHS: readonly (readonly [code: string, lengths: readonly number[]])[] = [
  ['91', [10]],
  ['1', [10]],
  ['44', [10, 11]],
  ['61', [9]],
  ['971', [8, 9]],
];

/** "+919876543210" where the dial code is written or the country tells it; anything else stays as typed. */
export function normalizeInvoicePhone(phone: Text, country: Text = ''): string {
  // An old record may hold a number here: it is left for the check to refuse.
  if (typeof phone !== 'string') return phone ?? '';
  const typed = phone.trim();
  const compact = typed.replace(/[\s().-]/g, '');
  if (!compact || !/^\+?[\d\s().-]+$/.test(typed)) return typed;
  if (compact.startsWith('+')) return compact;
  if (compact.startsWith('00')) return `+${compact.slice(2)}`;
  // India's toll-free numbers can't be dialled from abroad.
  if (dialCodeForCountry(country) === '91' && isTollFree(compact)) return typed;
  return dialCodeForCountry(country) ? `+${normalizeMobile(compact, { country })}` : typed;
}

export const normalizeInvoiceParty = (party?: InvoiceParty | null): InvoiceParty => ({
  ...party,
  phone: normalizeInvoicePhone(party?.phone, party?.country),
});

/** The empty text for a number that can be dialled, and for none at all. */
export function invoicePhoneError(typed: Text, country: Text = ''): string {
  const phone = normalizeInvoicePhone(typed, country);
  if (phone === '') return '';
  if (typeof phone !== 'string') return INVALID;
  if (!phone.startsWith('+')) return /^\d{6,15}$/.test(phone.replace(/[\s().-]/g, '')) ? '' : INVALID;
  if (!/^\+[1-9]\d{6,14}$/.test(phone)) return 'Enter a complete phone number with a country code (up to 15 digits).';
  const [code, lengths] = NATIONAL_LENGTHS.find(([dialCode]) => phone.startsWith(`+${dialCode}`)) ?? [];
  const isComplete = !code || lengths?.includes(phone.length - 1 - code.length);
  return isComplete ? '' : 'Enter a complete phone number for the selected country.';
}
