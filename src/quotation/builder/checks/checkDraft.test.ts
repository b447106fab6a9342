/*
 * Pins down which issues checkDraft raises for a draft, their order, section, line and wording,
 * and the day that validUntilFor lets an offer stand until. Cases start from one complete draft,
 * `sound`, and change a few fields, mostly through `check`, which also fixes the agency and the
 * clock, so that an issue can be put down to the fields changed. Arrays are mostly compared with
 * toEqual, so a new issue or another order fails a test too. Second packages come from addPackage,
 * and switchPackage changes the open one, because an issue is worded and placed by whether its
 * package is open.
 */
import { AGENCY_CONTEXT as agency } from '@service/quotations/quotationDrafts';
import { describeInZones } from '@tests/describeInZones';
import { newHotel } from '@/models/stays/newHotel';
import { newCustomRoom } from '@/models/stays/rooming/seatRoom';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import { fromStored } from '@/models/transport/toEditorLine';
import { blankPricing } from '../../draft/DraftPricing';
import { blankDraft, type QuotationDraft } from '../../draft/QuotationDraft';
import { upgradeExtra } from '../../draft/upgradeDraft';
import { keptIssues } from '../frame/keptIssues';
import { addPackage, switchPackage } from '../packages/draftPackageOps';
import { countByTab } from './BuilderIssue';
import { checkDraft } from './checkDraft';
import { validUntilFor } from './validityWindow';

/**
 * Months count from 0, so this is 1 March 2026 at 10:00 local time. "Tomorrow" in the cases below
 * is therefore 2 March.
 */
const now = () => new Date(2026, 2, 1, 10);

/** Its balance is due on 19 April. */
const sound: QuotationDraft = {
  ...blankDraft(),
  customer: { id: 'c1', name: 'Asha', type: 'b2c' },
  destinations: ['Goa'],
  startDate: '2026-05-10',
  nights: 3,
  validUntil: '2026-03-15',
};
/**
 * The spread is shallow: a `policies` or `currency` passed here replaces the whole object of
 * `sound`. That is why a case that changes one part of the currency spreads the rest back in.
 */
const check = (fields: Partial<QuotationDraft>) => checkDraft({ ...sound, ...fields }, agency, now());

test('a blank draft lacks a customer, a validity and a departure', () => {
  // The fields of the blank draft replace those that `sound` had set, so the customer, the
  // validity and the departure are gone again.
  const { errors, warnings } = check(blankDraft());
  // The order counts here as well as the content. The wording of the trip error is left open by
  // objectContaining, while the other two are fixed word for word.
  expect(errors).toEqual([
    { section: 'customer', code: 'CUSTOMER_REQUIRED', message: 'Choose who this quotation is for.' },
    { section: 'details', code: 'VALIDITY_END_DATE_REQUIRED', message: 'Set how long this price is valid.' },
    expect.objectContaining({ section: 'trip', code: 'TRIP_START_REQUIRED' }),
  ]);
  // The sections customer, details and trip all count towards one tab, hence 3 for Overview and no
  // other key. Missing destinations only bring a warning, so they are not in that count.
  expect([warnings.map(({ code }) => code), countByTab(errors)]).toEqual([
    ['DESTINATIONS_RECOMMENDED'],
    { Overview: 3 },
  ]);
});

