/*
 * Checks travel ranges written out with ordinals, in three date orders, with and without weekdays,
 * and the count of days and nights behind them. The cases turn on where the year is written, which
 * depends on whether both ends share a month or a year, and on clock changes between the two
 * dates. Values come both as day keys and as local `Date` objects, since the duration treats the
 * two differently.
 */
import { describeInZones } from '@tests/describeInZones';
import {
  formatDateRange,
  formatDateRangeFull,
  formatDateRangeWithDuration,
  formatDateRangeWithFormat,
  formatDateWithOrder,
  getDateRangeDuration,
} from './formatDateRange';

describeInZones(() => {
  test('travel dates with weekdays', () => {
    expect(formatDateRange('2026-03-02', '2026-03-05')).toBe('Mon, 2nd Mar - Thu, 5th Mar 2026');
    expect(formatDateRange(new Date(2026, 2, 28), new Date(2026, 3, 3))).toBe('Sat, 28th Mar - Fri, 3rd Apr 2026');
    // Over New Year the start needs its own year; within one year the end's year serves for both.
    expect(formatDateRange('2026-12-30', '2027-01-02')).toBe('Wed, 30th Dec 2026 - Sat, 2nd Jan 2027');
    expect(formatDateRangeFull('2026-03-02', '2026-03-05')).toBe('Monday, 2nd Mar 2026 - Thursday, 5th Mar 2026');
    // The range texts throw on a missing date, while `getDateRangeDuration` answers with zeros.
    expect(() => formatDateRange('2026-03-02', null)).toThrow('Both start and end must be valid dates');
  });

  // Columns: both days in one month, two months of one year, two years. Where the year leads, it
  // stands at the start of the range, and an end in the same month shrinks to its ordinal.
  test.each([
    ['DD/MM/YYYY', '2nd Mar - 5th Mar 2026', '28th Mar - 3rd Apr 2026', '30th Dec 2026 - 2nd Jan 2027'],
    ['MM/DD/YYYY', 'Mar 2nd - Mar 5th, 2026', 'Mar 28th - Apr 3rd, 2026', 'Dec 30th, 2026 - Jan 2nd, 2027'],
    ['YYYY-MM-DD', '2026 Mar 2nd - 5th', '2026 Mar 28th - Apr 3rd', '2026 Dec 30th - 2027 Jan 2nd'],
  ])('%s without weekdays', (format, inOneMonth, inOneYear, overNewYear) => {
    const write = (start: string, end: string) =>
      formatDateRangeWithFormat(start, end, format, { includeDayName: false });
    expect(write('2026-03-02', '2026-03-05')).toBe(inOneMonth);
    expect(write('2026-03-28', '2026-04-03')).toBe(inOneYear);
    expect(write('2026-12-30', '2027-01-02')).toBe(overNewYear);
  });

  // This rule is by month, while `formatDateRange` goes by year: 28 March to 3 April has 2026
  // twice here and once there.
  test('with weekdays the start has its year unless both lie in one month', () => {
    expect(formatDateRangeWithFormat('2026-03-28', '2026-04-03')).toBe('Sat, 28th Mar 2026 - Fri, 3rd Apr 2026');
    // With weekdays the year goes to the end date even in the year-first order, so it lands in the
    // middle of the text.
    expect(formatDateRangeWithFormat('2026-03-02', '2026-03-05', 'YYYY-MM-DD', { fullDayName: true })).toBe(
      'Monday, Mar 2nd - Thursday, 2026 Mar 5th',
    );
  });

  test('ordinals', () => {
    // 11 to 13 take "th" although their last digits are 1 to 3; 21 to 23 go by the last digit
    // again.
    const days = [1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 31];
    expect(days.map((day) => formatDateWithOrder(new Date(2026, 0, day), 'DMY', false).split(' ')[0])).toEqual(
      '1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 31st'.split(' '),
    );
  });

  test('a clock change between two midnights adds no night', () => {
    // Where clocks go back on 1 November, these midnights lie 49 hours apart, which would round up
    // to 3 nights. Taking off each date's own zone offset brings the span back to 48 hours.
    expect(getDateRangeDuration(new Date(2026, 9, 31), new Date(2026, 10, 2))).toEqual({ days: 3, nights: 2 });
    // Day keys parse as midnight UTC, already whole days apart. Correcting them by the zone offset
    // would bring in the very hour that must stay out.
    expect(getDateRangeDuration('2026-03-07', '2026-03-09')).toEqual({ days: 3, nights: 2 });
    // The order of the two does not matter, and a part of a day counts as a night: 69 hours are
    // 2.875 days, so 3 nights.
    expect(getDateRangeDuration(new Date(2026, 2, 5, 11), new Date(2026, 2, 2, 14))).toEqual({ days: 4, nights: 3 });
    expect(getDateRangeDuration('2026-03-07', 'soon')).toEqual({ days: 0, nights: 0 });
    expect(formatDateRangeWithDuration('2026-03-02', '2026-03-02')).toBe(
      'Mon, 2nd Mar - Mon, 2nd Mar 2026 (1 day, 0 nights)',
    );
  });
});
