/*
 * Tests the whole way of an edit against a simulated service: read a booking, open it as a form,
 * change it, merge, price, save and read again. `edit` runs that chain, and `changesOf` lists the
 * paths at which two bookings differ, so a test can demand that a save changes what was edited and
 * nothing more. Other tests compare the total worked out from a form with the total that was
 * stored or quoted. The world of records is shared through `world` and made anew before each test,
 * so tests may write into its records.
 */
import { PASSWORD } from '@service/agency/staff';
import { withDecimals } from '@service/bookings/bookingMoney';
import { seedBookings } from '@service/bookings/bookingSeeds';
import { withIds, withIdsInLists } from '@service/bookings/bookingUpdate';
import { createService } from '@service/createService';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_BOOKINGS, SEEDED_QUOTATIONS } from '@service/seeded';
import { newWorld, recordsOf, type World } from '@service/World';
import { callService } from '@tests/callService';
import { describeInZones } from '@tests/describeInZones';
import { api } from '@/core/api/api';
import { tokenStore } from '@/core/store/tokenStore';
import { setIn } from '@/core/values/setIn';
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import { packageTotal, primaryPackage } from '@/quotation/data/quotationPackages';
import { TAXABLE_COMPONENT_KEYS } from '@/quotation/pricing/tax/taxComponents';
import { type Booking, isLocked } from '../Booking';
import { computeAmounts } from '../pricing/bookingAmounts';
import { type AgencyTaxContext, priceForm, withPricing } from '../pricing/bookingPriceForm';
import { plainDecimals, readAmount } from '../readAmount';
import type { BookingForm } from './BookingForm';
import { buildUpdatePayload } from './buildUpdatePayload';
import { formFromBooking } from './formFromBooking';
import { mergeBooking } from './mergeBooking';

/**
 * The tax context for both pricing and checking. A total from `withPricing` can be compared with
 * one from `priceForm` because both get this same agency.
 */
const agency: AgencyTaxContext = {
  jurisdiction: { countryCode: 'IN', features: { placeOfSupply: true } },
  taxSettings: { primaryTax: { label: 'GST' }, secondaryTax: { label: 'TCS' } },
};

/**
 * The shape in which stored amounts come back from the service. Its content is text, so an
 * expected amount has to be written as '150000' and not as a number.
 */
const decimal = (digits: string) => ({ $numberDecimal: digits });

/**
 * Set in `beforeEach`, so it can be used inside tests and helpers but not while the tests are
 * being declared.
 */
let world: World;
/**
 * Gives the record that the world holds, not a copy. Tests write into it to prepare what the
 * service will answer. An unknown number throws at once, so a missing seed isn't mistaken for an
 * empty booking.
 */
const stored = (number: string) => {
  const booking = recordsOf(world, seedBookings).bookings.find(({ bookingNumber }) => bookingNumber === number);
  if (!booking) throw new Error(`No ${number}`);
  return booking;
};
/**
 * The first `data` is the response body, and the second is the field of that body in which the
 * service puts its answer.
 */
const read = async (id: string): Promise<Booking> => (await api.get(`/bookings/${id}`)).data.data;

/** Opens the booking in the editor, changes it, saves it, and gives the booking before and after. */
async function edit(id: string, change: (form: BookingForm) => BookingForm) {
  // Kept to compare with later, and also the source of the form that gets edited.
  const before = await read(id);
  const opened = formFromBooking(before);
  // The merge takes three forms: as opened, as edited, and as the booking is now. The last one
  // comes from a fresh read, as it would if someone else had saved in the meantime.
  const merged = mergeBooking(opened, change(opened), formFromBooking(await read(id))) as BookingForm;
  // Priced after the merge, since the price has to follow from the lines that will be saved and
  // not from those that were opened.
  const form = withPricing(merged, agency);
  await api.put(`/bookings/${id}`, buildUpdatePayload(form));
  // Reads once more instead of using the answer to the save, so the tests see what was stored. The
  // priced form is returned too, for comparing its total with the stored one.
  return { before, form, after: await read(id) };
}

