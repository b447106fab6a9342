/*
 * Checks how typed text turns into a list of destinations and which suggestions are left.
 */
import { destinationSuggestions, splitTyped, withDestinations } from './destinationEntry';

test('commas finish places, and the rest stays in the field', () => {
  // The blank between two commas still counts as finished here; withDestinations drops it after
  // trimming.
  const { finished, rest } = splitTyped('Munnar, Alleppey, , munnar, Thek');
  expect(rest).toBe('Thek');
  expect(withDestinations(['Kochi'], finished, true)).toEqual(['Kochi', 'Munnar', 'Alleppey']);
  expect(withDestinations(['Munnar'], finished, false)).toEqual(['Munnar', 'Alleppey', 'munnar']);
});

test('suggestions leave out what is chosen, follow the typing and stop at eight', () => {
  // "Agra" is taken despite its case, and " AG" matches inside "Nagpur".
  expect(destinationSuggestions(['Goa', 'Agra', 'Nagpur'], ['agra'], ' AG')).toEqual(['Nagpur']);
  expect(destinationSuggestions([...'abcdefghij'], [], '')).toHaveLength(8);
});
