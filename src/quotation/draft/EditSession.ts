import type { UnlockAction } from '../data/editPolicy';
import type { QuotationFormState } from '../document/QuotationFormState';
import type { QuotationDraft } from './QuotationDraft';

/** A part of a stored quotation that can't change now, and what the user can do about it. */
export type EditLock = { reason: string; action: UnlockAction | null };

/** What an edit of a stored quotation started from. It never changes; a reload starts another one. */
export type EditSession = {
  quotationId: string;
  number: string;
  status: string;
  editRevision: number;
  /** The option that the edit opened on. */
  packageId: number;
  packages: { optionId: number; name: string }[];
  /** The stored quotation. */
  base: QuotationFormState;
  initial: QuotationDraft;
  /** The clock of every conversion during the edit. */
  now: string;
  /** By section of the quotation. */
  locks: Partial<Record<string, EditLock>>;
  /** Top-level fields of the document that the service will not change now. */
  lockedFields: string[];
  /** The customer holds a version that was sent. */
  liveWithCustomer: boolean;
  linkedBookingId: string | null;
  baseCurrency: string;
};
