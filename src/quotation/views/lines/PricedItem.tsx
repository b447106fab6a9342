import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useLargeText } from '@/ui/rows/useLargeText';

/** What an item is, and beside it its amounts; in large letters they stand under it. */
export function PricedItem({ amounts, children }: { amounts: ReactNode; children: ReactNode }) {
  const isLarge = useLargeText();
  return (
    <View className="flex-1 flex-row flex-wrap gap-x-3 gap-y-1">
      <View className={`gap-0.5 ${isLarge ? 'w-full' : 'flex-1'}`}>{children}</View>
      <View className="ml-auto items-end">{amounts}</View>
    </View>
  );
}
