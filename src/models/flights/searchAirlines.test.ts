/*
 * Checks the lookup by code and the order of search results against the real airline list, so
 * changes to that list can alter what is expected here.
 */
import { findAirline, searchAirlines } from './searchAirlines';

const names = (query: string, limit?: number) => searchAirlines(query, limit).map(({ name }) => name);

test('a code finds its airline', () => {
  expect(findAirline(' 6e ')?.name).toBe('IndiGo');
  expect(['XX', '', null].map(findAirline)).toEqual([null, null, null]);
});

test('the best matches come first: the code, then names that begin so, then names that hold it', () => {
  // The high limit keeps the weakest matches, such as Thai Airways, from being cut off.
  const found = names('ai', 200);
  expect(found.slice(0, 3)).toEqual(['Air India', 'Air Arabia', 'Air Canada']);
  expect(found.indexOf('Thai Airways')).toBeGreaterThan(found.indexOf('Air Tanzania'));
  expect(names('in')[0]).toBe('IndiGo');
  expect([names('ai').length, names('ai', 12).length]).toEqual([8, 12]);
  expect([names('  '), names('zzz')]).toEqual([[], []]);
});
