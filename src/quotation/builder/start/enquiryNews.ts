import { joined } from '@/core/text/joined';
import { looseEqual } from '@/core/values/looseEqual';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { fromLead } from '@/quotation/editors/customer/builderCustomer';
import type { Lead } from '@/records/leads/Lead';
import { leadDates, leadDuration, partyLine } from '@/records/leads/leadTexts';

type Trip = Pick<QuotationDraft, 'startDate' | 'nights' | 'pax'>;

/** What an enquiry says of days and party, while the draft has any of it otherwise. What it leaves open doesn't count. */
export function enquiryNews(lead: Lead, draft: Trip): string | null {
  const { startDate, nights, pax } = fromLead(lead);
  const said = Object.entries({ startDate, nights, pax }).filter(([, value]) => value !== undefined);
  if (said.every(([field, value]) => looseEqual(value, draft[field as keyof Trip]))) return null;
  const when = [startDate && leadDates(lead), !(startDate && lead.travelEndDate) && leadDuration(lead)];
  return `The enquiry says ${joined([...when, pax && partyLine(lead)])}.`;
}
