type Dated = { createdAt?: string | null };

/** The phone's clock may be ahead of the service's. Nobody makes the same record twice on purpose in this time. */
const CLOCK_SLACK = 30_000;

/** A `findStored` for a record that is about to be created: one like it among the latest, made from now on. */
export function findCreated<Row extends Dated>(
  readLatest: () => Promise<readonly Row[]>,
  isLike: (row: Row) => boolean,
) {
  const since = Date.now() - CLOCK_SLACK;
  return async () => (await readLatest()).find((row) => Date.parse(row.createdAt ?? '') >= since && isLike(row));
}
