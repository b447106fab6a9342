export const LOST_REASONS: readonly string[] = [
  'Price Too High',
  'Chose Competitor',
  'Budget Constraint',
  'No Response',
  'Changed Plans',
  'Timing Not Right',
  'Service Mismatch',
  'Poor Service',
  'Found Better Deal',
  'Postponed Travel',
  'Cancelled Travel',
  'Other',
];

/** Months after which a lead lost for such a reason is worth another call; every other reason is final. */
const DEFERRABLE_LOST_REASONS: ReadonlyMap<string, number> = new Map([
  ['Postponed Travel', 12],
  ['Timing Not Right', 3],
  ['Changed Plans', 6],
]);

export const reengageMonthsFor = (reason: string | null | undefined): number | null =>
  DEFERRABLE_LOST_REASONS.get(reason ?? '') ?? null;
