import type { TermsContent } from './TermsBlock';
import { termsBlocks } from './termsBlocks';

export type TermsValue = string | TermsContent | null | undefined;

/** The text to read of stored terms: formatted where it says anything, else plain. */
export function richSource(value: TermsValue): string {
  if (typeof value === 'string') return value;
  return (value?.formatted?.trim() ? value.formatted : value?.plainText) ?? '';
}

/** Lets a screen leave out an empty section. */
export const hasRichContent = (value: TermsValue): boolean => termsBlocks(richSource(value)).length > 0;
