import { savedPackageId, seedSavedPackages } from '@service/library/savedPackageSeeds';
import { AGENCY_CONTEXT as agency } from '@service/quotations/quotationDrafts';
import { newWorld } from '@service/World';
import { blankDay } from '@/models/itinerary/ItineraryDay';
import { roomLedger } from '@/models/stays/rates/roomLedger';
import { policiesOf } from '../../draft/agencyContent';
import { pricePackage } from '../../draft/pricePackage';
import { blankDraft, type QuotationDraft } from '../../draft/QuotationDraft';
import { checkDraft } from '../checks/checkDraft';
import { draftFromPackage } from './draftFromPackage';
import type { PackageDocument } from './SavedPackage';

const seeds = seedSavedPackages(newWorld());
const saved = (purpose: Parameters<typeof savedPackageId>[0]) =>
  seeds.find(({ _id }) => _id === savedPackageId(purpose))?.document ?? {};

const current: QuotationDraft = {
  ...blankDraft(),
  customer: { id: 'c1', name: 'Asha', type: 'b2c' },
  subject: 'Anniversary',
  destinations: ['Ooty'],
  startDate: '2099-05-10',
  validUntil: '2099-01-10',
  nights: 9,
  itinerary: { prompt: '', days: [blankDay()], origin: null },
};
const apply = (document: PackageDocument, more: Partial<QuotationDraft> = {}) =>
  draftFromPackage(document, { ...current, ...more }, agency, { id: 'p1', name: 'Ours' });

test.each(seeds)('$name gives a priced draft that can be created as it is', ({ document }) => {
  const { draft } = apply(document);
  expect(checkDraft(draft, agency).errors).toEqual([]);
  expect(pricePackage(draft, agency).result.accommodationSubtotal).toBeGreaterThan(0);
  const ledgers = draft.hotels.flatMap(({ rooms }) => rooms.map(roomLedger));
  expect(ledgers.map(({ rows }) => rows.reduce((sum, { sell }) => sum + sell, 0))).toEqual(
    ledgers.map(({ sell }) => sell),
  );
  expect(draft).toMatchObject({
    startedAt: current.startedAt,
    subject: 'Anniversary',
    startDate: '2099-05-10',
    template: { id: 'p1' },
  });
});

test('a package opens on its recommended option, and replaces only the policies that it words', () => {
  const { draft, notes } = apply(saved('ownPolicies'), { customer: { id: 'c2', name: 'Sun Tours', type: 'b2b' } });
  expect(notes).toEqual(['Ours has 2 options — all 2 are now packages here, opened on “Palace hotels”.']);
  expect(draft).toMatchObject({
    packageId: 2,
    nights: 3,
    exclusions: null,
    itinerary: { origin: { kind: 'template', name: 'Ours' } },
  });
  expect([draft, ...draft.packages].map(({ pricing }) => pricing.commission)).not.toContain(null);
  expect(draft.inclusions).toContain('Guides');
  expect(draft.policies).toEqual({
    ...policiesOf(current, agency),
    terms: expect.stringContaining('Palace rooms'),
    schedule: [40, 40, 20].map((percentage) => expect.objectContaining({ percentage })),
  });
});

test('what a package lacks stays as the draft has it', () => {
  const { draft, notes } = apply({ inclusionsExclusions: { inclusions: { formatted: '<p> </p>' } } });
  expect([draft, notes]).toEqual([{ ...current, pricing: draft.pricing, template: { id: 'p1', name: 'Ours' } }, []]);
});

test.each([
  [{ minAdults: 2, maxAdults: 2 }, 4, '2'],
  [{ minAdults: 2, maxAdults: 4 }, 5, '2–4'],
  [{ maxAdults: 6 }, 8, '1–6'],
  [{ childrenAllowed: false }, 2, '2'],
  [{ minAdults: 2, maxAdults: 4 }, 4, ''],
])('a package for %j and %i adults with a child', (_targetTravellerConfig, adults, range) => {
  const { notes } = apply(
    { ...saved('oneOption'), _targetTravellerConfig },
    { pax: { adults, children: 1, infants: 0 } },
  );
  expect(notes).toEqual(range ? [`It was built for ${range} adults — check the rooms for your party.`] : []);
});