describeInZones(() => {
  // Each row changes `sound` and lists the codes expected. The valid-until rows walk along the
  // limits: 1 March is today and has expired, 2 March is the first day that passes, 19 April is
  // the due day and still passes, 20 April is past it. On the day of departure the departure code
  // replaces the payment code, so one day never brings both. In the last row the missing age hides
  // the age of 20, as childAgeErrors returns at the first null.
  test.each<[Partial<QuotationDraft>, string[]]>([
    [{ validUntil: '2026-03-01' }, ['VALIDITY_END_BEFORE_START', 'VALIDITY_EXPIRED']],
    [{ validUntil: '2026-03-02' }, []],
    [{ validUntil: '2026-04-19' }, []],
    [{ validUntil: '2026-04-20' }, ['VALIDITY_AFTER_FIRST_PAYMENT']],
    [{ validUntil: '2026-05-10' }, ['VALIDITY_AFTER_DEPARTURE']],
    // Its balance is due tomorrow, and a day later it is not.
    [{ startDate: '2026-03-23' }, []],
    [{ startDate: '2026-03-24' }, ['VALIDITY_AFTER_FIRST_PAYMENT']],
    [{ startDate: '2026-02-28' }, ['TRIP_START_IN_PAST', 'VALIDITY_AFTER_DEPARTURE']],
    [{ childAges: [null, 20] }, ['CHILD_AGE_MISSING']],
  ])('%j gives %j', (fields, codes) => {
    // Errors go before warnings, so a row gives the codes in that order but does not say which of
    // the two lists a code came from.
    const { errors, warnings } = check(fields);
    expect([...errors, ...warnings].map(({ code }) => code)).toEqual(codes);
  });

  // The columns are the departure, the day asked for and the day that results. A day before the
  // balance is due is kept, a later one is cut back: for 10 May the balance is due on 19 April, so
  // 1 April stays and 20 May becomes 19 April. When the balance is due by tomorrow it no longer
  // cuts, and the day before departure does: 15 March becomes 11 March for a departure on the
  // 12th. For a departure tomorrow the result is still tomorrow. Without a departure nothing cuts,
  // and an empty day stays empty.
  test.each([
    ['2026-05-10', '2026-04-01', '2026-04-01'],
    ['2026-05-10', '2026-05-20', '2026-04-19'],
    // The balance is due by tomorrow, as the deposit is.
    ['2026-03-12', '2026-03-15', '2026-03-11'],
    ['2026-03-23', '2026-03-15', '2026-03-15'],
    ['2026-03-24', '2026-03-15', '2026-03-03'],
    ['2026-03-02', '2026-03-15', '2026-03-02'],
    ['', '2026-05-20', '2026-05-20'],
    ['2026-05-10', '', ''],
  ])('for a departure on "%s" an offer until "%s" stands until "%s"', (startDate, asked, day) => {
    expect(validUntilFor(asked, { ...sound, startDate }, agency, now())).toBe(day);
  });
});

// One fault is planted for each source, and the expected order is that of the `errors` array in
// checkDraft.
test("errors run from the builder's own over the policies to the validator's", () => {
  // The age of 20 is over 17, the issue date is one day past the valid-until day of 15 March, the
  // charge is 120, and the cost currency is changed to USD with no rate given.
  const { errors } = check({
    childAges: [5, 20],
    issueDate: '2026-03-16',
    policies: {
      terms: '',
      bankDetails: '',
      schedule: [],
      cancellation: { policyType: 'standard', text: '', rules: [{ daysBeforeDeparture: 5, cancellationCharge: 120 }] },
    },
    currency: { ...sound.currency, costCurrency: 'USD' },
  });
  expect(errors.map(({ code }) => code)).toEqual([
    'CHILD_AGE_RANGE',
    'ISSUE_AFTER_VALIDITY',
    'CANCELLATION_INVALID',
    'COST_EXCHANGE_RATE_REQUIRED',
  ]);
  // The last error is the validator's, which shows that toIssue has given it a section the builder
  // knows.
  expect(errors.at(-1)).toMatchObject({
    section: 'currency',
    message: expect.stringContaining('Enter the rate so supplier costs'),
  });
});

test.each([
  ['Deluxe (5* +)', 'Deluxe (5* +)'],
  ['', 'Package 2'],
])('an issue of the package "%s" has its line while that is open, and else its label', (packageName, label) => {
  // A new hotel has no rooms and an empty extra has no name, so both a validator's error and one
  // of the builder's own arise in the same package. The extra comes first, since the builder's own
  // errors precede the validator's.
  const hotels = [{ ...newHotel(sound, 'custom'), hotelName: 'Taj' }];
  const second = { ...addPackage(sound, { copy: false }), packageName, hotels, extras: [upgradeExtra({})] };
  const issues = [
    { section: 'extras', code: 'EXTRA_INCOMPLETE', message: 'Item 1: give the item a name.' },
    {
      section: 'hotels',
      code: 'MIN_ROOM_REQUIRED',
      message: 'Taj: At least one room must be configured. Please add a room with type and occupancy details.',
    },
  ];
  // While the second package is open, its issues carry the line and no package.
  expect(check(second).errors).toEqual(issues.map((issue) => ({ ...issue, line: 0 })));
  // With the first package open instead, the same issues name the package in the message and carry
  // its id, 2, and the line is gone. A blank name falls back to "Package 2", by its place.
  expect(check(switchPackage(second, 1)).errors).toEqual(
    issues.map((issue) => ({ ...issue, message: `In ${label}: ${issue.message}`, packageId: 2 })),
  );
});

