/*
 * Checks the rules for a hotel's Google reviews: which links count as Google's, what the form
 * reports, and what it turns into for storage. The form tests start from the empty form or from
 * stored figures passed through `reviewsToForm`, so each case states just the fields it is about.
 */
import { isGoogleReviewsUrl, recordedLabel, reviewCountLabel, reviewsAgeDays } from './googleReviews';
import { EMPTY_GOOGLE_REVIEWS, reviewsErrors, reviewsFromForm, reviewsPayload, reviewsToForm } from './reviewsForm';

const LINK = 'https://maps.google.com/place/1';
const form = (values: Partial<typeof EMPTY_GOOGLE_REVIEWS>) => ({ ...EMPTY_GOOGLE_REVIEWS, ...values });

test.each([
  ['maps.google.com/place', true],
  ['http://www.google.co.in/maps', true],
  [' https://MAPS.APP.GOO.GL/abc ', true],
  ['https://google.com.evil.test/', false],
  ['https://notgoogle.com/', false],
  ['https://google.com@evil.test/', false],
  ['javascript://google.com/%0Aalert(1)', false],
  ['', false],
  ['https://', false],
])('reviews link %s: %s', (link, accepted) => {
  expect(isGoogleReviewsUrl(link)).toBe(accepted);
});

// The range is checked before the decimals, so 5.15 gets the range message while 4.65 (times ten
// is 46.5) gets the other. `good` has no link either, but the hint waits until the figures are
// valid.
test.each([
  [{ rating: '4.65', url: LINK }, { rating: 'Google shows one decimal place — e.g. 4.6' }],
  [{ rating: '5.15', url: LINK }, { rating: 'Google ratings run from 1.0 to 5.0' }],
  [{ rating: 'good' }, { rating: 'Google ratings run from 1.0 to 5.0' }],
  [{ rating: '4.6', reviewCount: '1,234', url: LINK }, {}],
  [{ reviewCount: '12.5', url: LINK }, { reviewCount: 'Enter the number of reviews as a whole number' }],
  [{ rating: '4' }, { urlHint: 'Add the reviews link to show this rating on quotations' }],
  [{ url: 'example.test' }, { url: 'Paste the link from Share on the property’s Google Maps listing' }],
])('a form of %j is told %j', (values, errors) => {
  expect(reviewsErrors(form(values))).toEqual(errors);
});

test('the form becomes the stored figures, dated anew only when they change', () => {
  const stored = {
    rating: 4.6,
    reviewCount: 1234,
    url: LINK,
    recordedAt: '2025-03-05T10:00:00.000Z',
    showOnQuotation: false,
  };
  const loaded = reviewsToForm(stored);
  expect(reviewsFromForm(loaded)).toEqual(stored);
  // A count of ` 1,234` is still 1234 once commas and spaces are gone, so the date survives even
  // though the link changed.
  expect(reviewsPayload({ ...loaded, reviewCount: ' 1,234', url: 'http://goo.gl/x' }, loaded)).toEqual({
    ...stored,
    url: 'https://goo.gl/x',
  });
  expect(reviewsPayload({ ...loaded, rating: '4.7' }, loaded)).toEqual({ ...stored, rating: 4.7, recordedAt: null });
  expect(reviewsPayload(form({ rating: ' ' }), loaded)).toBeNull();
  expect(reviewsToForm(null)).toEqual(EMPTY_GOOGLE_REVIEWS);
});

test('labels of recorded figures', () => {
  const now = new Date('2025-09-01T12:00:00Z');
  // One second short of 180 full days counts as 179; a date in the future counts as 0.
  expect(reviewsAgeDays('2025-03-05T12:00:01Z', now)).toBe(179);
  expect(reviewsAgeDays('2025-03-05T12:00:00Z', now)).toBe(180);
  expect(reviewsAgeDays('2026-01-01T00:00:00Z', now)).toBe(0);
  expect(reviewsAgeDays(null, now)).toBeNull();
  expect(recordedLabel('2025-03-05T12:00:00')).toBe('Recorded 5 Mar 2025');
  expect([1, 1234, 0, null, 'many'].map(reviewCountLabel)).toEqual(['1 review', '1,234 reviews', '0 reviews', '', '']);
});
