/*
 * Checks the panel's limits and thresholds with values on and beside them.
 */
import { leavesPanel, panelShift, panelTop } from './panelMotion';

// In a window of 800 the lowest top edge is 800 * 0.55 = 440; 36.4 lies within the limits and is
// only rounded.
it.each([
  ['as asked', 36.4, 36],
  ['never under the status bar', 0, 24],
  ['never below 55 % of the window', 700, 440],
])('puts the top edge %s', (_, wanted, top) => {
  expect(panelTop(wanted, 800, 24)).toBe(top);
});

it('follows the finger down and gives way a little upwards', () => {
  expect([panelShift(120), panelShift(-120)]).toEqual([120, -12]);
});

// A quarter of 800 is 200, and both comparisons are strict.
it.each([
  ['a slow pull of a quarter', 200, 0, false],
  ['a slow pull of more than a quarter', 201, 0, true],
  ['a short flick down', 10, 801, true],
  ['a flick down that is not quick enough', 10, 800, false],
  ['a flick up', -10, -2000, false],
])('on %s', (_, travel, velocity, leaves) => {
  expect(leavesPanel(travel, velocity, 800)).toBe(leaves);
});
