/** The list with the places that it does not hold yet. */
export function withDestinations(list: readonly string[], places: readonly string[], ignoreCase: boolean): string[] {
  const form = (place: string) => (ignoreCase ? place.toLowerCase() : place);
  const all = [...list];
  for (const place of places.map((typed) => typed.trim())) {
    if (place && !all.some((known) => form(known) === form(place))) all.push(place);
  }
  return all;
}

/** A comma finishes a place; what follows the last one is still being typed. */
export function splitTyped(text: string): { finished: string[]; rest: string } {
  const finished = text.split(',');
  const rest = finished.pop() ?? '';
  return { finished, rest: finished.length > 0 ? rest.trimStart() : rest };
}

const MOST_SUGGESTIONS = 8;

export function destinationSuggestions(known: readonly string[], chosen: readonly string[], typed: string): string[] {
  const taken = chosen.map((place) => place.toLowerCase());
  const wanted = typed.trim().toLowerCase();
  return [...new Set(known)]
    .filter((place) => !taken.includes(place.toLowerCase()) && place.toLowerCase().includes(wanted))
    .slice(0, MOST_SUGGESTIONS);
}
