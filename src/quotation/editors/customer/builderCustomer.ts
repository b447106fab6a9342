import { dayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import { childAgesFor } from '@/models/line/PartyCounts';
import type { DraftCustomer, QuotationDraft } from '@/quotation/draft/QuotationDraft';
import type { Customer } from '@/records/customers/Customer';
import { customerEmail, customerName, customerPhone, isBusiness } from '@/records/customers/customerTexts';
import type { Lead } from '@/records/leads/Lead';
import { leadDestinations, leadNights } from '@/records/leads/leadTexts';

export const draftCustomer = (customer: Customer): DraftCustomer => ({
  id: customer._id ?? '',
  name: customerName(customer),
  type: isBusiness(customer) ? 'b2b' : 'b2c',
  mobile: customerPhone(customer),
  email: customerEmail(customer),
  commissionRate: customer.customerDetails?.commissionRate ?? undefined,
});

/** A business is not the traveller. */
const leadTravellerFor = ({ type, name, email, mobile }: DraftCustomer): QuotationDraft['leadTraveller'] =>
  type === 'b2b' ? { name: '', email: '', phone: '' } : { name, email: email ?? '', phone: mobile ?? '' };

/**
 * A lead traveller who is missing, or only mirrors the customer before, follows. So does a partner's client once the
 * trip is for a person, as nothing would show that name any more. Any other stays.
 */
export function withCustomer(
  { leadTraveller: { name }, customer: before }: Pick<QuotationDraft, 'leadTraveller' | 'customer'>,
  customer: DraftCustomer,
): Partial<QuotationDraft> {
  const isPartnersClient = before?.type === 'b2b' && customer.type === 'b2c';
  const follows = name.trim() === '' || isPartnersClient || (before !== null && name === leadTravellerFor(before).name);
  return follows ? { customer, leadTraveller: leadTravellerFor(customer) } : { customer };
}

function datesOf(lead: Lead): Partial<QuotationDraft> {
  const startDate = dayKey(lead.travelStartDate);
  const endDate = dayKey(lead.travelEndDate);
  const nights = startDate && endDate > startDate ? daysBetweenKeys(startDate, endDate) : leadNights(lead);
  return { ...(startDate && { startDate }), ...(nights > 0 && { nights }) };
}

function partyOf({ partyKnown, paxCount, adults, children, infants, childAges }: Lead): Partial<QuotationDraft> {
  if (!partyKnown || !paxCount) return {};
  const young = { children: children ?? 0, infants: infants ?? 0 };
  // Of a bare head count, all who are not known to be young are adults.
  const pax = { adults: Math.max(1, adults || paxCount - young.children - young.infants), ...young };
  return { pax, childAges: childAgesFor(pax, childAges ?? []) };
}

/** What an enquiry already says of its quotation. */
export const fromLead = (lead: Lead): Partial<QuotationDraft> => ({
  leadId: lead._id,
  leadRef: lead.leadId || null,
  leadTraveller: { name: lead.name ?? '', email: lead.email ?? '', phone: lead.phone ?? '' },
  destinations: leadDestinations(lead),
  ...datesOf(lead),
  ...partyOf(lead),
});
