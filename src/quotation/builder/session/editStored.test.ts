/*
 * Checks edits of stored quotations from end to end: a quotation is opened, its draft changed and
 * sent, and the held document compared with a copy from before. Most cases state the exact paths
 * that may differ, so an unintended change fails as surely as a missing one. The first group runs
 * through describeInZones with one agency for all its tests, the second calls newAgency before
 * each test. Tests prepare odd stored data by writing straight into what the service holds, which
 * has to happen before the quotation is opened.
 */
import { idOf } from '@service/ids';
import { AGENCY_CONTEXT as agency } from '@service/quotations/quotationDrafts';
import { describeInZones } from '@tests/describeInZones';
import { allHeld, type Change, DRAFT, held, newAgency, open, send, set } from '@tests/storedEdits';
import { dayKey } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import { deepCopy } from '@/core/values/deepCopy';
import type { PackageOptionForm } from '../../document/PackageOption';
import { scheduleFromTerms } from '../../document/schedule/scheduleFromTerms';
import { packagesOf } from '../../draft/draftPackages';
import { pricePackage } from '../../draft/pricePackage';
import { upgradeExtra } from '../../draft/upgradeDraft';
import { addPackage, removePackage, switchPackage } from '../packages/draftPackageOps';
import { editAgency, editPayload } from './editPayload';
import { recordsOf } from './storedParts';
import { storedTotal } from './storedTotal';

/** Of its three packages the first has a further tax, and the last was never priced. */
const ODD = idOf('quotation', 51);

/** Amounts, days and blanks each have several spellings. */
function meaning(value: unknown, path: string) {
  // Stays are compared by calendar day, so two timestamps that dayKey puts on the same day count
  // as equal.
  if (/check(In|Out)Date$/.test(path)) return dayKey(value as string);
  // An amount as text equals the same number, so "500" and 500 don't differ. Zero, an empty
  // string, false and undefined all become null, which means that a change between two of these
  // goes unseen here.
  return (toNumber(value) ?? value) || null;
}

function differences(a: unknown, b: unknown, path = ''): string[] {
  const [one, other] = [meaning(a, path), meaning(b, path)];
  // The walk goes deeper only where both sides are objects. If one side is blank, the path itself
  // is reported once, which is why an added package shows up as packageOptions.2 and not as a path
  // for each of its fields.
  if (!one || !other || typeof one !== 'object' || typeof other !== 'object') return one === other ? [] : [path];
  // The keys of both sides are joined, so that a field which was removed is found as well as one
  // that was added. Arrays spread into their indexes.
  return Object.keys({ ...one, ...other }).flatMap((key) =>
    differences(Reflect.get(one, key), Reflect.get(other, key), path ? `${path}.${key}` : key),
  );
}

/** Edits and saves; gives the paths at which the service then holds something else. */
async function save(change: Change, id = DRAFT) {
  // Copied first, because the comparison needs the earlier state even if the held record is
  // written to in place.
  const before = deepCopy(held(id));
  const { draft, session } = await open(id);
  await send({ draft: change(draft), session });
  // The revision, the update time and the workflow belong to saving itself, so they are dropped
  // and the expected lists name the effect of the edit alone.
  return differences(before, held(id)).filter((path) => !/^(updatedAt|editRevision|workflow)/.test(path));
}

const ANANYA = { id: idOf('customer', 2), name: 'Ananya Rao', type: 'b2c' };

/**
 * A total of 0 counts as unpriced, like a missing one.
 */
const isPriced = ({ pricing }: PackageOptionForm) => Boolean(pricing?.totalAmount);