test('an empty package is warned of where there are others', () => {
  const transport = [fromStored({ vehicleType: 'SUV', day: 1, costPrice: 900, sellingPrice: 1000 })];
  // The transport line stays with the first package, and the added one starts without any because
  // nothing is copied. The added package is the open one, so its warning has no "In …" prefix.
  const { warnings } = check(addPackage({ ...sound, transport }, { copy: false }));
  expect(warnings).toEqual([
    {
      section: 'package',
      code: 'PACKAGE_EMPTY',
      message: 'This package is empty and has no price. Fill it, or remove it.',
    },
  ]);
  // A single package that is just as empty brings no warning at all.
  expect(check({}).warnings).toEqual([]);
});

test('a transfer with a cost and no selling price is warned of, at its place among the days', () => {
  const transport = [
    fromStored({ vehicleType: 'SUV', day: 3, costPrice: 900, sellingPrice: 1000 }),
    fromStored({ vehicleType: 'Sedan', day: 1, costPrice: 5000 }),
  ];
  expect(check({ transport }).warnings).toEqual([
    {
      section: 'transport',
      code: 'TRANSPORT_SELLING_BELOW_COST',
      line: 0,
      message: 'Sedan: Selling price (0) is below cost (5000) — this line loses money on every unit.',
    },
  ]);
});

test('an adjustment below zero has to be mended, unless an edit of something else found it so', () => {
  const markup = { accommodation: '', transportation: '-20,000', flights: '' };
  const transport = [fromStored({ vehicleType: 'SUV', day: 1, costPrice: 900, sellingPrice: 1000 })];
  // The line sells for 1,000 and the adjustment takes off 20,000, which leaves −19,000.
  const draft = { ...sound, transport, pricing: { ...blankPricing(), markup } };
  const message = 'Transportation: the adjustment of −₹20,000 takes the price below zero. Its lines sell for ₹1,000.';
  expect(checkDraft(draft, agency, now()).errors).toEqual([
    { section: 'pricing', code: 'ADJUSTMENT_BELOW_ZERO', message },
  ]);

  // Counts the pricing errors that remain when `draft` is edited into `edited`. A new subject
  // leaves the amounts alone, so the error is dropped and the count is 0. Doubling the transport
  // changes what the adjustment applies to, and as 2,000 less 20,000 is still below zero, the
  // count is 1.
  const codes = (edited: QuotationDraft) =>
    keptIssues(edited, agency, {}, draft).errors.filter(({ section }) => section === 'pricing').length;
  expect([codes({ ...draft, subject: 'Goa' }), codes({ ...draft, transport: [...transport, ...transport] })]).toEqual([
    0, 1,
  ]);
});

test('add-ons for fewer than travel, and rooms of other dates, are warned of', () => {
  const extras = [
    upgradeExtra({ name: 'Boat', category: 'sightseeing', perPerson: true, quantity: 2, cost: '5', sell: '6' }),
  ];
  const stay = { ...newHotel(sound, 'catalog'), hotelName: 'Taj' };
  // The later spreads win over the room that newCustomRoom makes. The room is priced for 10 to 13
  // April while the trip departs on 10 May, which makes its rates stale.
  const room: RoomLine = {
    ...newCustomRoom(stay, sound),
    ...{ roomType: 'Deluxe', catalogRoomId: 'd', pricedForCheckIn: '2026-04-10', pricedForCheckOut: '2026-04-13' },
    ...{ totalRoomCost: '100', totalRoomSelling: '120' },
  };
  const { warnings } = check({
    extras,
    hotels: [{ ...stay, rooms: [room] }],
    pax: { adults: 4, children: 0, infants: 1 },
  });
  // Other warnings may arise for this draft as well, so just these two are looked for. The party
  // is 4 because the infant is left out, and the add-on is for 2.
  expect(warnings.map(({ message }) => message)).toEqual(
    expect.arrayContaining([
      'Taj: Its rooms are still priced for other dates. Open them to refresh the rates.',
      'Boat: Priced per person for 2 people, but the party is 4 (infants excluded). Confirm this is intentional.',
    ]),
  );
});

