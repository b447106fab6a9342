/*
 * Keeps a small set of saved programmes and serves them most used first. Applying one returns its
 * days and raises its usage count, which can move it up the next list.
 */
import { PERMISSIONS } from '@/core/roles/roles';
import { answer, answerPage, found, need } from '../answers';
import { idOf } from '../ids';
import { type Area, type Call, recordsOf } from '../World';

type Row = [name: string, destinations: string[], tags: string[], usageCount: number, titles: string[]];

const GRAND_TOUR = ['Delhi', 'Agra', 'Jaipur', 'Jodhpur', 'Udaipur'];

/**
 * Ids are made from the position in this table, counted from 1, so a row put in the middle shifts
 * the ids of those after it.
 */
const ROWS: readonly Row[] = [
  [
    'Kerala hills and backwaters',
    ['Munnar', 'Thekkady', 'Alleppey'],
    ['honeymoon', 'houseboat'],
    14,
    [
      'Kochi to Munnar',
      'Tea gardens and Eravikulam',
      'Spice country in Thekkady',
      'A night on the backwaters',
      'Back to Kochi',
    ],
  ],
  [
    'Grand tour of the north',
    GRAND_TOUR,
    ['heritage'],
    3,
    GRAND_TOUR.flatMap((city) => [`Arrival in ${city}`, `The sights of ${city}`, `${city} at leisure`]),
  ],
  ['Taj Mahal in a day', ['Agra'], ['day trip'], 1, ['Sunrise at the Taj Mahal']],
  // Saved before a day was written: it can't be applied.
  ['Sikkim outline', ['Gangtok'], [], 0, []],
];

/**
 * The day count is taken from the titles, so the two can't disagree. Five titles give five days,
 * of which the first four carry a picture and the fifth none; the grand tour comes to 5 cities
 * times 3, or 15 days.
 */
const seedSavedItineraries = () =>
  ROWS.map(([name, destinations, tags, usageCount, titles], row) => ({
    ...{ _id: idOf('programme', row + 1), name, destinations, tags, usageCount, dayCount: titles.length },
    days: titles.map((title, index) => ({
      dayNumber: index + 1,
      title,
      description: `<p>${title}, with your driver and a local guide.</p>`,
      ...(index < 4 && { imageAssetId: idOf('asset', index + 1) }),
    })),
  }));

function itinerariesOf(c: Call) {
  need(c, PERMISSIONS.QUOTATION_READ);
  return recordsOf(c.get('world'), seedSavedItineraries);
}

/** The programmes that the agency keeps for its quotations. */
export const savedItineraries: Area = (app) => {
  app.get('/itinerary-templates', (c) =>
    answerPage(
      c,
      [...itinerariesOf(c)].sort((a, b) => b.usageCount - a.usageCount),
    ),
  );

  app.post('/itinerary-templates/:id/apply', (c) => {
    const saved = found(
      itinerariesOf(c).find(({ _id }) => _id === c.req.param('id')),
      'Saved itinerary',
    );
    // The count is raised on the stored record itself. A programme without days answers with an
    // empty list and isn't counted as used.
    if (saved.dayCount > 0) saved.usageCount += 1;
    return answer(c, { name: saved.name, days: saved.days });
  });
};
