import { Text, View } from 'react-native';

import { useLargeText } from '@/ui/rows/useLargeText';

/** What a figure reads while nobody knows it. */
const MISSING = '—';

export interface TripFact {
  /** Unique within its strip. */
  label: string;
  value: string;
}

/** A strip in which nothing is known is better left out. */
export const stripHasFacts = (stats: readonly TripFact[]): boolean => stats.some(({ value }) => value !== MISSING);

const valueLook = (value: string) => `type-title-sm ${value === MISSING ? 'text-caption' : 'text-on-surface'}`;

/** A few facts of a record in equal cells; in large letters one under the other. */
export function TripStrip({ stats }: { stats: readonly TripFact[] }) {
  const isLarge = useLargeText();
  if (isLarge) {
    return (
      <View className="gap-1 rounded-xl bg-surface-container px-4 py-2.5">
        {stats.map(({ label, value }) => (
          <View key={label} className="flex-row flex-wrap items-baseline justify-between gap-x-4">
            <Text className="type-body-sm text-caption">{label}</Text>
            <Text className={valueLook(value)}>{value}</Text>
          </View>
        ))}
      </View>
    );
  }
  return (
    <View className="flex-row rounded-xl bg-surface-container py-2.5">
      {stats.map(({ label, value }, index) => (
        <View key={label} className="flex-1 flex-row">
          {index > 0 && <View className="my-1 w-px bg-outline-variant" />}
          <View className="flex-1 items-center gap-0.5 px-2">
            <Text numberOfLines={1} className={`text-center ${valueLook(value)}`}>
              {value}
            </Text>
            <Text numberOfLines={1} className="type-body-sm text-center text-caption">
              {label}
            </Text>
          </View>
        </View>
      ))}
    </View>
  );
}
