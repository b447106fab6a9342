const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** An amount is the same however the database spells it. */
const plain = (value: unknown) => (isRecord(value) && '$numberDecimal' in value ? Number(value.$numberDecimal) : value);

/** Every dotted path at which two records differ, with its new value. What is new or gone is named once, as a whole. */
export function differences(was: unknown, is: unknown, path = ''): Record<string, unknown> {
  const [before, after] = [plain(was), plain(is)];
  if (!isRecord(before) || !isRecord(after)) return before === after ? {} : { [path]: after };
  const fields = [...new Set([...Object.keys(before), ...Object.keys(after)])];
  return Object.assign(
    {},
    ...fields.map((field) => differences(before[field], after[field], path ? `${path}.${field}` : field)),
  );
}
