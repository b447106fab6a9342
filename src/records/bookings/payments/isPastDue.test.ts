import { describeInZones } from '@tests/describeInZones';

import { isPastDue } from './isPastDue';

describeInZones(() => {
  it.each(['2028-03-10', '2028-03-09T18:30:00.000Z'])('%s can be paid until the end of 10 March', (day) => {
    expect(isPastDue(day, new Date(2028, 2, 10, 23, 59))).toBe(false);
    expect(isPastDue(day, new Date(2028, 2, 11, 0, 1))).toBe(true);
  });
});
