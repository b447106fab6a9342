/*
 * Checks the texts for single days, times, day ranges and ages, in day-first and month-first form.
 * Expectations rest on a shared `now` of noon on 5 March 2026, which decides whether a year is
 * written and how old a value is. The preferences are state outside the functions, so a test
 * switches them with `applyDisplayPrefs` between two readings and the reset after each test puts
 * them back.
 */
import { describeInZones } from '@tests/describeInZones';
import { applyDisplayPrefs } from '../settings/displayPrefs';
import { formatDate, formatDateTime, formatDay, formatTime, formatWallClock } from './formatDate';
import { formatRange } from './formatRange';
import { relativeDay, timeAgo } from './timeAgo';

const american = { dateFormat: 'MM/DD/YYYY', timeFormat: '12h' } as const;

describeInZones(() => {
  // Months count from 1 here, unlike in `Date`. The fields are those of the local zone, so the
  // expected clock times hold whatever that zone is.
  const local = (month: number, day: number, hour = 0, minute = 0, year = 2026) =>
    new Date(year, month - 1, day, hour, minute);
  let now: Date;

  // The tables of `test.each` are built before this runs, so they hold offsets and day keys, not
  // dates derived from `now`.
  beforeAll(() => {
    now = local(3, 5, 12);
  });
  // Without this the American form would leak into the next test, which expects the day-first text
  // before it switches.
  afterEach(() => applyDisplayPrefs(null));

  test('dates and times follow the preferences in force', () => {
    // A function, so that each call formats afresh under the preferences then in force.
    const texts = () => [
      formatDateTime(local(3, 5, 15, 5), now),
      formatDate(local(9, 5, 0, 0, 2025), now),
      formatDay('2026-03-05', now),
      formatTime(local(3, 5, 0, 7)),
      formatTime(local(3, 5, 12)),
      formatWallClock('2026-12-31T23:30:00.000Z'),
    ];
    // Only the date in 2025 shows its year, as `now` lies in 2026. The last value is read by its
    // UTC fields, so 23:30 stays 23:30 in any zone.
    expect(texts()).toEqual(['5 Mar, 15:05', '5 Sept 2025', '5 Mar', '00:07', '12:00', '31 Dec, 23:30']);
    applyDisplayPrefs(american);
    // On the 12-hour clock, hours 0 and 12 both leave 0 after `% 12` and are written as 12; AM or
    // PM then tells them apart.
    expect(texts()).toEqual(['Mar 5, 3:05 PM', 'Sep 5, 2025', 'Mar 5', '12:07 AM', '12:00 PM', 'Dec 31, 11:30 PM']);
    // What the settings leave out goes back to the usual form.
    applyDisplayPrefs({ dateFormat: 'MM/DD/YYYY' });
    expect(formatTime(local(3, 5, 15, 5))).toBe('15:05');
  });

  test('nothing is written for no date', () => {
    for (const format of [formatDate, formatDateTime, formatDay, formatTime, formatWallClock, timeAgo, relativeDay]) {
      expect([format(null), format(''), format('soon')]).toEqual(['', '', '']);
    }
  });

  // The year follows `now`: a range within 2026 has none, one within 2025 has it once at the end,
  // and one over New Year has it on the 2025 side only. With one day missing, the other stands
  // alone.
  test.each([
    ['2026-03-03', '2026-03-07', '3 – 7 Mar', 'Mar 3 – 7'],
    ['2025-03-03', '2025-03-07', '3 – 7 Mar 2025', 'Mar 3 – 7, 2025'],
    ['2026-02-28', '2026-03-03', '28 Feb – 3 Mar', 'Feb 28 – Mar 3'],
    ['2025-02-28', '2025-03-03', '28 Feb – 3 Mar 2025', 'Feb 28 – Mar 3, 2025'],
    ['2025-12-28', '2026-01-03', '28 Dec 2025 – 3 Jan', 'Dec 28, 2025 – Jan 3'],
    ['2026-03-03', '2026-03-03', '3 – 3 Mar', 'Mar 3 – 3'],
    ['2026-03-03', null, '3 Mar', 'Mar 3'],
    [null, null, '', ''],
  ])('the range from %s to %s reads "%s" or "%s"', (start, end, dayFirst, monthFirst) => {
    expect(formatRange(start, end, now)).toBe(dayFirst);
    applyDisplayPrefs(american);
    expect(formatRange(start, end, now)).toBe(monthFirst);
  });

  // Rounding goes step by step: 23 h 29 min 30 s is 1409.5 minutes, which becomes 1410, then 23.5
  // hours, then 24, and so one day. One second less gives 1409 minutes and stays at 23 hours. At
  // 6.5 days the count rounds to 7, where the date takes over. A time in the future falls under
  // "Just now".
  test.each([
    [-600, 'Just now'],
    [20, 'Just now'],
    [30, '1 min ago'],
    [90, '2 min ago'],
    [59 * 60 + 40, '1 h ago'],
    [90 * 60, '2 h ago'],
    [23 * 3600 + 29 * 60 + 29, '23 h ago'],
    [23 * 3600 + 29 * 60 + 30, 'Yesterday'],
    [36 * 3600, '2 days ago'],
    [6.5 * 86400, '27 Feb'],
  ])('%d seconds ago reads "%s"', (seconds, text) => {
    expect(timeAgo(now.getTime() - seconds * 1000, now)).toBe(text);
  });

  // Calendar days count here, not spans of 24 hours: at noon, the day that starts twelve hours
  // later is already "Tomorrow".
  test.each([
    ['2026-03-05', 'Today'],
    ['2026-03-06', 'Tomorrow'],
    ['2026-03-04', 'Yesterday'],
    ['2026-03-09', 'In 4 days'],
    ['2026-03-02', '3 days ago'],
  ])('%s is "%s"', (day, text) => {
    expect(relativeDay(day, now)).toBe(text);
  });
});
