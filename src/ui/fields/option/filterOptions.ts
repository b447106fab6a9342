import type { ChoiceOption } from '../ChoiceOption';

/** The options whose label, value or detail holds the search text, in their own order. */
export function filterOptions<Value extends string>(
  options: readonly ChoiceOption<Value>[],
  search: string,
): readonly ChoiceOption<Value>[] {
  const wanted = search.trim().toLowerCase();
  if (!wanted) return options;
  return options.filter(({ label, value, detail = '' }) =>
    `${label} ${value} ${detail}`.toLowerCase().includes(wanted),
  );
}
