/*
 * Supplies the settings, the choices and the reviews that a trip page starts from. A common look
 * goes into both the defaults for quotations and those for bookings, and each adds its own welcome
 * text and switches. The settings name colours, fonts and a review cluster by key, so these keys
 * have to turn up in the catalogue and the review library built further down. Two read routes hand
 * out the link page defaults and the reviews.
 */
import { heroOf } from '@/quotation/settings/page/HeroSettings';
import type { FontPairing, LinkPageDefaults } from '@/quotation/settings/page/linkPageQueries';
import type { ReviewLibrary } from '@/quotation/settings/page/reviewClusters';
import { LINK_FLAGS } from '@/quotation/settings/page/WebSettings';
import { PDF_COLOR_THEMES } from '@/quotation/settings/pdf/pdfColorThemes';

import { answer } from '../answers';
import { idOf } from '../ids';
import { type Area, recordsOf, type World } from '../World';
import { fontKey } from './fontSeeds';

/**
 * Each PDF theme goes without its `lightAlt` and gains a hero that runs from the primary colour to
 * the accent.
 */
const COLOURS = PDF_COLOR_THEMES.map(({ lightAlt: _, ...theme }) => ({
  ...theme,
  heroStart: theme.primary,
  heroEnd: theme.accent,
}));

/**
 * Keys are made from the names, "Playfair Display" giving `playfair-display`, so a pairing refers
 * to fonts by the same keys as the `appearance` settings.
 */
const pairing = (label: string, title: string, text: string, description: string): FontPairing => ({
  key: fontKey(label),
  label,
  description,
  titleFont: fontKey(title),
  textFont: fontKey(text),
  title: { name: title },
  text: { name: text },
});

/**
 * The `pdf` colour is the entry put first among the catalogue's colours below, and the two fonts
 * are those of the Elegant pairing.
 */
const LOOK = {
  greeting: 'Hello {{CUSTOMER_NAME}},',
  appearance: { colorTheme: 'pdf', titleFont: 'playfair-display', textFont: 'lato' },
  hero: heroOf(null),
};

/** What the trip page of a booking without settings of its own shows. */
export const BOOKING_PAGE_DEFAULTS = {
  ...LOOK,
  welcomeMessage:
    '<p>Your <strong>{{DESTINATION}}</strong> trip is all set.</p><p>Call us at any hour on the road.</p>',
  showTravellers: true,
  allowOnlinePayment: false,
};

/**
 * The flags are spread first, so that the look and the welcome text win over a flag of the same
 * name. The `pdf` colour is the first theme again under another key and label.
 */
export const seedLinkPage = (_: World): LinkPageDefaults => ({
  settings: {
    ...Object.fromEntries(LINK_FLAGS.map((flag) => [flag, true])),
    ...LOOK,
    welcomeMessage: '<p>Here is your trip to <strong>{{DESTINATION}}</strong>.</p><p>Tell us what to change.</p>',
    reviews: { clusterId: 'best' },
  },
  catalogue: {
    colors: [{ ...COLOURS[0], key: 'pdf', label: 'Match my PDF' }, ...COLOURS],
    fontPairings: [
      pairing('Elegant', 'Playfair Display', 'Lato', 'Magazine headlines over a quiet text.'),
      pairing('Modern', 'Montserrat', 'Open Sans', 'Clean and even, at home on any screen.'),
      pairing('Friendly', 'Poppins', 'Nunito', 'Round letters for family holidays.'),
    ],
  },
  businessProfile: {
    paymentMethods: [
      { type: 'upi', typeLabel: 'UPI', isPreferred: true },
      { type: 'bank_transfer', typeLabel: 'Bank transfer', nickname: 'Current account' },
      { type: 'payment_link', typeLabel: 'Payment link' },
    ],
    socialProfiles: [
      { network: 'instagram', label: 'Instagram' },
      { network: 'youtube', label: 'YouTube' },
      { network: 'blog' },
    ],
  },
  defaultCover: { assetId: idOf('asset', 2) },
});

/**
 * The place in this list sets a review's id, so a new one belongs at the end. A rating may be
 * null, and author and title may be empty.
 */
const REVIEWS: [source: string, authorName: string, rating: number | null, title: string, text: string][] = [
  [
    'portal',
    'Nandini Iyer',
    5,
    'Every detail thought of',
    'Drivers on time, hotels as promised, and a cake on our anniversary.',
  ],
  ['portal', 'Rahul Verma', 5, '', 'Our third trip with them. The houseboat night was the best of the week.'],
  ['direct', '', null, 'Easy with small children', 'Short drives and early dinners, just as we had asked.'],
  ['portal', 'Sameer Khan', 4, 'Good value', 'One hotel was far from the beach; they moved us the same evening.'],
  ['direct', 'Leena Thomas', 5, '', 'Somebody answered at midnight when our flight was cancelled.'],
  ['portal', 'Arvind Rao', 5, 'A honeymoon to remember', 'Nothing to arrange ourselves from airport to airport.'],
];

const seedReviews = (_: World): ReviewLibrary => {
  const reviews = REVIEWS.map(([source, authorName, rating, title, text], i) => {
    return { id: idOf('review', i + 1), source, authorName, rating, title, text };
  });
  const ids = reviews.map(({ id }) => id);
  // `best` holds all six reviews and is the cluster that the page settings choose, `families`
  // takes the third and fourth, and `emptied` names review 99, which isn't in the list.
  return {
    reviews,
    clusters: [
      { id: 'best', name: 'Our best', reviewIds: ids, showRatings: ['portal'] },
      { id: 'families', name: 'Families', note: 'For trips with children', reviewIds: ids.slice(2, 4) },
      { id: 'emptied', name: 'Last season', reviewIds: [idOf('review', 99)] },
    ],
    platforms: { portal: { rating: 4.8 } },
    catalogue: { sources: [{ key: 'portal', label: 'Travel portal' }] },
  };
};

/** What the agency's trip pages start from. */
export const linkPage: Area = (app) => {
  app.get('/settings/quotation/link-page', (c) => answer(c, recordsOf(c.get('world'), seedLinkPage)));
  app.get('/reviews', (c) => answer(c, recordsOf(c.get('world'), seedReviews)));
};
