import type { BadgeTone } from '@/ui/badges/badgeTones';

/** A tone as the service's option tables name it. */
export type ToneName = `tone-${BadgeTone}`;

const TONES: readonly BadgeTone[] = ['info', 'accent', 'warning', 'success', 'danger', 'neutral'];

export const toneOf = (name: string | null | undefined): BadgeTone =>
  TONES.find((tone) => name === `tone-${tone}`) ?? 'neutral';
