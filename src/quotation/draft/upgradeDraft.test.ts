import { blankDraft, type QuotationDraft } from './QuotationDraft';
import { upgradeDraft } from './upgradeDraft';
import { hasWork } from './useBuilder';

test('null entries of a saved draft are passed over', () => {
  const holes = { transport: [null], flights: [null], extras: [null], destinations: [null], packages: [null] };
  const saved = { ...holes, hotels: [null, { key: 'h', rooms: [null] }], itinerary: { days: null } };
  expect(upgradeDraft(saved as never)).toMatchObject({
    ...Object.fromEntries(Object.keys(holes).map((list) => [list, []])),
    hotels: [{ key: 'h', rooms: [] }],
    itinerary: { days: [] },
  });
  expect(hasWork({ ...blankDraft(), itinerary: { days: null } } as unknown as QuotationDraft)).toBe(false);
});
