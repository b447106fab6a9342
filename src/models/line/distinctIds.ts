type Id = number | string;

/** The ids as given, and the next free number for each that is missing or has come before. */
export function distinctIds(given: readonly (Id | null | undefined)[]): Id[] {
  const texts = given.map((id) => String(id || ''));
  const taken = new Set(texts);
  let next = 1;
  return given.map((id, place) => {
    if (id && texts.indexOf(String(id)) === place) return id;
    while (taken.has(String(next))) next += 1;
    taken.add(String(next));
    return next;
  });
}