describeInZones(() => {
  // Run once for the group, so what one test saves is still there for the next. The tests below
  // cope with that because save takes a new copy each time.
  beforeAll(newAgency);

  test('no quotation sends anything while nothing is changed, whichever package is looked at', async () => {
    for (const { _id, metadata } of allHeld()) {
      const { draft, session } = await open(_id);
      // The open package is listed separately because packages is empty when a quotation has just
      // one.
      for (const { optionId } of [{ optionId: draft.packageId }, ...draft.packages]) {
        const result = editPayload(switchPackage(draft, optionId), session, agency);
        // The quotation number stands on both sides only so that a failure tells which quotation
        // it was.
        expect([metadata.quotationNumber, result]).toEqual([
          metadata.quotationNumber,
          { payload: {}, changed: [], lockedChanged: [] },
        ]);
      }
    }
  });

  test('stays that were dated in another zone keep their days when their package changes', async () => {
    const stays = (held().packageOptions ?? []).flatMap(({ accommodations }) => accommodations ?? []);
    for (const stay of stays) {
      // Midnight in India is still the day before in UTC: 10 March becomes 9 March, 18:30. Cutting
      // the date off the stored text would therefore move the stay by a day.
      const inIndia = (day: unknown) => new Date(`${dayKey(day as string)}T00:00+05:30`).toISOString();
      Object.assign(stay, { checkInDate: inIndia(stay.checkInDate), checkOutDate: inIndia(stay.checkOutDate) });
    }
    // Renaming the package sends its stays along with it, so a shifted day would appear here as a
    // second path.
    expect(await save(set('packageName', 'By the sea'))).toEqual(['packageOptions.0.optionName']);
  });

  // Each row gives a path in the draft, a new value and the paths that may differ in the document.
  // The two sides are numbered and named differently: the second transport note is stored with the
  // first transport entry, and a single internal note changes both its formatted and its plain
  // text.
  test.each<[string, unknown, string[]]>([
    ['subject', 'Bali in May', ['metadata.subject']],
    ['validUntil', '2099-01-05', ['validityPeriod.endDate']],
    ['destinations.1', 'Canggu', ['tripDetails.destinations.1']],
    ['travellers.0.name', 'Mira Rao', ['tripDetails.travellers.0.fullName']],
    ['packageName', 'Garden villa', ['packageOptions.0.optionName']],
    ['hotels.0.city', 'Tegallalang', ['packageOptions.0.accommodations.0.city']],
    ['flights.0.pnr', 'X7K2PQ', ['packageOptions.0.flights.0.pnr']],
    ['transportNotes.1', 'Meet at door 3', ['packageOptions.0.transportation.0.description']],
    ['extras.0.name', 'Rice terraces', ['packageOptions.0.additionalItems.sightseeing.0.name']],
    ['itinerary.days.1.title', 'Monkey forest', ['itinerary.days.1.title']],
    ['internalNote', '<p>Vegan</p>', ['internalNotes.formatted', 'internalNotes.plainText']],
    ['policies.schedule.1.offsetDays', 10, ['paymentTerms.installments.1.offsetDays']],
    ['pdf.colorTheme', 'teal', ['pdfSettings.colorTheme']],
    ['web.greeting', 'Namaste', ['webSettings.greeting']],
  ])('a change of %s is all that differs afterwards', async (path, value, paths) => {
    expect(await save(set(path, value))).toEqual(paths);
  });
});

