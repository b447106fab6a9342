/*
 * Maps each badge tone to its look, so that the badges which take a tone share one set of colours.
 * The record type makes a tone without a look a type error.
 */
import type { ColourRole } from '@/core/theme/palette';

export type BadgeTone = 'info' | 'accent' | 'warning' | 'success' | 'danger' | 'neutral';

interface BadgeLook {
  pill: string;
  text: string;
  /**
   * A palette role instead of a class: `ToneBadge` looks it up in the theme, as its icon takes a
   * colour value.
   */
  icon: ColourRole;
}

export const BADGE_TONES: Readonly<Record<BadgeTone, BadgeLook>> = {
  info: { pill: 'bg-info-container', text: 'text-on-info-container', icon: 'onInfoContainer' },
  accent: { pill: 'bg-primary-container', text: 'text-on-primary-container', icon: 'onPrimaryContainer' },
  warning: { pill: 'bg-warning-container', text: 'text-on-warning-container', icon: 'onWarningContainer' },
  success: { pill: 'bg-success-container', text: 'text-on-success-container', icon: 'onSuccessContainer' },
  danger: { pill: 'bg-error-container', text: 'text-on-error-container', icon: 'onErrorContainer' },
  neutral: { pill: 'bg-surface-container-high', text: 'text-on-surface-variant', icon: 'onSurfaceVariant' },
};
