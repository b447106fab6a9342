import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { useLargeText } from '@/ui/rows/useLargeText';

export interface Stat {
  value: string;
  /** Unique within the strip. */
  label: string;
  /** The value stands for nothing yet, such as "Never". */
  muted?: boolean;
  /** Takes the room of two cells, for a range of dates. */
  wide?: boolean;
}

const SIZES = {
  sm: { box: 'rounded-xl py-2.5', value: 'type-title-sm' },
  md: { box: 'rounded-2xl py-3', value: 'type-title-md' },
} as const;

export interface StatStripProps {
  stats: readonly Stat[];
  /** "sm" on a card. */
  size?: keyof typeof SIZES;
}

/** A few figures in equal cells; in large letters one under the other. */
export function StatStrip({ stats, size = 'md' }: StatStripProps) {
  const stacked = useLargeText();
  const shape = SIZES[size];
  const cell = (index: number, wide: boolean) =>
    stacked
      ? 'flex-row-reverse items-baseline justify-between gap-x-4'
      : `${wide ? 'flex-2' : 'flex-1'} items-center gap-0.5 px-2 ${index > 0 ? 'border-outline-variant border-l' : ''}`;
  const lines = stacked ? undefined : 1;
  return (
    <View className={`bg-surface-container ${shape.box} ${stacked ? 'gap-1 px-4' : 'flex-row'}`}>
      {stats.map(({ value, label, muted = false, wide = false }, index) => (
        <View key={label} accessible aria-label={`${label}: ${value}`} className={cell(index, wide)}>
          <Text
            numberOfLines={lines}
            adjustsFontSizeToFit={!stacked && (size === 'md' || wide)}
            className={`${shape.value} ${stacked ? 'flex-1 text-right' : 'text-center'} ${muted ? 'text-caption' : 'text-on-surface'}`}
          >
            {typeset(value)}
          </Text>
          <Text
            numberOfLines={lines}
            adjustsFontSizeToFit={!stacked && size === 'md'}
            className={`type-body-sm text-caption ${stacked ? 'max-w-[60%]' : 'text-center'}`}
          >
            {label}
          </Text>
        </View>
      ))}
    </View>
  );
}
