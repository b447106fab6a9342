/*
 * Reads the quotation from the service and compares the edit with it, sending nothing. A failed
 * read rejects the promise instead of answering false.
 */
import { readData } from '@/core/api/readData';
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import { quotationPath } from '@/quotation/data/quotationQueries';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import type { EditSession } from '@/quotation/draft/EditSession';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';

import { editPayload } from '../session/editPayload';
import { hydrateQuotationDocument } from '../session/hydrateQuotationDocument';
import { initialState } from '../session/initialState';

/** Whether the service holds every change of this edit already: laid over its version, they change nothing. */
export async function isEditStored(
  draft: QuotationDraft,
  session: EditSession,
  agency: AgencyContext,
): Promise<boolean> {
  const stored = await readData<QuotationRecord>(quotationPath(session.quotationId));
  // Built with the session's own time, so the passing of time alone doesn't show up as a change.
  const base = hydrateQuotationDocument(initialState, stored, new Date(session.now));
  // Only the base is swapped; the rest of the session stays as the edit began.
  return editPayload(draft, { ...session, base }, agency).changed.length === 0;
}
