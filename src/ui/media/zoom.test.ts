import { moved, pinched, WHOLE } from './zoom';

const window = { width: 400, height: 800 };
const picture = { width: 400, height: 600 };

test('the spot between the fingers stays there, and the picture grows up to three times its size', () => {
  const spot = { x: 300, y: 500 };
  // 100 right of and below the middle: doubled, it would lie another 100 further out.
  expect(pinched(WHOLE, 2, spot, spot, picture, window)).toEqual({ scale: 2, x: -100, y: -100 });
  expect(pinched(WHOLE, 8, spot, spot, picture, window)).toEqual({ scale: 3, x: -200, y: -200 });
  expect(pinched({ scale: 2, x: 80, y: 0 }, 0.1, spot, spot, picture, window)).toEqual(WHOLE);
});

test('an edge of the picture never comes inside the window', () => {
  const zoom = { scale: 1.2, x: 0, y: 0 };
  // Still lower than the window: it stays in the middle.
  expect(moved(zoom, { x: 900, y: 900 }, picture, window)).toEqual({ scale: 1.2, x: 40, y: 0 });
  expect(moved({ ...zoom, scale: 2 }, { x: -900, y: -900 }, picture, window)).toEqual({ scale: 2, x: -200, y: -200 });
});
