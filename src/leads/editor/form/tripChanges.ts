import { type CalendarDayKey, daysBetweenKeys, readDate, todayKey } from '@/core/dates/dayKey';
import { childAgesFor, type PartyCounts } from '@/models/line/PartyCounts';
import { monthLabel } from '@/records/leads/leadTexts';

import type { LeadForm } from './LeadForm';

type Change = Partial<LeadForm>;
type Dates = Pick<LeadForm, 'travelStartDate' | 'travelEndDate'>;
type Party = Pick<LeadForm, 'paxCount' | 'adults' | 'children' | 'infants'>;

const MONTHS_OFFERED = 18;
const OLDEST_CHILD = 17;

export const monthOptions = (now: Date = new Date()) =>
  Array.from({ length: MONTHS_OFFERED }, (_, ahead) => {
    const value = todayKey(new Date(now.getFullYear(), now.getMonth() + ahead, 1)).slice(0, 7);
    return { value, label: monthLabel(value) };
  });

/** Null until both dates are known; below 0 when the return comes first. */
export const nightsOf = ({ travelStartDate: from, travelEndDate: to }: Dates): number | null =>
  readDate(from) && readDate(to) ? daysBetweenKeys(from, to) : null;

/** "4N/5D", or nothing without both dates. */
export function durationOf(dates: Dates): string {
  const nights = nightsOf(dates);
  return nights === null ? '' : `${Math.abs(nights)}N/${Math.abs(nights) + 1}D`;
}

/** A duration that only repeats the former dates goes with them, and is worked out anew on saving. */
export const dateChange = (
  form: Dates & Pick<LeadForm, 'duration'>,
  field: keyof Dates,
  day: CalendarDayKey,
): Change => ({
  [field]: day,
  ...(day !== form[field] && form.duration === durationOf(form) && { duration: '' }),
});

export const asksFlexibility = (precision: string): boolean => precision === 'flexible' || precision === 'range';

/** Also for the precision that is chosen already: it is the way to clear the dates. */
export const precisionChange = (datePrecision: string): Change => ({
  datePrecision,
  travelMonth: '',
  travelStartDate: '',
  travelEndDate: '',
  duration: '',
  ...(!asksFlexibility(datePrecision) && flexibilityChange('')),
});

export const flexibilityChange = (dateFlexibility: string): Change => ({
  dateFlexibility,
  flexibleDates: dateFlexibility !== '' && dateFlexibility !== 'exact',
});

/** A party of which only the size is known counts as adults. */
export function countsOf({ paxCount, adults, children, infants }: Party): PartyCounts {
  return { adults: adults || (children + infants === 0 && paxCount) || 0, children, infants };
}

export const headCount = ({ adults, children, infants }: PartyCounts): number => adults + children + infants;

export const partyKnownChange = (partyKnown: boolean): Change => ({
  partyKnown,
  adults: partyKnown ? 1 : null,
  paxCount: partyKnown ? 1 : null,
  children: 0,
  infants: 0,
  childAges: [],
});

export function countChange(form: Party & Pick<LeadForm, 'childAges'>, who: keyof PartyCounts, count: number): Change {
  const counts = { ...countsOf(form), [who]: count };
  const childAges = childAgesFor(counts, form.childAges);
  return { ...counts, partyKnown: true, paxCount: headCount(counts), childAges };
}

export const recordedAges = (ages: LeadForm['childAges']): number[] =>
  ages.flatMap((age) => (age === null || String(age) === '' ? [] : [Number(age)])).filter(Number.isFinite);

/** The number that the digits of a text make; null without any. */
export function typedNumber(text: string, mostDigits?: number): number | null {
  const digits = text.replace(/\D/g, '').slice(0, mostDigits);
  return digits ? Number(digits) : null;
}

export function typedAge(text: string): number | null {
  const age = typedNumber(text, 2);
  return age === null ? null : Math.min(age, OLDEST_CHILD);
}
