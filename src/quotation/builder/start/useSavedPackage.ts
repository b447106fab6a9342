/*
 * Fills the quotation being built from a saved package that the user picks. A pick is first
 * weighed against the draft: if plans or own texts would be replaced, a dialog names them, and
 * otherwise loading starts at once. Loading fetches the package, merges it into the draft as it
 * stands after the fetch, and puts the result into the builder store. A snackbar tells success or
 * a failed load, and the caller's callback runs only after a fill.
 */
import { useRef, useState } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { snackbar } from '@/core/snackbar/snackbar';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import { hasLines, packagesOf } from '@/quotation/draft/draftPackages';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { dialog } from '@/ui/dialog/dialog';

import { draftWriter } from '../frame/draftWriter';
import { draftFromPackage } from '../packages/draftFromPackage';
import { packageIdOf, type SavedPackage } from '../packages/SavedPackage';
import { fetchPackageForQuotation } from '../packages/savedPackageQueries';
import { withoutTemplate } from '../packages/withoutTemplate';

const hasPlans = (draft: QuotationDraft) => draft.itinerary.days.length > 0 || packagesOf(draft).some(hasLines);

/**
 * Null means that the draft has no text of its own, so a text the user has emptied still counts as
 * own. Lists on a package count as soon as they are defined.
 */
const hasOwnTexts = (draft: QuotationDraft) =>
  [draft.policies, draft.inclusions, draft.exclusions].some((own) => own !== null) ||
  packagesOf(draft).some(({ lists }) => lists !== undefined);

const KEPT = 'The customer, departure and travellers stay.';

/** What the package takes the place of; null when that is nothing. */
function replacedBy(draft: QuotationDraft, agency: AgencyContext): string | null {
  // Texts are looked for in what withoutTemplate leaves of the draft, while plans are looked for
  // in the draft itself.
  const hasTexts = hasOwnTexts(withoutTemplate(draft, agency));
  if (!hasPlans(draft)) return hasTexts ? `Its terms and lists, where it has any, replace yours. ${KEPT}` : null;
  const count = packagesOf(draft).length;
  const where = count > 1 ? ` in all ${count} packages` : '';
  const texts = hasTexts ? ' So do its terms and lists, where it has any.' : '';
  return `Its hotels, transport, flights, add-ons and day plan replace what you have planned${where}.${texts} ${KEPT}`;
}

/** True when the package has replaced what was planned. */
async function loadPackage(row: SavedPackage, asked: QuotationDraft, agency: AgencyContext): Promise<boolean> {
  const id = packageIdOf(row);
  try {
    const saved = await fetchPackageForQuotation(id);
    // Read after the wait, so edits made during the fetch go into the merge. When the draft asked
    // for is no longer there, the load ends without writing or telling anything.
    const current = draftWriter(asked).current();
    if (!current) return false;
    const name = saved._templateName || row.name || '';
    const { draft, notes } = draftFromPackage(saved, current, agency, { id, name });
    useBuilder.getState().putBack(draft);
    snackbar([`Filled from “${name}”.`, ...notes].join(' '));
    return true;
  } catch (error) {
    snackbar(apiErrorMessage(error, 'This package could not be loaded. Try again.'));
    return false;
  }
}

/** Fills the draft from a saved package, asking first where that replaces work. */
export function useSavedPackage(draft: QuotationDraft, agency: AgencyContext, onFilled: () => void) {
  const [busyId, setBusyId] = useState<string | null>(null);
  // A ref changes at once, so a second tap is refused even before busyId has been rendered.
  const isLoading = useRef(false);

  const load = async (row: SavedPackage) => {
    if (isLoading.current || !packageIdOf(row)) return;
    isLoading.current = true;
    setBusyId(packageIdOf(row));
    if (await loadPackage(row, draft, agency)) onFilled();
    isLoading.current = false;
    setBusyId(null);
  };

  const pickPackage = (row: SavedPackage) => {
    const replaced = replacedBy(draft, agency);
    if (!replaced) return void load(row);
    dialog.alert(`Start from “${row.name}”?`, replaced, [
      { text: 'Keep mine', style: 'cancel' },
      { text: 'Use package', onPress: () => void load(row) },
    ]);
  };

  return { busyId, pickPackage };
}
