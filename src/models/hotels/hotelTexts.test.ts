/*
 * Checks the texts made from a catalogue hotel: class, age band, address and map, review labels,
 * contract signal, shared text and photo order. Most cases spread a few fields over one bare
 * hotel, so each shows what those fields alone bring about. Signals with a contract date and
 * review figures are worked out against a fixed moment, which keeps their day counts the same
 * whenever the tests run.
 */
import { hotelCover, hotelGallery } from './catalogueGallery';
import { hotelMap } from './hotelMap';
import { hotelGoogleReviews, reviewsCaveat, reviewsVisibilityLabel } from './hotelReviews';
import { hotelShareText } from './hotelShareText';
import { hotelSignal } from './hotelSignal';
import { ageBand, hotelAddress, hotelClassLabel, hotelPlace } from './hotelTexts';

/**
 * Months count from 0, so this is 10 March 2026, 9:00 local time.
 */
const now = new Date(2026, 2, 10, 9);
const hotel = { _id: 'h1', name: 'Lantern House' };

// 4.6 rounds to 5, the text '7' is capped at 5, and 0.4 rounds to 0, which gives no label, just as
// unreadable or absent stars do.
test.each([
  [4.6, '5-star hotel'],
  ['7', '5-star hotel'],
  [0.4, ''],
  ['abc', ''],
  [undefined, ''],
])('%p stars read %p', (starRating, label) => {
  expect(hotelClassLabel({ ...hotel, starRating })).toBe(label);
});

// A null end and a missing one read alike, while 0 is a real lower bound and must be printed.
test.each([
  [{ from: 0, to: 5 }, '0–5 years'],
  [{ from: null, to: 2 }, 'up to 2 years'],
  [{ from: 12 }, 'from 12 years'],
  [{}, ''],
])('the ages %j read %p', (band, text) => {
  expect(ageBand(band)).toBe(text);
});

test('the map needs a street or a city, which may stand beside the address', () => {
  expect(hotelMap({ ...hotel, address: { country: 'India' } })).toBeNull();
  // The city lies outside the address and the postcode under its other name. `hotelPlace` reads
  // the address alone and so finds only Kerala, trimmed, whereas `hotelAddress` falls back to the
  // hotel's own city.
  const placed = { ...hotel, city: 'Kochi', address: { postalCode: '682001', state: ' Kerala ' } };
  expect(hotelPlace(placed)).toBe('Kerala');
  expect(hotelPlace({ ...hotel, address: { city: 'Dubai', state: 'Dubai' } })).toBe('Dubai');
  expect(hotelAddress(placed)).toMatchObject({ city: 'Kochi', postcode: '682001', street: '' });
  expect(hotelMap(placed)).toMatchObject({
    query: 'Lantern House, Kochi, Kerala, 682001',
    openUrl: expect.stringMatching(/\/maps\/search\/\?api=1&query=Lantern%20House%2C%20Kochi%2C%20Kerala%2C%20682001$/),
  });
});

test('review figures are for the team alone until there is a link of Google’s', () => {
  const figures = (googleReviews: object) => hotelGoogleReviews({ ...hotel, googleReviews }, now);
  // A link that is not Google's is emptied, but the figures stay for the team.
  const unlinked = figures({ rating: 4.4, reviewCount: null, url: 'https://reviews.example/x' });
  expect(unlinked).toMatchObject({ rating: 4.4, reviewCount: null, url: '', shown: true, visibleToCustomers: false });
  expect(reviewsVisibilityLabel(unlinked)).toBe('Not shown to customers — no Google link recorded');
  expect(reviewsCaveat(unlinked)).toEqual({ tone: 'neutral', text: 'Team only' });

  const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000).toISOString();
  const linked = { rating: 4.4, url: 'google.com/maps/x' };
  // 180 days is the last age that still counts as fresh; at 181 the caveat appears.
  expect(figures({ ...linked, recordedAt: daysAgo(180) })).toMatchObject({ stale: false, visibleToCustomers: true });
  expect(reviewsCaveat(figures({ ...linked, recordedAt: daysAgo(181) }))?.text).toBe('May be out of date');
  expect(reviewsVisibilityLabel(figures({ ...linked, showOnQuotation: false }))).toBe('Hidden from quotations');
  expect(figures({ rating: null, url: '' })).toBeNull();
});

// Each row has no room types, so the first three also prove that the contract comes first. 9 April
// is 30 days ahead and still warns; 10 April is 31, which lets the room signal through.
test.each([
  ['2026-03-09', { text: 'Contract ended 9 Mar', tone: 'danger' }],
  ['2026-03-10', { text: 'Contract ends today', tone: 'warning' }],
  ['2026-04-09', { text: 'Contract ends in 30 days', tone: 'warning' }],
  ['2026-04-10', { text: 'No room types yet, so it can’t be quoted', tone: 'neutral' }],
])('a contract until %s signals %j', (contractValidTo, signal) => {
  expect(hotelSignal({ supplierInfo: { contractValidTo }, roomCount: 0 }, now)).toEqual(signal);
});

test('a hotel is shared with what is known of it', () => {
  // An unknown room count is not a count of 0, so nothing is signalled.
  expect(hotelSignal({ roomCount: undefined })).toBeNull();
  const shared = hotelShareText({
    ...hotel,
    starRating: 4,
    address: { street: 'Princess Street', city: 'Kochi' },
    timings: { checkIn: '14:00', checkOut: '11:00' },
    googleReviews: { rating: 4.4, reviewCount: 1234, url: 'http://google.com/maps/x' },
    amenities: ['Spa', 'Gym'],
  });
  expect(shared.split('\n')).toEqual([
    'Lantern House (4-star hotel)',
    'Princess Street, Kochi',
    'Check-in 14:00, check-out 11:00',
    'Google rating 4.4/5 from 1,234 reviews: https://google.com/maps/x',
    'Amenities: Spa, Gym',
    expect.stringMatching(/^Map: https:/),
  ]);
  expect(hotelShareText(hotel)).toBe('Lantern House');
});

test('the cover leads the gallery, even where only the hotel names it', () => {
  const images = [{ assetId: 'a' }, { blobName: 'b.jpg', isFeatured: true, caption: 'Pool' }];
  expect(hotelGallery({ ...hotel, images }).map(({ key, caption }) => [key, caption])).toEqual([
    ['photo-b.jpg', 'Pool'],
    ['photo-a', ''],
  ]);
  // The hotel's primary picture wins over the featured one although it is not among the images.
  expect(hotelCover({ ...hotel, images, primaryImageAssetId: 'c' })).toEqual({ assetId: 'c', url: '' });
  expect(hotelCover(hotel)).toBeNull();
});
