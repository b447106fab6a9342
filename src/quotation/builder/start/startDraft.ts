import type { QueryClient } from '@tanstack/react-query';

import { snackbar } from '@/core/snackbar/snackbar';
import { blankDraft, type QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { hasWork, newDraftOf, useBuilder } from '@/quotation/draft/useBuilder';
import { draftCustomer, fromLead, withCustomer } from '@/quotation/editors/customer/builderCustomer';
import { customerKeys, fetchCustomer } from '@/records/customers/customerQueries';
import { fetchLead, leadKeys } from '@/records/leads/leadQueries';

import { draftWriter } from '../frame/draftWriter';

/** What a new quotation was opened for. */
export type DraftOrigin = { leadId?: string; customerId?: string };

/** Whether the unfinished quotation on the phone is the one that is meant. */
export function startMode(
  held: QuotationDraft | null,
  { leadId, customerId }: DraftOrigin,
): 'fresh' | 'resume' | 'ask' {
  if (!held || !hasWork(held)) return 'fresh';
  if (!leadId && !customerId) return 'resume';
  return (leadId && leadId === held.leadId) || (customerId && customerId === held.customer?.id) ? 'resume' : 'ask';
}

/** Whether this is still the new quotation on the phone, open or set aside by an edit. */
export const isNewDraft = ({ startedAt }: QuotationDraft): boolean =>
  newDraftOf(useBuilder.getState())?.startedAt === startedAt;

/** Replaces the draft by a blank one, which is filled in once the enquiry and the customer have been read. */
export async function startDraft(client: QueryClient, origin: DraftOrigin): Promise<void> {
  const { start, setPrefilling } = useBuilder.getState();
  const blank = { ...blankDraft(), leadId: origin.leadId || null };
  const hasSource = Boolean(origin.leadId || origin.customerId);
  start(blank);
  setPrefilling(hasSource);
  if (!hasSource) return;
  await fillFrom(client, blank, origin);
  if (isNewDraft(blank)) setPrefilling(false);
}

/** The fields that nobody has filled in by hand while they were on their way. */
function untouched(
  fields: Partial<QuotationDraft>,
  blank: QuotationDraft,
  now: QuotationDraft,
): Partial<QuotationDraft> {
  const isBlank = (field: string) =>
    JSON.stringify(now[field as keyof QuotationDraft]) === JSON.stringify(blank[field as keyof QuotationDraft]);
  // The ages go with the party that they count.
  return Object.fromEntries(Object.entries(fields).filter(([field]) => isBlank(field === 'childAges' ? 'pax' : field)));
}

async function fillFrom(client: QueryClient, blank: QuotationDraft, { leadId, customerId: given }: DraftOrigin) {
  const writer = draftWriter(blank);
  const fill = (fieldsFor: (now: QuotationDraft) => Partial<QuotationDraft>) =>
    writer.patch((now) => {
      const fields = fieldsFor(now);
      return { ...fields, prefilled: { ...now.prefilled, ...fields } };
    });
  let customerId = given;

  if (leadId) {
    try {
      const lead = await client.fetchQuery({ queryKey: leadKeys.detail(leadId), queryFn: () => fetchLead(leadId) });
      fill((now) => untouched(fromLead(lead), blank, now));
      customerId ||= (typeof lead.customerId === 'string' ? lead.customerId : lead.customerId?._id) ?? undefined;
    } catch {
      if (writer.current()) snackbar('Could not load the enquiry. Fill in the trip yourself.');
    }
  }

  const id = customerId;
  if (!id || !writer.current()) return;
  // Without the customer the checks ask for one, so a failure needs no word of its own.
  const customer = await client
    .fetchQuery({ queryKey: customerKeys.detail(id), queryFn: () => fetchCustomer(id) })
    .catch(() => null);
  if (customer) fill((now) => (now.customer ? {} : withCustomer(now, draftCustomer(customer))));
}
