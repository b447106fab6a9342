/*
 * Runs small forms through buildQuotationPayload and compares the JSON that results. One helper
 * takes a whole form, the other wraps a single package option in an otherwise empty form, so the
 * tests of lines, add-ons and pricing go through the same entry point as the rest. The clock is
 * fixed, which makes the default dates exact. The empty form comes first, then currencies, older
 * forms and the contents of an option.
 */
import { buildQuotationPayload } from './buildQuotationPayload';
import type { PackageOptionForm } from './PackageOption';
import type { QuotationFormState } from './QuotationFormState';

/**
 * Default dates count from here: 7 days on is 9 March, and 30 days on is 1 April because March has
 * 31 days.
 */
const NOW = new Date('2026-03-02T09:15:00.000Z');
/**
 * The round trip through JSON drops the keys that hold undefined. The check that numberPrefix is
 * absent depends on it, since a key holding undefined would still count as a property.
 */
const write = (form: QuotationFormState) => JSON.parse(JSON.stringify(buildQuotationPayload(form, NOW)));
const writeOption = (option: PackageOptionForm) => write({ packageOptions: [option] }).packageOptions[0];

test('an empty form gives a complete document', () => {
  const none = { formatted: '', plainText: '' };
  // Currency comes out empty, and pdfSettings, sourceTemplate and declineReason are absent: these
  // have no default, unlike the sections that are filled in.
  expect(write({})).toEqual({
    status: 'draft',
    revisionNumber: 1,
    validityPeriod: { startDate: NOW.toISOString(), endDate: '2026-04-01T09:15:00.000Z' },
    metadata: {
      quotationType: 'b2c',
      quotationDate: NOW.toISOString(),
      subject: '',
      customerId: null,
      leadTraveller: { name: '', email: '', phone: '' },
    },
    tripDetails: {
      destinations: [],
      startDate: NOW.toISOString(),
      endDate: '2026-03-09T09:15:00.000Z',
      numberOfNights: 0,
      travellerCount: { adults: 1, children: 0, infants: 0 },
      travellers: [],
    },
    currency: {},
    packageOptions: [],
    selectedPackageId: null,
    itinerary: { aiGeneratedPrompt: '', days: [] },
    inclusionsExclusions: { inclusions: none, exclusions: none },
    termsAndConditions: none,
    internalNotes: none,
    paymentTerms: {
      structure: 'partial',
      advancePercentage: 30,
      advanceAmount: '0',
      balanceDueDate: null,
      balanceAmount: '0',
      installments: [],
      acceptedMethods: ['bank_transfer', 'upi'],
      bankDetails: '',
    },
    cancellationPolicy: { policyType: 'standard', policyText: '', rules: [] },
    workflow: {
      createdBy: null,
      updatedBy: null,
      approvedBy: null,
      approvedAt: null,
      sentAt: null,
      acceptedAt: null,
      declinedAt: null,
      convertedAt: null,
      linkedBookingId: null,
    },
    webSettings: {},
    isDeleted: false,
    deletedAt: null,
    deletedBy: null,
  });
});

// In the first case "inr" matches "INR" despite the letter case, so the rate of 83 goes and the
// lock falls back to false, while the code stays as typed. In the second a decimal object and a
// plain number both end as text, and "83.50" keeps its last zero.
test.each([
  [
    'the own currency has no rate',
    {
      baseCurrency: 'INR',
      customerCurrency: 'inr',
      exchangeRate: 83,
      exchangeRateLocked: true,
      costCurrency: 'INR',
      costExchangeRate: 1,
    },
    { baseCurrency: 'INR', customerCurrency: 'inr', exchangeRateLocked: false },
  ],
  [
    'rates are decimal text',
    {
      baseCurrency: 'INR',
      customerCurrency: 'USD',
      exchangeRate: { $numberDecimal: '83.50' },
      costCurrency: 'THB',
      costExchangeRate: 2.4,
    },
    {
      baseCurrency: 'INR',
      customerCurrency: 'USD',
      exchangeRate: '83.50',
      costCurrency: 'THB',
      costExchangeRate: '2.4',
    },
  ],
])('%s', (_name, currency, expected) => {
  expect(write({ currency }).currency).toEqual(expected);
});

test('a quotation of an older form keeps what it says', () => {
  // The prefix equals the default once trimmed, the days sit under their older name, and the first
  // traveller uses the older fields for name and age group. Age 0 must survive as a real age.
  const payload = write({
    metadata: { quotationType: 'b2b', numberPrefix: ' KT ', numberPrefixDefault: 'KT' },
    tripDetails: { travellers: [{ name: 'Anu', guestType: 'child', age: 0 }, { ageCategory: 'child' }] },
    itinerary: { dayWiseProgram: [{ day: 4, image: 'fort.jpg' }, { title: 'Rest' }] },
    termsAndConditions: { formatted: '<p>Tea &amp; snacks</p>' },
    workflow: { declineReason: { reason: null, comments: '', competitorPrice: '0' } },
    templateContext: { templateId: 't1' },
  });
  expect(payload.metadata).toMatchObject({ partnerReference: '' });
  expect(payload.metadata).not.toHaveProperty('numberPrefix');
  expect(payload.tripDetails).toMatchObject({
    travellerCount: { adults: 1, children: 1, infants: 0 },
    travellers: [{ fullName: 'Anu', age: 0, ageCategory: 'child' }, { ageCategory: 'child' }],
  });
  // The first day keeps its own number, 4. The second has none and takes its place in the list, 2,
  // not the number after 4.
  expect(payload.itinerary.days).toMatchObject([{ dayNumber: 4, featureImage: 'fort.jpg' }, { dayNumber: 2 }]);
  expect(payload.termsAndConditions.plainText).toBe('Tea & snacks');
  // Null and empty answers are dropped, but the text "0" counts as given.
  expect(payload.workflow.declineReason).toEqual({ competitorPrice: '0' });
  expect(payload.sourceTemplate).toEqual({ templateId: 't1' });
});

