/*
 * Checks the editing of a booking's days and what is told about them: date, stay, departure,
 * progress and excerpt. The editing tests print each list as a short text, so that one comparison
 * covers order, numbers and contents. The date test runs through `describeInZones`, since a day
 * must not shift with the device's time zone.
 */
import { describeInZones } from '@tests/describeInZones';

import { type BookingDay, blankBookingDay, duplicateDay, moveDay, removeDay } from './BookingDay';
import { contextLine, daysOf, excerpt, factsOf, progressOf, tripDayCount } from './bookingItineraryDays';

const days = ['a', 'b', 'c'].map((title, index) => ({ ...blankBookingDay(index + 1), title }));
const order = (list: readonly BookingDay[]) => list.map(({ dayNumber, title }) => `${dayNumber}${title}`).join(' ');

test('every change numbers the days anew', () => {
  expect(order(removeDay(days, 0))).toBe('1b 2c');
  // There is no place 5, so nothing is removed.
  expect(order(removeDay(days, 5))).toBe('1a 2b 3c');
  expect(order(moveDay(days, 1, -1))).toBe('1b 2a 3c');
  // Moves past either end and a copy of a day that does not exist give the list back unchanged.
  expect([moveDay(days, 0, -1), moveDay(days, 2, 1), duplicateDay(days, 3)]).toEqual([days, days, days]);

  const copied = duplicateDay(days, 1);
  expect(order(copied)).toBe('1a 2b 3b 4c');
  // The copy needs a row key of its own, or two rows could not be told apart.
  expect(new Set(copied.map(({ _key }) => _key)).size).toBe(4);
});

test('nights and breakfasts stay in their places', () => {
  // Day 1 has the only lunch and no breakfast, and the last day has no night, so each value can be
  // followed when days move.
  const trip = ['Kochi', 'Munnar', undefined].map((city, index) => ({
    ...blankBookingDay(index + 1),
    title: 'abc'[index],
    meals: { breakfast: index > 0, lunch: index === 0, dinner: false },
    ...(city && { overnightStay: { city } }),
  }));
  const told = (list: readonly BookingDay[]) =>
    list.map(
      ({ title, overnightStay, meals }) =>
        `${title}${meals?.lunch ? ' lunch' : ''} ${overnightStay?.city ?? '-'}${meals?.breakfast ? ' breakfast' : ''}`,
    );
  expect(told(moveDay(trip, 1, -1))).toEqual(['b Kochi', 'a lunch Munnar breakfast', 'c - breakfast']);
  expect(told(removeDay(trip, 0))).toEqual(['b Kochi', 'c Munnar breakfast']);
  // Lunch is copied with its day, while the copy takes over Munnar and its breakfast from the
  // second place. The fourth place did not exist before, so c ends with neither night nor
  // breakfast.
  expect(told(duplicateDay(trip, 0))).toEqual(['a lunch Kochi', 'a lunch Munnar breakfast', 'b - breakfast', 'c -']);
});

test('a booking’s days get row keys once', () => {
  const keyed = days[0];
  const [first, second] = daysOf({ itinerary: { dayWiseProgram: [keyed ?? {}, { title: 'b' }] } });
  // `toBe` asks for the same object: a day that has its key is passed on, not copied.
  expect(first).toBe(keyed);
  expect(second).toEqual({ title: 'b', _key: expect.stringMatching(/^bd-/) });
  expect(daysOf({})).toEqual([]);
});

describeInZones(() => {
  // Both begin 31 December: the first in India, where the booking was made.
  test.each(['2024-12-30T18:30:00.000Z', '2024-12-31T00:00:00.000Z'])(
    'a day of a trip from %s knows its date, its hotel and that the last one is for leaving',
    (startDate) => {
      const stay = {
        hotelName: 'Lake View',
        checkInDate: '2024-12-30T18:30:00.000Z',
        checkOutDate: '2025-01-01T18:30:00.000Z',
        rooms: [{ mealPlan: 'CP' }],
      };
      // The nights arrive as a text; 2 nights make 3 days. The stay covers the first two, and the
      // third, having none, is the departure day.
      const form = {
        tripDetails: { numberOfNights: '2', startDate },
        selectedPackage: { accommodations: [stay] },
      };
      const tripDays = tripDayCount(form);
      const context = (dayNumber: number) => contextLine(factsOf(form, {}, dayNumber, tripDays));
      expect(tripDays).toBe(3);
      expect([1, 2, 3].map(context)).toEqual([
        'Tue, 31 Dec · Lake View · CP (Breakfast)',
        'Wed, 1 Jan · Lake View · CP (Breakfast)',
        'Thu, 2 Jan · Departure day',
      ]);
    },
  );
});

test('a booking without a trip has nothing to say of a day', () => {
  expect(contextLine(factsOf({}, {}, 1, 0))).toBe('');
});

test('progress points to the first day that lacks text or picture', () => {
  const done = { description: '<p>Fort</p>', image: 'https://example.com/fort.jpg' };
  // An empty paragraph is not prose, so the second day has a picture but no text and becomes
  // `nextIndex` 1. Five trip days less three in the programme leave 2 missing.
  expect(progressOf([done, { description: '<p></p>', image: 'x' }, done], 5)).toEqual({
    total: 3,
    written: 2,
    pictured: 3,
    complete: 2,
    nextIndex: 1,
    missing: 2,
  });
  // More days than the trip has must not give a negative `missing`.
  expect(progressOf([done], 0)).toMatchObject({ nextIndex: -1, missing: 0 });
});

test('an excerpt is at most as long as asked', () => {
  expect(excerpt(' Arrive\n and  rest ', 15)).toBe('Arrive and rest');
  // The ellipsis counts towards the 12: 11 characters are kept, and the space at their end is
  // trimmed.
  expect(excerpt('Arrive and rest', 12)).toBe('Arrive and…');
});
