/*
 * Holds the rules for a booking's travellers: blank entries, ages, what one edit brings with it,
 * the lead, dietary choices, passport validity and the party summary. An edit enters through
 * `changePassenger`, where `followOn` derives further fields with `ageOnTravelDate` and
 * `ageCategoryFromAge`. Lists and travellers are copied, not altered in place, so callers can keep
 * them as state. Dates are compared as day keys, not as instants.
 */
import { type DateValue, dayKey, daysBetweenKeys, todayKey } from '@/core/dates/dayKey';
import { partyParts } from '@/models/line/describeParty';
import type { FormPassenger } from '@/records/bookings/form/BookingForm';
import { activePassengers } from '@/records/bookings/resolvePartyCounts';

type Travellers = readonly FormPassenger[];

/**
 * The first traveller becomes the lead, as does a later one while nobody else is.
 */
export const newPassenger = (travellers: Travellers): FormPassenger => ({
  title: '',
  fullName: '',
  dateOfBirth: '',
  ageCategory: 'adult',
  gender: '',
  nationality: '',
  isLeadTraveller: !travellers.some(({ isLeadTraveller }) => isLeadTraveller),
  passportNumber: '',
  passportExpiry: '',
  visaRequired: false,
  visaStatus: '',
  dietaryRequirements: [],
  medicalConditions: '',
  specialRequests: '',
});

export const travellerName = ({ fullName }: FormPassenger, index: number): string =>
  fullName.trim() || `Traveller ${index + 1}`;

function ageCategoryFromAge(age: FormPassenger['age']): 'infant' | 'child' | 'adult' | undefined {
  // A missing age becomes NaN, which fails the test below just as a negative one does.
  const years = Number.parseFloat(String(age));
  if (!(years >= 0)) return undefined;
  if (years < 2) return 'infant';
  return years < 12 ? 'child' : 'adult';
}

/**
 * Ages above this are treated as unknown: born in 1827 and travelling in 2027 gives 200, hence
 * undefined.
 */
const OLDEST = 150;

/** Whole years on the first day of the trip, or today while it has none. */
export function ageOnTravelDate(dateOfBirth: DateValue, travelDate: DateValue, now = new Date()): number | undefined {
  const born = dayKey(dateOfBirth);
  const day = travelDate ? dayKey(travelDate) : todayKey(now);
  if (!born || !day) return undefined;
  // Zero-padded month and day compare correctly as text: `02-28` is before `03-01`, so born
  // 2015-03-01 and travelling 2027-02-28 gives 12 - 1 = 11.
  const hadBirthday = day.slice(5) >= born.slice(5);
  const age = Number(day.slice(0, 4)) - Number(born.slice(0, 4)) - (hadBirthday ? 0 : 1);
  return age >= 0 && age <= OLDEST ? age : undefined;
}

/**
 * `change` holds a single field, so the others read as undefined; the strict `=== false` keeps a
 * name edit from clearing the visa status. Without a usable age there is nothing to add: clearing
 * the birthday leaves the former age and type.
 */
function followOn(change: Partial<FormPassenger>, travelDate: DateValue): Partial<FormPassenger> {
  if (change.visaRequired === false) return { visaStatus: '' };
  const age = change.dateOfBirth ? ageOnTravelDate(change.dateOfBirth, travelDate) : change.age;
  const ageCategory = ageCategoryFromAge(age);
  return ageCategory ? { age, ageCategory } : {};
}

/** One field of one traveller, and what follows from it: age and type from a birthday, no status without a visa. */
export function changePassenger<Field extends keyof FormPassenger>(
  travellers: Travellers,
  index: number,
  field: Field,
  value: FormPassenger[Field],
  travelDate?: DateValue,
): FormPassenger[] {
  const change: Partial<FormPassenger> = { [field]: value };
  // The spread order matters: the change and what follows from it must both come after the former
  // values.
  return travellers.map((one, at) => (at === index ? { ...one, ...change, ...followOn(change, travelDate) } : one));
}

/**
 * Rewrites the flag on all travellers, which leaves one lead at most.
 */
export const withLeadTraveller = (travellers: Travellers, index: number): FormPassenger[] =>
  travellers.map((one, at) => ({ ...one, isLeadTraveller: at === index }));

/** "No restrictions" stands alone. */
export function toggleDietary(chosen: readonly string[], value: string): string[] {
  if (value === 'none') return chosen.includes('none') ? [] : ['none'];
  if (chosen.includes(value)) return chosen.filter((other) => other !== value);
  return [...chosen.filter((other) => other !== 'none'), value];
}

export type PassportFinding = { severity: 'error' | 'warning'; message: string };

const SIX_MONTHS_IN_DAYS = 183;

export function passportExpiryWarning(expiry: DateValue, tripEnd: DateValue): PassportFinding | undefined {
  if (!dayKey(expiry) || !dayKey(tripEnd)) return undefined;
  const daysLeft = daysBetweenKeys(tripEnd, expiry);
  // Expiry on the trip's last day gives 0 and is already an error; 1 to 182 days later is a
  // warning, and 183 or more gives no finding.
  if (daysLeft <= 0) {
    return { severity: 'error', message: 'Expires before the trip ends — this passport cannot be travelled on.' };
  }
  if (daysLeft >= SIX_MONTHS_IN_DAYS) return undefined;
  return {
    severity: 'warning',
    message: 'Expires within 6 months of the return date — many countries refuse entry on this.',
  };
}

/** "2 adults · 1 child", of those who are still on the trip. */
export function describeParty(travellers: Travellers): string {
  // A blank type counts as an adult, the same way the type chips show it.
  const countOf = (type: string) =>
    activePassengers(travellers).filter(({ ageCategory }) => (ageCategory || 'adult') === type).length;
  return partyParts({ adults: countOf('adult'), children: countOf('child'), infants: countOf('infant') }).join(' · ');
}
