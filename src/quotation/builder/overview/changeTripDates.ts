import { formatDay } from '@/core/dates/formatDate';
import { snackbar } from '@/core/snackbar/snackbar';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { validUntilFor } from '../checks/validityWindow';
import type { DraftWriter } from '../frame/draftWriter';

export const MOST_NIGHTS = 90;

/** Writes a new departure or length, and pulls the offer's last day back where the trip now needs it. */
export function changeTripDates(
  writer: DraftWriter,
  agency: AgencyContext,
  change: Partial<Pick<QuotationDraft, 'startDate' | 'nights'>>,
): void {
  const draft = writer.current();
  if (!draft) return;
  const validUntil = validUntilFor(draft.validUntil, { ...draft, ...change }, agency) || draft.validUntil;
  writer.patch({ ...change, validUntil });
  if (validUntil === draft.validUntil) return;
  snackbar(
    `Valid until moved to ${formatDay(validUntil)}, so the price closes before the trip’s payments start falling due.`,
  );
}
