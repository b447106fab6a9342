import { dayKey, todayKey } from '@/core/dates/dayKey';
import { joined } from '@/core/text/joined';
import { entriesOf } from '@/models/line/entriesOf';
import type { Customer } from '@/records/customers/Customer';
import type { InvoiceParty } from '@/records/invoices/Invoice';

import { normalizeInvoiceParty } from './invoicePartyPhones';

/** What the customer was picked by; it stands in where their record has nothing. */
export type BillToFallback = { name?: string; email?: string; phone?: string };

const TAX_DOCUMENT = /\b(gstin|gst|vat|trn|uen|sst|ein|abn|tin|tax(\s*(id|no|number|registration))?)\b/i;

/** The first of the values that is a text and says something. */
const firstText = (...values: unknown[]): string => values.map((value) => joined([value])).find(Boolean) ?? '';

/** The first of the customer's documents that is a tax registration and still holds. */
export function customerTaxRegistration(
  customer: Customer,
  now = new Date(),
): { label: string; number: string } | null {
  for (const document of entriesOf(customer.identificationDocuments)) {
    // Some types are stored as keys: "gst_number".
    const type = firstText(document.documentType).replace(/[_-]/g, ' ').trim();
    const number = firstText(document.documentNumber);
    const lastDay = dayKey(document.validUntil);
    const hasExpired = !!lastDay && lastDay < todayKey(now);
    if (number && TAX_DOCUMENT.test(type) && !hasExpired) {
      return { label: /^gst/i.test(type) ? 'GSTIN' : type.toUpperCase(), number: number.toUpperCase() };
    }
  }
  return null;
}

function billToFromCustomer(customer: Customer, fallback: BillToFallback = {}): InvoiceParty {
  const details = customer.customerDetails ?? {};
  const contact = details.primaryContact;
  const isBusiness = customer.customerType === 'b2b' || customer.customerType === 'corporate';
  const companyName = isBusiness ? firstText(details.companyName) : '';
  const contactName = isBusiness ? firstText(contact?.name) : '';
  const ownName = isBusiness ? companyName || contactName : joined([details.firstName, details.lastName], ' ');
  const address = [customer.billingAddress, details.businessAddress, details.address].find((one) =>
    firstText(one?.street, one?.city),
  );
  const registration = customerTaxRegistration(customer);
  return {
    userType: isBusiness ? 'b2b' : 'b2c',
    name: firstText(ownName, fallback.name, 'Customer'),
    companyName,
    contactName,
    email: firstText(details.email, contact?.email, fallback.email),
    phone: firstText(details.mobile, contact?.mobile, fallback.phone),
    address: firstText(address?.street),
    city: firstText(address?.city),
    state: firstText(address?.state),
    country: firstText(address?.country),
    postalCode: firstText(address?.postalCode),
    gstin: registration?.number ?? '',
    taxLabel: registration?.label ?? '',
  };
}

export const billToOf = (customer: Customer, fallback?: BillToFallback): InvoiceParty =>
  normalizeInvoiceParty(billToFromCustomer(customer, fallback));