/**
 * Dotted paths, such as 'tripDetails.passengers.1.fullName', with the value found there
 * afterwards.
 */
type Changes = Record<string, unknown>;

/**
 * Walks both values side by side and reports the leaves that differ: {a: {b: 1}} against {a: {b:
 * 2}} gives {'a.b': 2}. Lists are walked by index, so an item that moved shows up as changes at
 * both places. If one side has no object at a path, the other side's value is reported whole,
 * without going into it.
 */
function changesOf(before: unknown, after: unknown, path = ''): Changes {
  // Null has the type 'object' too, and has to be ruled out before its keys are read.
  const isInner = (value: unknown): value is object => typeof value === 'object' && value !== null;
  // `Object.is` takes NaN as equal to itself, which === wouldn't. Null and undefined count as
  // different, so a field that loses its null is a change.
  if (!isInner(before) || !isInner(after)) return Object.is(before, after) ? {} : { [path]: after };
  // The fields of both sides, so one that was removed is found as well as one that was added. A
  // removed field is reported with the value undefined.
  const fields = new Set([...Object.keys(before), ...Object.keys(after)]);
  const inner = (value: object, field: string) => (value as Record<string, unknown>)[field];
  // Merges the results of the fields into one flat object. Their paths differ, so none overwrites
  // another.
  return Object.assign(
    {},
    ...[...fields].map((field) =>
      changesOf(inner(before, field), inner(after, field), path ? `${path}.${field}` : field),
    ),
  );
}

// A new world for each test, so records changed in one don't show in the next.
beforeEach(async () => {
  // Taken once, so the service's clock stands still during a test, however long it runs.
  const now = new Date();
  world = newWorld(() => now);
  // Connects `api` to this world's service. It has to come before the login, which is already a
  // request through `api`.
  callService(createService({ world }), api);
  const { data } = await api.post('/auth/login', { email: 'priya@bluelagoon.example', password: PASSWORD });
  // Awaited, so the tokens are in place before the first request of a test.
  await tokenStore.set(data.data.tokens);
});

/** A booking with something in every corner: what the editor shows, and what it only carries. */
function richBooking() {
  // The booking abroad, whose sale also carries TCS; a later test checks its rate.
  const booking = stored(SEEDED_BOOKINGS.abroad.number);
  // The seed needs a stay with a room, a transport line and a second traveller. For a missing
  // part, the `{}` fallbacks would take the values below without storing them anywhere.
  const { accommodations, additionalItems, transportation } = booking.selectedPackage ?? {};
  const [stay] = accommodations ?? [];
  const [room] = stay?.rooms ?? [];
  const [line] = transportation ?? [];
  // Room fields that the form's own types don't name, such as the child policy, have to come back
  // unharmed. The charge of '0' has to stay a zero and not vanish as a blank.
  Object.assign(room ?? {}, {
    childPolicy: { bandFrom: 5, bandTo: 11, noBedChargePerChild: decimal('450') },
    extraBedChildChargePerBed: decimal('0'),
    allocatedTo: ['Vivek Menon'],
    roomNumbers: ['204'],
  });
  // The null is there on purpose: it has to come back as null, since `changesOf` tells it from an
  // absent field.
  Object.assign(stay ?? {}, { cancelledByAmendmentId: null, voucherReissueRequired: true, plannerRef: { run: 4 } });
  Object.assign(line ?? {}, { actualUsage: { km: 312 }, dispatchConfirmedAt: '2026-01-02T05:00:00.000Z' });
  // Replaces these two lists and leaves the other lists of add-ons as seeded. The cake sells for 0
  // at a cost of 900, so a price that fell back on the cost would show in the total.
  Object.assign(additionalItems ?? {}, {
    meals: [
      // On the house: it costs the agency something and the customer nothing.
      {
        _id: 'a1',
        itemId: 'cake',
        name: 'Cake',
        mealType: 'snacks',
        quantity: 1,
        costPrice: decimal('900'),
        sellingPrice: decimal('0'),
        unitPrice: decimal('0'),
      },
    ],
    miscellaneous: [
      {
        _id: 'a2',
        itemId: 'tips',
        description: 'Tips',
        quantity: 4,
        costPrice: decimal('100'),
        sellingPrice: decimal('120'),
        unitPrice: decimal('100'),
      },
    ],
  });
  // `currency` is replaced as a whole. Its `forexGainLoss` isn't in the update body, so it
  // survives only if the service keeps what it isn't sent.
  Object.assign(booking, {
    webSettings: { greeting: 'Selamat datang', hero: { title: 'Bali' } },
    currency: {
      baseCurrency: 'INR',
      customerCurrency: 'USD',
      exchangeRate: decimal('86.25'),
      exchangeRateLocked: true,
      exchangeRateLockedAt: '2026-01-02T05:00:00.000Z',
      exchangeRateNote: 'Bank rate of the day',
      forexGainLoss: decimal('-120.5'),
    },
  });
  // Contact details of a fellow traveller, which the form's passenger type doesn't name. They
  // reach the body because `writePassenger` spreads the whole passenger.
  const contact = { email: 'mira@example.com', phone: '+91 98400 22222' };
  Object.assign(booking.tripDetails?.passengers?.[1] ?? {}, { withdrawn: true, ...contact, seat: { row: 12 } });
  // The day and the rule each get an id and a field that the form doesn't know, to check that
  // their writers carry such fields along.
  Object.assign(booking.itinerary?.days?.[0] ?? {}, { _id: 'd1', weather: 'Rain' });
  Object.assign(booking.cancellationPolicy?.rules?.[0] ?? {}, { _id: 'r1', refundIn: 'days' });
  return booking;
}

