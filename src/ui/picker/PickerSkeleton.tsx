/*
 * Draws placeholder rows, each with a round shape and two bars, under one spoken label.
 */
import { View } from 'react-native';

import { Skeleton } from '@/ui/list/Skeleton';

/** The shape of a picker's rows while they are on their way. */
export function PickerSkeleton({ rows, label }: { rows: number; label: string }) {
  // A screen reader meets one progress bar, as the rows are hidden from it. Widths alternate: row
  // 0 has bars of 70% and 40%, row 1 of 50% and 65%.
  return (
    <View accessible role="progressbar" aria-label={label}>
      {[...Array(rows).keys()].map((row) => (
        <View key={row} aria-hidden className="min-h-16 flex-row items-center gap-3">
          <Skeleton width={40} height={40} radius={20} />
          <View className="flex-1 gap-2">
            <Skeleton width={row % 2 ? '50%' : '70%'} height={14} />
            <Skeleton width={row % 2 ? '65%' : '40%'} />
          </View>
        </View>
      ))}
    </View>
  );
}
