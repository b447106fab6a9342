import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';
import { BADGE_TONES, type BadgeTone } from './badgeTones';

export const BADGE_SIZES = {
  sm: { pill: 'min-h-5 px-2 py-0.5', text: 'type-label-md', icon: 13 },
  md: { pill: 'min-h-7 px-2.5 py-1', text: 'type-label-lg', icon: 15 },
  /** On the picture of a detail screen. */
  header: { pill: 'min-h-8 px-3 py-1', text: 'type-label-md', icon: 13 },
} as const;

export interface ToneBadgeProps {
  label: string;
  tone: BadgeTone;
  icon?: IconName;
  size?: keyof typeof BADGE_SIZES;
}

/** The state of a record, or of something in it. */
export function ToneBadge({ label, tone, icon, size = 'md' }: ToneBadgeProps) {
  const colours = useTheme();
  const look = BADGE_TONES[tone];
  const shape = BADGE_SIZES[size];
  return (
    // The frame keeps the pill at its own size, whichever way the badge's parent lays out and stretches.
    <View className="max-w-full flex-row items-start">
      <View className={`shrink flex-row items-center gap-1 rounded-full ${shape.pill} ${look.pill}`}>
        {!!icon && <Icon name={icon} size={shape.icon} color={colours[look.icon]} />}
        <Text
          maxFontSizeMultiplier={size === 'header' ? BAR_TEXT_SCALE : undefined}
          className={`shrink ${shape.text} ${look.text}`}
        >
          {label}
        </Text>
      </View>
    </View>
  );
}
