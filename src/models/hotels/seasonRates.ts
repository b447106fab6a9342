import { type DateValue, dayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { formatRange } from '@/core/dates/formatRange';
import { type MoneyAmount, toNumber } from '@/core/money/toNumber';
import { plural } from '@/core/text/plural';
import type { Stored } from '@/core/values/Stored';

import { toNum } from '../line/toNum';
import type { CatalogueMealPlan, CatalogueRoomType } from './CatalogueHotel';

/** From room only to all meals: the order in which meal plans are listed. */
const MEAL_ORDER = ['EP', 'CP', 'MAP', 'AP'] as const;
type MealPlanKey = (typeof MEAL_ORDER)[number];

/** A season of the agency, shared by all its hotels. */
export type HotelSeason = Stored<{
  id: string;
  _id: string;
  name: string;
  start: DateValue;
  startDate: DateValue;
  end: DateValue;
  endDate: DateValue;
  /** "Annually" for one that comes back every year. */
  recurring: string;
  priority: number;
  stayRules: Stored<{ minStayNights: number; stopSell: boolean; bookByDate: DateValue }>;
}>;

type RecordRef = string | Stored<{ _id: string; id: string }> | null;

/** What a room type costs in a season. */
export type RateOverride = Stored<{
  seasonId: RecordRef;
  roomId: RecordRef;
  rates: readonly ({ plan: string } & Stored<{ price: MoneyAmount }>)[];
}>;

export function seasonId(season: HotelSeason): string {
  return String(season.id || season._id || season.name || '');
}

export function seasonPeriod(season: HotelSeason, now: Date = new Date()): string {
  return formatRange(season.start || season.startDate, season.end || season.endDate, now);
}

export function seasonRules({ stayRules }: HotelSeason, now: Date = new Date()): string[] {
  const { minStayNights, stopSell, bookByDate } = stayRules ?? {};
  const rules: string[] = [];
  if (minStayNights) rules.push(`Minimum ${plural(minStayNights, 'night')}`);
  if (stopSell) rules.push('Closed to sale');
  if (dayKey(bookByDate)) rules.push(`Book by ${formatDay(bookByDate, now)}`);
  return rules;
}

/** The meal plans that the room type has a price for. */
export function pricedPlans(room: CatalogueRoomType): CatalogueMealPlan[] {
  const place = ({ plan }: CatalogueMealPlan) => (MEAL_ORDER as readonly string[]).indexOf(plan);
  return (room.mealPlans ?? []).filter(({ basePrice }) => toNum(basePrice) > 0).sort((a, b) => place(a) - place(b));
}

type PlanPrices = { [plan in MealPlanKey]?: number };
/** Prices by season id, then by room type id. */
export type OverrideIndex = ReadonlyMap<string, ReadonlyMap<string, PlanPrices>>;

const refId = (ref: RecordRef | undefined) => String((typeof ref === 'object' ? ref?._id || ref?.id : ref) || '');

const isMealPlan = (plan: string): plan is MealPlanKey => (MEAL_ORDER as readonly string[]).includes(plan);

/** Of two prices for the same plan the later one holds. */
export function overrideIndex(overrides: readonly RateOverride[]): OverrideIndex {
  const index = new Map<string, Map<string, PlanPrices>>();
  for (const override of overrides) {
    const season = refId(override.seasonId);
    const room = refId(override.roomId);
    if (!season || !room) continue;
    const rooms = index.get(season) ?? new Map<string, PlanPrices>();
    const prices = { ...rooms.get(room) };
    for (const { plan, price } of override.rates ?? []) {
      const amount = toNumber(price);
      if (amount !== null && isMealPlan(plan)) prices[plan] = amount;
    }
    index.set(season, rooms.set(room, prices));
  }
  return index;
}

/** `inherited` marks the base price of a season that has none of its own. */
export type RoomRate = { plan: MealPlanKey; price: number; inherited: boolean };

export function roomRates(
  room: CatalogueRoomType,
  season: string | null | undefined,
  index: OverrideIndex,
): RoomRate[] {
  const seasonal = season ? index.get(season)?.get(String(room._id)) : undefined;
  return MEAL_ORDER.map((plan) => {
    const own = seasonal?.[plan];
    const base = toNum(room.mealPlans?.find((priced) => priced.plan === plan)?.basePrice);
    return { plan, price: own ?? base, inherited: Boolean(season) && own === undefined };
  }).filter(({ price }) => price > 0);
}

/** How many of the room types have a price of their own in the season. */
export function seasonCoverage(rooms: readonly CatalogueRoomType[], season: string, index: OverrideIndex) {
  const seasonal = index.get(season);
  const priced = rooms.filter((room) => Object.keys(seasonal?.get(String(room._id)) ?? {}).length > 0).length;
  return { priced, total: rooms.length };
}
