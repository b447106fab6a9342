/** The rows of an option table by the value that records store. */
export const byValue = <Row extends { value: string }>(rows: readonly Row[]): ReadonlyMap<string, Row> =>
  new Map(rows.map((row) => [row.value, row]));
