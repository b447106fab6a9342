/*
 * Checks the date arithmetic of a trip: day and night numbers turned into dates, the dates derived
 * for its parts, the stay that covers a day, and the staleness of a rate. Most expected values go
 * through midnight, which gives the ISO text of a local midnight, so the same assertions hold
 * whatever zone the block runs in. The first block is bound to Auckland because its expected
 * instant is written out in UTC.
 */
import { describeInZones } from '@tests/describeInZones';
import { dayKeyToIso as midnight } from '@/core/dates/dayKey';

import {
  deriveAccommodationDates,
  deriveFlightDates,
  deriveInstallmentDueDates,
  deriveItineraryDates,
  deriveTransportationDates,
} from './deriveDates';
import { assessRateStaleness } from './rateStaleness';
import { resolveStayForDay, stayNightsFromDates } from './stayForDay';
import { addDays, dateForDay, deriveEndDate, toDate } from './tripDates';

// Auckland is at UTC+13 on this date, so its own midnight would be 11:00 UTC on the 25th. The
// expected instant is an hour later, the midnight of UTC+12.
describeInZones(() => {
  test('a programme that is written beyond UTC+12 begins on the day of departure for everyone', () => {
    const [first] = deriveItineraryDates([{}], midnight('2027-03-26'));
    expect(first?.date).toBe('2027-03-25T12:00:00.000Z');
  });
}, ['Pacific/Auckland']);

// The clocks of North America change the day after.
const START = '2025-03-08';
/**
 * A null date becomes undefined here, so it fails the comparison instead of throwing.
 */
const iso = (date: Date | null) => date?.toISOString();

