import { idOfStored } from '@/records/bookings/form/storedFields';
import type { QuotationDetail } from '../../data/quotationQueries';
import type { AgencyContext } from '../../draft/AgencyContext';
import type { EditSession } from '../../draft/EditSession';
import type { QuotationDraft } from '../../draft/QuotationDraft';
import { beginEdit } from './beginEdit';
import { editPayload } from './editPayload';
import { mergeDrafts } from './mergeDrafts';

type Edit = { draft: QuotationDraft; session: EditSession };

/** What the service would still have to change for this edit, in whatever form it keeps what it has been sent. */
function unstoredFields({ draft, session }: Edit, { quotation, capabilities }: QuotationDetail, agency: AgencyContext) {
  const unlocked = { ...session, lockedFields: [] };
  const { payload } = editPayload(draft, unlocked, agency);
  const { metadata = quotation.metadata } = payload;
  // An update names the customer, while a read brings the whole record.
  const customer = quotation.metadata?.customerId;
  const isSameCustomer = metadata?.customerId === idOfStored(customer);
  const stored = {
    ...quotation,
    ...payload,
    metadata: { ...metadata, ...(isSameCustomer && { customerId: customer }) },
  } as typeof quotation;
  const readBack = beginEdit(stored, capabilities, agency, { now: new Date(session.now) }).draft;
  return editPayload(readBack, unlocked, agency).changed;
}

/**
 * An edit on the version that the service holds now, which somebody has changed since. It is stored already when that
 * was the user's own save; `leavesOut` tells that a part of it is locked by now.
 */
export function rebaseEdit({ draft, session }: Edit, stored: QuotationDetail, agency: AgencyContext) {
  const theirs = beginEdit(stored.quotation, stored.capabilities, agency, { packageId: draft.packageId });
  const merge = (locked?: string[]) => mergeDrafts(session.initial, draft, theirs.draft, locked);
  const unstored = unstoredFields({ draft: merge(), session: theirs.session }, stored, agency);
  const { lockedFields } = theirs.session;
  return {
    draft: merge(lockedFields),
    session: theirs.session,
    isStored: unstored.length === 0,
    leavesOut: unstored.some((field) => lockedFields.includes(field)),
  };
}
