import { withLine, withoutLine } from '@/models/line/keyedLines';
import { undoneLines } from '@/models/line/undoneLines';
import { byDay } from '@/models/transport/dayRows';
import type { TransportLine } from '@/models/transport/TransportLine';

type Notes = Readonly<Record<string, string>>;

/** The transport of a package as a tab works on it: its lines, and a note for each day by the day's number. */
export type TransportPlan<Line extends TransportLine = TransportLine> = { lines: readonly Line[]; notes: Notes };

export const EMPTY_PLAN: TransportPlan<never> = { lines: [], notes: {} };

export function withSavedLine<Line extends TransportLine>(plan: TransportPlan<Line>, line: Line): TransportPlan<Line> {
  return { ...plan, lines: byDay(withLine(plan.lines, line)) };
}

export function withRemovedLine<Line extends TransportLine>(plan: TransportPlan<Line>, key: string) {
  return { ...plan, lines: withoutLine(plan.lines, key) };
}

/** A note is kept as typed; a blank one is no note. */
export function withNote<Line extends TransportLine>(plan: TransportPlan<Line>, day: number, text: string) {
  const { [day]: _, ...others } = plan.notes;
  return { ...plan, notes: text.trim() ? { ...others, [day]: text } : others };
}

/**
 * Copies the lines that start on a day, and its note unless the target has one. `copyOf` makes a line of its own from
 * one that has been moved to the target.
 */
export function copyDay<Line extends TransportLine>(
  plan: TransportPlan<Line>,
  source: number,
  target: number,
  copyOf: (moved: Line) => Line,
): TransportPlan<Line> {
  const copies = startingOn(plan, source).map((line) =>
    copyOf({ ...line, validityStartDay: target, validityEndDay: target + Math.max(0, line.validityEndDay - source) }),
  );
  const note = plan.notes[target] || plan.notes[source] || '';
  return withNote({ ...plan, lines: byDay([...plan.lines, ...copies]) }, target, note);
}

/** A line that only runs through the day stays. */
export function clearDay<Line extends TransportLine>(plan: TransportPlan<Line>, day: number): TransportPlan<Line> {
  return withNote({ ...plan, lines: plan.lines.filter((line) => line.validityStartDay !== day) }, day, '');
}

/** Takes a step back in the plan as it is by now. A note that was written since stays. */
export function undonePlan<Line extends TransportLine>(
  now: TransportPlan<Line>,
  before: TransportPlan<Line>,
  after: TransportPlan<Line>,
): TransportPlan<Line> {
  const notes = Object.entries({ ...before.notes, ...now.notes }).filter(
    ([day, note]) => day in before.notes || note !== after.notes[day],
  );
  return { lines: byDay(undoneLines(now.lines, before.lines, after.lines)), notes: Object.fromEntries(notes) };
}

export function startingOn<Line extends TransportLine>({ lines }: TransportPlan<Line>, day: number): Line[] {
  return lines.filter((line) => line.validityStartDay === day);
}
