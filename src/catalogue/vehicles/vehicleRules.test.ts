/*
 * Pins down the wording and rules of the pure vehicle helpers: the cost line, the fleet count, the
 * card chips, the web addresses of tabs and the sorting of form errors. No component is rendered.
 */
import { costLine } from './detail/costLine';
import { fleetCount, specChips } from './list/fleetTexts';
import {
  countVehicleErrorsByTab,
  editorTabForViewerTab,
  groupVehicleErrorsByTab,
  VIEW_VEHICLE_TABS,
  vehicleEditTabPath,
  vehicleTabPath,
} from './vehicleTabs';

// 225 over 200 is 12.5%, which rounds to 13, but 175 gives -12.5, which Math.round takes up to
// -12. 999 over 1000 rounds to negative zero, which prints as plain 0. A missing selling price
// counts as 0, hence -100%.
test.each([
  [100, 125, 'Cost ₹100 · 25% markup'],
  [200, 225, 'Cost ₹200 · 13% markup'],
  [200, 175, 'Cost ₹200 · -12% markup'],
  [1000, 999, 'Cost ₹1,000 · 0% markup'],
  [100, undefined, 'Cost ₹100 · -100% markup'],
  [0, 125, 'No cost recorded'],
])('a cost of %p sold for %p reads "%s"', (cost, selling, text) => expect(costLine(cost, selling, 'INR')).toBe(text));

test('only the whole fleet is counted by ownership', () => {
  expect(fleetCount({ total: 3, ownCount: 3 }, 'all')).toBe('3 vehicles · 3 own, 0 supplier');
  expect(fleetCount({ total: 3, ownCount: 3 }, 'own')).toBe('3 vehicles');
  // Without the ownership counts there is no split, even for the whole fleet.
  expect(fleetCount({ total: 1 }, 'all')).toBe('1 vehicle');
});

test('a card names two features and counts the rest', () => {
  // The blank feature is dropped first, so three remain: two are named and one is counted.
  const chips = specChips({ _id: 'v', ac: false, transmission: 'Manual', features: ['GPS', '', 'Wi-Fi', 'Water'] });
  expect(chips.map(({ label }) => label)).toEqual(['Non-AC', 'Manual', 'GPS', 'Wi-Fi', '+1']);
  expect(specChips({ _id: 'v' })).toEqual([]);
});

test('tabs have their addresses on the web', () => {
  // An unknown tab gives the same address as the first one, and the id is encoded.
  expect(['gallery', 'overview', 'other'].map((tab) => vehicleTabPath('a b', tab))).toEqual([
    '/app/vehicles/a%20b?tab=images',
    '/app/vehicles/a%20b',
    '/app/vehicles/a%20b',
  ]);
  expect(vehicleEditTabPath('a', 'pricing')).toBe('/app/vehicles/edit/a?tab=pricing');
  // The other viewer tabs give undefined, which becomes an empty array and vanishes in flatMap.
  expect(VIEW_VEHICLE_TABS.flatMap(({ id }) => editorTabForViewerTab(id) ?? [])).toEqual(['pricing', 'images']);
});

test('errors are grouped in the order of the tabs, and counted in the order in which they came', () => {
  // `imagesCount` belongs to the first tab: the part before the dot must equal a tab name, not
  // just begin with it.
  const errors = { 'pricing.taxRate': 5, imagesCount: 'Too many', name: 'Required' };
  // Entries are compared because toEqual on plain objects would ignore the order of the keys.
  expect(Object.entries(groupVehicleErrorsByTab(errors))).toEqual([
    [
      'basic-info',
      [
        { field: 'imagesCount', message: 'Too many' },
        { field: 'name', message: 'Required' },
      ],
    ],
    ['pricing', [{ field: 'pricing.taxRate', message: '5' }]],
  ]);
  expect(Object.entries(countVehicleErrorsByTab(errors))).toEqual([
    ['pricing', 1],
    ['basic-info', 2],
  ]);
});
