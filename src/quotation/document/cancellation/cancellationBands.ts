import type { DateValue } from '@/core/dates/dayKey';
import { roundTo } from '@/core/money/moneyRounding';
import type { StoredAmount } from '@/models/line/toNum';
import { leadingAmount } from '@/models/package/packageCost';
import { addDaysToKey, dayKey } from '../schedule/scheduleDays';

export const POLICY_TYPES = ['standard', 'non_refundable', 'flexible', 'custom'] as const;
export type PolicyType = (typeof POLICY_TYPES)[number];

export const MAX_BANDS = 10;
/** The furthest before departure that a band may start. */
export const MAX_DAYS = 730;

/** From this many days before departure on, cancelling costs this many per cent of the package. */
export type CancellationRule = {
  daysBeforeDeparture?: StoredAmount;
  cancellationCharge?: StoredAmount;
  description?: string | null;
};

/** A policy as it is being edited, or as any document holds it. `canonicalPolicy` makes a `CancellationPolicy` of it. */
export type CancellationTerms = {
  policyType?: string | null;
  policyText?: string | null;
  rules?: readonly (CancellationRule | null)[] | null;
};

export type NormalisedRule = {
  daysBeforeDeparture: number | null;
  cancellationCharge: number | null;
  description: string;
};

/** One step of the ladder of charges. */
export type ChargeBand = {
  /** The place of its rule in the given list. */
  index: number;
  fromDays: number;
  /** Null for the first band, which reaches back to the booking. */
  toDays: number | null;
  charge: number;
};

/** Both days are included; the first band has no first day. */
export type BandDate = { index: number; firstDay: string | null; lastDay: string };

type Rules = CancellationTerms['rules'];

function readNumber(value: unknown, decimals: number): number | null {
  const number = leadingAmount(value, Number.NaN);
  return Number.isNaN(number) ? null : roundTo(number, decimals);
}

export function normaliseRule(rule?: CancellationRule | null): NormalisedRule {
  return {
    daysBeforeDeparture: readNumber(rule?.daysBeforeDeparture, 0),
    cancellationCharge: readNumber(rule?.cancellationCharge, 2),
    description: (rule?.description ?? '').trim(),
  };
}

/** From the most days before departure to the fewest; a rule without days comes last. */
function sortRules(rules: Rules): (NormalisedRule & { index: number })[] {
  return (rules ?? [])
    .map((rule, index) => ({ ...normaliseRule(rule), index }))
    .sort((a, b) => (b.daysBeforeDeparture ?? -1) - (a.daysBeforeDeparture ?? -1));
}

/** A rule without days or charge makes no band. */
export function bandsOf(rules: Rules): ChargeBand[] {
  const bands: ChargeBand[] = [];
  for (const { index, daysBeforeDeparture: fromDays, cancellationCharge: charge } of sortRules(rules)) {
    if (fromDays === null || charge === null) continue;
    const earlier = bands.at(-1);
    bands.push({ index, fromDays, toDays: earlier ? Math.max(fromDays, earlier.fromDays - 1) : null, charge });
  }
  return bands;
}

/** The days before departure that no band reaches. */
export function uncoveredDays(rules: Rules): number {
  return bandsOf(rules).at(-1)?.fromDays ?? 0;
}

export function strictestCharge(rules: Rules): number | null {
  const charges = bandsOf(rules).map(({ charge }) => charge);
  return charges.length > 0 ? Math.max(...charges) : null;
}

/** Such a policy charges the full cost at any time, whatever rules it still holds. */
export function isNonRefundable(policy?: CancellationTerms | null): boolean {
  return policy?.policyType === 'non_refundable';
}

/** The rules that a policy charges by. */
export function chargingRules(policy?: CancellationTerms | null): NonNullable<Rules> {
  return !isNonRefundable(policy) && Array.isArray(policy?.rules) ? policy.rules : [];
}

export function chargeAt(policy: CancellationTerms | null | undefined, daysBefore: unknown): number | null {
  if (isNonRefundable(policy)) return 100;
  if (typeof daysBefore !== 'number' || !Number.isFinite(daysBefore)) return null;
  const band = bandsOf(policy?.rules).find(({ fromDays }) => fromDays <= daysBefore);
  // The last days may be in no band: they cost the most, not what the nearest band does.
  return band ? band.charge : strictestCharge(policy?.rules);
}

export function bandDates(rules: Rules, departure: DateValue): BandDate[] {
  const departureDay = dayKey(departure);
  if (!departureDay) return [];
  return bandsOf(rules).map(({ index, fromDays, toDays }) => ({
    index,
    firstDay: toDays === null ? null : addDaysToKey(departureDay, -toDays),
    lastDay: addDaysToKey(departureDay, -fromDays),
  }));
}
