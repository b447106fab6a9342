/*
 * Turns stored transport lines into the texts and figures a quotation shows: title, description,
 * route, dates, cost and selling price. Fields of a line may be absent, so they are tidied as they
 * are read, by toNum, by trimming or by a fallback. Day spans come from one private reader, so the
 * day texts, the sort order and the count of days agree on which days a line covers.
 * summariseServices folds a list of lines into totals and stops, and describeTransport words its
 * result.
 */
import { dayKey } from '@/core/dates/dayKey';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';
import { getTransportationLineCost } from '@/models/package/packageCost';
import { describeDaySpan, readSpan } from '@/models/transport/daySpan';
import { getBasis, getMode, inferMode, resolveTransferType } from '@/models/transport/getMode';
import type { TransportationEntry } from '@/models/transport/TransportationEntry';
import { toEditorLine } from '@/models/transport/toEditorLine';
import { describeBasis, describeUnitPrice } from '@/models/transport/transportTexts';
import { TRANSFER_TYPES, type TransportMode } from '@/models/transport/transportVocabulary';
import { plainDecimals } from '@/records/bookings/readAmount';

import type { ViewedDay } from '../itinerary/itineraryTexts';
import { dotted } from '../lines/dotted';
import { formatLineDay, formatLineDayShort } from '../lines/lineDates';
import { type Earnings, earningsOf, sumOver } from '../lines/lineMoney';
import type { StoredList, ViewedTransport } from '../lines/ViewedPackage';

/**
 * Looked up by the stored strategy. One that is missing or not listed here gives undefined, so
 * describeLine has no label for it.
 */
const STRATEGY_LABELS: Readonly<Record<string, string>> = {
  service_based: 'Catalogue service',
  custom_rates: 'Custom rates',
  disposal: 'On disposal',
  hybrid: 'Hybrid rates',
};

/**
 * The order here is the order of the rows in costBreakdown. `as const` keeps the field names
 * literal, so that `line[field]` type-checks.
 */
const EXTRAS = [
  ['driverAllowance', 'Driver allowance'],
  ['parkingTolls', 'Parking & tolls'],
  ['nightHaltCharges', 'Night halt'],
] as const;

export const modeOf = (line: ViewedTransport): TransportMode => getMode(inferMode(line));

export function titleOf(line: ViewedTransport): string {
  // `||` and not `??`, because a blank name trims to an empty string, which must fall through as
  // well. A name of spaces with the type "SUV" gives "SUV"; with both blank the mode's label is
  // used.
  return line.vehicleName?.trim() || line.vehicleType?.trim() || modeOf(line).label;
}

/** "SUV · Private · 7 seats · Per vehicle · Catalogue service". */
export function describeLine(line: ViewedTransport): string {
  const type = line.vehicleType?.trim();
  const transfer = resolveTransferType(line);
  const seats = toNum(line.capacity);
  // The type is skipped when it already serves as the title, which happens when the line has no
  // vehicle name. A capacity of 0 adds no seats.
  return dotted(
    type !== titleOf(line) && type,
    transfer && TRANSFER_TYPES[transfer].label,
    seats > 0 && plural(seats, 'seat'),
    getBasis(line.pricingBasis).label,
    STRATEGY_LABELS[line.strategy ?? ''],
  );
}

export function describeRate(line: ViewedTransport, money?: (amount: number) => string): string | null {
  // The cast vouches for the shape without checking it, so a change to TransportationEntry has to
  // be compared with ViewedTransport by hand.
  return describeUnitPrice(toEditorLine(plainDecimals(line) as TransportationEntry, ''), money);
}

export const describeQuantity = (line: ViewedTransport): string => describeBasis(line.quantity, line.pricingBasis);

/** `disposal` is there for a vehicle that stays with the party: the area, or else words that say so. */
export type LineRoute = { pickup: string; drop: string; disposal?: string };

export function routeOf({ route }: ViewedTransport): LineRoute {
  // Disposal wins over any stored pickup and drop. Those come back empty, which lets routeChain
  // filter them out, and a blank area is replaced by words so that `disposal` has text.
  if (route?.atDisposal) return { pickup: '', drop: '', disposal: route.disposalArea?.trim() || 'At disposal' };
  return { pickup: route?.pickupLocation?.trim() ?? '', drop: route?.dropLocation?.trim() ?? '' };
}

/** "Kochi → Munnar" or "At disposal · Goa". */
export function describeRoute(line: ViewedTransport): string {
  // Reads the stored area and not `routeOf(line).disposal`, whose fallback would say "At disposal"
  // twice for a line without an area.
  if (line.route?.atDisposal) return dotted('At disposal', line.route.disposalArea);
  const { pickup, drop } = routeOf(line);
  return joined([pickup, drop], ' → ');
}

