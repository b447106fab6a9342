/*
 * Lays out a fare like a bill: selling, cost, a divider and the result. It calculates nothing, so
 * the caller must pass earnings whose profit matches the other two. A negative profit turns the
 * last label into "Loss", while zero still reads "Profit".
 */
import { Text } from 'react-native';

import { BillLine } from '@/ui/bill/BillLine';
import { DashedDivider } from '@/ui/list/DashedDivider';
import { RowPanel } from '@/ui/rows/RowPanel';

import { type Earnings, type MoneyText, minusMoney, profitTone } from '../lines/lineMoney';

export interface FareBillProps {
  title?: string;
  earnings: Earnings;
  /**
   * The profit note takes the tone of the total.
   */
  notes: { selling: string; cost: string; profit: string };
  money: MoneyText;
}

/** What tickets sell for, less what they cost. */
export const FareBill = ({ title, earnings: { selling, cost, profit }, notes, money }: FareBillProps) => (
  <RowPanel className="gap-3">
    {!!title && <Text className="type-label-md text-on-surface-variant">{title}</Text>}
    <BillLine label="Selling" note={notes.selling} amount={money(selling)} />
    <BillLine label="Cost" note={notes.cost} amount={money(cost)} tone="quiet" />
    <DashedDivider />
    <BillLine
      kind="total"
      label={profit < 0 ? 'Loss' : 'Profit'}
      note={notes.profit}
      amount={minusMoney(profit, money)}
      tone={profitTone(profit)}
      alsoToned="note"
    />
  </RowPanel>
);
