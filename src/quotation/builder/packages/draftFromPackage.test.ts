import { savedPackageId, seedSavedPackages } from '@service/library/savedPackageSeeds';
import { AGENCY_CONTEXT as agency } from '@service/quotations/quotationDrafts';
import { newWorld } from '@service/World';
import { blankDay } from '@/models/itinerary/ItineraryDay';
import { roomLedger } from '@/models/stays/rates/roomLedger';
import { policiesOf } from '../../draft/agencyContent';
import { packagesOf } from '../../draft/draftPackages';
import { pricePackage } from '../../draft/pricePackage';
import { blankDraft, type QuotationDraft } from '../../draft/QuotationDraft';
import { createPayload } from '../../draft/toQuotationState';
import { upgradeDraft } from '../../draft/upgradeDraft';
import { checkDraft } from '../checks/checkDraft';
import { draftFromPackage } from './draftFromPackage';
import { addPackage } from './draftPackageOps';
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
  const { errors, warnings } = checkDraft(draft, agency);
  expect(errors).toEqual([]);
  expect(warnings.map(({ message }) => message)).toContain(
    `${draft.hotels[0]?.hotelName}: Its rooms are still priced as in the saved package. Open them to refresh the rates.`,
  );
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
  expect(notes).toEqual([
    'Ours has 2 options — all 2 are now packages here, opened on “Palace hotels”.',
    'The trip now returns on 13 May 2099.',
  ]);
  expect(draft).toMatchObject({
    packageId: 2,
    nights: 3,
    exclusions: null,
    itinerary: { origin: { kind: 'template', name: 'Ours' } },
  });
  expect(draft.inclusions).toContain('Guides');
  expect(draft.policies).toEqual({
    ...policiesOf(current, agency),
    terms: expect.stringContaining('Palace rooms'),
    schedule: [40, 40, 20].map((percentage) => expect.objectContaining({ percentage })),
  });
});

test.each([
  ['net_rate', undefined],
  ['commissionable', '12'],
])('a package sold at %s leaves the partner a commission of its own of %s', (pricingModel, value) => {
  const commission = { pricingModel, type: 'percentage', value: 12 };
  const packageOptions = [1, 2].map((optionId) => ({ optionId, pricing: { commission } }));
  const { draft } = apply({ packageOptions }, { customer: { id: 'c2', name: 'Sun Tours', type: 'b2b' } });
  expect([draft, ...draft.packages].map(({ pricing }) => pricing.commission?.value)).toEqual([value, value, value]);
});

test('what a package lacks stays as the draft has it', () => {
  const { draft, notes } = apply({ inclusionsExclusions: { inclusions: { formatted: '<p> </p>' } } });
  const { pricing, templateFill } = draft;
  expect([draft, notes]).toEqual([{ ...current, pricing, templateFill, template: { id: 'p1', name: 'Ours' } }, []]);
});

/** As the phone has it after a restart. */
const restarted = (draft: QuotationDraft) => upgradeDraft(JSON.parse(JSON.stringify(draft))) ?? draft;
const afterOthers = restarted(apply(saved('ownPolicies'), restarted(apply(saved('forCouples')).draft)).draft);

test.each(seeds)('$name makes the same quotation after two others as alone', ({ document }) => {
  const now = new Date();
  const [after, alone] = [afterOthers, current].map((held) => createPayload(apply(document, held).draft, agency, now));
  expect(after).toEqual(alone);
});

test('what the user has changed since the package before stays, each block of the policies by itself', () => {
  const policies = { ...policiesOf(afterOthers, agency), bankDetails: '<p>Cash</p>' };
  const { draft } = apply({}, { ...afterOthers, policies, destinations: ['Jaipur'] });
  expect(draft).toMatchObject({ destinations: ['Jaipur'], nights: 9, inclusions: null, pdf: {} });
  expect(draft.policies).toEqual({ ...policiesOf(current, agency), bankDetails: '<p>Cash</p>' });
});

test('nothing is said of a return that stays, or was not set', () => {
  const trips = [{ nights: 4 }, { nights: 0 }, { startDate: '' }];
  expect(trips.flatMap((trip) => apply(saved('oneOption'), trip).notes)).toEqual([]);
});

test('payments that an option words for itself come without their amounts and days', () => {
  const rule = { description: 'Balance', percentage: 75, trigger: 'before_departure', offsetDays: 30 } as const;
  const paid = { ...rule, installmentNumber: 1, amount: '45000', dueDate: '2026-08-02', dueDateLocked: false };
  const policies = { paymentSchedule: { installments: [paid] } };
  const { draft } = apply({ packageOptions: [1, 2].map((optionId) => ({ optionId, policies })) });
  const anew = { paymentSchedule: { installments: [{ ...paid, amount: '0', dueDate: null }] } };
  expect(packagesOf(draft).map(({ ownTerms }) => ownTerms)).toEqual([anew, anew]);
  const stored = { ...draft, ownTerms: policies };
  expect(packagesOf(addPackage(stored, { copy: true })).map(({ ownTerms }) => ownTerms)).toEqual([
    policies,
    anew,
    anew,
  ]);
});

test.each([
  ['', 'MV'],
  ['IN', 'MV'],
  ['TH', 'TH'],
])('a trip in "%s" takes place in %s with a package from the Maldives', (supplyCountry, country) => {
  expect(apply({ tripDetails: { supplyCountry: 'MV' } }, { supplyCountry }).draft.supplyCountry).toBe(country);
  expect(apply({}, { supplyCountry }).draft.supplyCountry).toBe(supplyCountry);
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
    { pax: { adults, children: 1, infants: 0 }, nights: 4 },
  );
  expect(notes).toEqual(range ? [`It was built for ${range} adults — check the rooms for your party.`] : []);
});
