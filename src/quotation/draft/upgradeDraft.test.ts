/*
 * Checks that null entries and null lists in a saved draft are dropped on upgrading rather than
 * breaking it.
 */
import { upgradeDraft } from './upgradeDraft';
import { hasWork } from './useBuilder';

test('null entries of a saved draft are passed over', () => {
  const holes = { transport: [null], flights: [null], extras: [null], destinations: [null], packages: [null] };
  const saved = { ...holes, hotels: [null, { key: 'h', rooms: [null] }], itinerary: { days: null } };
  expect(upgradeDraft(saved as never)).toMatchObject({
    ...Object.fromEntries(Object.keys(holes).map((list) => [list, []])),
    hotels: [{ key: 'h', rooms: [] }],
    itinerary: { days: [] },
  });
  // The emptied lists must not count as work either.
  expect(hasWork(upgradeDraft({ ...holes, itinerary: { days: null } } as never))).toBe(false);
});
