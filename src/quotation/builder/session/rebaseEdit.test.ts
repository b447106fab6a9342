/*
 * Plays two people saving the same stored quotation and checks what rebaseEdit makes of the later
 * save. Small draft-to-draft functions describe the edits; each test opens drafts, applies the
 * functions, sends the result and looks at what is held. The first table expects both edits to be
 * stored, the second expects the user's own repeated save to be recognised, and the last test
 * covers a locked field. The order of open, send and read within a test decides which version each
 * side sees.
 */
import { idOf } from '@service/ids';
import { AGENCY_CONTEXT as agency } from '@service/quotations/quotationDrafts';
import { type Change, held, newAgency, open, read, send, set } from '@tests/storedEdits';
import { withValue } from '@tests/withValue';
import { toNumber } from '@/core/money/toNumber';
import { newFlight } from '@/models/flights/FlightLine';
import { calculateRoomLineTotals } from '@/models/stays/rates/calculateRoomLineTotals';
import { newTransport } from '@/models/transport/TransportLine';
import { scheduleInstallments } from '../../draft/draftPolicies';
import { pricePackage } from '../../draft/pricePackage';
import type { QuotationDraft } from '../../draft/QuotationDraft';
import { newExtra } from '../addons/newExtra';
import { addPackage, removePackage, switchPackage } from '../packages/draftPackageOps';
import { rebaseEdit } from './rebaseEdit';

// The tests save into the held quotation, and the last one writes to it directly, so each needs a
// fresh start.
beforeEach(newAgency);

/** Both edit the same version, the colleague saves first, and the user's edit is laid over that. */
async function together(mine: Change, theirs: Change) {
  const { draft, session } = await open();
  const colleague = await open();
  await send({ ...colleague, draft: theirs(colleague.draft) });
  // The read comes after the colleague's send, so the edit is laid over the colleague's version
  // and not over the one it was opened on.
  return rebaseEdit({ draft: mine(draft), session }, await read(), agency);
}

/**
 * Runs the changes from left to right, each on the draft that the one before it returned. That is
 * why all(newPackage, set('packageName', 'Mine')) names the package that was just added.
 */
const all =
  (...changes: Change[]): Change =>
  (draft) =>
    changes.reduce((now, change) => change(now), draft);
/**
 * Opens the given package, applies the change there and goes back to the package that was open in
 * the draft as it came in.
 */
const inPackage =
  (id: number, change: Change): Change =>
  (draft) =>
    switchPackage(change(switchPackage(draft, id)), draft.packageId);
/**
 * The place is counted in the draft at the moment the change runs, so an earlier removal in the
 * same chain would shift it.
 */
const without =
  (list: 'travellers' | 'extras', place: number): Change =>
  (draft) => ({ ...draft, [list]: draft[list].filter((_, index) => index !== place) });
/**
 * The maker receives the draft before the line is added, so a new line can take the party or an
 * existing hotel from it.
 */
const withOne =
  (list: 'hotels' | 'flights' | 'transport' | 'extras', make: (draft: QuotationDraft) => object): Change =>
  (draft) => ({ ...draft, [list]: [...draft[list], make(draft)] });

/**
 * Replaces the whole discount, so its type, value and reason change together.
 */
const fixed = (value: string) => set('discount', { type: 'fixed', value, reason: '' });
const ANANYA = { id: idOf('customer', 2), name: 'Ananya', type: 'b2c' };
const guide = withOne('extras', (draft) => ({ ...newExtra(draft, 'services'), name: 'Driver guide', cost: '900' }));
const cab = withOne('transport', (draft) => ({ ...newTransport(draft, 2), vehicleType: 'Van', sellingPrice: '500' }));
const newPackage = (draft: QuotationDraft) => addPackage(draft, { copy: false });