/**
 * `||` lets a start day of 0 fall back to the line's own day. A missing end is passed on as it is,
 * for readSpan to settle.
 */
const spanOf = ({ validity, day }: ViewedTransport) => readSpan(validity?.startDay || day, validity?.endDay);

export function describeDays(line: ViewedTransport): string {
  const { start, end } = spanOf(line);
  return describeDaySpan(start, end);
}

/** The dates of the line's days; where the itinerary has none, the title of its first day. */
export function describeWhen(line: ViewedTransport, itineraryDays: StoredList<ViewedDay>): string {
  const { start, end } = spanOf(line);
  // Number() lets a day number stored as text match too. For a span of one day both lookups find
  // the same itinerary day.
  const [first, last] = [start, end].map((n) => entriesOf(itineraryDays).find((day) => Number(day.dayNumber) === n));
  if (!first?.date) return first?.title ?? '';
  // One date in the longer format is enough when the last day has no date or shares its calendar
  // day with the first. Otherwise both ends are shown in the short format.
  if (!last?.date || dayKey(last.date) === dayKey(first.date)) return formatLineDay(first.date);
  return joined([first.date, last.date].map(formatLineDayShort), ' → ');
}

/**
 * A quantity of 0 or none counts as 1, so a line that never stored one still has its full cost and
 * price.
 */
export const quantityOf = ({ quantity }: ViewedTransport): number => toNum(quantity) || 1;

/** As many units are paid for as are sold; the operator's extras come once on top. */
export const lineCost = (line: ViewedTransport): number =>
  getTransportationLineCost({ ...line, quantity: quantityOf(line) });

export const lineSelling = (line: ViewedTransport): number => toNum(line.sellingPrice) * quantityOf(line);

export type CostPart = { label: string; amount: number };

/** The base rate, then each extra that is paid. */
export function costBreakdown(line: ViewedTransport): CostPart[] {
  const quantity = quantityOf(line);
  const { unit } = getBasis(line.pricingBasis);
  // "person" needs its irregular plural passed in; for other units plural() gets undefined.
  const units = plural(quantity, unit, unit === 'person' ? 'people' : undefined);
  const extras = EXTRAS.map(([field, label]) => ({ label, amount: toNum(line[field]) }));
  // Only the base rate is multiplied. A cost price of 3000 for 2 people with tolls of 400 gives
  // the rows 6000 and 400, not 800 for the tolls.
  return [
    { label: quantity > 1 ? `Base rate × ${units}` : 'Base rate', amount: toNum(line.costPrice) * quantity },
    ...extras.filter(({ amount }) => amount > 0),
  ];
}

export function sortByDay(lines: readonly ViewedTransport[]): ViewedTransport[] {
  // Copies first, because sort() reorders in place and the caller's list must stay as it is. Equal
  // start days give 0, so the end decides: days 1 to 2 come before days 1 to 4.
  return [...lines].sort((a, b) => spanOf(a).start - spanOf(b).start || spanOf(a).end - spanOf(b).end);
}

/** The places that the party is driven through. */
function routeChain(lines: readonly ViewedTransport[]): string[] {
  const places = sortByDay(lines)
    .map(routeOf)
    .flatMap(({ pickup, drop }) => [pickup, drop])
    .filter(Boolean);
  // Compares neighbours only, so a return to an earlier place is kept: Kochi, Munnar, Munnar,
  // Kochi becomes Kochi, Munnar, Kochi.
  return places.filter((place, index) => place !== places[index - 1]);
}

export type TransportSummary = Earnings & { services: number; days: number; stops: string[] };

export function summariseServices(lines: readonly ViewedTransport[]): TransportSummary {
  // Spreads each span into its day numbers with both ends included: 2 to 4 has length 3 and gives
  // 2, 3, 4.
  const days = lines
    .map(spanOf)
    .flatMap(({ start, end }) => Array.from({ length: end - start + 1 }, (_, i) => start + i));
  // The Set counts a day shared by several lines once, so days 1 to 3 and 3 to 4 make 4 days, not
  // 5. Cost and selling are summed over the whole list before earningsOf sees them.
  return {
    services: lines.length,
    days: new Set(days).size,
    stops: routeChain(lines),
    ...earningsOf(sumOver(lines, lineCost), sumOver(lines, lineSelling)),
  };
}

/** "3 services · 5 days on the road". */
export function describeTransport({ services, days }: TransportSummary): string {
  return dotted(plural(services, 'service'), days > 0 && `${plural(days, 'day')} on the road`);
}
