/*
 * Holds the agency's side of an invoice and works out the customer's side. `partyOf` turns a
 * customer record into the party to bill, and `gstFor` compares that party's state with the
 * agency's to choose the tax.
 */
import { personName } from '@/core/text/personName';
import type { BankDetails, InvoiceParty } from '@/records/invoices/Invoice';

import { AGENCY } from '../agency/staff';
import type { SeededCustomer } from '../customers/customerSeeds';

/**
 * `gstFor` compares `state` letter for letter. At a rate of 5 a party in Karnataka gets 2.5 and
 * 2.5; one in another state, or with no state, gets 5 as IGST.
 */
export const AGENCY_PARTY: InvoiceParty = {
  companyName: AGENCY.name,
  email: 'accounts@bluelagoon.example',
  phone: '+918041230099',
  address: '14 Lavelle Road',
  city: 'Bengaluru',
  state: 'Karnataka',
  postalCode: '560001',
  country: 'India',
  gstin: '29AABCB4821K1Z7',
};

export const AGENCY_ACCOUNT: BankDetails = {
  accountName: AGENCY.name,
  bankName: 'Malabar Bank',
  branch: 'Lavelle Road',
  accountNumber: '50200041278830',
  ifscCode: 'MLBR0000412',
};

export function partyOf(customer: SeededCustomer | undefined): InvoiceParty {
  const { companyName, businessAddress, address, primaryContact, mobile, email, ...person } =
    customer?.customerDetails ?? {};
  // The business address replaces the private one as a whole, with no filling in of single gaps.
  // `street` becomes `address`; the other parts keep their names, so `state` reaches `gstFor`.
  // Without a customer the parts stay undefined.
  const { street, ...place } = businessAddress ?? address ?? {};
  const name = companyName ?? personName(person);
  return {
    userType: customer?.customerType,
    name,
    companyName,
    contactName: primaryContact?.name,
    email,
    phone: mobile,
    address: street,
    ...place,
  };
}

/** GST is split in halves for a customer of the agency's own state. */
export const gstFor = ({ state }: InvoiceParty, rate: number) =>
  state === AGENCY_PARTY.state
    ? { taxType: 'gst_intra', label: 'GST', cgstRate: rate / 2, sgstRate: rate / 2 }
    : { taxType: 'gst_inter', label: 'GST', igstRate: rate };