const NEW_NAME = 'Meenakshi Menon';

// Each row has a name, the edit, and the paths that may differ afterwards. The first row changes
// nothing, so it catches whatever opening and saving would alter by themselves. For the exchange
// rate the path ends in `$numberDecimal`, since `changesOf` goes into the stored decimal.
test.each<[string, (form: BookingForm) => BookingForm, Changes]>([
  ['nothing', (form) => form, {}],
  ['the title', (form) => setIn(form, 'title', 'Bali again'), { title: 'Bali again' }],
  [
    'a phone number',
    (form) => setIn(form, 'metadata.leadTraveller.phone', '+91 98400 11111'),
    { 'metadata.leadTraveller.phone': '+91 98400 11111' },
  ],
  [
    'a traveller',
    (form) =>
      setIn(
        form,
        'tripDetails.passengers',
        form.tripDetails.passengers.map((person, i) => (i === 1 ? { ...person, fullName: NEW_NAME } : person)),
      ),
    { 'tripDetails.passengers.1.fullName': NEW_NAME },
  ],
  [
    'a request to the hotel, taken back',
    (form) =>
      setIn(
        form,
        'selectedPackage.accommodations',
        form.selectedPackage.accommodations.map((stay) => ({ ...stay, checkInTime: '' })),
      ),
    { 'selectedPackage.accommodations.0.checkInTime': undefined },
  ],
  [
    'the exchange rate',
    (form) => setIn(form, 'currency.exchangeRate', '87.1'),
    { 'currency.exchangeRate.$numberDecimal': '87.1' },
  ],
])('a save changes %s and nothing else', async (_, change, expected) => {
  // Called inside the test and not for the table, because the world exists only once `beforeEach`
  // has run.
  const { _id } = richBooking();
  const { before, after } = await edit(_id, change);
  expect(changesOf(before, after)).toEqual(expected);
});

/**
 * Paths that come from adding up payments. The end is open, so it also matches
 * 'payments.installments.0.paidAmount.$numberDecimal'. 'payments.totalAmount' doesn't match, so a
 * change of the total still fails the test.
 */
const FROM_PAYMENTS = /^paymentProgress|^payments\..*(paidAmount|totalPaid|balance|status|depositReceived)/;
/** The service's own answer to a save: a stay that had no work order gets one. */
const NEW_WORK_ORDER = /^selectedPackage\.accommodations\.\d+\.supplierManagementId$/;

