/*
 * Pins how typed day and clock fields become a sector's stored times and the messages beside them.
 * Expected values go through readTimes on an empty sector, so the result comes from the fields
 * alone, while the stored-time case starts from a filled departure. The remaining cases cover
 * moving the departure day and the trip's bounds.
 */
import { emptySegment } from '@/models/flights/FlightSector';
import { outsideTrip, readTimes, type TypedTimes, typedTimesOf, withDepartureDay } from './TypedTimes';

const typed = (departureDay: string, departureTime: string, arrivalDay: string, arrivalTime: string): TypedTimes => ({
  departureDay,
  departureTime,
  arrivalDay,
  arrivalTime,
});
const DAY = '2031-03-10';

// An empty arrival day is worked out from the clocks: leaving at 23:30 and landing at "115"
// (01:15) gives 11 March. A picked day is taken as it is, even the day before.
test.each([
  [typed(DAY, '23:30', '', '115'), '2031-03-11T01:15:00.000Z', 'Lands the next day (+1)'],
  [typed(DAY, '10:00', '', '12:00'), '2031-03-10T12:00:00.000Z', expect.stringMatching(/^Same day as the departure/)],
  [typed(DAY, '10:00', DAY, '12:00'), '2031-03-10T12:00:00.000Z', ''],
  [typed(DAY, '10:00', '2031-03-12', '09:00'), '2031-03-12T09:00:00.000Z', 'Lands 2 days later (+2)'],
  [typed(DAY, '01:00', '2031-03-09', '23:00'), '2031-03-09T23:00:00.000Z', 'Lands the day before in local time (−1)'],
])('%j arrives at %s', (times, arrivalDateTime, offsetLine) => {
  expect(readTimes(emptySegment(), times)).toMatchObject({ sector: { arrivalDateTime }, offsetLine });
});

// With a departure day but no departure time, the arrival at 12:00 has no error of its own, so the
// gap is reported once.
test.each([
  [typed('', '', '', ''), null, null],
  [typed(DAY, '24:60', '', '9'), 'Enter a 24-hour time, like 22:45.', 'Enter a 24-hour time, like 22:45.'],
  [typed(DAY, '', DAY, ''), 'Add the time, or clear the day.', 'Add the time, or clear the day.'],
  [typed(DAY, '', '', '12:00'), 'Add the time, or clear the day.', null],
  [typed('', '10:00', '', '12:00'), 'Pick the day.', 'Pick the day.'],
])('%j has the errors %p and %p', (times, departureError, arrivalError) => {
  expect(readTimes(emptySegment(), times)).toMatchObject({ departureError, arrivalError });
});

test('a picked arrival day moves with the departure, and stays when that is cleared', () => {
  // One night apart: moving the departure from the 10th to the 12th takes the arrival from the
  // 11th to the 13th.
  const overnight = typed(DAY, '23:00', '2031-03-11', '01:00');
  expect(withDepartureDay(overnight, '2031-03-12').arrivalDay).toBe('2031-03-13');
  expect(withDepartureDay(overnight, '').arrivalDay).toBe('2031-03-11');
  expect(withDepartureDay({ ...overnight, arrivalDay: '' }, '2031-03-12').arrivalDay).toBe('');
});

test('times that were not touched go back as they were stored', () => {
  // The 30 seconds matter: a time composed afresh ends in ":00.000Z", so they survive only if the
  // stored string is handed back.
  const stored = { ...emptySegment(), departureDateTime: '2031-03-10T07:40:30.000Z' };
  expect(readTimes(stored, typedTimesOf(stored)).sector).toEqual(stored);
});

test('a departure is outside the trip only beyond its first and last day', () => {
  const trip = { first: DAY, last: '2031-03-14' };
  // Both end days count as inside, and an empty day gives no warning.
  expect([DAY, '2031-03-14', ''].flatMap((day) => outsideTrip(day, trip))).toEqual([]);
  expect(outsideTrip('2031-03-15', trip)).toEqual([
    'Departs 15 Mar 2031, outside the trip (10 Mar 2031 to 14 Mar 2031).',
  ]);
});
