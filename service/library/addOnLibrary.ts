/*
 * Keeps the agency's reusable quotation extras and serves them for reading, adding and counting
 * use. The library is one array in the world's records, seeded from a short table. Single and bulk
 * adding share the same test for duplicates and the same store step, but a single duplicate is
 * refused while a bulk one is skipped. The store step checks nothing itself, so callers have to
 * test first.
 */
import { PERMISSIONS } from '@/core/roles/roles';
import { identifierOf } from '@/models/extras/AdditionalItem';
import { type AddOnLibraryItem, type AddOnPayload, addOnName } from '@/models/extras/AddOnLibraryItem';

import { answer, need, refuse } from '../answers';
import { idOf } from '../ids';
import { type Area, type Call, recordsOf } from '../World';

type SeededAddOn = AddOnLibraryItem & { _id: string; usageCount: number };
/**
 * The selling price may be undefined, for an add-on saved with just its cost. The last part holds
 * whatever differs from the defaults of the category.
 */
type Row = [category: string, title: string, cost: number, sell: number | undefined, more: Partial<AddOnLibraryItem>];

const ROWS: readonly Row[] = [
  ['sightseeing', 'Periyar boat ride', 450, 600, { sightseeingCategory: 'activity', tags: ['thekkady', 'wildlife'] }],
  ['sightseeing', 'Taj Mahal at sunrise', 1300, 1600, { description: 'Closed on Fridays.', tags: ['agra'] }],
  ['sightseeing', 'Kathakali evening', 400, 500, { sightseeingCategory: 'other', tags: ['kochi', 'dance'] }],
  ['meals', 'Candlelight dinner', 4200, 5500, { mealType: 'dinner', unitType: 'per_group', tags: ['honeymoon'] }],
  ['meals', 'Sadya on a banana leaf', 550, 700, { mealType: 'lunch', tags: ['kerala', 'vegetarian'] }],
  ['services', 'English-speaking guide', 2500, 3000, { serviceType: 'guide', duration: 'Full day' }],
  ['services', 'Airport meet and greet', 900, undefined, { serviceType: 'meet_assist', tags: ['arrival'] }],
  ['permits', 'Bhutan entry permit', 1200, 1400, { permitType: 'permit', tags: ['paro', 'thimphu'] }],
  ['permits', 'Travel insurance', 650, 800, { permitType: 'insurance', description: 'Up to ten days abroad.' }],
  ['miscellaneous', 'Local SIM card', 300, 400, { defaultQuantity: 2, tags: ['phone', 'data'] }],
];

/**
 * The extra fields are spread last and override the defaults: the candlelight dinner becomes
 * per_group instead of per_person, and the SIM card gets a quantity of 2. Miscellaneous items
 * carry their title in description, as they have no name.
 */
export const seedAddOns = (): SeededAddOn[] =>
  ROWS.map(([category, title, costPrice, sellingPrice, more], i) => ({
    _id: idOf('addon', i + 1),
    category,
    [category === 'miscellaneous' ? 'description' : 'name']: title,
    unitType: ['services', 'miscellaneous'].includes(category) ? 'per_booking' : 'per_person',
    defaultQuantity: 1,
    costPrice,
    sellingPrice,
    usageCount: 0,
    ...more,
  }));

const libraryOf = (c: Call) => recordsOf(c.get('world'), seedAddOns);

/**
 * Two add-ons are the same when category and identifier both match, so one title may stand in two
 * categories.
 */
const isKnown = (c: Call, item: AddOnPayload) =>
  libraryOf(c).some(
    (saved) => saved.category === item.category && identifierOf(addOnName(saved)) === identifierOf(addOnName(item)),
  );

function store(c: Call, item: AddOnPayload): SeededAddOn {
  // The id and the zero count come after the item and replace any that were sent. Numbering by
  // length works as long as nothing is removed from the library.
  const saved = { ...item, _id: idOf('addon', libraryOf(c).length + 1), usageCount: 0 };
  libraryOf(c).push(saved);
  return saved;
}

/** The add-ons that the agency has saved for its quotations. */
export const addOnLibrary: Area = (app) => {
  app.use('/quotation-addons/*', (c, next) => {
    need(c, c.req.method === 'GET' ? PERMISSIONS.QUOTATION_READ : PERMISSIONS.QUOTATION_CREATE);
    return next();
  });

  app.get('/quotation-addons', (c) => answer(c, libraryOf(c)));

  app.post('/quotation-addons', async (c) => {
    const item = await c.req.json<AddOnPayload>();
    if (!addOnName(item)) refuse(422, 'An add-on needs a name.');
    if (isKnown(c, item)) refuse(409, 'Your library already has an add-on with this name.');
    return answer(c, store(c, item), 201);
  });

  app.post('/quotation-addons/bulk', async (c) => {
    const { items } = await c.req.json<{ items: AddOnPayload[] }>();
    const outcome = { created: [] as AddOnPayload[], skipped: [] as AddOnPayload[] };
    // Each item is stored before the next is tested, so of two equal items in one batch the first
    // is created and the second skipped. Nameless items are skipped too, and the rest still go
    // through.
    for (const item of items) {
      if (!addOnName(item) || isKnown(c, item)) outcome.skipped.push(item);
      else outcome.created.push(store(c, item));
    }
    return answer(c, outcome, 201);
  });

  app.post('/quotation-addons/record-usage', async (c) => {
    const { ids } = await c.req.json<{ ids: string[] }>();
    // Walks the library and not the ids, so an id sent twice counts once and an unknown one is
    // ignored.
    for (const saved of libraryOf(c)) if (ids.includes(saved._id)) saved.usageCount += 1;
    return answer(c, null);
  });
};
