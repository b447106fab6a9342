import { BADGE_TONES, type BadgeTone } from '@/ui/badges/badgeTones';

export type CardTone = BadgeTone;

/** A whole tile in the badges' grey would look heavier than the coloured ones. */
export const CARD_TONES = { ...BADGE_TONES, neutral: { ...BADGE_TONES.neutral, pill: 'bg-surface-container' } };
