/*
 * Sums up a line at the foot of its sheet: the total, the margin and the supplier extras, all from
 * one lineTotals call so that they agree with each other.
 */
import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { typeset } from '@/core/text/typeset';
import { lineTotals } from '@/models/transport/lineTotals';
import type { TransportDetails } from '@/models/transport/TransportLine';
import { pricingNote } from '@/models/transport/transportTexts';
import { MoneyRow } from '@/ui/editor/MoneyRow';

import { marginText } from '../../price/marginTexts';

export function LineTotal({ line, currency }: { line: TransportDetails; currency: string }) {
  const { cost, sell, margin, extras } = lineTotals(line);
  // One positive amount is enough to show the card. A cost of 500 with nothing to sell at still
  // gets its total row, but no margin text.
  if (cost <= 0 && sell <= 0) return null;
  return (
    <View className="gap-2 rounded-2xl bg-surface-container p-4">
      <MoneyRow strong label="Line total" note={pricingNote(line)} {...{ sell, cost, currency }} />
      {sell > 0 && (
        <Text className={`type-body-md ${margin < 0 ? 'text-error' : 'text-success'}`}>
          {typeset(marginText(sell, cost, currency))}
        </Text>
      )}
      {extras > 0 && (
        <Text className="type-body-sm text-caption">
          {`Cost includes ${formatMoney(extras, currency)} of supplier extras.`}
        </Text>
      )}
    </View>
  );
}
