import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { ShareBar } from '@/ui/meter/ShareBar';
import { useLargeText } from '@/ui/rows/useLargeText';

import type { Hue } from './AnalyticsReport';

interface RankedLineProps {
  /** From 1. */
  rank: number;
  /** Stands in place of the rank. */
  leading?: ReactNode;
  label: string;
  value: string;
  /** Of the largest row. */
  ratio: number;
  hue: Hue;
  /** After the bar. */
  share?: string;
  meta?: string;
}

/** Further down a long table the bars would wait seconds for their turn. */
const LAST_STAGGERED = 12;

/** A row of a ranking: its place, name and figure over its bar. */
export function RankedLine({ rank, leading, label, value, ratio, hue, share, meta }: RankedLineProps) {
  const isLarge = useLargeText();
  const lines = isLarge ? undefined : 1;
  return (
    <View className="min-w-0 flex-1 flex-row items-start gap-3">
      {leading ?? <Text className="type-body-md min-w-5 text-center text-caption tabular-nums">{rank}</Text>}
      <View className="min-w-0 flex-1 gap-1">
        <View className={`flex-row items-baseline justify-between gap-x-3 ${isLarge ? 'flex-wrap' : ''}`}>
          <Text numberOfLines={lines} className="type-title-sm shrink text-on-surface">
            {label}
          </Text>
          <Text numberOfLines={1} className="type-title-sm font-semibold text-on-surface tabular-nums">
            {value}
          </Text>
        </View>
        <View className="min-h-2.5 flex-row items-center gap-2">
          <View className="flex-1">
            <ShareBar ratio={ratio} hue={hue} index={Math.min(rank - 1, LAST_STAGGERED)} />
          </View>
          {!!share && <Text className="type-body-sm min-w-10 text-right text-caption tabular-nums">{share}</Text>}
        </View>
        {!!meta && (
          <Text numberOfLines={lines} className="type-body-sm text-caption">
            {meta}
          </Text>
        )}
      </View>
    </View>
  );
}
