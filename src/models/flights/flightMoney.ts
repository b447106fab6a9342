/*
 * Multiplies a flight's unit prices by its whole tickets, and adds the results up over a list of
 * flights. The list sum takes its figures from the calculation for one flight, so both count
 * tickets by one rule. Margins are worked out per flight and are not part of the sum.
 */
import { type MarginSummary, summariseMoney } from '../line/summariseMoney';
import { leadingAmount } from '../package/packageCost';
import type { FlightLine } from './FlightLine';

export type FlightMoney = MarginSummary & {
  tickets: number;
  unitCost: number;
  unitSell: number;
  cost: number;
  sell: number;
  priced: boolean;
  sellBelowCost: boolean;
};
export type FlightsSummary = { flights: number; sectors: number; tickets: number; cost: number; sell: number };

export function flightMoney(flight: Pick<FlightLine, 'quantity' | 'costPrice' | 'sellingPrice'>): FlightMoney {
  // A missing, zero or unreadable quantity counts as 1 ticket and fractions are dropped: 2.7 gives
  // 2, and the lower bound lifts 0.5 to 1.
  const tickets = Math.max(1, Math.floor(Number(flight.quantity) || 1));
  const unitCost = leadingAmount(flight.costPrice);
  const unitSell = leadingAmount(flight.sellingPrice);
  const cost = unitCost * tickets;
  const sell = unitSell * tickets;
  // A flight with only a cost is `priced` but not `sellBelowCost`, since a sale price of 0 means
  // none was entered yet.
  return {
    tickets,
    unitCost,
    unitSell,
    cost,
    sell,
    ...summariseMoney({ cost, sell }),
    priced: unitCost > 0 || unitSell > 0,
    sellBelowCost: unitSell > 0 && unitSell < unitCost,
  };
}

export function summariseFlights(flights: readonly FlightLine[] | null | undefined): FlightsSummary {
  const summary: FlightsSummary = { flights: 0, sectors: 0, tickets: 0, cost: 0, sell: 0 };
  for (const flight of flights ?? []) {
    const { tickets, cost, sell } = flightMoney(flight);
    summary.flights += 1;
    summary.sectors += flight.segments.length;
    summary.tickets += tickets;
    summary.cost += cost;
    summary.sell += sell;
  }
  return summary;
}
