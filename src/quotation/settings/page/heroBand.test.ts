/*
 * Checks the hero band's geometry and the opacity limits of its overlay by worked figures.
 */
import { bandRatio, overlayLayer, visibleCrop } from './heroBand';

// A medium phone band is 390 / 360 ≈ 1.083 wide, so a 2:1 photo shows 1.083 / 2 ≈ 0.5417 of its
// width.
test('the band keeps the focal point of a photo in view', () => {
  const phone = bandRatio('phone', 'medium');
  expect(visibleCrop(2, phone)).toEqual({
    left: expect.closeTo(0.2292, 4),
    top: 0,
    width: expect.closeTo(0.5417, 4),
    height: 1,
  });
  expect(visibleCrop(2, phone, 100).left).toBeCloseTo(1 - phone / 2);
  // Unknown names fall back to a medium computer band, 1440 / 460.
  expect(visibleCrop(2, bandRatio('television', 'huge'))).toMatchObject({
    top: expect.closeTo(0.1806, 4),
    height: expect.closeTo(0.6389, 4),
  });
  expect(visibleCrop(0, phone)).toEqual({ left: 0, top: 0, width: 1, height: 1 });
  expect(visibleCrop(2, undefined)).toEqual({ left: 0, top: 0, width: 1, height: 1 });
});

// Opacity stays within 0 to 0.7; text counts as 0.
test.each([
  [25, '0.25'],
  [90, '0.7'],
  [-5, '0'],
  ['dark', '0'],
])('an overlay of %p has the opacity %s', (overlay, opacity) => {
  expect(overlayLayer(overlay)).toBe(`linear-gradient(rgba(15,23,42,${opacity}), rgba(15,23,42,${opacity}))`);
});
