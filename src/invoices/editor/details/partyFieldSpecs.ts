/*
 * Decides which fields each party has, in what order and under which labels, depending on the tax
 * regime. The lists are plain data without values; each `field` is the key under which the value
 * is read and written on the party, so it must appear only once in a list.
 */
import type { InvoiceParty } from '@/records/invoices/Invoice';

import type { TaxRegime } from '../totals/taxRegime';

export type PartyFieldSpec = {
  field: keyof InvoiceParty;
  label: string;
  /**
   * Picks the keyboard and capitalisation; left out, it is treated as `words`.
   */
  kind?: 'words' | 'code' | 'email' | 'phone' | 'url';
  helper?: string;
};

const PHONE_HELP = 'With the country code, e.g. +91 98765 43210';

/**
 * Gives an empty list when the condition fails, so spreading it adds nothing and the order of the
 * rest holds.
 */
const when = (isShown: unknown, ...fields: PartyFieldSpec[]) => (isShown ? fields : []);

const placeFields = ({ indian }: TaxRegime): PartyFieldSpec[] => [
  { field: 'city', label: 'City' },
  { field: 'state', label: 'State' },
  { field: 'postalCode', label: indian ? 'PIN code' : 'Postal code', kind: 'code' },
  { field: 'country', label: 'Country' },
];

/** `hasIndianIds`: a stored GSTIN or PAN shows under any regime. */
export const companyFields = (regime: TaxRegime, hasIndianIds: boolean): PartyFieldSpec[] => [
  { field: 'companyName', label: 'Company / trade name' },
  ...when(
    regime.indian || hasIndianIds,
    { field: 'gstin', label: 'GSTIN', kind: 'code', helper: 'e.g. 27AAACK0000A1Z5' },
    { field: 'pan', label: 'PAN', kind: 'code' },
  ),
  ...when(!regime.indian, {
    field: 'taxNumber',
    label: regime.registrationLabel,
    kind: 'code',
    helper: regime.registrationExample && `e.g. ${regime.registrationExample}`,
  }),
  { field: 'address', label: 'Registered address' },
  ...placeFields(regime),
  { field: 'email', label: 'Email', kind: 'email' },
  { field: 'phone', label: 'Phone', kind: 'phone', helper: PHONE_HELP },
  { field: 'website', label: 'Website', kind: 'url' },
];

/**
 * A business's registration is kept in `gstin` under every regime and only the label changes,
 * unlike the company's, which goes into `taxNumber` outside India.
 */
export const customerFields = (regime: TaxRegime, isBusiness: boolean): PartyFieldSpec[] => [
  { field: 'name', label: isBusiness ? 'Contact person' : 'Customer name' },
  ...when(
    isBusiness,
    { field: 'companyName', label: 'Company name' },
    { field: 'gstin', label: regime.indian ? 'GSTIN' : 'Tax registration no.', kind: 'code' },
  ),
  { field: 'email', label: 'Email address', kind: 'email' },
  { field: 'phone', label: 'Phone number', kind: 'phone', helper: PHONE_HELP },
  { field: 'address', label: 'Billing address' },
  ...placeFields(regime),
];
