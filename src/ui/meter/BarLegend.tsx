/*
 * Draws a wrapping row of labels, each behind a small dot. The dot's colour comes from the item's
 * `className`; without one the dot keeps its room but has no colour.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

export interface BarLegendProps {
  items: readonly { key: string; className?: string; label: ReactNode }[];
}

/** What the colours of a segmented bar stand for. */
export const BarLegend = ({ items }: BarLegendProps) => (
  <View className="flex-row flex-wrap gap-x-4 gap-y-1">
    {items.map(({ key, className = '', label }) => (
      <View key={key} className="flex-row items-center gap-1.5">
        <View className={`size-2 rounded-full ${className}`} />
        <Text className="type-body-sm text-on-surface-variant">{label}</Text>
      </View>
    ))}
  </View>
);
