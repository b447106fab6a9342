/*
 * Cuts a form state down to what a save is about: first whole keys, then single keys within some
 * parts, then the client's marks on transport lines. The view shares its uncut parts with the
 * state, so nobody may write to it; the snapshot is a deep copy that later changes to the state
 * can't reach.
 */
import { deepCopy } from '@/core/values/deepCopy';
import { isRecord } from '@/core/values/isRecord';
import type { PackageOptionForm } from '../../document/PackageOption';
import type { QuotationFormState } from '../../document/QuotationFormState';
import { hasClientKeys, stripClientKeys } from './transportLineIds';

/** A form state without what only the form needs. */
export type SaveableSnapshot = Readonly<Record<string, unknown>>;

const FORM_ONLY = [
  ...['baseline', 'loading', 'errors', 'success', 'isSubmitting', 'createError', 'createSuccess'],
  ...['hotelSearch', 'templateContext', 'pricingContext'],
];

const FORM_ONLY_WITHIN = {
  tripDetails: ['destinationInput'],
  metadata: [
    ...['partnerName', 'partnerTerms', 'numberPrefixDefault', 'numberSeparator', 'numberSequence'],
    'quotationNumberGeneratedAt',
  ],
  itinerary: ['isLoading', 'error', 'lastGeneration', 'imageJob', 'appliedTemplate'],
  pdfSettings: ['coverGeneration'],
};

const without = (record: object, keys: readonly string[]): Record<string, unknown> =>
  Object.fromEntries(Object.entries(record).filter(([key]) => !keys.includes(key)));

function saveableOption(option: PackageOptionForm): object {
  const isMarked = option.transportation?.some(hasClientKeys);
  // With nothing to cut, the very same option is returned and no copy is made.
  if (!isMarked && !('transportDays' in option)) return option;
  return {
    ...without(option, ['transportDays']),
    ...(isMarked && { transportation: option.transportation?.map(stripClientKeys) }),
  };
}

/** Cheap enough for every keystroke: what isn't cut is shared with the state. */
export function saveableView(state: QuotationFormState): SaveableSnapshot {
  const view = without(state, FORM_ONLY);
  for (const [part, keys] of Object.entries(FORM_ONLY_WITHIN)) {
    const record = view[part];
    // The view is a new object, so replacing a part leaves the state as it was. A part that is
    // missing or null is skipped.
    if (isRecord(record)) view[part] = without(record, keys);
  }
  if (state.packageOptions) view.packageOptions = state.packageOptions.map(saveableOption);
  return view;
}

export const saveableSnapshot = (state: QuotationFormState): SaveableSnapshot => deepCopy(saveableView(state));
