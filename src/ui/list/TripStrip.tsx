import { Text, View } from 'react-native';

/** What a figure reads while nobody knows it. */
const MISSING = '—';

export interface TripFact {
  /** Unique within its strip. */
  label: string;
  value: string;
}

/** A strip in which nothing is known is better left out. */
export const stripHasFacts = (stats: readonly TripFact[]): boolean => stats.some(({ value }) => value !== MISSING);

/** Large letters shrink rather than break a word. */
const ONE_LINE = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.6 };

/** A few facts of a record in equal cells. */
export function TripStrip({ stats }: { stats: readonly TripFact[] }) {
  return (
    <View className="flex-row rounded-xl bg-surface-container py-2.5">
      {stats.map(({ label, value }, index) => (
        <View key={label} className="flex-1 flex-row">
          {index > 0 && <View className="my-1 w-px bg-outline-variant" />}
          <View className="flex-1 items-center gap-0.5 px-2">
            <Text
              {...ONE_LINE}
              className={`type-title-sm text-center ${value === MISSING ? 'text-caption' : 'text-on-surface'}`}
            >
              {value}
            </Text>
            <Text {...ONE_LINE} className="type-body-sm text-center text-caption">
              {label}
            </Text>
          </View>
        </View>
      ))}
    </View>
  );
}
