/*
 * Checks that wall-clock values keep the day and time they were written with, whatever zone the
 * phone is in. It covers reading a value into parts, composing one from typed text, comparing two,
 * and writing dates.
 */
import { describeInZones } from '@tests/describeInZones';
import {
  composeWallClock,
  formatWallDate,
  formatWallDayDate,
  formatWallTime,
  wallClockDayKey,
  wallClockDayOffset,
  wallClockMs,
  wallClockParts,
} from './wallClock';

describeInZones(() => {
  // An offset such as +05:30 is ignored, and a `Date` is read by its UTC fields. An hour without
  // minutes does not count as a time, so midnight stands in and `hasTime` is false. 29 February
  // passes only in a leap year, and the year 0 is refused.
  test.each([
    ['2026-03-05T23:30:00.000Z', '2026-03-05', '23:30', true],
    ['2026-03-05T14:30:00+05:30', '2026-03-05', '14:30', true],
    [' 2026-03-05 09:05', '2026-03-05', '09:05', true],
    [new Date('2026-03-05T23:30:00.000Z'), '2026-03-05', '23:30', true],
    ['2026-03-05T14', '2026-03-05', '00:00', false],
    ['2024-02-29', '2024-02-29', '00:00', false],
    ['2026-02-29', '', '', undefined],
    ['0000-01-01', '', '', undefined],
    [null, '', '', undefined],
  ])('%s is read as written', (value, day, time, hasTime) => {
    expect([wallClockDayKey(value), formatWallTime(value)]).toEqual([day, time]);
    expect(wallClockParts(value)?.hasTime).toBe(hasTime);
  });

  test('a time is put together from what was typed', () => {
    // Single digits are padded, and a time that is no number falls back to midnight; only a
    // missing day gives an empty text.
    expect(composeWallClock('2026-03-05', '9:5')).toBe('2026-03-05T09:05:00.000Z');
    expect(composeWallClock('2026-03-05', '')).toBe('2026-03-05T00:00:00.000Z');
    expect(composeWallClock('2026-03-05', 'x')).toBe('2026-03-05T00:00:00.000Z');
    expect(composeWallClock(null, '9:05')).toBe('');
  });

  test('dates and differences ignore the zone of the phone', () => {
    const [departure, arrival] = ['2026-01-31T22:00:00.000Z', '2026-02-01T05:00:00.000Z'];
    // Counts the change of date, not the hours: the flight takes 7 hours but lands on the next
    // day.
    expect(wallClockDayOffset(departure, arrival)).toBe(1);
    // A missing arrival counts as the same day.
    expect(wallClockDayOffset(departure, null)).toBe(0);
    expect((wallClockMs(arrival) ?? 0) - (wallClockMs(departure) ?? 0)).toBe(7 * 3_600_000);
    expect(formatWallDayDate('2026-03-05T23:30:00.000Z')).toBe('Thu 5 Mar');
    expect(formatWallDate('2026-03-05T23:30:00.000Z')).toBe('05/03/2026');
    // The options and the locale choose the form, but the zone stays UTC, so a date without a time
    // keeps its day.
    expect(formatWallDate('2026-03-05', { day: 'numeric', month: 'short' }, 'en-US')).toBe('Mar 5');
  });
});
