/*
 * Follows a quotation's web page settings from the choices made, through their stored form, to
 * what the page shows once they are laid over the agency's. Further tables cover the greeting, the
 * colours and the reviews. The tests work on literals of their own and share only the constant
 * hero, so their order does not matter.
 */
import { effectiveLink, effectiveLinkSettings } from './effectiveLink';
import type { HeroSettings } from './HeroSettings';
import { quotationColours } from './pageColours';
import { greetingValue, readGreeting } from './pageGreeting';
import { shownSections } from './pageSections';
import { clusterSummary, hasReviews } from './reviewClusters';
import type { WebChoices } from './WebSettings';
import { webChoicesFrom } from './webChoicesFrom';
import { webSettingsOf } from './webSettingsOf';

const hero: HeroSettings = { mode: 'plain', fit: 'cover', focalX: 50, focalY: 50, height: 'small', overlay: 25 };

test('only what the quotation sets is stored, and comes back', () => {
  // False and the empty greeting are choices and must survive storing, unlike a setting that is
  // left out.
  const choices: WebChoices = {
    showItinerary: false,
    greeting: '',
    welcome: 'Namaste\nand welcome',
    appearance: { titleFont: 'lora' },
    hero,
    reviews: { clusterId: 'c1' },
  };
  const stored = webSettingsOf(choices);
  // The welcome text changes both key and form: each of its lines becomes a paragraph, and reading
  // it back restores the line break.
  expect(stored).toEqual({
    showItinerary: false,
    greeting: '',
    welcomeMessage: '<p>Namaste</p><p>and welcome</p>',
    appearance: { titleFont: 'lora' },
    hero,
    reviews: { clusterId: 'c1' },
  });
  expect(webChoicesFrom(stored)).toEqual(choices);
  // White space in a greeting, line breaks included, shrinks to single spaces. An empty font is no
  // choice, and no empty appearance is left behind.
  expect(webSettingsOf({ greeting: ' Hello\n there ', appearance: { titleFont: '' } })).toEqual({
    greeting: 'Hello there',
  });
  // A numeric id comes back as text, and null reads as not set.
  expect(webChoicesFrom({ reviews: { clusterId: 7 }, showPolicies: null })).toEqual({ reviews: { clusterId: '7' } });
  // An empty cluster id is kept as a choice, while reviews without any id, as in the next case,
  // are dropped.
  expect(webChoicesFrom({ reviews: { clusterId: '' } })).toEqual({ reviews: { clusterId: '' } });
  expect(webChoicesFrom({ reviews: {} })).toEqual({});
});

test('the page is the agency settings with those of the quotation over them', () => {
  const agency = {
    showPdfButton: true,
    greeting: 'Hello',
    appearance: { colorTheme: 'pdf', titleFont: 'lora' },
    reviews: { clusterId: 'c1' },
  };
  // Appearance is merged key by key: the quotation replaces the font and the agency's colour theme
  // remains.
  expect(effectiveLink(agency, { showPdfButton: false, appearance: { titleFont: 'lato' } })).toEqual({
    ...agency,
    showPdfButton: false,
    appearance: { colorTheme: 'pdf', titleFont: 'lato' },
  });
  // The empty id switches off the reviews that the agency would show.
  expect(effectiveLink(agency, { reviews: { clusterId: '' } }).reviews).toBeNull();
  // Null and an empty theme override nothing, so the agency's settings come out unchanged.
  expect(effectiveLinkSettings(agency, { showPdfButton: null, appearance: { colorTheme: '' } })).toEqual(agency);
  expect(shownSections({ showItinerary: false }).map(({ key }) => key)).not.toContain('itinerary');
  // With nothing hidden every section shows, so this count changes whenever a section is added or
  // removed.
  expect(shownSections({})).toHaveLength(8);
});

// A placeholder without a value goes together with the space before it, so the comma closes up to
// "Hello". Names match in either case. UNKNOWN is removed even though a value is supplied for it,
// and a greeting left with punctuation alone becomes empty.
test.each([
  ['Hello {{CUSTOMER_NAME}},', {}, 'Hello,'],
  ['Hello {{ customer_name }} , see {{DESTINATION}} soon', { CUSTOMER_NAME: 'Ananya' }, 'Hello Ananya, see soon'],
  ['{{UNKNOWN}} नमस्ते', { UNKNOWN: 'x' }, 'नमस्ते'],
  ['{{CUSTOMER_NAME}}!', {}, ''],
])('the greeting %p reads', (greeting, values, expected) => {
  expect(readGreeting(greeting, values)).toBe(expected);
});

test('no greeting is a choice too', () => {
  // The quotation's empty greeting beats the agency's "Hi"; the default appears only when neither
  // sets one.
  expect(greetingValue({ greeting: '' }, { greeting: 'Hi' })).toBe('');
  expect(greetingValue({}, {})).toBe('Hello {{CUSTOMER_NAME}},');
});

test('the colour "pdf" takes after the theme of the PDF', () => {
  const colors = [
    { key: 'pdf', label: 'Match the PDF', primary: '#000000' },
    { key: 'teal', label: 'Teal', primary: '#115e59' },
  ];
  // The entry keeps its key and label, takes the primary colour of the theme's entry and names
  // that entry in `matches`.
  const matched = { key: 'pdf', label: 'Match the PDF', primary: '#115e59', matches: 'Teal' };
  expect(quotationColours({ colors }, 'teal')).toEqual([matched, colors[1]]);
  // No colour has the key "amber", so the list stays as it was.
  expect(quotationColours({ colors }, 'amber')).toEqual(colors);
});

// An empty cluster id hides the reviews even beside a good rating, unless the mode is "library" or
// the record is marked legacy. Without an id a rating needs a review count above 0.
test.each([
  [{ mode: 'library', clusterId: '' }, true],
  [{ clusterId: '', googleRating: 4.8, googleReviewCount: 12 }, false],
  [{ clusterId: '', legacy: true }, true],
  [{ googleRating: 4.8, googleReviewCount: 12 }, true],
  [{ googleRating: 4.8, googleReviewCount: 0, testimonials: [] }, false],
  [null, false],
])('reviews stored as %p show: %p', (reviews, shown) => {
  expect(hasReviews(reviews)).toBe(shown);
});

test('a cluster in one line', () => {
  const library = {
    reviews: ['google', 'direct', 'google'].map((source, i) => ({ id: `r${i}`, source })),
    clusters: [],
    platforms: { google: { rating: 4.8 }, tripadvisor: { rating: 0 } },
    catalogue: { sources: [{ key: 'google', label: 'Google' }] },
  };
  // "gone" matches no review and is not counted, which leaves three. The rating of 0 is left out
  // of the line.
  const cluster = {
    id: 'c',
    name: 'Families',
    reviewIds: ['r0', 'r1', 'r2', 'gone'],
    showRatings: ['google', 'tripadvisor'],
  };
  expect(clusterSummary(cluster, library)).toBe('3 reviews · 2 Google, 1 Direct · with the Google 4.8 rating');
  expect(clusterSummary({ ...cluster, reviewIds: ['r1'], showRatings: null }, library)).toBe('1 review · 1 Direct');
  // A cluster whose ids all lead nowhere reads like an empty one.
  expect(clusterSummary({ ...cluster, reviewIds: ['gone'], showRatings: [] }, library)).toBe('No reviews');
});
