/*
 * Checks the tab geometry with plain numbers, as no layout is needed.
 */
import { fixedSpans, stripGeometry, valueAt } from './tabGeometry';

test('a strip holds the selected tab in the middle, except near its ends', () => {
  const { lefts, widths, scrolls } = stripGeometry([100, 80, 120, 140], 300);
  expect(lefts).toEqual([24, 124, 204, 324]);
  expect(widths).toEqual([68, 48, 88, 108]);
  // The third tab starts at 188 and its middle is at 248, less half the viewport: 98. The fourth
  // would need 228 but stops at the furthest scroll, 156.
  expect(scrolls).toEqual([0, 0, 98, 156]);
  expect(stripGeometry([100, 80], 300).scrolls).toEqual([0, 0]);
});

test('the indicator of equal tabs lies under their content', () => {
  expect(fixedSpans([60, 100], 400)).toEqual({ lefts: [70, 250], widths: [60, 100] });
});

test('between two tabs the indicator is in between, and beyond the ends it stays', () => {
  const at = (position: number) => valueAt([10, 50, 70], position);
  expect([-0.5, 0, 0.25, 1.5, 2, 2.08].map(at)).toEqual([10, 10, 20, 60, 70, 70]);
  expect(valueAt([], 1)).toBe(0);
});