/**
 * The smallest edit there is, so whatever else differs after it comes from opening, pricing or
 * saving.
 */
const retitled = (form: BookingForm) => setIn(form, 'title', 'Once more');
/**
 * The total that the editor would show on opening the booking, worked out from its lines without
 * saving.
 */
const pricedNow = (booking: Booking) => priceForm(formFromBooking(booking), agency).result.totalAmount;

// Runs with one time zone ahead of UTC and one behind it, so a date that slips by a day on its way
// through the form shows up as a change.
describeInZones(() => {
  test('a new title is all that a save changes in any booking of the agency, and each opens at its price', async () => {
    // The update is whole: what a booking lacks is sent blank, or as what it was read as.
    const BLANKS: unknown[] = ['', 0, '0', 'b2c', 'standard'];
    // Looks into lists and objects down to their leaves: {$numberDecimal: '0'} is blank, and so is
    // an empty list, as it has no leaf to say otherwise. False isn't among the blanks, so a flag
    // that was made up would be reported.
    const isBlank = (value: unknown): boolean =>
      typeof value === 'object' && value !== null ? Object.values(value).every(isBlank) : BLANKS.includes(value);
    // Blank additions are accepted for these two bookings alone; anywhere else they fail the test.
    const incomplete = [SEEDED_BOOKINGS.empty.id, SEEDED_BOOKINGS.bare.id];
    for (const { _id, ...booking } of recordsOf(world, seedBookings).bookings) {
      // A locked booking is passed over, since the test has to save what it opens.
      if (isLocked(booking)) continue;
      const { before, after } = await edit(_id, retitled);
      // The same comparison turned round gives the old value at each path that changed. It is
      // undefined where the booking had nothing, which tells an addition from a replacement.
      const was = changesOf(after, before);
      // Each filter lets one expected kind of change pass. The first two also ask that nothing
      // stood there before, so a work order or a value that was replaced is still reported.
      const changes = Object.entries(changesOf(before, after))
        .filter(([path]) => !(NEW_WORK_ORDER.test(path) && was[path] === undefined))
        .filter(([path, value]) => !(incomplete.includes(_id) && was[path] === undefined && isBlank(value)))
        // Any write makes the service add up the payments again.
        .filter(([path]) => !(_id === SEEDED_BOOKINGS.staleLedger.id && FROM_PAYMENTS.test(path)));
      // The id is compared along with the changes, so that a failure names the booking in this
      // long loop.
      expect([_id, changes]).toEqual([_id, [['title', 'Once more']]]);
      const total = readAmount(before.selectedPackage?.pricing?.totalAmount);
      // A booking without a stored total has no price to hold and is checked for its changes
      // alone.
      if (total > 0) expect([_id, pricedNow(before)]).toEqual([_id, total]);
    }
  });

  test('every package that a quotation could sell is booked at its price, and loses nothing by a save', async () => {
    // One booking serves for all the packages: the loop puts them into it one after another and
    // saves each.
    const booking = stored(SEEDED_BOOKINGS.domestic.number);
    for (const { packageOptions, tripDetails, metadata } of recordsOf(world, seedQuotations)) {
      for (const option of packageOptions ?? []) {
        const total = packageTotal(option);
        // Null means that the package has no total, so there is nothing to compare with.
        if (total === null) continue;
        // A new object, so the lists set below replace those of this copy and leave the option in
        // the seeded quotation alone.
        const selectedPackage = { ...option, additionalItems: withIdsInLists(option.additionalItems) };
        for (const lines of ['accommodations', 'transportation', 'flights'] as const)
          Object.assign(selectedPackage, { [lines]: withIds<object>(option[lines]) });
        // The package and the trip come from the same quotation. The rest of the booking stays as
        // it is, whichever package is in it.
        Object.assign(booking, withDecimals({ selectedPackage }), { tripDetails });
        const { before, after } = await edit(booking._id, retitled);
        const name = `${metadata.quotationNumber}, ${option.optionName}`;
        // Checked on the booking as it was before the save, so it tells whether opening alone
        // keeps the quoted price.
        expect([name, pricedNow(before)]).toEqual([name, total]);
        // The later booking comes first, so the values listed are those from before the save.
        const lost = Object.entries(plainDecimals(changesOf(after.selectedPackage, before.selectedPackage)));
        // An addition has undefined as its old value and passes, as do blanks, 0 and '0'. What is
        // left had a real value before and has another, or none, now.
        expect([name, lost.filter(([, was]) => was && was !== '0')]).toEqual([name, []]);
      }
    }
  });
}, ['Asia/Kolkata', 'America/Los_Angeles']);

