import { toNum } from '../line/toNum';
import { getTransportationLineCost } from '../package/packageCost';
import type { TransportDetails } from './TransportLine';

export type TransportTotals = {
  qty: number;
  /** Allowance, tolls and night halt: on the cost side only. */
  extras: number;
  cost: number;
  sell: number;
  margin: number;
  marginPct: number;
};

export function lineTotals(line: TransportDetails): TransportTotals {
  const qty = Math.max(1, toNum(line.quantity));
  const extras = toNum(line.driverAllowance) + toNum(line.parkingTolls) + toNum(line.nightHaltCharges);
  const cost = getTransportationLineCost(line);
  const sell = toNum(line.sellingPrice) * qty;
  const margin = sell - cost;
  return { qty, extras, cost, sell, margin, marginPct: sell > 0 ? (margin / sell) * 100 : 0 };
}

/** Whether the line's own rates set its price: its day rate, or the distance it covers. */
function followsRates(line: TransportDetails, dayRate: string): boolean {
  if (line.strategyType === 'dayRate') return toNum(dayRate) > 0;
  return line.strategyType === 'customRates' && toNum(line.estimatedKm) > 0;
}

/** A derived price is shown, not asked for. */
export function costIsDerived(line: TransportDetails): boolean {
  const fromService = line.strategyType === 'serviceType' && Boolean(line.serviceId);
  return fromService || followsRates(line, line.costRatePerDay);
}

export function sellIsDerived(line: TransportDetails): boolean {
  return followsRates(line, line.sellingRatePerDay);
}
