import type { SnackbarAction } from '@/core/snackbar/snackbar';
import { PACKAGE_FIELDS } from '@/quotation/draft/draftPackages';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';

import { switchPackage } from '../packages/draftPackageOps';

/** Whole fields, or how they follow from the draft as it is by then. */
type DraftChange = Partial<QuotationDraft> | ((draft: QuotationDraft) => Partial<QuotationDraft>);

/** Writes into one draft and one of its packages, however late and though an edit has set it aside, and into no other. */
export interface DraftWriter {
  /** That draft as it is now, opened on that package. Null once it was discarded, replaced or closed. */
  current: () => QuotationDraft | null;
  /** False when the draft has gone and nothing was written. */
  patch: (change: DraftChange) => boolean;
  /** The snackbar's action that makes this change. */
  undo: (change: DraftChange) => SnackbarAction;
}

const sharedFields = (fields: Partial<QuotationDraft>): Partial<QuotationDraft> =>
  Object.fromEntries(Object.entries(fields).filter(([field]) => !PACKAGE_FIELDS.some((own) => own === field)));

export function draftWriter({ startedAt, packageId }: Pick<QuotationDraft, 'startedAt' | 'packageId'>): DraftWriter {
  const held = () => {
    const { draft, parked } = useBuilder.getState();
    return [draft, parked].find((one) => one?.startedAt === startedAt) ?? null;
  };

  const current = () => {
    const draft = held();
    return draft && switchPackage(draft, packageId);
  };

  const patch = (change: DraftChange) => {
    const draft = held();
    if (!draft) return false;
    const asked = switchPackage(draft, packageId);
    const fields = typeof change === 'function' ? change(asked) : change;
    const isRemoved = asked.packageId !== packageId;
    const changed = { ...asked, ...(isRemoved ? sharedFields(fields) : fields) };
    // The user stays in the package that they have gone to meanwhile.
    useBuilder.getState().putBack(asked === draft ? changed : switchPackage(changed, draft.packageId));
    return true;
  };

  return { current, patch, undo: (change) => ({ label: 'Undo', onPress: () => void patch(change) }) };
}