// Raises prices in the form and follows them into the stored subtotals and the total, while a line
// sold for nothing has to stay at nothing.
test('a new selling price reaches the total; what was on the house stays on the house', async () => {
  const { _id } = richBooking();
  // Sets the price as text, the way a typed amount stands in the form.
  const atPrice = <Line extends object>(lines: readonly Line[], sellingPrice: string) =>
    lines.map((line) => ({ ...line, sellingPrice }));
  const { before, after, form } = await edit(_id, ({ selectedPackage: sold, ...opened }) => {
    // Only the first add-on gets a new price. The others pass through untouched, among them the
    // cake.
    const [sight, ...others] = sold.additionalItems;
    const flights = atPrice(sold.flights, '30000');
    const additionalItems = [...atPrice(sight ? [sight] : [], '1200'), ...others];
    return { ...opened, selectedPackage: { ...sold, flights, additionalItems } };
  });
  // Prices the saved form once more for the total to expect. The service's `payments.totalAmount`
  // has to agree, though the body doesn't send that field.
  const { totalAmount, additionalCalculations } = priceForm(form, agency).result;
  expect(additionalCalculations.items.find(({ itemId }) => itemId === 'cake')).toMatchObject({ finalPrice: 0 });
  expect(after.payments?.totalAmount).toEqual(decimal(String(totalAmount)));
  // Five times the new price of 30000, as the seeded flights come to five in all.
  expect(after.selectedPackage?.pricing?.flightsSubtotal).toEqual(decimal('150000'));
  // The stays weren't edited, so pricing the booking again has to leave their subtotal where it
  // was.
  expect(after.selectedPackage?.pricing?.accommodationSubtotal).toEqual(
    before.selectedPackage?.pricing?.accommodationSubtotal,
  );
  // The parts have to add up to the stored sum. If one category's subtotal weren't sent, or were
  // out of date, the two sides would differ.
  const subtotals = TAXABLE_COMPONENT_KEYS.map((key) => readAmount(after.selectedPackage?.pricing?.[`${key}Subtotal`]));
  expect(subtotals.reduce((sum, subtotal) => sum + subtotal)).toBe(
    readAmount(after.selectedPackage?.pricing?.subtotalBeforeDiscount),
  );
  expect(after.selectedPackage?.pricing?.taxes?.tcs).toMatchObject({ applicable: true, rate: 5 });
});

