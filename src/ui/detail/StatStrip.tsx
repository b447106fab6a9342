import { Text, View } from 'react-native';

import { useTextLines } from '@/ui/rows/useTextLines';

export interface Stat {
  value: string;
  /** Unique within the strip. */
  label: string;
  /** The value stands for nothing yet, such as "Never". */
  muted?: boolean;
}

/** A few figures side by side. */
export function StatStrip({ stats }: { stats: readonly Stat[] }) {
  const lines = useTextLines(1);
  return (
    <View className="flex-row rounded-2xl bg-surface-container py-3">
      {stats.map(({ value, label, muted = false }, index) => (
        <View
          key={label}
          accessible
          aria-label={`${label}: ${value}`}
          className={`flex-1 items-center px-2 ${index > 0 ? 'border-outline-variant border-l' : ''}`}
        >
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            className={`type-title-md text-center ${muted ? 'text-caption' : 'text-on-surface'}`}
          >
            {value}
          </Text>
          <Text numberOfLines={lines} className="type-body-sm text-center text-caption">
            {label}
          </Text>
        </View>
      ))}
    </View>
  );
}