// Each row gives a name, the user's change, the colleague's change and a part of what must be
// stored. Arrays have to match in length, so {} stands for a package or day whose content doesn't
// matter. With two new packages the colleague's stays number 3 and the user's is stored as 4. In
// the row with the dropped day, 'Mine' still stands before 'Theirs': a day that the user edited
// survives its removal by the colleague.
test.each<[string, Change, Change, object]>([
  [
    'a title and a customer',
    set('subject', 'Mine'),
    all(set('customer', ANANYA), set('leadTraveller.name', 'Ananya')),
    { metadata: { subject: 'Mine', customerId: ANANYA.id, leadTraveller: { name: 'Ananya' } } },
  ],
  [
    'nights and a destination',
    set('nights', 7),
    set('destinations.1', 'Canggu'),
    { tripDetails: { numberOfNights: 7, destinations: ['Ubud', 'Canggu'] } },
  ],
  [
    'two travellers, and one who has gone',
    set('travellers.1.name', 'Mira Rao'),
    without('travellers', 0),
    { tripDetails: { travellers: [{ fullName: 'Mira Rao' }] } },
  ],
  [
    'a package’s name and a new package',
    set('packageName', 'Mine'),
    newPackage,
    { packageOptions: [{ optionName: 'Mine' }, { optionName: 'Pool villa' }, { optionName: 'Package 3' }] },
  ],
  [
    'two new packages',
    all(newPackage, set('packageName', 'Mine')),
    newPackage,
    { packageOptions: [{ optionId: 1 }, { optionId: 2 }, { optionId: 3 }, { optionId: 4, optionName: 'Mine' }] },
  ],
  [
    'a package that only the user removes',
    (draft) => removePackage(draft, 2),
    inPackage(2, set('packageName', 'Theirs')),
    { packageOptions: [{ optionId: 1 }] },
  ],
  [
    'two packages',
    set('packageName', 'Mine'),
    inPackage(2, set('hotels.0.city', 'Tegallalang')),
    { packageOptions: [{ optionName: 'Mine' }, { accommodations: [{ city: 'Tegallalang' }] }] },
  ],
  [
    'two days of the programme',
    set('itinerary.days.0.title', 'Mine'),
    set('itinerary.days.1.title', 'Theirs'),
    { itinerary: { days: expect.arrayContaining([expect.objectContaining({ title: 'Theirs' })]) } },
  ],
  [
    'a day that has gone, and the day after it',
    set('itinerary.days.0.title', 'Mine'),
    all(set('itinerary.days.1.title', 'Theirs'), (draft) =>
      set('itinerary.days', draft.itinerary.days.slice(1))(draft),
    ),
    { itinerary: { days: [{ title: 'Mine' }, { title: 'Theirs' }, {}, {}, {}, {}] } },
  ],
  [
    'inclusions and exclusions',
    set('inclusions', '<p>Mine</p>'),
    set('exclusions', '<p>Theirs</p>'),
    { inclusionsExclusions: { inclusions: { plainText: 'Mine' }, exclusions: { plainText: 'Theirs' } } },
  ],
  [
    'the schedule and the bank details',
    set('policies.schedule.1.offsetDays', 10),
    set('policies.bankDetails', 'Theirs'),
    { paymentTerms: { bankDetails: 'Theirs', installments: [{}, { offsetDays: 10 }] } },
  ],
  [
    'two settings of the trip page',
    all(set('web.greeting', ''), set('web.showMeals', false)),
    set('web.showPermits', false),
    { webSettings: { greeting: '', showMeals: false, showPermits: false } },
  ],
  [
    'the PDF’s colour and its footer',
    set('pdf.colorTheme', 'teal'),
    set('pdf.footer', 'Theirs'),
    { pdfSettings: { colorTheme: 'teal', customFooterText: '<p>Theirs</p>' } },
  ],
  [
    'the lead traveller’s e-mail and phone',
    set('leadTraveller.email', 'mine@mail.example'),
    set('leadTraveller.phone', '+919000000000'),
    { metadata: { leadTraveller: { email: 'mine@mail.example', phone: '+919000000000' } } },
  ],
  [
    'the lead traveller of the customer before, and a new customer with theirs',
    set('leadTraveller.email', 'mine@mail.example'),
    all(set('customer', ANANYA), set('leadTraveller', { name: 'Ananya', email: 'ananya@mail.example', phone: '' })),
    { metadata: { customerId: ANANYA.id, leadTraveller: { name: 'Ananya', email: 'ananya@mail.example' } } },
  ],
  [
    'the currency that is bought in and the customer’s',
    all(set('currency.costCurrency', 'IDR'), set('currency.costRate', '0.0053')),
    all(set('currency.customer', 'USD'), set('currency.rate', '84')),
    { currency: { costCurrency: 'IDR', customerCurrency: 'USD' } },
  ],
  [
    'the children’s and the infants’ share',
    set('pricing.occupancy.childPercentage', '60'),
    set('pricing.occupancy.infantPercentage', '15'),
    {
      packageOptions: [
        { pricing: { pricingRules: { childPricing: { childPercentage: 60, infantPercentage: 15 } } } },
        {},
      ],
    },
  ],
  [
    'the same field, which is the user’s',
    all(set('subject', 'Mine'), set('extras.0.sell', '1200')),
    all(set('subject', 'Theirs'), set('extras.0.sell', '1300')),
    {
      metadata: { subject: 'Mine' },
      packageOptions: [{ additionalItems: { sightseeing: [{ sellingPrice: { $numberDecimal: '1200' } }] } }, {}],
    },
  ],
])('%s: both edits are stored', async (_, mine, theirs, stored) => {
  const rebased = await together(mine, theirs);
  // Checked before the send: the colleague's save must not be taken for the user's own, and
  // without a lock nothing may be left out.
  expect(rebased).toMatchObject({ isStored: false, leavesOut: false });
  // The merged draft goes out with the session that rebaseEdit returned, which was begun on the
  // colleague's version; the user's first session still belongs to the version before.
  await send(rebased);
  expect(held()).toMatchObject(stored);
});