// Follows one sale from quotation to booking, through a save, a second payment and a dearer line,
// and checks the total and what is left to pay on the way.
test('a quotation’s price holds as its booking is made, edited and paid, until a line gets dearer', async () => {
  const path = `/quotations/${SEEDED_QUOTATIONS.acceptedOnline.id}`;
  const quotation: QuotationRecord = (await api.get(path)).data.data;
  const total = packageTotal(primaryPackage(quotation) ?? {}) ?? 0;
  // One installment over the whole total, so the later payment has a single place to go.
  const installments = [{ installmentNumber: 1, label: 'All', dueDate: '2031-03-01', dueAmount: total, notes: '' }];
  const deposit = { amount: 5000, paymentMethod: 'upi', paymentDate: '2031-01-01' };
  const sale = { selectedPackageId: quotation.selectedPackageId, installments, initialPayment: deposit };
  // The conversion also books the deposit, so 5000 is already paid when the booking is first
  // opened.
  const { _id } = (await api.post(`${path}/convert`, sale)).data.data.booking;

  const { before, after } = await edit(_id, (form) => setIn(form, 'title', 'Kerala, booked'));
  // Collects the ids in order, so a line that was renewed, dropped or moved makes the two lists
  // differ.
  const idsOf = ({ selectedPackage: sold, tripDetails }: Booking) =>
    [sold?.accommodations, sold?.transportation, tripDetails?.passengers].flatMap((lines) =>
      (lines ?? []).map((line) => line._id),
    );
  expect(idsOf(after)).toEqual(idsOf(before));
  // The save must not touch what was paid: 5000 is still there, and the remainder is the total
  // less 5000.
  expect(computeAmounts(after)).toMatchObject({ total, paid: 5000, remain: total - 5000 });
  expect(priceForm(formFromBooking(after), agency).result.totalAmount).toBe(total);

  // Its id comes from the booking after the save, and the payment below refers to it.
  const [installment] = after.payments?.installments ?? [];
  await api.post('/payments', { bookingId: _id, installmentId: installment?._id, amount: 1000, status: 'completed' });
  // Opens the booking again after the payment, so this save starts from the state in which 6000
  // has been paid.
  const dearer = await edit(_id, (form) =>
    setIn(
      form,
      'selectedPackage.transportation',
      form.selectedPackage.transportation.map((line) => ({ ...line, sellingPrice: '90000' })),
    ),
  );
  const { totalAmount } = priceForm(dearer.form, agency).result;
  // Shows that the edit did raise the price. Without this, the next check could pass with the old
  // total.
  expect(totalAmount).toBeGreaterThan(total);
  // Paid is 5000 and 1000 together. The dearer line raises what remains and leaves the 6000 alone.
  expect(computeAmounts(dearer.after)).toMatchObject({ total: totalAmount, paid: 6000, remain: totalAmount - 6000 });
});

/**
 * A booking in older fields: `name` for `fullName`, `guestType` for `ageCategory`, `adults` on the
 * room itself, `day` for `dayNumber`, and texts as bare HTML. Amounts come as numbers, as decimals
 * and as text with thousands separators, such as '12,500', so the reading has to cope with all
 * three.
 */
const older: Booking = {
  title: 'Hampi in winter',
  status: 'confirmed',
  metadata: { leadTraveller: { name: 'Ritu Chaudhary' } },
  tripDetails: {
    destinations: ['Hampi'],
    passengers: [{ _id: 'p1', name: 'Ritu Chaudhary', guestType: 'adult', age: '41', email: null, phone: '' }],
  },
  selectedPackage: {
    accommodations: [
      {
        _id: 's1',
        supplierManagementId: 'w1',
        hotelName: 'Hampi River Camp',
        featureImageAssetId: 'asset-9',
        nights: [1, 2],
        costPrice: '12,500',
        sellingPrice: 15_000,
        rooms: [{ roomType: 'Tent', mealPlan: 'AP', adults: 3, costPricePerRoom: '6250', totalCostPrice: 12_500 }],
      },
    ],
    transportation: [{ _id: 't1', vehicleType: 'SUV', day: 2, costPrice: 3000, sellingPrice: 3600, quantity: 1 }],
    additionalItems: [
      { itemId: 1, name: 'Guide', category: 'service', unitPrice: 500, quantity: 2 },
      { itemId: 2, name: 'Ruins at dusk', category: 'monument', unitPrice: 200, sellingPrice: 300 },
    ],
    pricing: { subtotalBeforeTax: 19_900, totalAmount: '20,895' },
  },
  itinerary: {
    dayWiseProgram: [
      { day: 1, title: 'Arrival', featureImage: 'https://pictures.example/1.jpg', activities: [{ name: 'Walk' }] },
      { day: 2, title: 'Ruins' },
    ],
  },
  termsAndConditions: '<p>No refunds in <b>December</b></p>',
  inclusionsExclusions: { inclusions: '<ul><li>Meals</li></ul>' },
  cancellationPolicy: {
    rules: [
      { daysBeforeDeparture: 7, cancellationCharge: decimal('50') },
      { daysBeforeDeparture: 0, cancellationCharge: '1,250' },
    ],
  },
  payments: {
    installments: [{ _id: 'i1', amount: '20,895', paidAmount: decimal('5000'), percentage: decimal('100') }],
  },
};

