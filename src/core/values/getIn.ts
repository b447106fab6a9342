import type { PathIn, ValueIn } from './setIn';

/** The value at a dotted path; missing where the way there leads through anything but records. */
export function getIn<Fields extends object, Path extends PathIn<Fields>>(
  record: Fields,
  path: Path,
): ValueIn<Fields, Path> | undefined {
  const enter = (value: unknown, field: string) =>
    typeof value === 'object' && value !== null ? (value as Record<string, unknown>)[field] : undefined;
  return path.split('.').reduce<unknown>(enter, record) as ValueIn<Fields, Path> | undefined;
}
