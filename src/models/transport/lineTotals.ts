import { numberOrZero } from '../line/numberOrZero';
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
  const qty = Math.max(1, numberOrZero(line.quantity));
  const extras =
    numberOrZero(line.driverAllowance) + numberOrZero(line.parkingTolls) + numberOrZero(line.nightHaltCharges);
  const cost = getTransportationLineCost(line);
  const sell = numberOrZero(line.sellingPrice) * qty;
  const margin = sell - cost;
  return { qty, extras, cost, sell, margin, marginPct: sell > 0 ? (margin / sell) * 100 : 0 };
}

/** Whether the line's own rates set its price: its day rate, or the distance it covers. */
function followsRates(line: TransportDetails, dayRate: string): boolean {
  if (line.strategyType === 'dayRate') return numberOrZero(dayRate) > 0;
  return line.strategyType === 'customRates' && numberOrZero(line.estimatedKm) > 0;
}

/** A derived price is shown, not asked for. */
export function costIsDerived(line: TransportDetails): boolean {
  const fromService = line.strategyType === 'serviceType' && Boolean(line.serviceId);
  return fromService || followsRates(line, line.costRatePerDay);
}

export function sellIsDerived(line: TransportDetails): boolean {
  return followsRates(line, line.sellingRatePerDay);
}