// Opens the old booking before and after a save and compares the two forms for their meaning, then
// checks the stored record for the fields in use today.
test('a booking stored long ago means the same after a save, in today’s fields', async () => {
  const booking = stored(SEEDED_BOOKINGS.domestic.number);
  for (const field of Object.keys(booking)) if (field in older) delete booking[field as keyof Booking];
  // Removed by itself, because `older` has no currency and would leave the seeded one in place.
  // The last checks rely on its absence.
  delete booking.currency;
  // Replaces top-level fields whole, so nothing from inside the seeded trip or package is mixed
  // into the old one. The id stays, and the booking can still be read by it.
  Object.assign(booking, older);

  const { before, after } = await edit(booking._id, (form) => setIn(form, 'title', 'Hampi, once more'));
  // Narrows the days to three fields, because the save fills in defaults, such as meals, that the
  // old days didn't have.
  const shown = (form: BookingForm) => ({
    ...form,
    itinerary: form.itinerary.dayWiseProgram.map(({ dayNumber, title, image }) => ({ dayNumber, title, image })),
  });
  const [was, is] = [shown(formFromBooking(before)), shown(formFromBooking(after))];
  // The price that edits are measured against has to stay the same when the booking moves to the
  // newer fields.
  expect(is._pricing.baseline).toBe(was._pricing.baseline);
  // Both ways of storing a charge end as plain numbers, 50 and 1250, and the terms get a plain
  // text without their tags.
  expect(is).toMatchObject({
    title: 'Hampi, once more',
    itinerary: was.itinerary,
    cancellationPolicy: { rules: [{ cancellationCharge: 50 }, { cancellationCharge: 1250 }] },
    termsAndConditions: { formatted: older.termsAndConditions, plainText: 'No refunds in December' },
  });

  // Shows where the old values went. The room's `costPricePerRoom` of '6250' is now
  // `roomRatePerNight`, the text '41' is the number 41, and `day: 2` is a validity from 2 to 2.
  // The guide had just a `unitPrice` of 500, which now stands as both its cost and its selling
  // price.
  expect(after).toMatchObject({
    tripDetails: { passengers: [{ fullName: 'Ritu Chaudhary', ageCategory: 'adult', age: 41 }] },
    itinerary: { days: [{ dayNumber: 1, featureImage: 'https://pictures.example/1.jpg' }, { dayNumber: 2 }] },
    selectedPackage: {
      accommodations: [
        {
          costPrice: decimal('12500'),
          imageAssetId: 'asset-9',
          rooms: [{ roomRatePerNight: decimal('6250'), paxDistribution: { adults: 3 } }],
        },
      ],
      transportation: [{ validity: { startDay: 2, endDay: 2 } }],
      additionalItems: {
        services: [{ name: 'Guide', costPrice: decimal('500'), sellingPrice: decimal('500') }],
        miscellaneous: [{ name: 'Ruins at dusk', category: 'monument' }],
      },
      pricing: { subtotalBeforeDiscount: decimal('19900'), totalAmount: decimal('20895') },
    },
    payments: { installments: [{ dueAmount: decimal('20895'), percentage: 100 }] },
  });
  // Nothing is made up for what was never stored.
  expect(after.tripDetails).not.toHaveProperty('startDate');
  // The old traveller had null as email, which isn't carried into the saved booking.
  expect(after.tripDetails?.passengers?.[0]).not.toHaveProperty('email');
  // The form's other lines have a supplier status as text; a stay that had none must not get one
  // by being saved.
  expect(after.selectedPackage?.accommodations?.[0]).not.toHaveProperty('supplierStatus');
  // The flag is there because the payload turns it into a Boolean even if there is no currency.
  // The other fields had no value to send and stay out.
  expect(after.currency).toEqual({ exchangeRateLocked: false });
  // The category named the list, which the item now stands in.
  expect(after).not.toHaveProperty('selectedPackage.additionalItems.services.0.category');
});
