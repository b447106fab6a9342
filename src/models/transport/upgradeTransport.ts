/*
 * Turns a saved transfer into a complete TransportLine. An entry with a mode is only filled up
 * from a blank line. One without a mode is rebuilt from the older fields: its totals are worked
 * out, and its description is handed back as a note for the start day.
 */
import { roundTo } from '@/core/money/moneyRounding';

import { money } from '../line/money';
import { readSpan } from './daySpan';
import { newTransport, type TransportLine } from './TransportLine';

/** A line of the first drafts, which knew vehicles only. */
type FirstTransport = {
  key?: string;
  fromDay?: number;
  toDay?: number;
  /** "day" for a price per day. */
  pricing?: string;
  cost?: string | number | null;
  sell?: string | number | null;
  vehicleType?: string;
  quantity?: number;
  description?: string;
};

export type SavedTransport = Partial<TransportLine> & FirstTransport;

export type UpgradedTransport = { line: TransportLine; note?: { day: number; text: string } };

const ONE_ADULT = { pax: { adults: 1, children: 0, infants: 0 } };

/** A transfer of a draft saved by any version of the app, in today's form. */
export function upgradeTransport(saved: SavedTransport | null | undefined): UpgradedTransport {
  const entry = saved ?? {};
  if (entry.mode) {
    const blank = newTransport(ONE_ADULT, entry.validityStartDay || 1, entry.mode);
    // The route is merged by itself, because the spread below would replace the blank route whole
    // and lose the fields that the saved one lacks.
    const route = { ...blank.route, ...entry.route };
    return { line: { ...blank, ...entry, key: entry.key || blank.key, route } };
  }

  const { start, end } = readSpan(entry.fromDay, entry.toDay);
  const perDay = entry.pricing === 'day';
  // Both end days count: a span from day 3 to day 5 gives 3 units, so 100 a day becomes a total of
  // 300.
  const units = perDay ? end - start + 1 : 1;
  const cost = money(entry.cost) ?? 0;
  // When no selling price can be read the cost stands in, which leaves no margin instead of a
  // loss.
  const sell = money(entry.sell) ?? cost;
  const vehicle = entry.vehicleType?.trim() ?? '';
  const text = entry.description?.trim();
  const blank = newTransport(ONE_ADULT, start);
  const line: TransportLine = {
    ...blank,
    key: entry.key || blank.key,
    strategyType: perDay ? 'dayRate' : 'flat',
    vehicleType: vehicle || 'Vehicle',
    vehicleName: vehicle,
    validityEndDay: end,
    quantity: entry.quantity || 1,
    costPrice: String(roundTo(cost * units, 2)),
    sellingPrice: String(roundTo(sell * units, 2)),
    costRatePerDay: perDay ? String(roundTo(cost, 2)) : '0',
    sellingRatePerDay: perDay ? String(roundTo(sell, 2)) : '0',
  };
  return text ? { line, note: { day: start, text } } : { line };
}
