import { describeInZones } from '@tests/describeInZones';
import { addDaysKey, dayKey, dayKeyToIso, daysBetweenKeys, daysFrom, todayKey } from './dayKey';

describeInZones(() => {
  test.each([
    ['2026-03-05', '2026-03-05'],
    ['2026-02-31', '2026-02-31'],
    ['2026-03-04T18:30:00.000Z', '2026-03-05'],
    ['2026-03-05T20:37:13.000Z', '2026-03-05'],
    ['2026-03-05T14:15:00.000Z', '2026-03-06'],
    ['2026-03-05T12:00:00.000Z', '2026-03-06'],
    [0, ''],
    ['', ''],
    [null, ''],
    ['soon', ''],
  ])('%j is stored for the day "%s"', (value, key) => {
    expect(dayKey(value)).toBe(key);
  });

  test('a day survives its way through the midnight of the phone', () => {
    for (const key of ['2026-03-05', '2026-03-08', '2026-11-01', '2024-02-29']) {
      expect(dayKey(dayKeyToIso(key))).toBe(key);
      expect(todayKey(new Date(dayKeyToIso(key)))).toBe(key);
    }
  });

  test('days are counted by the calendar, also over a clock change', () => {
    expect(addDaysKey('2026-02-27', 3)).toBe('2026-03-02');
    expect(addDaysKey('2024-02-28', 1)).toBe('2024-02-29');
    expect(addDaysKey('2026-01-01', -1)).toBe('2025-12-31');
    expect(addDaysKey('2026-10-31', 2)).toBe('2026-11-02');
    expect(addDaysKey('1969-12-31', 1)).toBe('1970-01-01');
    expect(daysBetweenKeys('2026-03-01', '2026-03-31')).toBe(30);
    expect(daysBetweenKeys('2026-03-31', '2026-03-01')).toBe(-30);
    expect(daysBetweenKeys('2026-03-01', null)).toBe(0);
    const lateOnSaturday = new Date(2026, 2, 7, 23, 50);
    expect(daysFrom('2026-03-09', lateOnSaturday)).toBe(2);
    expect(daysFrom(null)).toBeNull();
  });
});

describeInZones(() => {
  it('beyond UTC+12, writes a day that every zone reads, and reads its own midnight too', () => {
    expect(dayKeyToIso('2026-12-27')).toBe('2026-12-26T12:00:00.000Z');
    expect(dayKey(dayKeyToIso('2026-12-27'))).toBe('2026-12-27');
    expect(dayKey('2026-12-26T11:00:00.000Z')).toBe('2026-12-27');
    expect(dayKey('2026-12-26T18:30:00.000Z')).toBe('2026-12-27');
  });
}, ['Pacific/Auckland']);
