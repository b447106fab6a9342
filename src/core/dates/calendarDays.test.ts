import { describeInZones } from '@tests/describeInZones';
import {
  addCalendarDays,
  diffCalendarDays,
  endOfLocalDay,
  fromDateInputValue,
  isPastCalendarDay,
  toDateInputValue,
  toPickerValue,
} from './calendarDays';

describeInZones(() => {
  test('a day stays the same however often a form is opened and saved', () => {
    for (const day of ['2026-03-05', '2026-03-08', '2026-11-01', '2027-01-01']) {
      const saved = fromDateInputValue(day);
      expect(saved?.toISOString()).toBe(`${day}T00:00:00.000Z`);
      expect(toDateInputValue(saved)).toBe(day);
      expect(toDateInputValue(saved?.toISOString())).toBe(day);
      expect(toDateInputValue(day)).toBe(day);
      expect(toDateInputValue(toPickerValue(day))).toBe(day);
      expect(toPickerValue(saved)).toBe(toPickerValue(day));
    }
  });

  test('a time of day counts as the phone reads it', () => {
    const late = new Date(2026, 2, 5, 23, 59);
    expect(toDateInputValue(late)).toBe('2026-03-05');
    expect(fromDateInputValue(late)?.toISOString()).toBe('2026-03-05T00:00:00.000Z');
    // A text keeps the day that it begins with.
    expect(fromDateInputValue('2026-03-05T22:00:00.000Z')?.toISOString()).toBe('2026-03-05T00:00:00.000Z');
    expect(endOfLocalDay('2026-03-08')).toEqual(new Date(2026, 2, 8, 23, 59, 59, 999));
  });

  test('days are counted by the calendar, also over a clock change', () => {
    expect(diffCalendarDays('2026-03-10', '2026-03-07')).toBe(3);
    expect(diffCalendarDays('2026-03-07', new Date(2026, 2, 10, 23))).toBe(-3);
    expect(diffCalendarDays('2026-03-10', null)).toBeNull();
    expect(addCalendarDays('2026-01-31', 1)).toEqual(new Date(2026, 1, 1));
    expect(addCalendarDays('2026-03-07', 2)).toEqual(new Date(2026, 2, 9));
  });

  test('today is not past, at any hour', () => {
    for (const now of [new Date(2026, 2, 5), new Date('2026-03-05T00:00:00.000Z'), new Date(2026, 2, 5, 23, 59)]) {
      const today = new Date(now.getFullYear(), now.getMonth(), now.getDate());
      expect(isPastCalendarDay(today, now)).toBe(false);
      expect(isPastCalendarDay(addCalendarDays(today, -1), now)).toBe(true);
    }
    expect(isPastCalendarDay('')).toBe(false);
  });

  test('without a date there is nothing to show or to send', () => {
    for (const value of [null, undefined, '', 'soon']) {
      expect([toDateInputValue(value), toPickerValue(value), fromDateInputValue(value)]).toEqual(['', '', null]);
    }
  });
});
