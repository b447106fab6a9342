import type { BadgeTone } from '@/ui/badges/badgeTones';

/** The badge for the tone of a state. */
export function toneOf(tone: string | null | undefined): BadgeTone {
  if (tone === 'error') return 'danger';
  return tone === 'success' || tone === 'warning' ? tone : 'neutral';
}