describe('an edit', () => {
  // These tests rewrite held data more heavily, so each one begins with newAgency instead of
  // taking over what the last one saved.
  beforeEach(newAgency);

  test('of a name leaves the lines and prices of every quotation that can be edited as they were', async () => {
    // Only quotations whose packages are all priced go through the loop. Once any package changes,
    // the merge visits every one of them, and an unpriced one would add price paths to the
    // expected single name.
    const editable = allHeld().filter(
      ({ status, packageOptions }) => ['draft', 'sent', 'expired'].includes(status) && packageOptions?.length,
    );
    // A package that was never priced gets the price that the builder shows.
    for (const { _id } of editable.filter(({ packageOptions }) => packageOptions?.every(isPriced))) {
      expect(await save(set('packageName', 'Ours'), _id)).toEqual(['packageOptions.0.optionName']);
    }
  });

  test('opens every package at the price that is stored', async () => {
    for (const { _id, packageOptions } of allHeld()) {
      for (const { optionId, pricing } of (packageOptions ?? []).filter(isPriced)) {
        // Each priced package is opened by its own number, so the price of every option is checked
        // and not just that of the one chosen by default.
        const { draft, session } = await open(_id, Number(optionId));
        const total = toNumber(pricing?.totalAmount);
        expect(storedTotal(draft, session, agency)).toBe(total || null);
        // What was booked long ago may have been priced by other rules.
        if (session.status !== 'converted') expect(pricePackage(draft, agency).result.totalAmount).toBe(total);
      }
    }
  });

  test('of a price keeps what the phone does not price, and prices what never was', async () => {
    const first = held(ODD).packageOptions?.[0]?.pricing;
    // Set on the stored side so that the expectation below can tell a kept method from one that
    // the builder filled in.
    Object.assign(first ?? {}, { calculationMethod: 'per_group' });
    const otherTaxes = deepCopy(first?.taxes?.otherTaxes);
    // Opened before the save to learn what the builder shows for the third package while that is
    // still unpriced.
    const { draft } = await open(ODD, 3);
    await save(set('discount', { type: 'fixed', value: '500', reason: '' }), ODD);
    const [changed, , unpriced] = held(ODD).packageOptions ?? [];
    expect(changed?.pricing).toMatchObject({ calculationMethod: 'per_group', taxes: { otherTaxes } });
    // The discount was not given to this package. It is priced all the same, because mergedPricing
    // falls back to the builder's price wherever no total is stored.
    expect(toNumber(unpriced?.pricing?.totalAmount)).toBe(pricePackage(draft, agency).result.totalAmount);
  });

  // The first title is exactly what would be suggested for five nights in Ubud, so it follows the
  // trip to four. The second was worded by hand and has to survive.
  test.each([
    ['5N Ubud', '4N Ubud'],
    ['Five nights in Ubud', 'Five nights in Ubud'],
  ])('that shortens the trip makes of the title "%s" "%s"', async (subject, becomes) => {
    Object.assign(held().metadata, { subject });
    Object.assign(held().tripDetails ?? {}, { destinations: ['Ubud'], numberOfNights: 5 });
    await save(set('nights', 4));
    expect(held().metadata.subject).toBe(becomes);
  });

  test('of one traveller keeps those of whom neither name nor age is stored', async () => {
    // Changing one name makes the whole list of travellers be written from the draft, so a
    // traveller with nothing but a gender and a diet would be lost if the draft didn't carry the
    // stored entry along.
    held().tripDetails?.travellers?.push({ gender: 'female', dietaryRequirements: 'vegan' } as object);
    await save(set('travellers.0.name', 'Mira Rao'));
    expect(held().tripDetails?.travellers).toMatchObject([
      { fullName: 'Mira Rao' },
      {},
      { dietaryRequirements: 'vegan' },
    ]);
  });

  // Covers numbers that are missing, shared by both packages, and starting at 0.
  test.each([
    [undefined, undefined],
    [1, 1],
    [0, 1],
  ])('of packages numbered %p and %p changes the one that was open', async (...numbers) => {
    held().packageOptions?.forEach((option, index) => {
      Object.assign(option, { optionId: numbers[index] });
    });
    const { draft, session } = await open();
    expect(packagesOf(draft).map(({ packageName }) => packageName)).toEqual(['Terrace villa', 'Pool villa']);
    // Giving the packages usable numbers on opening is no change by itself, since the base of the
    // session has the same ones.
    expect(editPayload(draft, session, agency).changed).toEqual([]);
    const paths = await save(set('packageName', 'Ours'));
    // The new numbers may be written along with the first real change, so they are set aside. What
    // remains must be one path, or the edit reached the wrong package as well.
    expect(paths.filter((path) => !path.endsWith('optionId'))).toHaveLength(1);
    // Two distinct numbers have to be stored afterwards, even where both packages began with the
    // same one or none.
    expect(new Set(held().packageOptions?.map(({ optionId }) => optionId)).size).toBe(2);
  });

  test('of the trip page stores the choice of no text and of no reviews', async () => {
    // Empty strings are choices here, not gaps. That is why the web settings are compared with
    // sameChoice, where looseEqual serves the other parts.
    const none = { greeting: '', welcome: '', reviews: { clusterId: '' } };
    await save((draft) => ({ ...draft, web: { ...draft.web, ...none } }));
    expect(held().webSettings).toEqual({ greeting: '', welcomeMessage: '', reviews: { clusterId: '' } });
    expect((await open()).draft.web).toEqual(none);
  });

  test('of a markup prices that package anew and no other', async () => {
    const paths = await save(set('pricing.markup.accommodation', '5000'));
    expect(paths).toContain('packageOptions.0.pricing.totalAmount');
    // Nothing outside the price of the first package may move, neither its lines nor the second
    // package.
    expect(paths.filter((path) => !path.startsWith('packageOptions.0.pricing.'))).toEqual([]);
  });

  test('of one add-on leaves each its own number', async () => {
    const ids = () =>
      Object.values(held().packageOptions?.[0]?.additionalItems ?? {})
        .flatMap(recordsOf)
        .map(({ itemId }) => itemId);
    const before = ids();
    const meal = upgradeExtra({ category: 'meals', mealType: 'dinner', name: 'Beach dinner', cost: '800' });
    await save((draft) => ({ ...draft, extras: [...draft.extras, meal] }));
    await save(set('extras.1.cost', '900'));
    // The new meal takes number 1 and comes second, as the numbers are read category by category.
    // The second save reopens the quotation and changes a cost, which shows that the numbers also
    // hold when nothing is added.
    expect(ids()).toEqual([before[0], 1, ...before.slice(1)]);
  });

  test('adds a package whole and drops a removed one, whose number no other gets', async () => {
    expect(await save((draft) => addPackage(draft, { copy: false }))).toEqual(['packageOptions.2']);
    await save((draft) => removePackage(draft, 1));
    const { session } = await open();
    // Packages 1 and 2 gained a 3, then 1 was removed. Here 3 is dropped and another added in the
    // same edit; the session's list still knows about 3, so the new one becomes 4 and the result
    // is 2 and 4.
    await save((draft) => addPackage(removePackage(draft, 3), { copy: false, stored: session.packages }));
    expect(held().packageOptions?.map(({ optionId }) => optionId)).toEqual([2, 4]);
  });

  test('gives a copied package the terms of its original, and a blank one beside it none', async () => {
    await save((draft) => addPackage(switchPackage(draft, 2), { copy: true }), ODD);
    await save((draft) => addPackage(switchPackage(draft, 2), { copy: false }), ODD);
    // Read by position: the copy straight after its original, the blank one in fifth place.
    const [, offer, copy, , blank] = held(ODD).packageOptions ?? [];
    expect(copy?.policies).toEqual(offer?.policies);
    expect([offer?.policies?.cancellationPolicy?.policyType, blank?.policies]).toEqual(['non_refundable', undefined]);
  });

  test("keeps a package's own terms when its own lists go", async () => {
    const policies = { inclusions: { formatted: '<p>Spa</p>' }, termsAndConditions: { formatted: '<p>No pets</p>' } };
    Object.assign(held().packageOptions?.[0] ?? {}, { policies });
    // With one package left there is no need for separate lists, so its inclusions move to the
    // shared ones, as checked last. The terms stay with the package and gain their plain text.
    await save((draft) => removePackage(draft, 2));
    expect(held().packageOptions?.[0]?.policies).toEqual({
      termsAndConditions: { formatted: '<p>No pets</p>', plainText: 'No pets' },
    });
    expect(held().inclusionsExclusions?.inclusions?.formatted).toBe('<p>Spa</p>');
  });

  test('keeps the lead traveller, whom the draft does not list, in front', async () => {
    // Added at the end on purpose: editedState puts the leads before all others whenever the list
    // changes, so this one must come out first.
    held().tripDetails?.travellers?.push({ fullName: 'Asha Menon', isLeadTraveller: true });
    await save((draft) => ({ ...draft, travellers: draft.travellers.slice(1) }));
    expect(held().tripDetails?.travellers).toMatchObject([{ fullName: 'Asha Menon' }, { ageCategory: 'child' }]);
  });

  // The lead is dropped only when both the customer and the name change. Either one alone still
  // means the same person, as with a corrected spelling or somebody else paying.
  test.each([
    ['another customer', { customer: ANANYA, 'leadTraveller.name': 'Ananya Rao' }, false],
    ['another payer', { customer: ANANYA }, true],
    ['a corrected name', { 'leadTraveller.name': 'Asha M' }, true],
  ])('with %s keeps the others as stored, and the lead traveller: %#', async (_, changes, isKept) => {
    const lead = { fullName: 'Asha Menon', isLeadTraveller: true, dietaryRequirements: 'vegan' };
    // Copied before the lead is put in front, so that this holds just the others, which must come
    // back unchanged in every row.
    const others = deepCopy(held().tripDetails?.travellers ?? []);
    held().tripDetails?.travellers?.unshift(lead);
    await save((draft) => Object.entries(changes).reduce((now, [path, value]) => set(path, value)(now), draft));
    expect(held().tripDetails?.travellers).toEqual(isKept ? [lead, ...others] : others);
  });

  test('of an older deposit-and-balance schedule is read back', async () => {
    // The instalments are emptied, so the schedule has to be derived from the older structure.
    // Once an instalment is edited, the structure must be replaced too, or the 45 days would be
    // stored but not read.
    Object.assign(held().paymentTerms ?? {}, { structure: 'partial', installments: [] });
    await save(set('policies.schedule.1.offsetDays', 45));
    expect(scheduleFromTerms(held().paymentTerms).map(({ offsetDays }) => offsetDays)).toEqual([0, 45]);
  });

  test('holds back what is locked', async () => {
    const { draft, session } = await open(idOf('quotation', 31));
    // One edit touches a locked part and a free one. The title still goes out with the metadata,
    // while the validity is only reported as changed.
    const edited = { ...draft, validUntil: '2099-01-05', subject: 'Later' };
    expect(editPayload(edited, session, agency)).toMatchObject({
      changed: ['metadata'],
      lockedChanged: ['validityPeriod'],
    });
    expect(session).toMatchObject({
      number: 'QT-2031',
      liveWithCustomer: true,
      locks: { validity: { action: 'extend' } },
    });
  });

  test("takes none of the agency's new settings for a change", async () => {
    const { draft, session } = await open();
    // Called once so that the session already has a starting state made with the old settings.
    editPayload(draft, session, agency);
    const changed = { ...agency, baseCurrency: 'USD', pdfDefaults: { colorTheme: 'teal' }, taxSettings: null };
    expect(editAgency(changed, session).baseCurrency).toBe('INR');
    // The starting state is made again with the new settings. The new defaults then stand on both
    // sides of the comparison and cancel out, while editAgency keeps the currency that the
    // quotation was written in.
    expect(editPayload(draft, session, editAgency(changed, session)).changed).toEqual([]);
  });

  // The first two times have no offset and are read in the zone of the test run; the third is
  // midnight in India, which is 18:30 on 9 March in UTC. All three must open as 10 March.
  test.each([
    ['written after midnight', 'T00:45:12'],
    ['written late', 'T23:15:12'],
    ['dated in India', 'T00:00+05:30'],
  ])('opens with the issue date of a quotation %s', async (_, time) => {
    held().metadata.quotationDate = new Date(`2026-03-10${time}`).toISOString();
    expect((await open()).draft.issueDate).toBe('2026-03-10');
  });
});