test('the lines of an option lose what only editors work with', () => {
  // The working price 4500 wins over the stored 4000, while the empty working price for the extra
  // bed gives way to 900. Two ages are listed for one child, so only the first, 5, is kept.
  const room = {
    _id: 'r1',
    view: 'sea',
    _sellingPerNight: '4500',
    sellingRatePerNight: '4000',
    _extraBedSellingPerBed: '',
    extraBedSellingPerBed: '900',
    paxDistribution: { adults: 2, children: 1, infants: 0, childAges: [5, 9] },
    childPolicy: { noBedChargePerChild: '100' },
  };
  // A quantity of 0 and an empty cost are there to show their replacements, 1 and "0". The day
  // number is text and has to come out as the number 3.
  const option = writeOption({
    accommodations: [{ hotelName: 'Sea View', rooms: [room], _open: true } as object],
    transportation: [{ strategy: 'per_km', quantity: 0, costPrice: '', supplyCountry: 'IN', _lineId: 'x' } as object],
    flights: [
      { _id: 'f1', _open: true, cabinClass: 'Business', dayNumber: '3', segments: [{ flightNumber: null }] } as object,
    ],
  });
  expect(option.accommodations).toEqual([
    {
      hotelName: 'Sea View',
      costPrice: '0',
      sellingPrice: '0',
      imageAssetId: '',
      imageBlobName: '',
      thumbnail: '',
      rooms: [
        {
          view: 'sea',
          sellingRatePerNight: '4500',
          extraBedSellingPerBed: '900',
          extraBedChargePerBed: '0',
          roomRatePerNight: '0',
          totalRoomCost: '0',
          totalRoomSelling: '0',
          imageAssetId: '',
          imageBlobName: '',
          roomImage: '',
          paxDistribution: { adults: 2, children: 1, infants: 0, childAges: [5] },
        },
      ],
    },
  ]);
  // The strategy per_km is written as disposal, and a line without days gets a validity of day 1
  // to day 1. The supply country stays, whereas the editor's _lineId goes.
  expect(option.transportation).toEqual([
    {
      strategy: 'disposal',
      vehicleType: 'Custom Vehicle',
      quantity: 1,
      costPrice: '0',
      sellingPrice: '0',
      supplyCountry: 'IN',
      validity: { startDay: 1, endDay: 1 },
    },
  ]);
  const place = { code: '', city: '' };
  // A flight keeps its _id, unlike the room above, but loses _open. Its bare segment gains both
  // places with empty codes and cities.
  expect(option.flights).toEqual([
    {
      _id: 'f1',
      tripType: 'one_way',
      cabinClass: 'economy',
      dayNumber: 3,
      quantity: 1,
      costPrice: '0',
      sellingPrice: '0',
      segments: [{ origin: place, destination: place, flightNumber: '', duration: '' }],
    },
  ]);
});

test('add-ons of one old list go to the lists of their categories', () => {
  // A museum belongs to sightseeing and an item without a category to miscellaneous; the transfer
  // ends up in none of the lists. The markup of 0 is a real value and is kept, while the one with
  // empty text is dropped.
  const { additionalItems } = writeOption({
    additionalItems: [
      { category: 'museum', name: 'Albert Hall', unitPrice: 1200, markup: { value: 0, type: 'amount' } },
      { category: 'meal', name: 'Dinner', costPrice: '800', markup: { value: '' } },
      { category: 'transfer', name: 'Bus' },
      { name: 'Porter', isOptional: true },
    ],
  });
  // Albert Hall has a unit price alone, so 1200 serves as its cost and, with nothing added, as its
  // selling price. The markup type "amount" becomes "fixed". Under miscellaneous the name moves to
  // the description and the unit is a booking, not a person.
  expect(additionalItems).toEqual({
    sightseeing: [
      {
        name: 'Albert Hall',
        category: 'museum',
        unitType: 'per_person',
        quantity: 1,
        costPrice: '1200',
        sellingPrice: '1200',
        markup: { type: 'fixed', value: '0', mode: 'calculated' },
        isOptional: false,
      },
    ],
    meals: [{ name: 'Dinner', unitType: 'per_person', quantity: 1, costPrice: '800', sellingPrice: '800' }],
    services: [],
    permits: [],
    miscellaneous: [{ description: 'Porter', unitType: 'per_booking', quantity: 1, costPrice: '0', sellingPrice: '0' }],
  });
});

test('an old pricing block gets its missing parts', () => {
  // Type and value stand in two separate fields here and must be joined into one markup record. No
  // mode is given, so "calculated" is expected.
  const { pricing } = writeOption({
    pricing: { accommodationMarkupType: 'fixed', accommodationMarkupValue: 500, totalAmount: { $numberDecimal: '99' } },
  });
  // Compares the listed fields alone, so the block may hold more. Flights had no markup at all and
  // get 0 per cent.
  expect(pricing).toMatchObject({
    accommodationMarkup: { type: 'fixed', value: '500', mode: 'calculated' },
    flightsMarkup: { type: 'percentage', value: '0', mode: 'calculated' },
    totalAmount: '99',
    mealsSubtotal: '0',
    taxes: { gst: { components: { miscellaneous: { rate: 0, amount: '0' } } }, tcs: { threshold: 700000 } },
    perPersonPricing: { totalInfantPrice: '0' },
    calculationMethod: 'per_person',
  });
});
