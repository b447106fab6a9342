import { Text, View } from 'react-native';

const TONES = {
  info: ['bg-info-container', 'text-on-info-container'],
  accent: ['bg-primary-container', 'text-on-primary-container'],
  warning: ['bg-warning-container', 'text-on-warning-container'],
  success: ['bg-success-container', 'text-on-success-container'],
  danger: ['bg-error-container', 'text-on-error-container'],
  neutral: ['bg-surface-container-high', 'text-on-surface-variant'],
} as const;

export type BadgeTone = keyof typeof TONES;

export interface BadgeProps {
  label: string;
  tone?: BadgeTone;
  /** May place the badge (`self-center`) or change its fill. */
  className?: string;
}

/** Marks a state on a row or a card. */
export function Badge({ label, tone = 'neutral', className = '' }: BadgeProps) {
  const [fill, text] = TONES[tone];
  // Of two classes for one property the style sheet picks the winner, so the badge leaves its own out.
  const own = [/\bself-/.test(className) ? '' : 'self-start', /\bbg-/.test(className) ? '' : fill].join(' ');
  return (
    <View className={`rounded-full px-2.5 py-0.5 ${own} ${className}`}>
      <Text className={`type-body-sm font-semibold ${text}`}>{label}</Text>
    </View>
  );
}
