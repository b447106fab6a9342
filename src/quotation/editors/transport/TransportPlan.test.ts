/*
 * Checks copying, clearing and annotating a day against one shared plan, with lines reduced to
 * "start-end" texts so that a failure is easy to read.
 */
import { duplicateTransport, newTransport } from '@/models/transport/TransportLine';

import { clearDay, copyDay, type TransportPlan, withNote } from './TransportPlan';

const line = (from: number, to: number) => ({
  ...newTransport({ pax: { adults: 2, children: 0, infants: 0 } }, from),
  validityEndDay: to,
});
const spans = ({ lines }: TransportPlan) => lines.map((one) => `${one.validityStartDay}-${one.validityEndDay}`);
/**
 * The first line runs through day 3, where the second one starts, so clearing day 3 must tell the
 * two apart.
 */
const plan: TransportPlan = { lines: [line(2, 4), line(3, 3)], notes: { 2: 'Fort', 3: 'Lake' } };

// Days 2 to 4 copied to day 3 become 3 to 5, and "Lake" stays; day 1 has no note, so it takes
// "Fort".
test.each([
  [3, ['2-4', '3-3', '3-5'], { 2: 'Fort', 3: 'Lake' }],
  [1, ['1-3', '2-4', '3-3'], { 1: 'Fort', 2: 'Fort', 3: 'Lake' }],
])('day 2 copied to day %i keeps its length, and overwrites no note', (target, lines, notes) => {
  const copied = copyDay(plan, 2, target, duplicateTransport);
  expect([spans(copied), copied.notes]).toEqual([lines, notes]);
});

test('a cleared day loses its note and its own lines, not those that run through it', () => {
  const cleared = clearDay(plan, 3);
  expect([spans(cleared), cleared.notes]).toEqual([['2-4'], { 2: 'Fort' }]);
  // A note of only spaces removes the day's entry.
  expect(withNote(plan, 2, '  ').notes).toEqual({ 3: 'Lake' });
});