test('a package that both have changed is priced by the lines of both', async () => {
  const rebased = await together(all(fixed('500'), guide), all(cab, set('extras.0.sell', '1300')));
  await send(rebased);
  // Opened again, so the counts come from what was stored: the guide makes three add-ons, the van
  // makes two transfers, and the first add-on has the colleague's 1300.
  const { draft } = await open();
  expect([draft.extras.length, draft.transport.length, draft.extras[0]?.sell]).toEqual([3, 2, '1300']);
  const { totalAmount } = pricePackage(draft, agency).result;
  // The stored total has to equal one worked out from the reopened lines, so a total that knows
  // the lines of only one side doesn't pass.
  expect(toNumber(held().packageOptions?.[0]?.pricing?.totalAmount)).toBe(totalAmount);
});

// Each row is one edit by the user alone. The rows range over lines, dates, numbers and
// currencies, because what is stored may come back in another form than it was sent, and isStored
// has to see through that.
test.each<[string, Change]>([
  ['a discount', fixed('500')],
  ['a hotel', set('hotels.0.hotelName', 'Heron')],
  [
    'a room rate',
    (draft) => {
      // A new rate alone would leave the old totals on the room, so the line is calculated again
      // before it goes into the draft.
      const room = { ...draft.hotels[0]?.rooms[0], _sellingPerNight: '13000' };
      return withValue(draft, 'hotels.0.rooms.0', calculateRoomLineTotals(room));
    },
  ],
  [
    'a new hotel',
    withOne('hotels', ({ hotels }) => ({ ...hotels[0], key: 'new', city: 'Sanur', defaultPricing: { value: 10 } })),
  ],
  ['a transfer', cab],
  ['a flight', withOne('flights', ({ pax }) => newFlight(pax))],
  ['an add-on', guide],
  ['the party', set('pax.adults', 3)],
  ['the departure', set('startDate', '2099-03-04')],
  ['a new package', newPackage],
  [
    'a new package with payments of its own',
    all(
      newPackage,
      set('ownTerms', { paymentSchedule: { installments: scheduleInstallments([{ percentage: 100 }]) } }),
    ),
  ],
  ['a traveller', without('travellers', 0)],
  ['the schedule', set('policies.schedule.1.offsetDays', 10)],
  ['a currency', all(set('currency.customer', 'USD'), set('currency.rate', '0.0120'))],
])('the user’s own save of %s, whose answer was lost, is known for one', async (_, change) => {
  const { draft, session } = await open();
  // The same edit with its first session serves all three checks, as for a user who never heard
  // that the save went through.
  const edit = { draft: change(draft), session };
  // Without this check the later true would prove nothing, since an edit that changes nothing also
  // counts as stored.
  expect((await rebaseEdit(edit, await read(), agency)).isStored).toBe(false);
  await send(edit);
  expect((await rebaseEdit(edit, await read(), agency)).isStored).toBe(true);

  const colleague = await open();
  // The colleague's rename lies on top of the stored edit. The version is now neither the one the
  // user opened nor the one the user saved, and the edit must still be recognised.
  await send({ ...colleague, draft: set('packageName', 'Theirs')(colleague.draft) });
  expect((await rebaseEdit(edit, await read(), agency)).isStored).toBe(true);
});

test('what is locked by now is left out', async () => {
  const { draft, session } = await open();
  // Set after the draft was opened, so the user's session knows nothing of the lock and only the
  // fresh read brings it.
  held().status = 'declined';
  const edited = { ...draft, subject: 'Mine', internalNote: '<p>Mine</p>' };
  const rebased = rebaseEdit({ draft: edited, session }, await read(), agency);
  // The subject falls back to the stored text while the note keeps the user's. isStored is false
  // because unstored fields are counted as if nothing were locked, and leavesOut is true because
  // the subject is among them and locked.
  expect(rebased).toMatchObject({
    leavesOut: true,
    isStored: false,
    draft: { subject: draft.subject, internalNote: '<p>Mine</p>' },
  });
});
