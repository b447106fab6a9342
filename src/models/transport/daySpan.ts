type Days = { start: number; end: number };

/** Trip days count from 1; a missing end is the start day, and no span runs backwards. */
export function readSpan(startDay: unknown, endDay: unknown): Days {
  const start = Number(startDay) || 1;
  return { start, end: Math.max(start, Number(endDay) || start) };
}

/** Days from the first to the last, both included. */
export function spanDays(startDay?: unknown, endDay?: unknown): number {
  const { start, end } = readSpan(startDay, endDay);
  return end - start + 1;
}

/** "Day 2" or "Days 2–4". */
export function describeDaySpan(startDay: unknown, endDay: unknown): string {
  const { start, end } = readSpan(startDay, endDay);
  return end > start ? `Days ${start}–${end}` : `Day ${start}`;
}
