import { describeInZones } from '@tests/describeInZones';

import { hasFallenDue } from './hasFallenDue';

describeInZones(() => {
  it.each(['2028-03-10', '2028-03-09T18:30:00.000Z', '2028-03-10T08:00:00.000Z'])('%s falls due on 10 March', (day) => {
    expect(hasFallenDue(day, new Date(2028, 2, 9, 23, 59))).toBe(false);
    expect(hasFallenDue(day, new Date(2028, 2, 10, 0, 1))).toBe(true);
  });
});
