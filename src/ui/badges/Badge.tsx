import { Text, View } from 'react-native';

import { BADGE_TONES, type BadgeTone } from './badgeTones';

const ALIGN = { start: 'self-start', center: 'self-center', end: 'self-end' } as const;

export interface BadgeProps {
  label: string;
  tone?: BadgeTone;
  /** Across its parent's direction: "center" in a row of taller things. */
  align?: keyof typeof ALIGN;
  /** Over a photo the badge is filled with the screen's ground instead of its tone. */
  onPhoto?: boolean;
}

/** Marks a state on a row or a card. */
export function Badge({ label, tone = 'neutral', align = 'start', onPhoto = false }: BadgeProps) {
  const { pill, text } = BADGE_TONES[tone];
  return (
    // The ends of a one-line badge are round; a long name wraps and stays clear of them.
    <View className={`rounded-xl px-2.5 py-0.5 ${ALIGN[align]} ${onPhoto ? 'bg-surface' : pill}`}>
      <Text className={`type-body-sm font-semibold ${text}`}>{label}</Text>
    </View>
  );
}
