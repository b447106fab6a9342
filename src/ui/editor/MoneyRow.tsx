import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { typeset } from '@/core/text/typeset';

export interface MoneyRowProps {
  label: string;
  note?: string | null;
  sell: number;
  /** Shown whenever it is known, zero included. */
  cost?: number | null;
  currency: string;
  /** For a total. */
  strong?: boolean;
}

/** A line of a price summary: what it sells for, and what it costs. */
export function MoneyRow({ label, note, sell, cost, currency, strong = false }: MoneyRowProps) {
  return (
    <View className="flex-row items-baseline gap-4">
      <View className="flex-1">
        <Text
          className={strong ? 'type-body-lg font-semibold text-on-surface' : 'type-body-md text-on-surface-variant'}
        >
          {typeset(label)}
        </Text>
        {!!note && <Text className="type-body-sm text-caption">{typeset(note)}</Text>}
      </View>
      <View className="max-w-[60%] items-end">
        <Text className={`text-right text-on-surface ${strong ? 'type-body-lg font-bold' : 'type-body-md'}`}>
          {formatMoney(sell, currency)}
        </Text>
        {cost != null && (
          <Text className="type-body-sm text-right text-caption">{`cost ${formatMoney(cost, currency)}`}</Text>
        )}
      </View>
    </View>
  );
}
