import { e164 } from '@/core/contact/contactLinks';
import { personName } from '@/core/text/personName';
import type { QuotationCustomer, QuotationRecord, QuotationTraveller, StaffRecord } from './QuotationRecord';

/** A way to reach somebody, or the person to ask for. */
export type PartyFact = { kind: 'contact' | 'email' | 'phone' | 'whatsapp'; label: string; value: string };

/** Somebody whom the quotation is for. */
export type PartyCard = { kind: string; name: string; facts: PartyFact[] };

type Text = string | null | undefined;

const isBusiness = (type: Text) => type?.toLowerCase() === 'b2b';
const plain = (text: Text) => text?.trim().toLowerCase() ?? '';

/** The customer's record, where the service has filled it in. */
export function customerOf(quotation: QuotationRecord): QuotationCustomer | null {
  const customer = quotation.metadata?.customerId;
  return typeof customer === 'object' ? customer : null;
}

function customerName(customer: QuotationCustomer | null): string {
  const details = customer?.customerDetails;
  return (isBusiness(customer?.customerType) && details?.companyName?.trim()) || personName(details).trim();
}

const fact = (kind: PartyFact['kind'], label: string, value: Text): PartyFact[] =>
  value ? [{ kind, label, value }] : [];

function customerFacts(customer: QuotationCustomer | null): PartyFact[] {
  const details = customer?.customerDetails;
  return [
    ...fact('contact', 'Contact', isBusiness(customer?.customerType) ? details?.primaryContact?.name : null),
    ...fact('email', 'Email', details?.email),
    ...fact('phone', 'Phone', details?.mobile),
  ];
}

/** The customer and the lead traveller; one card where they are the same person. */
export function partiesOf(quotation: QuotationRecord): PartyCard[] {
  const customer = customerOf(quotation);
  const lead = quotation.metadata?.leadTraveller;
  const isTrade = isBusiness(quotation.metadata?.quotationType);
  const name = customerName(customer);
  const facts = customerFacts(customer);
  const leadFacts = [
    ...fact('email', 'Email', lead?.email),
    ...fact('phone', 'Phone', lead?.phone),
    ...fact('whatsapp', 'WhatsApp', lead?.whatsapp),
  ];

  if (!isTrade && name && plain(name) === plain(lead?.name)) {
    // Messages go to the lead traveller's contact first.
    const used = facts.map((one) => leadFacts.find(({ label }) => label === one.label) ?? one);
    const more = leadFacts.filter(({ label }) => !facts.some((taken) => taken.label === label));
    return [{ kind: 'Customer · Lead traveller', name, facts: [...used, ...more] }];
  }
  return [
    { kind: isTrade ? 'Trade partner' : 'Customer', name, facts },
    { kind: 'Lead traveller', name: lead?.name?.trim() ?? '', facts: leadFacts },
  ]
    .filter((card) => card.name || card.facts.length > 0)
    .map((card) => ({ ...card, name: card.name || '—' }));
}

/** Everybody on the list but the lead traveller, who has a card of their own. */
export function otherTravellers(quotation: QuotationRecord): QuotationTraveller[] {
  const travellers = quotation.tripDetails?.travellers ?? [];
  const leadName = plain(quotation.metadata?.leadTraveller?.name);
  const lead =
    travellers.find(({ isLeadTraveller }) => isLeadTraveller) ??
    (leadName ? travellers.find(({ fullName, name }) => plain(fullName || name) === leadName) : undefined);
  return travellers.filter((traveller) => traveller !== lead);
}

/** Older travellers name their age group otherwise. */
export const travellerCategory = ({ ageCategory, guestType }: QuotationTraveller): string =>
  (ageCategory || guestType || 'adult').toLowerCase();

/** Says how many of the priced party the list names. */
export function namedNote(others: number, total: number): string {
  const named = others + 1;
  if (total === 0) return 'The lead traveller is shown above.';
  if (named === total) return `Plus the lead traveller above — ${total} in the priced party.`;
  const verb = named === 1 ? 'is' : 'are';
  return `The lead traveller is shown above. ${named} of ${total} in the priced party ${verb} named.`;
}

const firstNumber = (...numbers: Text[]) => numbers.map(e164).find(Boolean) ?? null;

/** Whom a WhatsApp message is for, with their number and its country code. Without any number, the lead traveller. */
export function whatsappRecipient(quotation: QuotationRecord): { name: string; phone: string | null } {
  const lead = quotation.metadata?.leadTraveller;
  const customer = customerOf(quotation);
  const details = customer?.customerDetails;
  const traveller = {
    name: lead?.name?.trim() ?? '',
    phone: firstNumber(lead?.whatsappNormalized, lead?.phoneNormalized, lead?.phone),
  };
  const party = {
    name: customerName(customer) || customer?.customerName?.trim() || '',
    phone: firstNumber(details?.mobileNormalized, details?.mobile),
  };
  if (party.phone && !traveller.phone) return party;
  return { ...traveller, name: traveller.name || party.name };
}

export const quotationWhatsapp = (quotation: QuotationRecord): string | null => whatsappRecipient(quotation).phone;

/** The number to call. As it was typed it may lack the country code. */
export function quotationPhone(quotation: QuotationRecord): string | undefined {
  const lead = quotation.metadata?.leadTraveller;
  const details = customerOf(quotation)?.customerDetails;
  return e164(lead?.phoneNormalized) || lead?.phone || e164(details?.mobileNormalized) || details?.mobile || undefined;
}

/** @public */
export function knownEmails(quotation: QuotationRecord): string[] {
  const details = customerOf(quotation)?.customerDetails;
  const addresses = [quotation.metadata?.leadTraveller?.email, details?.email, details?.primaryContact?.email];
  return [...new Set(addresses.map(plain).filter((address) => address.includes('@')))];
}

/** Job titles, where the role labels of the settings say who may do what. */
const STAFF_ROLES: Readonly<Partial<Record<string, string>>> = {
  owner: 'Owner',
  admin: 'Administrator',
  sales_manager: 'Sales Manager',
  manager: 'Sales Manager',
  travel_consultant: 'Travel Consultant',
  agent: 'Travel Consultant',
  presales: 'Pre-Sales Executive',
  marketing: 'Marketing',
  contracting: 'Product & Contracting',
  operations_manager: 'Operations Manager',
  operations: 'Operations Executive',
  accountant: 'Accountant',
  viewer: 'Viewer',
};

export type StaffSummary = {
  id: string;
  name: string;
  email?: string;
  phone?: string;
  role: string;
  roleLabel?: string;
  avatar: string | null;
};

/** A colleague; null for a bare id and for a record that names nobody. */
export function staffOf(user: StaffRecord | string | null | undefined): StaffSummary | null {
  if (!user || typeof user !== 'object') return null;
  const { _id, email, mobile, role, avatar } = user;
  const name = personName(user).trim() || email;
  if (!name) return null;
  return {
    id: _id ?? '',
    name,
    email: email || undefined,
    phone: mobile || undefined,
    role: role ?? '',
    roleLabel: STAFF_ROLES[role ?? ''] ?? (role?.replaceAll('_', ' ') || undefined),
    avatar: avatar || null,
  };
}
