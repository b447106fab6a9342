/*
 * Draws the head of a list: title and counts on one side, the selling price over the cost on the
 * other, and an optional margin below them whose tone picks the text colour. Sell and cost are
 * formatted with the same currency, so both must be given in it.
 */
import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { typeset } from '@/core/text/typeset';
import { RowBody } from '@/ui/rows/RowBody';
import { type RowTone, TONE_TEXT } from '@/ui/rows/rowTone';
import { useLargeText } from '@/ui/rows/useLargeText';

export interface TotalsCardProps {
  title: string;
  /** Under the title: "2 flights · 3 sectors". */
  counts: string;
  sell: number;
  cost: number;
  currency: string;
  margin?: { text: string; tone: RowTone } | null;
}

/** What the lines of one trade sell for and cost, above their list. */
export const TotalsCard = ({ title, counts, sell, cost, currency, margin }: TotalsCardProps) => (
  <View accessible className="gap-3 rounded-2xl bg-surface p-4">
    <View className="flex-row">
      <RowBody trailing={<SellOverCost {...{ sell, cost, currency }} />}>
        <Text className="type-body-lg font-semibold text-on-surface">{title}</Text>
        <Text className="type-body-md text-caption">{counts}</Text>
      </RowBody>
    </View>
    {!!margin && <Text className={`type-body-md ${TONE_TEXT[margin.tone]}`}>{typeset(margin.text)}</Text>}
  </View>
);

/**
 * The hook inside the class name runs on every render and must stay unconditional. In large text
 * the two figures lose their alignment to the end.
 */
export const SellOverCost = ({ sell, cost, currency }: Pick<TotalsCardProps, 'sell' | 'cost' | 'currency'>) => (
  <View className={useLargeText() ? '' : 'items-end'}>
    <Text className="type-title-lg text-on-surface">{formatMoney(sell, currency)}</Text>
    <Text className="type-body-sm text-caption">{`cost ${formatMoney(cost, currency)}`}</Text>
  </View>
);
