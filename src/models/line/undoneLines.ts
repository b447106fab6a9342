/** A line without a key of its own is known by being the same object. */
const keyOf = (line: object): unknown => Reflect.get(line, 'key') ?? Reflect.get(line, '_key') ?? line;

/**
 * Takes back what a step did to a list, in the list as it is by now: the lines that it removed return to their places,
 * those that it added go. All else stays as it was changed since.
 */
export function undoneLines<Line extends object>(
  now: readonly Line[],
  before: readonly Line[],
  after: readonly Line[],
): Line[] {
  const keysBefore = new Set(before.map(keyOf));
  const keysAfter = new Set(after.map(keyOf));
  const undone = now.filter((line) => keysBefore.has(keyOf(line)) || !keysAfter.has(keyOf(line)));
  for (const [place, line] of before.entries()) if (!keysAfter.has(keyOf(line))) undone.splice(place, 0, line);
  return undone;
}
