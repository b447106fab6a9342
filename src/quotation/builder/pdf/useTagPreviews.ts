/*
 * Gathers the readings of the merge tags from the draft as it stands and the signed-in account.
 * Dates, duration and party become display text here, the signer comes from usePreparer with its
 * fallbacks applied, and the result feeds the message previews.
 */
import { addDaysKey } from '@/core/dates/dayKey';
import { useAuth } from '@/core/session/useAuth';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { durationText, longDate } from '@/quotation/editors/design/tripTagFacts';
import { resolveTagPreviews, type TagValues } from '@/quotation/settings/tags/tagValues';
import { formatPartyBreakdown } from '@/records/bookings/resolvePartyCounts';

import { usePreparer } from './usePreparer';

/** What each merge tag reads as on this quotation. Those that only the saved one can fill have no reading. */
export function useTagPreviews(draft: QuotationDraft): TagValues {
  const { customer, leadTraveller, destinations, nights, startDate, issueDate, validUntil, pax } = draft;
  const { preparer, effectiveName, effectiveTitle } = usePreparer(draft.pdf);
  const companyName = useAuth((state) => state.user?.organization?.name);
  const paxCount = pax.adults + pax.children + pax.infants;
  // A blank customer name gives way to the lead traveller's. The return date needs a start and at
  // least one night: 10 March with 3 nights returns on 13 March. With nobody counted, the party
  // breakdown stays empty.
  return resolveTagPreviews({
    customerName: customer?.name || leadTraveller.name,
    destinations,
    durationStr: durationText(nights),
    travelDate: longDate(startDate),
    returnDate: startDate && nights > 0 ? longDate(addDaysKey(startDate, nights)) : '',
    paxCount,
    paxBreakdown: paxCount > 0 ? formatPartyBreakdown(pax) : '',
    companyName,
    agentName: effectiveName,
    agentTitle: effectiveTitle,
    agentEmail: preparer.email,
    agentPhone: preparer.phone,
    quotationDate: longDate(issueDate),
    validityDate: longDate(validUntil),
  });
}
