/*
 * Sums up the transport of a draft in one pass over its line totals, with days counted once
 * however many lines run on them.
 */
import { daysWithTransport } from './dayCoverage';
import { dayCards } from './dayRows';
import { lineTotals } from './lineTotals';
import { isFleet, type TransportLine } from './TransportLine';

export type TransportStats = {
  /** Days with any transport. */
  days: number;
  lines: number;
  /** Lines that no vehicle of the fleet drives. */
  transfers: number;
  /**
   * Quantities are multiplied in and extras added, as lineTotals does for each line.
   */
  cost: number;
  /**
   * Holds no extras, since they are never sold.
   */
  sell: number;
};

export function transportStats({ transport }: { transport: readonly TransportLine[] }): TransportStats {
  const totals = transport.map(lineTotals);
  return {
    days: daysWithTransport(dayCards(transport)).size,
    lines: transport.length,
    transfers: transport.filter((line) => !isFleet(line)).length,
    cost: totals.reduce((sum, { cost }) => sum + cost, 0),
    sell: totals.reduce((sum, { sell }) => sum + sell, 0),
  };
}
