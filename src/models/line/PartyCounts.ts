export type PartyCounts = { adults: number; children: number; infants: number };

export type AgeCategory = 'infant' | 'child' | 'adult';
export type Occupancy = 'single' | 'double' | 'triple' | 'quad';

/** Infants sit on a lap: they take no seat. */
export function seatedPax(pax: PartyCounts): number {
  return pax.adults + pax.children;
}

export function ageCategoryFor(age: unknown): AgeCategory | null {
  if (typeof age !== 'number' || !Number.isFinite(age) || age < 0) return null;
  if (age < 2) return 'infant';
  return age < 12 ? 'child' : 'adult';
}

/** What a room takes a child for until somebody enters the age. */
export const ASSUMED_CHILD_AGE = 5;

/** One entry for each child of the party, null where the age is not known. */
export function childAgesFor(pax: PartyCounts, ages: readonly (number | null)[]): (number | null)[] {
  return Array.from({ length: Math.max(0, pax.children) }, (_, child) => ages[child] ?? null);
}

export function occupancyFor(persons: number): Occupancy {
  if (persons >= 4) return 'quad';
  if (persons >= 3) return 'triple';
  return persons >= 2 ? 'double' : 'single';
}
