import { DAY_MS } from '@/core/dates/dayKey';

/** Days between one chase of a silent customer and the next. */
const CADENCE = [2, 3, 7] as const;

function nextFollowUpOffsetDays(followUps = 0): number {
  return CADENCE[Math.min(followUps, CADENCE.length - 1)] ?? CADENCE[0];
}

export function suggestNextFollowUpAt(followUps = 0, from: Date = new Date()): Date {
  return new Date(from.getTime() + nextFollowUpOffsetDays(followUps) * DAY_MS);
}