describeInZones(() => {
  test('a trip counts its days and nights from 1, however its start is written', () => {
    // The UTC midnight is still the evening of 7 March in zones behind UTC, and the last value is
    // mid-afternoon; all four must read as 8 March.
    for (const start of [START, midnight(START), '2025-03-08T00:00:00.000Z', new Date(2025, 2, 8, 15)]) {
      expect(iso(toDate(start))).toBe(midnight(START));
      expect(iso(dateForDay(start, 1))).toBe(midnight(START));
      // Day 26 is 25 days after the start, so the count runs across the change of the clocks and
      // the end of the month.
      expect(iso(dateForDay(start, '26'))).toBe(midnight('2025-04-02'));
      expect(iso(deriveEndDate(start, 3))).toBe(midnight('2025-03-11'));
    }
    expect(iso(deriveEndDate(START, 'some'))).toBe(midnight(START));
    expect(iso(addDays(START, -8))).toBe(midnight('2025-02-28'));
    // Empty text and null become 0 and 'two' becomes NaN, so they fail the test for day 1 or
    // later. 1e12 passes it but lies beyond the range of a Date.
    expect([0, -1, '', 'two', null, 1e12].map((day) => dateForDay(START, day))).toEqual(Array(6).fill(null));
    expect([null, '', 0, 'soon'].map(toDate)).toEqual([null, null, null, null]);
  });

  test('itinerary days are dated by their number, else by their place', () => {
    // A day number of 0 counts as missing, so the third entry gets the third day, 10 March. A
    // negative number is not replaced by the place and gives no date.
    const days = [{ title: 'Arrival' }, { dayNumber: 5 }, { dayNumber: 0 }, { dayNumber: -1 }];
    expect(deriveItineraryDates(days, START)).toEqual([
      { title: 'Arrival', date: midnight('2025-03-08') },
      { dayNumber: 5, date: midnight('2025-03-12') },
      { dayNumber: 0, date: midnight('2025-03-10') },
      { dayNumber: -1, date: null },
    ]);
    // Without a trip start the very same array comes back, not a copy.
    expect(deriveItineraryDates(days, '')).toBe(days);
    expect(deriveItineraryDates(null, START)).toEqual([]);
  });

  test('a stay is dated by its nights, a hole included', () => {
    // Text '5' counts as a night and 0 is dropped, which leaves three nights. Check-out follows
    // the last of them, night 5, so it is 13 March although nights 3 and 4 are absent. A room with
    // no nights takes those of the stay, sorted.
    const stay = { hotelName: 'Sea View', nights: ['5', 1, 2, 0], rooms: [{ nights: [] }, { nights: [2] }] };
    expect(deriveAccommodationDates(stay, START)).toEqual({
      ...stay,
      checkInDate: midnight('2025-03-08'),
      checkOutDate: midnight('2025-03-13'),
      totalNights: 3,
      rooms: [{ nights: [1, 2, 5] }, { nights: [2] }],
    });
    expect(deriveAccommodationDates(stay, null)).toBe(stay);
    const nowhere = { nights: [] };
    expect(deriveAccommodationDates(nowhere, START)).toBe(nowhere);
  });

  test('transport, flights and instalments take their dates from the trip', () => {
    // A missing end day takes the start day, so the service lasts one day.
    expect(deriveTransportationDates({ validity: { startDay: 3 } }, START).serviceDates).toEqual({
      startDate: midnight('2025-03-10'),
      endDate: midnight('2025-03-10'),
    });
    expect(deriveTransportationDates({ validity: { startDay: -2, endDay: 2 } }, START).serviceDates).toEqual({
      startDate: null,
      endDate: midnight('2025-03-09'),
    });

    // The arrival offset counts from the departure day: day 2 plus 1 is 10 March. The clock times
    // go into the ISO text as typed, without a shift for the zone.
    const planned = { _dayNumber: 2, _departureTime: '22:40', _arrivalTime: '01:10', _arrivalDayOffset: 1 };
    const typed = { departureDateTime: '2025-03-20T09:00:00.000Z' };
    expect(deriveFlightDates({ segments: [planned, typed] }, START).segments).toEqual([
      { ...planned, departureDateTime: '2025-03-09T22:40:00.000Z', arrivalDateTime: '2025-03-10T01:10:00.000Z' },
      typed,
    ]);
    const unplanned = { segments: [typed] };
    expect(deriveFlightDates(unplanned, START)).toBe(unplanned);

    // An empty count is read as 0 and falls due on the day of departure; a negative or missing one
    // leaves its row without a date.
    const rows = [{ daysBeforeDeparture: 7 }, { daysBeforeDeparture: '' }, { daysBeforeDeparture: -1 }, {}];
    expect(deriveInstallmentDueDates(rows, START)).toEqual([
      { daysBeforeDeparture: 7, dueDate: midnight('2025-03-01') },
      { daysBeforeDeparture: '', dueDate: midnight(START) },
      ...rows.slice(2),
    ]);
  });

  describe('the stay of a trip day', () => {
    const stay = (checkIn: string, checkOut: string, more: object) => ({
      hotelName: 'Sea View',
      checkInDate: midnight(checkIn),
      checkOutDate: midnight(checkOut),
      ...more,
    });
    // An empty night list means the room applies to every night of the stay.
    const rooms = [
      { nights: [], mealPlan: 'CP' },
      { nights: [5], mealPlan: 'MAP' },
      { nights: [6], mealPlan: 'AP' },
    ];

    test('dates win over stored nights, which still name the rooms by their place', () => {
      // By its dates the stay covers nights 1 to 3. Day 2 is the second of them, so the second
      // stored number, 5, picks the rooms: CP and MAP. Listing the rooms twice shows that meal
      // plans are not repeated.
      const accommodations = [stay('2025-03-08', '2025-03-11', { nights: [4, 5, 6], rooms: [...rooms, ...rooms] })];
      expect(resolveStayForDay({ accommodations }, 2, START)).toEqual({
        hotelName: 'Sea View',
        mealPlans: ['CP', 'MAP'],
      });
      expect(resolveStayForDay({ accommodations }, 4, START)).toBeNull();
      // Without a trip start the dates give no night numbers, so the stored 4, 5, 6 are searched
      // directly.
      expect(resolveStayForDay({ accommodations }, 5)?.mealPlans).toEqual(['CP', 'MAP']);
    });

    test('the first stay that covers the day answers for it, even without a name', () => {
      const accommodations = [
        { nights: [1], hotelName: ' ' },
        { nights: [1, 2], hotelName: 'Old', hotelDisplayName: 'New ' },
      ];
      // The blank name ends the search; the second stay, which also covers night 1, is not tried.
      expect(resolveStayForDay({ accommodations }, 1)).toBeNull();
      expect(resolveStayForDay({ accommodations }, 2)).toEqual({ hotelName: 'New', mealPlans: [] });
      expect(resolveStayForDay({ accommodations }, 0)).toBeNull();
      expect(resolveStayForDay(null, 1)).toBeNull();
    });

    test('nights before the trip count down from 0', () => {
      // Check-in is one day before the start, an offset of -1, so the first night is -1 + 0 + 1 =
      // 0.
      expect(stayNightsFromDates({ checkInDate: '2025-03-07', checkOutDate: '2025-03-09' }, midnight(START))).toEqual([
        0, 1,
      ]);
      expect(stayNightsFromDates({ checkInDate: START, checkOutDate: START }, START)).toBeNull();
      expect(stayNightsFromDates({ checkInDate: START }, START)).toBeNull();
    });
  });

  // The third row is one day apart yet counts as another month, since calendar months are
  // compared. The last row stays within March, so only the age can make it stale.
  test.each([
    ['2025-03-01', '2025-04-20', 'info', 'Priced for a different month'],
    ['2025-03-31', '2025-06-01', 'warn', 'Priced for Mar 2025 — this trip is a different season'],
    ['2024-12-31', '2025-01-01', 'info', 'Priced for a different month'],
    ['2025-03-01', '2025-03-31', 'info', 'Rate is 31 days old'],
  ])('a rate for %s on a trip of %s', (startDate, trip, severity, reason) => {
    // From 18:00 on 1 January to 09:00 on 1 February is less than 31 full days, but 31 calendar
    // days.
    const rate = { capturedAt: new Date(2025, 0, 1, 18), capturedForDates: { startDate } };
    expect(assessRateStaleness(rate, trip, new Date(2025, 1, 1, 9))).toEqual({ stale: true, severity, reason });
  });

  test('a rate of 30 days is fresh', () => {
    const rate = { capturedAt: new Date(2025, 0, 1) };
    expect(assessRateStaleness(rate, START, new Date(2025, 0, 31, 23))).toMatchObject({ stale: false, reason: null });
    expect(assessRateStaleness(null, START).severity).toBe('none');
  });
});
