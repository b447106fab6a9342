/*
 * Checks where a released drag settles, how long that takes and how far a drag can pull the pages.
 */
import { draggedPosition, settle } from './tabSwipe';

/**
 * The second of five tabs, 400 px wide, at rest; a case changes only what it is about.
 */
const release = { width: 400, current: 1, count: 5, cancelled: false, velocity: 0 };

test.each([
  ['a slow drag past half a page', { position: 1.6 }, 2],
  ['exactly half a page', { position: 1.5 }, 2],
  ['a slow drag of less than half a page', { position: 1.4 }, 1],
  ['a flick against the way dragged so far', { position: 1.3, velocity: 800 }, 0],
  ['a flick past the first tab', { position: 0, current: 0, velocity: 900 }, 0],
  ['a cancelled drag', { position: 1.9, velocity: -900, cancelled: true }, 1],
])('%s', (_, change, target) => expect(settle({ ...release, ...change }).target).toBe(target));

test('settling takes between 160 and 320 ms', () => {
  // 0.01 of a page is 4 px, about 3 ms at this speed, so the lower bound applies.
  expect(settle({ ...release, position: 1.99, velocity: -3000 }).duration).toBe(160);
  // 160 px at 100 px per second comes to 3520 ms, cut to the upper bound.
  expect(settle({ ...release, position: 1.6, velocity: -100 }).duration).toBe(320);
});

test('a drag reaches the neighbour and no further', () => {
  const drag = { start: 1, width: 400, current: 1, count: 5 };
  expect(draggedPosition({ ...drag, translation: -100 })).toBe(1.25);
  // 1 + 900 / 400 would be 3.25; the neighbour at 2 stops it.
  expect(draggedPosition({ ...drag, translation: -900 })).toBe(2);
  expect(draggedPosition({ ...drag, start: 0, current: 0, translation: 200 })).toBe(0);
});
