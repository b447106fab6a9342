/*
 * Checks how trip nights become check-in and check-out times, and when there are none.
 */
import { nightRangeToDates, startNightFrom, withNightRange } from './nightRangeToDates';

test('a run of nights starts on the day of its first and ends the day after its last', () => {
  // Night 1 is the start day, so night 2 is 11 March and three nights end on the 14th. Months
  // count from 0 here.
  const dates = nightRangeToDates('2025-03-10', 2, 3);
  expect(dates).toEqual({
    checkInDate: new Date(2025, 2, 11).toISOString(),
    checkOutDate: new Date(2025, 2, 14).toISOString(),
  });
  expect(withNightRange({ city: 'Goa' }, '2025-03-10', 2, 3)).toEqual({ city: 'Goa', ...dates });
});

test('there are no dates without a trip start, a first night or a number of nights', () => {
  expect(withNightRange({}, '', 1, 1)).toBeNull();
  expect(withNightRange({}, '2025-03-10', 0, 1)).toBeNull();
  // "x" becomes NaN, which Math.max passes on.
  expect(nightRangeToDates('2025-03-10', 1, 'x')).toBeNull();
});

test('a line starts on the lowest night it names', () => {
  expect([startNightFrom({ nights: [4, 3] }), startNightFrom({}, 2)]).toEqual([3, 2]);
});
