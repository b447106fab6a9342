/** What a path may enter: records, but no lists. */
type Inner<Value> =
  NonNullable<Value> extends readonly unknown[] | string | number | boolean ? never : NonNullable<Value>;

/** The dotted paths of a record, such as "metadata.leadTraveller.email". */
export type PathIn<Fields> = {
  [Field in keyof Fields & string]:
    | Field
    | ([Inner<Fields[Field]>] extends [never] ? never : `${Field}.${PathIn<Inner<Fields[Field]>>}`);
}[keyof Fields & string];

export type ValueIn<Fields, Path extends string> = Path extends `${infer Field}.${infer Rest}`
  ? Field extends keyof Fields
    ? ValueIn<Inner<Fields[Field]>, Rest>
    : never
  : Path extends keyof Fields
    ? Fields[Path]
    : never;

/** A copy of the record with the value at the path. What the path doesn't touch is shared with the original. */
export function setIn<Fields extends object, Path extends PathIn<Fields>>(
  record: Fields,
  path: Path,
  value: ValueIn<Fields, Path>,
): Fields {
  return withValue(record, path.split('.'), value) as Fields;
}

function withValue(record: unknown, [field = '', ...rest]: string[], value: unknown): object {
  const fields = (typeof record === 'object' && record !== null ? record : {}) as Record<string, unknown>;
  return { ...fields, [field]: rest.length > 0 ? withValue(fields[field], rest, value) : value };
}
