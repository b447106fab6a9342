import { toNumber } from '@/core/money/toNumber';
import { plural } from '@/core/text/plural';
import type { CatalogueMealPlan, CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

type Labels = Readonly<Record<string, string>>;
type Room = CatalogueRoomType | null | undefined;

export const MEAL_PLAN_NAMES: Labels = {
  EP: 'Room only',
  CP: 'Bed & breakfast',
  MAP: 'Breakfast + dinner',
  AP: 'All meals included',
};

export const MEAL_PLAN_ICONS: Readonly<Record<string, MaterialIconName>> = {
  EP: 'bed',
  CP: 'free-breakfast',
  MAP: 'restaurant',
  AP: 'room-service',
};

export const RATE_TYPE_LABELS: Labels = {
  per_room_night: 'Per room, per night',
  per_person_night: 'Per person, per night',
  per_person_sharing: 'Per person sharing',
};

const BASIS_LABELS: Labels = { per_night: 'per night', per_stay: 'once for the stay' };

/** In the order in which occupancy rates are listed. */
export const OCCUPANCY_LABELS: Labels = { single: 'Single', double: 'Double', triple: 'Triple', quad: 'Quad' };

const COMMISSION_LABELS: Labels = { percentage: 'Commission', flat_markup: 'Flat markup', net_rate: 'Net rate' };

const isNumber = (value: unknown): boolean => toNumber(value) !== null;

/** Counts come as numbers or as texts. They are not rounded. */
const toInt = (value: unknown, fallback = 0): number => toNumber(value) ?? fallback;

export type RoomCapacitySummary = ReturnType<typeof roomCapacity>;

export function roomCapacity(room: Room) {
  const capacity = room?.capacity ?? {};
  const maxAdults = toInt(capacity.maxAdults);
  const maxChildren = toInt(capacity.maxChildren);
  const { from: ageFrom, to: ageTo } = capacity.childAgeRange ?? {};
  return {
    maxAdults,
    maxChildren,
    sleeps: toInt(capacity.maxTotalOccupancy, maxAdults + maxChildren),
    ageFrom,
    ageTo,
    hasAgeBand: isNumber(ageFrom) && isNumber(ageTo),
    infantsAllowed: capacity.infantsAllowed,
    maxInfants: capacity.maxInfants,
  };
}

export function occupancyEntries(plan: CatalogueMealPlan | null | undefined): [occupancy: string, rate: unknown][] {
  const order = Object.keys(OCCUPANCY_LABELS);
  return Object.entries(plan?.occupancyRates ?? {})
    .filter(([, rate]) => toInt(rate) > 0)
    .sort(([a], [b]) => order.indexOf(a) - order.indexOf(b));
}

export type ChargingRuleRow = { key: string; label: string; value: string; note?: string };

type Money = (amount: unknown) => string;
type Rule = Omit<ChargingRuleRow, 'key' | 'label'>;

const basisOf = (basis: string | null | undefined) => BASIS_LABELS[basis || 'per_night'];

function extraBed(room: Room, money: Money): Rule {
  const { available, adult, child, priceBasis } = room?.extraBedPrice ?? {};
  if (available === false) return { value: 'Not available' };
  return { value: `${money(adult)} adult · ${money(child)} child`, note: basisOf(priceBasis) };
}

function childWithoutBed(room: Room, money: Money): Rule {
  const { noBedChargeType, noBedAmount, noBedPercentage, chargeBasis } = room?.childPolicy ?? {};
  const note = basisOf(chargeBasis);
  if (noBedChargeType === 'amount') return { value: money(noBedAmount), note };
  if (noBedChargeType === 'percentage') return { value: `${noBedPercentage || 0}% of the room rate`, note };
  return { value: 'No charge' };
}

function infants({ infantsAllowed, maxInfants }: RoomCapacitySummary): Rule | null {
  if (infantsAllowed === false) return { value: 'Not accepted' };
  return isNumber(maxInfants) ? { value: `Up to ${plural(toInt(maxInfants), 'infant')}` } : null;
}

function soleOccupancy(room: Room, money: Money): Rule | null {
  const { type, value } = room?.singleSupplement ?? {};
  if (!type || !isNumber(value)) return null;
  return { value: `+${type === 'percentage' ? `${value}%` : money(value)}`, note: 'on top of the standard rate' };
}

function commission(room: Room, money: Money): Rule | null {
  const { enabled, commissionType, commissionPercentage, flatMarkup } = room?.pricingOverride ?? {};
  if (!enabled || !commissionType) return null;
  const note = 'overrides the hotel default';
  if (commissionType === 'percentage') return { value: `${commissionPercentage || 0}%`, note };
  return { value: commissionType === 'flat_markup' ? money(flatMarkup) : 'Rates are net', note };
}

/** What a room type charges beside its rates. The extra bed and the child without one are always there. */
export function buildChargingRules(room: Room, money: Money): ChargingRuleRow[] {
  const capacity = roomCapacity(room);
  const rules: [key: string, label: string, rule: Rule | null][] = [
    ['bed', 'Extra bed', extraBed(room, money)],
    ['cnb', 'Child, no bed', childWithoutBed(room, money)],
    ['age', 'Counts as a child', capacity.hasAgeBand ? { value: `${capacity.ageFrom}–${capacity.ageTo} yrs` } : null],
    ['infants', 'Infants', infants(capacity)],
    ['single', 'Sole occupancy', soleOccupancy(room, money)],
    ['override', COMMISSION_LABELS[room?.pricingOverride?.commissionType ?? ''] ?? '', commission(room, money)],
  ];
  return rules.flatMap(([key, label, rule]) => (rule ? { key, label, ...rule } : []));
}

/** "2 adults · 1 child", or "up to 2 adults, 2 children" where not all of them fit at once. */
export function partyText({ maxAdults, maxChildren, sleeps }: RoomCapacitySummary): string {
  const party = [maxAdults && plural(maxAdults, 'adult'), maxChildren && plural(maxChildren, 'child', 'children')];
  const present = party.filter(Boolean);
  return maxAdults + maxChildren > sleeps ? `up to ${present.join(', ')}` : present.join(' · ');
}

export function extraBedText(room: Room): string {
  if (room?.extraBedPrice?.available === false) return 'No extra beds';
  const beds = toInt(room?.capacity?.maxExtraBeds);
  return beds === 0 ? '' : plural(beds, 'extra bed');
}
