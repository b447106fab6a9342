/*
 * Draws a round disc with an icon in it, both coloured by one tone.
 */
import { View } from 'react-native';

import type { ColourRole } from '@/core/theme/palette';
import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

/**
 * Each tone pairs the disc's class with the theme role of its icon, as the icon needs a colour
 * value. `satisfies` checks the roles but keeps the keys literal, so that LeadingTone is a union
 * of them and not just string.
 */
const TONES = {
  neutral: ['bg-surface-container', 'onSurfaceVariant'],
  error: ['bg-error-container', 'onErrorContainer'],
  brand: ['bg-primary-container', 'onPrimaryContainer'],
  success: ['bg-success-container', 'onSuccessContainer'],
  warning: ['bg-warning-container', 'onWarningContainer'],
} satisfies Record<string, [string, ColourRole]>;

export type LeadingTone = keyof typeof TONES;

/** The disc at the start of a row. */
export function LeadingIcon({ icon, tone = 'neutral' }: { icon: IconName; tone?: LeadingTone }) {
  const theme = useTheme();
  const [disc, colour] = TONES[tone];
  return (
    <View className={`size-10 items-center justify-center rounded-full ${disc}`}>
      <Icon name={icon} size={20} color={theme[colour]} />
    </View>
  );
}
