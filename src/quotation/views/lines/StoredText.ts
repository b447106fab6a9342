import type { TermsContent } from '@/core/text/TermsBlock';
import type { Stored } from '@/core/values/Stored';

/** A rich text with its plain twin; older records keep the one text alone. */
export type StoredText<Extra = unknown> = (Stored<TermsContent> & Extra) | string | null | undefined;

export function textContent(text: StoredText): TermsContent {
  if (typeof text === 'string') return { formatted: text };
  return { formatted: text?.formatted ?? '', plainText: text?.plainText ?? '' };
}
