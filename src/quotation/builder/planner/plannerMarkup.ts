/*
 * Decides which markup a plan is priced at and puts its origin into words. `markupFor` returns the
 * percentage with a `source`, which `describeMarkupSource` later turns into a phrase.
 */
import { toNumber } from '@/core/money/toNumber';
import { plural } from '@/core/text/plural';
import type { SuggestedMarkup, TargetPlan } from '@/quotation/data/stays/StayPlan';

/** `n` counts the quotes or trips behind the figure. */
export type PlannerMarkup = { percent: number; source: string; n: number | null };

/**
 * Zero is a valid markup; negative numbers, NaN, null and undefined are not.
 */
const isPercent = (value: number | null | undefined): value is number => Number.isFinite(value) && Number(value) >= 0;

/** The user's choice wins, then a suggestion that is meant to apply, then the agency's default. */
export function markupFor(offered: TargetPlan['markup'], packagePercent: number, chosen?: number): PlannerMarkup {
  // A bare number is treated as a suggestion without source or count, so 12 ends up as 12% from
  // `agent`.
  const suggestion: SuggestedMarkup = typeof offered === 'number' ? { suggested: offered } : (offered ?? {});
  if (isPercent(chosen)) return { percent: chosen, source: 'chosen', n: suggestion.n ?? null };

  const percent = toNumber(suggestion.suggested);
  const source = suggestion.source || 'agent';
  const n = (source === 'similar' ? suggestion.neighbours : suggestion.n) ?? null;
  const suggested = isPercent(percent) ? { percent, source, n } : null;
  if (suggested && suggestion.apply !== false) return suggested;
  if (isPercent(packagePercent)) return { percent: packagePercent, source: 'package', n: null };
  // Reached only when the package's own percentage is unusable. A suggestion marked as not to
  // apply is then still preferred to the fixed 15%.
  return suggested ?? { percent: 15, source: 'default', n: null };
}

export function describeMarkupSource({ source, n }: PlannerMarkup): string {
  const phrases: Record<string, string> = {
    similar: `from ${n === null ? 'similar won trips' : plural(n, 'similar won trip')}`,
    agent: n ? `your usual, from ${plural(n, 'won quote')}` : 'your usual',
    agency: 'your agency’s usual',
    package: 'this package’s markup',
    chosen: 'chosen for this plan',
  };
  // Covers `default` and any source that has no phrase.
  return phrases[source] ?? 'the standard 15%';
}
