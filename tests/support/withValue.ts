/** A copy with another value at a dotted path, through lists too: a table of cases names only what each one changes. */
export function withValue<Whole extends object>(whole: Whole, path: string, value: unknown): Whole {
  const [key = '', ...rest] = path.split('.');
  const copy: object = Array.isArray(whole) ? [...whole] : { ...whole };
  const inner = rest.length > 0 ? withValue(Reflect.get(copy, key), rest.join('.'), value) : value;
  return Object.assign(copy, { [key]: inner }) as Whole;
}
