/*
 * Pins down how itinerary days are ordered, dated and worded. The dating cases run inside
 * `describeInZones`, since their start is an instant and the expected day must come out the same
 * in each zone.
 */
import { describeInZones } from '@tests/describeInZones';

import { coverageNote, dayDate, describeDayLine, sortedDays } from './itineraryTexts';

test('days rise by number, and those without one follow in their own order', () => {
  // The null must vanish, and '1' must rank equal to 1, so that "a" stays ahead of "b" as written.
  const days = [
    { title: 'd' },
    { dayNumber: 3, title: 'c' },
    null,
    { dayNumber: '1', title: 'a' },
    { title: 'e' },
    { dayNumber: 1, title: 'b' },
  ];
  expect(
    sortedDays(days)
      .map(({ title }) => title)
      .join(''),
  ).toBe('abcde');
});

describeInZones(() => {
  test('days are counted on from the start, also across a change of the clocks', () => {
    // The expected dates take this instant as 31 October: day 4 is three days on, and day 0 falls
    // back to position 1, which is 1 November.
    const start = '2026-10-30T18:30:00.000Z';
    expect(dayDate({ dayNumber: 4 }, start)).toEqual({ date: '2026-11-03', source: 'derived' });
    expect(dayDate({ dayNumber: 0 }, start, 1).date).toBe('2026-11-01');
    expect(dayDate({ dayNumber: 4, date: '2026-12-24' }, start)).toEqual({ date: '2026-12-24', source: 'stored' });
    expect(dayDate({ dayNumber: 4 }, null).source).toBe('none');
  });
});

// Five stored nights outrank the dates, zero nights give way to them, and an end before the start
// gives no length and so no note.
test.each([
  [
    { numberOfNights: '5', startDate: '2026-03-01', endDate: '2026-03-02' },
    'The trip runs 6 days; the itinerary describes 2 days.',
  ],
  [{ startDate: '2026-03-01', endDate: '2026-03-01' }, 'The trip runs 1 day; the itinerary describes 2 days.'],
  [{ numberOfNights: 0, startDate: '2026-03-01', endDate: '2026-03-02' }, ''],
  [{ startDate: '2026-03-04', endDate: '2026-03-01' }, ''],
])('two days written for %j', (trip, note) => expect(coverageNote([{}, {}], trip)).toBe(note));

test('a day’s line counts only the meals that are truly included', () => {
  const day = {
    overnightStay: { hotelReference: ' ', city: 'Goa' },
    activities: [{}],
    meals: { breakfast: true, lunch: 'true' },
  };
  expect(describeDayLine(day)).toBe('Night in Goa · 1 activity · Breakfast included');
});
