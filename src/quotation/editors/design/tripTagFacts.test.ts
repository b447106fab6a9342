/*
 * Checks longDate for a plain day, an instant and an empty date; 18:30 UTC on the 4th is midnight
 * of the 5th at UTC+5:30.
 */
import { describeInZones } from '@tests/describeInZones';

import { longDate } from './tripTagFacts';

describeInZones(() => {
  test.each([
    ['2026-11-05', '5 November 2026'],
    ['2026-11-04T18:30:00.000Z', '5 November 2026'],
    ['', ''],
  ])('%s reads %s', (day, text) => expect(longDate(day)).toBe(text));
});
