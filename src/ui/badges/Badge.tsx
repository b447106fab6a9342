import { Text, View } from 'react-native';

import { BADGE_TONES, type BadgeTone } from './badgeTones';

export interface BadgeProps {
  label: string;
  tone?: BadgeTone;
  /** May place the badge (`self-center`) or change its fill. */
  className?: string;
}

/** Marks a state on a row or a card. */
export function Badge({ label, tone = 'neutral', className = '' }: BadgeProps) {
  const { pill, text } = BADGE_TONES[tone];
  // Of two classes for one property the style sheet picks the winner, so the badge leaves its own out.
  const own = [/\bself-/.test(className) ? '' : 'self-start', /\bbg-/.test(className) ? '' : pill].join(' ');
  return (
    <View className={`rounded-full px-2.5 py-0.5 ${own} ${className}`}>
      <Text className={`type-body-sm font-semibold ${text}`}>{label}</Text>
    </View>
  );
}
