/*
 * Works out how a vehicle's documents stand on a given day. Rows follow the order of DOCUMENTS and
 * hold only dates that can be read; the signal picks the most urgent row. Both use WARNING_DAYS,
 * so the card signals just when some row is expired or in its warning time.
 */
import { daysFrom } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';

import { type CardSignal, WARNING_DAYS } from '../hotels/hotelSignal';
import type { CatalogueVehicle } from './CatalogueVehicle';
import type { StateChip } from './vehicleStateChips';

type Compliance = NonNullable<CatalogueVehicle['compliance']>;

const DOCUMENTS = [
  ['insuranceExpiry', 'Insurance'],
  ['permitExpiry', 'Permit'],
  ['fitnessExpiry', 'Fitness certificate'],
  ['pucExpiry', 'Pollution certificate'],
] as const satisfies readonly [keyof Compliance, string][];

/** A document of the vehicle. `days` are calendar days: it is good for the whole of the day that it expires. */
export type ComplianceRow = { key: keyof Compliance; label: string; date: string; days: number; state: StateChip };

/**
 * Exactly WARNING_DAYS left still warns; 0 is the last good day and has its own words.
 */
function expiryState(days: number): StateChip {
  if (days < 0) return { label: 'Expired', tone: 'error', icon: 'error' };
  if (days > WARNING_DAYS) return { label: 'Valid', tone: 'success', icon: 'check-circle' };
  const label = days === 0 ? 'Expires today' : `${plural(days, 'day')} left`;
  return { label, tone: 'warning', icon: 'schedule' };
}

export function complianceRows(compliance: Compliance | null | undefined, now: Date = new Date()): ComplianceRow[] {
  return DOCUMENTS.flatMap(([key, label]) => {
    const date = compliance?.[key];
    const days = daysFrom(date, now);
    // `days` is compared with null because 0, the day of expiry, must keep its row.
    return date && days !== null ? { key, label, date, days, state: expiryState(days) } : [];
  });
}

/** Documents whose expiry someone has filled in, readable or not. */
export function complianceRecordedCount(compliance: Compliance | null | undefined): number {
  return DOCUMENTS.filter(([key]) => compliance?.[key]).length;
}

/** The document that needs someone first. */
export function complianceSignal({ compliance }: CatalogueVehicle, now: Date = new Date()): CardSignal | null {
  // The rows are a new array, so sorting in place changes nothing for others. With 30 and -1 days
  // the one at -1 comes first, and equal days keep the order of DOCUMENTS.
  const [first] = complianceRows(compliance, now).sort((a, b) => a.days - b.days);
  if (!first || first.days > WARNING_DAYS) return null;
  const { label, date, days } = first;
  if (days < 0) return { text: `${label} expired ${formatDay(date, now)}`, tone: 'danger' };
  return { text: `${label} expires ${days === 0 ? 'today' : `in ${plural(days, 'day')}`}`, tone: 'warning' };
}
