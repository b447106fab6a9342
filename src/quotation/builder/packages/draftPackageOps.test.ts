/*
 * Checks the package operations on plain drafts: adding, copying, switching, renaming, removing
 * and restoring, and then that pricing is reused. Each test chains the operations as a user would
 * and looks at the open package, the order of the list and the inclusions, which move between the
 * draft and its lists. Several cases expect the very same object back, which is how an operation
 * shows that it changed nothing.
 */
import { newFlight } from '@/models/flights/FlightLine';
import { newHotel } from '@/models/stays/newHotel';
import { packagesOf } from '../../draft/draftPackages';
import { pricePackage } from '../../draft/pricePackage';
import { blankDraft, type QuotationDraft } from '../../draft/QuotationDraft';
import { upgradeExtra } from '../../draft/upgradeDraft';
import {
  addPackage,
  packageLabel,
  removePackage,
  renamePackage,
  restorePackage,
  switchPackage,
  toggleRecommended,
} from './draftPackageOps';

const blank = blankDraft();
/**
 * The name is a mere space, so that labels must fall back to the default, and the stored ids are
 * there to show what a copy drops.
 */
const one: QuotationDraft = {
  ...blank,
  packageName: ' ',
  hotels: [{ ...newHotel(blank, 'custom'), stored: { _id: 'h' } }],
  flights: [newFlight(blank.pax)],
  extras: [upgradeExtra({ name: 'Boat', cost: '500', stored: { _id: 'x', isOptional: true } })],
};
const withBlank = (draft: QuotationDraft) => addPackage(draft, { copy: false });
const listed = (draft: QuotationDraft) =>
  packagesOf(draft).map((slice, index) => `${slice.optionId} ${packageLabel(slice, index)}`);

test('a copy stands behind its original with lines of its own, a blank package at the end', () => {
  // The blank package takes id 2, so the copy gets 3, the highest plus one, yet stands second
  // because it goes right behind its original.
  const draft = addPackage(switchPackage(withBlank(one), 1), { copy: true });
  expect([draft.packageId, ...listed(draft)]).toEqual([
    3,
    '1 Standard Package',
    '3 Standard Package (copy)',
    '2 Package 2',
  ]);
  for (const list of ['hotels', 'flights', 'extras'] as const) expect(draft[list][0]?.key).not.toBe(one[list][0]?.key);
  // The copy loses the stored _id but keeps other stored values such as isOptional.
  expect([draft.hotels[0]?.stored, draft.extras[0]?.stored]).toEqual([{}, { isOptional: true }]);
});

test('switching loses no edit', () => {
  const second = { ...renamePackage(withBlank(one), 1, 'Budget'), packageName: 'Deluxe' };
  const first = switchPackage(second, 1);
  expect([first.hotels, listed(first)]).toEqual([one.hotels, ['1 Budget', '2 Deluxe']]);
  expect(switchPackage(first, 9)).toBe(first);
});

test('removing opens the package before, and the last one takes its lists back to the quotation', () => {
  const three = toggleRecommended(switchPackage(withBlank(withBlank({ ...one, lists: { inclusions: 'Spa' } })), 2), 2);
  const two = removePackage(three, 2);
  expect(two).toMatchObject({ packageId: 1, recommendedId: null, inclusions: null });
  // Spread over the old draft as a store patch would be: lists has to be present as undefined, or
  // the old value would survive.
  const last = { ...two, ...removePackage(two, 1) };
  expect(last).toMatchObject({ packageId: 3, packages: [], lists: undefined, inclusions: 'Spa', exclusions: null });
  expect(removePackage(last, 3)).toBe(last);
});

test('a removed package comes back to its place, and what was edited since stays', () => {
  const before = toggleRecommended(switchPackage(withBlank({ ...one, lists: { inclusions: 'Spa' } }), 2), 2);
  const since = { ...removePackage(before, 2), packageName: 'Renamed', inclusions: 'Spa and sauna' };
  const restored = restorePackage(since, before, 2);
  expect([restored.packageId, restored.recommendedId, restored.inclusions]).toEqual([2, 2, null]);
  expect(listed(restored)).toEqual(['1 Renamed', '2 Package 2']);
  expect(switchPackage(restored, 1).lists).toEqual({ inclusions: 'Spa and sauna' });
  expect(restorePackage(before, before, 2)).toBe(before);
});

test('a package is priced again only when something changes that its price follows from', () => {
  const agency = { jurisdiction: null };
  const priced = pricePackage(one, agency);
  const back = switchPackage(withBlank({ ...one, subject: 'Goa' }), 1);
  // toBe asks for the same object, so a fresh result with equal numbers would fail.
  expect(pricePackage(back, agency)).toBe(priced);
  expect(pricePackage({ ...one, pax: { adults: 5, children: 0, infants: 0 } }, agency).pricing).not.toEqual(
    priced.pricing,
  );
});
