/*
 * Breaks a room line into rows of cost and selling price, with its margin. It calculates no
 * prices: the parts and totals are read from the line, so the line must have had its totals
 * calculated first. Amounts are parsed into numbers on the way.
 */
import { leadingAmount } from '@/models/package/packageCost';

import type { RoomLine } from '../rooms/RoomLine';

type LedgerRow = { key: 'room' | 'beds' | 'children' | 'levies'; label: string; cost: number; sell: number };
export type RoomLedger = { rows: LedgerRow[]; cost: number; sell: number; margin: number; sellsAtCost: boolean };

/** What a room line's cost and selling price are made of. The property's charges pass through at cost. */
export function roomLedger(line: RoomLine): RoomLedger {
  const row = (key: LedgerRow['key'], label: string, cost: unknown, sell: unknown): LedgerRow => {
    return { key, label, cost: leadingAmount(cost), sell: leadingAmount(sell) };
  };
  // The charges use one figure for both sides, so they add nothing to the margin.
  const beside = [
    row('beds', 'Extra beds', line._extraBedTotalCost, line._extraBedTotalSelling),
    row('children', 'Children sharing', line._childNoBedTotalCost, line._childNoBedTotalSelling),
    row('levies', 'Property charges', line.supplementsTotal, line.supplementsTotal),
  ];
  const cost = leadingAmount(line.totalRoomCost);
  const sell = leadingAmount(line.totalRoomSelling);
  // The room row stays even at zero; the others need a cost or a selling price. An unpriced line
  // is not reported as selling at cost, but one sold below cost is, such as 900 against 1000.
  return {
    rows: [
      row('room', 'Room charge', line._roomOnlyCost, line._roomOnlySelling),
      ...beside.filter((part) => part.cost !== 0 || part.sell !== 0),
    ],
    cost,
    sell,
    margin: sell - cost,
    sellsAtCost: cost > 0 && sell > 0 && sell <= cost,
  };
}
