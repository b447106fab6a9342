import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { numberOrZero } from '@/models/line/numberOrZero';

import { costLine } from './costLine';

export interface PriceLineProps {
  label: string | undefined;
  hint?: string;
  cost?: unknown;
  selling?: unknown;
  currency: string;
  /** Follows the amount at once. */
  unit?: string;
}

/** What something sells for, over what it costs. */
export const PriceLine = ({ label, hint, cost, selling, currency, unit }: PriceLineProps) => (
  <View accessible className="flex-row gap-3">
    <View className="flex-1">
      <Text className="type-body-md text-on-surface">{label}</Text>
      {!!hint && <Text className="type-body-sm text-caption">{hint}</Text>}
    </View>
    <View className="max-w-[60%] items-end">
      <Text className="type-title-sm text-right font-semibold text-on-surface tabular-nums">
        {formatMoney(numberOrZero(selling), currency)}
        {!!unit && <Text className="type-body-sm text-caption">{unit}</Text>}
      </Text>
      <Text className="type-body-sm text-right text-caption">{costLine(cost, selling, currency)}</Text>
    </View>
  </View>
);
