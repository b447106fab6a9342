/*
 * Checks the placement by numbers: the side of the button, the shift when neither side has room,
 * and the margins left and right.
 */
import { placeMenu } from './placeMenu';

/**
 * With the insets below and a margin of 8, a menu may reach from 24 + 8 = 32 down to 800 - 16 - 8
 * = 776. That is the `maxHeight` of 744 expected in each case.
 */
const window = { width: 400, height: 800 };
const insets = { top: 24, bottom: 16, left: 0, right: 0 };
const button = (x: number, y: number) => ({ x, y, width: 40, height: 40 });

it.each([
  ['under its button', button(350, 100), 220, 300, { top: 140, right: 10, from: 'top' }],
  ['on top of a button that is low', button(350, 600), 220, 300, { top: 300, right: 10, from: 'bottom' }],
  ['over the button, towards the larger room', button(350, 300), 220, 600, { top: 176, right: 10, from: 'top' }],
  ['over the button, upwards', button(350, 500), 220, 600, { top: 32, right: 10, from: 'bottom' }],
  ['from the top margin when taller than the screen', button(350, 100), 220, 900, { top: 32, right: 10, from: 'top' }],
  ['inside the left margin', button(10, 100), 220, 300, { top: 140, right: 172, from: 'top' }],
  ['inside the right margin', button(360, 100), 220, 300, { top: 140, right: 8, from: 'top' }],
])('places a menu %s', (_, anchor, width, height, place) => {
  expect(placeMenu(anchor, { width, height }, window, insets)).toEqual({ ...place, maxHeight: 744 });
});

it('lets a menu wider than the window run out on the left', () => {
  // The left margin would ask for 300 - 8 - 320 = -28 from the right; the right margin wins with
  // 8.
  const place = placeMenu(button(250, 100), { width: 320, height: 100 }, { ...window, width: 300 }, insets);
  expect(place.right).toBe(8);
});
