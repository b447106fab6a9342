import { serviceNow } from './serviceClock';

type Dated = { createdAt?: string | null };

/** Clocks agree to within this time, and nobody makes the same record twice on purpose in it. */
const CLOCK_SLACK = 30_000;

/** A `findStored` for a record that is about to be created: one like it among the latest, made from now on. */
export function findCreated<Row extends Dated>(
  readLatest: () => Promise<readonly Row[]>,
  isLike: (row: Row) => boolean,
) {
  const since = serviceNow() - CLOCK_SLACK;
  return async () => (await readLatest()).find((row) => Date.parse(row.createdAt ?? '') >= since && isLike(row));
}
