import { looseEqual, sameChoice } from '@/core/values/looseEqual';
import { buildQuotationPayload, type QuotationPayload } from '../../document/buildQuotationPayload';
import type { QuotationFormState } from '../../document/QuotationFormState';
import { type SaveableSnapshot, saveableView } from './saveableView';

type DocumentKey = keyof QuotationPayload;

export type ChangedPayload = {
  payload: Partial<QuotationPayload>;
  /** The keys of the payload. */
  changed: DocumentKey[];
  /** Changed, but left out. */
  lockedChanged: DocumentKey[];
};

/** The parts of the document that differ from the state's baseline; all of them without one. */
export function changedPayload(
  state: QuotationFormState & { baseline?: SaveableSnapshot | null },
  { lockedFields = [] }: { lockedFields?: readonly string[] } = {},
): ChangedPayload {
  const { baseline } = state;
  const document = buildQuotationPayload(state);
  const view = saveableView(state);
  // Compared before it is written: the writer fills in defaults, which are no change.
  const isSame = (key: DocumentKey) => (key === 'webSettings' ? sameChoice : looseEqual)(view[key], baseline?.[key]);
  const keys = (Object.keys(document) as DocumentKey[]).filter((key) => !baseline || !isSame(key));
  const changed = keys.filter((key) => !lockedFields.includes(key));
  return {
    payload: Object.fromEntries(changed.map((key) => [key, document[key]])),
    changed,
    lockedChanged: baseline ? keys.filter((key) => lockedFields.includes(key)) : [],
  };
}
