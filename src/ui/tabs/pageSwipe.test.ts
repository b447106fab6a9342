/*
 * Checks the arithmetic of a swipe without any gesture: where a drag puts the pages, where a
 * release lets them land, and which pages stay mounted. Positions are counted in pages, and a
 * negative translation or velocity leads to the next page.
 */
import { draggedPages, keptPages, landingPage } from './pageSwipe';

// With a width of 400, -480 asks for page 2.2; the 0.2 beyond page 2 shrinks to 0.06, and at -900
// the excess is capped at 0.08.
test.each([
  ['to the left, half a page', 1, { translation: -200 }, 1.5],
  ['past the neighbour: the pages give way a little', 1, { translation: -480 }, 2.06],
  ['far past the neighbour', 1, { translation: -900 }, 2.08],
  ['off the first page', 0, { translation: 60 }, -0.045],
  ['off the last page', 4, { translation: -300 }, 4.08],
  ['from between two pages, caught while they settled', 1, { start: 1.25, translation: -100 }, 1.5],
])('a drag %s', (_, from, drag, position) =>
  expect(draggedPages({ start: from, from, width: 400, count: 5, ...drag })).toBeCloseTo(position, 5),
);

const release = { position: 1, from: 1, velocity: 0, cancelled: false, count: 5 };

// At 1.0005 the tolerance of 0.001 keeps `Math.ceil` from reaching 2. From 2.05 it gives 3, which
// is held to 2, one page from the start.
test.each([
  ['past half a page, slowly', { position: 1.6, velocity: -400 }, 2],
  ['before half a page, slowly', { position: 1.4, velocity: -400 }, 1],
  ['flung on before half a page', { position: 1.3, velocity: -500 }, 2],
  ['flung back from past half a page', { position: 1.7, velocity: 500 }, 1],
  ['flung while a page stands in its place', { position: 1.0005, velocity: -500 }, 1],
  ['flung past the page next door', { position: 2.05, velocity: -900 }, 2],
  ['flung off the first page', { position: -0.05, from: 0, velocity: 900 }, 0],
  ['taken away by another gesture', { position: 1.9, velocity: -900, cancelled: true }, 1],
])('a release %s', (_, change, page) => expect(landingPage({ ...release, ...change })).toBe(page));

test('pages stay mounted once visited, or only beside the current one', () => {
  const pages = ['a', 'b', 'c', 'd', 'e'];
  // Newly mounted keys come after the visited ones, not in page order.
  expect(keptPages(['a', 'b', 'd'], pages, 3, 'visited')).toEqual(['a', 'b', 'd', 'c', 'e']);
  expect(keptPages(['a', 'b', 'd'], pages, 3, 'neighbours')).toEqual(['c', 'd', 'e']);
  expect(keptPages(['a'], pages, 0, 'neighbours')).toEqual(['a', 'b']);
});
