import { htmlToText } from '@/core/text/htmlPlainLines';
import { MERGE_TAG_IDS } from '../tags/mergeTags';
import { TAG_PATTERN } from '../tags/tagText';
import type { TagValues } from '../tags/tagValues';

/** The first line of a trip page when nobody wrote one. */
export const GREETING_DEFAULT = 'Hello {{CUSTOMER_NAME}},';

/** The most characters that either text may hold. */
export const GREETING_MAX = 120;
export const WELCOME_MAX = 1500;

export const greetingValue = (choices: { greeting?: string }, settings?: { greeting?: string | null } | null): string =>
  choices.greeting ?? settings?.greeting ?? GREETING_DEFAULT;

export const welcomeText = (
  choices: { welcome?: string },
  settings?: { welcomeMessage?: string | null } | null,
): string => choices.welcome ?? htmlToText(settings?.welcomeMessage);

/** The greeting as the customer reads it. A tag without a value leaves no gap, and bare punctuation is no greeting. */
function previewGreeting(
  greeting: string | null | undefined,
  values: TagValues = {},
  knownIds: readonly string[] = [],
): string {
  const filled = (greeting ?? '').replace(TAG_PATTERN, (_, written: string) => {
    const id = written.toUpperCase();
    return (knownIds.includes(id) && values[id]) || '';
  });
  const line = filled
    .replace(/\s+(?=[,.!?;:])/g, '')
    .replace(/\s{2,}/g, ' ')
    .trim();
  return /[\p{L}\p{N}]/u.test(line) ? line : '';
}

export const readGreeting = (greeting: string | null | undefined, values: TagValues): string =>
  previewGreeting(greeting, values, MERGE_TAG_IDS);
