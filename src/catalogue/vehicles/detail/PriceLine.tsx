/*
 * Lays out one priced item as a single accessible row: label and hint in one half, the selling
 * figure above its cost line in the other. With large text the halves stack and the figures lose
 * their right alignment.
 */
import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { toNum } from '@/models/line/toNum';
import { useLargeText } from '@/ui/rows/useLargeText';

import { costLine } from './costLine';

export interface PriceLineProps {
  label: string | undefined;
  hint?: string;
  cost?: unknown;
  /**
   * Both amounts may be of any type: selling goes through toNum before it is formatted, while cost
   * is handed to costLine as it came.
   */
  selling?: unknown;
  currency: string;
  /** Follows the amount at once. */
  unit?: string;
}

/** What something sells for, over what it costs. */
export function PriceLine({ label, hint, cost, selling, currency, unit }: PriceLineProps) {
  const isLarge = useLargeText();
  // Right alignment belongs to the side-by-side layout only.
  const align = isLarge ? '' : 'text-right';
  return (
    <View accessible className={isLarge ? 'gap-1' : 'flex-row gap-3'}>
      <View className={isLarge ? '' : 'flex-1'}>
        <Text className="type-body-md text-on-surface">{label}</Text>
        {!!hint && <Text className="type-body-sm text-caption">{hint}</Text>}
      </View>
      <View className={isLarge ? '' : 'max-w-[60%]'}>
        <Text className={`type-title-sm font-semibold text-on-surface tabular-nums ${align}`}>
          {formatMoney(toNum(selling), currency)}
          {!!unit && <Text className="type-body-sm text-caption">{unit}</Text>}
        </Text>
        <Text className={`type-body-sm text-caption ${align}`}>{costLine(cost, selling, currency)}</Text>
      </View>
    </View>
  );
}
