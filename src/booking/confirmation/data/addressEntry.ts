import { sameAddress, splitAddresses, strayPieces, withoutRepeats } from '@/core/contact/emailAddresses';

/** One address line of an e-mail: its chips, and what is typed after them. */
export type AddressEntry = { chips: readonly { email: string; source?: string }[]; text: string };

export const NO_ADDRESSES: AddressEntry = { chips: [], text: '' };

/** Turns the typed addresses into chips. What is no address stays typed. */
export function committed({ chips, text }: AddressEntry): AddressEntry {
  const found = splitAddresses(text);
  if (found.length === 0) return { chips, text };
  const fresh = found.filter((email) => !chips.some((chip) => sameAddress(chip.email, email)));
  return { chips: [...chips, ...fresh.map((email) => ({ email }))], text: strayPieces(text).join(', ') };
}

export const withTyped = ({ chips }: AddressEntry, text: string): AddressEntry =>
  /[,;]\s*$/.test(text) ? committed({ chips, text }) : { chips, text };

/** A typed address counts before it is a chip. */
export const recipientsOf = ({ chips, text }: AddressEntry): string[] =>
  withoutRepeats([...chips.map(({ email }) => email), ...splitAddresses(text)]);

/** The typed text that is no address; empty when there is none. */
export const mistyped = (entry: AddressEntry): string => committed(entry).text.trim();

export function emailProblem(to: AddressEntry, cc: AddressEntry, subject: string): string | null {
  const wrong = mistyped(to) || mistyped(cc);
  if (wrong) return `“${wrong}” is not an email address.`;
  if (recipientsOf(to).length === 0) return 'Add who the confirmation goes to.';
  return subject.trim() ? null : 'Add a subject.';
}
