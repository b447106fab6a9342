import { use } from 'react';
import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { FormGround } from '@/ui/fields/FormGround';
import { SegmentedBar } from '@/ui/meter/SegmentedBar';
import { RowBody } from '@/ui/rows/RowBody';
import { useRowSurface } from '@/ui/rows/useRowSurface';

import { SellOverCost } from './TotalsCard';

export interface CoverageCardProps {
  caption: string;
  /** Under the caption: "2 hotels · 3 rooms". */
  counts: string;
  /** What a screen reader says before the money: "Accommodation: 2 hotels, 3 rooms". */
  spoken: string;
  sell: number;
  cost: number;
  currency: string;
  /** Nights or days inside the trip that have a line. Without a trip length there is no bar. */
  coverage: { covered: number; total: number; noun: string; suffix: string };
  /** A last line: "Suppliers: 2 confirmed". */
  note?: string | null;
}

/** What the lines of one trade come to, and how much of the trip they cover. */
export function CoverageCard({ caption, counts, spoken, sell, cost, currency, coverage, note }: CoverageCardProps) {
  const { covered, total, noun, suffix } = coverage;
  const isShort = covered < total;
  const [selling, costing] = [formatMoney(sell, currency), formatMoney(cost, currency)];
  const line = total > 0 && `${covered} of ${plural(total, noun)} ${suffix}`;
  return (
    <View
      accessible
      aria-label={`${joined([spoken, `Selling ${selling}, cost ${costing}`, line, note], '. ')}.`}
      className={`gap-3 p-4 ${useRowSurface()} ${use(FormGround) === 'canvas' ? 'rounded-[20px]' : 'rounded-sm'}`}
    >
      <View className="flex-row">
        <RowBody trailing={<SellOverCost {...{ sell, cost, currency }} />}>
          <Text className="type-body-sm text-on-surface-variant">{caption}</Text>
          <Text className="type-title-md text-on-surface">{counts}</Text>
        </RowBody>
      </View>
      {!!line && (
        <View className="gap-1.5">
          <SegmentedBar
            size="md"
            total={total}
            segments={[{ key: 'covered', n: covered, className: isShort ? 'bg-warning' : 'bg-success' }]}
          />
          <Text className={`type-body-sm ${isShort ? 'text-warning' : 'text-on-surface-variant'}`}>{line}</Text>
        </View>
      )}
      {!!note && <Text className="type-body-sm text-on-surface-variant">{note}</Text>}
    </View>
  );
}