describe('a trip abroad that is taxed as one at home, and the other way round', () => {
  const service = (sell: string) => upgradeExtra({ name: 'Event', category: 'services', quantity: 1, cost: '1', sell });
  const hotelIn = (supplyCountry: string) => ({ ...newHotel(sound, 'catalog'), hotelName: 'Taj', supplyCountry });
  // Keeps the two codes about tax at home and cuts each message at ", but", so the cases test the
  // reason and not the advice after it. The default item sells for 60,000, and `fields` may
  // replace it. `more` changes the agency, again as a shallow spread.
  const told = (fields: Partial<QuotationDraft>, more = {}) =>
    checkDraft({ ...sound, extras: [service('60000')], ...fields }, { ...agency, ...more }, now())
      .warnings.filter(({ code }) => ['TAXED_AT_HOME', 'LEVIED_AT_HOME'].includes(code))
      .map(({ section, message }) => `${section}: ${message.split(', but')[0]}`);
  const goesAbroad = (country: string) => [`trip: This trip goes abroad (${country})`];
  const dear = { extras: [service('900000')] };

  // A warning needs a known country abroad, a tax that would fall away and no choice made by the
  // user. The name is matched despite its small letter and trailing space, and a hotel's country
  // can stand in for an unknown place. A hotel at home is enough to silence the warning, as are an
  // empty package and a supply country that was chosen.
  test.each<[string, Partial<QuotationDraft>, string[]]>([
    ['a country', { destinations: ['maldives '] }, goesAbroad('Maldives')],
    ['a city with an airport', { destinations: ['Bali', 'Ubud'] }, goesAbroad('Indonesia')],
    ['only a hotel that is known', { destinations: ['Ubud'], hotels: [hotelIn('ID')] }, goesAbroad('Indonesia')],
    ['a city at home', { destinations: ['Hyderabad'] }, []],
    ['a night at home on the way', { destinations: ['Maldives'], hotels: [hotelIn('IN')] }, []],
    ['nothing that is known', { destinations: ['Ubud'] }, []],
    ['no country that can be chosen', { destinations: ['Mauritius'] }, []],
    ['no tax that would go', { destinations: ['Maldives'], extras: [] }, []],
    ['home, as somebody chose', { destinations: ['Maldives'], supplyCountry: 'IN' }, []],
  ])('GST: %s', (_name, fields, warnings) => {
    expect(told(fields)).toEqual(warnings);
  });

  // ₹45,000 is 5% of the 900,000 that the item in `dear` sells for.
  const charged = ['pricing: ₹45,000 TCS is charged'];
  // The destination alone is not recognised here, so the hotel in the first package is the sole
  // sign of a trip abroad.
  const bali = { ...sound, ...dear, destinations: ['Ubud'], hotels: [hotelIn('ID')] };
  // The added package has the expensive item but no hotel. The expected silence shows that the
  // hotels of the other packages are looked at too.
  const elsewhere = { ...addPackage(bali, { copy: false }), ...dear, supplyCountry: 'IN' };
  // The levy is warned of when nothing points abroad. One sign is enough to end the warning: a
  // supply country of NP, Kathmandu beside Delhi, or a hotel in another package. Bhutan counts as
  // abroad here although it can't be chosen, while Mauritius in the GST cases brings no warning
  // for that very reason. A levy with another label, or an agency in another country, is left out
  // as well.
  test.each<[string, Partial<QuotationDraft>, object, string[]]>([
    ['at home', dear, {}, charged],
    ['at home, as somebody chose', { ...dear, supplyCountry: 'IN' }, {}, charged],
    ['below the threshold', {}, {}, []],
    ['supplied abroad', { ...dear, supplyCountry: 'NP' }, {}, []],
    ['abroad in part', { ...dear, destinations: ['Delhi', 'Kathmandu'] }, {}, []],
    ['abroad by the hotel of another package', elsewhere, {}, []],
    ['to a country that can’t be chosen', { ...dear, destinations: ['Bhutan'], supplyCountry: 'IN' }, {}, []],
    ['another levy', dear, { taxSettings: { secondaryTax: { enabled: true, label: 'City tax' } } }, []],
    [
      'in another country',
      { ...dear, destinations: ['Dubai'] },
      { jurisdiction: { ...agency.jurisdiction, countryCode: 'AE' } },
      [],
    ],
  ])('TCS: %s', (_name, fields, more, warnings) => {
    expect(told(fields, more)).toEqual(warnings);
  });
});
