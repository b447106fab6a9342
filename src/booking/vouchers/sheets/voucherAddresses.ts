import { isStrictEmailAddress, sameAddress, withoutRepeats } from '@/core/contact/emailAddresses';

import type { SendRecipient } from '../data/sendPlan';

/** What the user has made of the addresses on file, and added to them. */
export type VoucherAddresses = { leftOut: readonly string[]; typed: readonly string[]; draft: string };

export const AS_ON_FILE: VoucherAddresses = { leftOut: [], typed: [], draft: '' };

/** Takes one address at a time. One that is on file is taken back in. */
export function withCommitted(
  state: VoucherAddresses,
  text: string,
  onFile: readonly SendRecipient[],
): VoucherAddresses {
  const address = text.trim();
  if (!isStrictEmailAddress(address)) return state;
  const isOnFile = onFile.some(({ email }) => sameAddress(email, address));
  return {
    leftOut: state.leftOut.filter((email) => !sameAddress(email, address)),
    typed: isOnFile ? state.typed : withoutRepeats([...state.typed, address]),
    draft: '',
  };
}

export function withDraft(state: VoucherAddresses, draft: string, onFile: readonly SendRecipient[]): VoucherAddresses {
  const beforeSeparator = /^(.*)[,;]\s*$/.exec(draft)?.[1] ?? '';
  return withCommitted({ ...state, draft }, beforeSeparator, onFile);
}

export const isMistyped = ({ draft }: VoucherAddresses): boolean => !!draft.trim() && !isStrictEmailAddress(draft);

/** An address still in the input counts. */
export function recipientsOf({ leftOut, typed, draft }: VoucherAddresses, onFile: readonly SendRecipient[]): string[] {
  const kept = onFile.map(({ email }) => email).filter((email) => !leftOut.includes(email));
  return withoutRepeats([...kept, ...typed, ...(isStrictEmailAddress(draft) ? [draft.trim()] : [])]);
}
