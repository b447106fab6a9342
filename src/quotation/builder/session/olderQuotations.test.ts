/*
 * Checks that quotations stored in older shapes can be opened, priced and saved without loss. One
 * fixture gathers many of those shapes and goes first through the hydrator alone, then through
 * opening an edit and building its payload. Further tests fix the tax rates used for older
 * options, what counts as a change, and when two values are held to be equal.
 */
import { AGENCY_CONTEXT as agency } from '@service/quotations/quotationDrafts';
import { looseEqual } from '@/core/values/looseEqual';
import type { QuotationRecord } from '../../data/QuotationRecord';
import { pricePackage } from '../../draft/pricePackage';
import { beginEdit } from './beginEdit';
import { changedPayload } from './changedPayload';
import { editPayload } from './editPayload';
import { hydrateQuotationDocument } from './hydrateQuotationDocument';
import { initialState } from './initialState';

/**
 * The shape in which MongoDB's extended JSON writes a Decimal128, so the fixture covers amounts
 * that are neither numbers nor plain texts.
 */
const decimal = ($numberDecimal: string) => ({ $numberDecimal });

/**
 * Several values are at odds on purpose of the checks below: two revision numbers, an 'adult' aged
 * 5, a check-out of 'soon', an option id that is a text, and add-ons in one flat list.
 */
const OLD = {
  _id: 'old',
  revisionNumber: 2,
  metadata: {
    revisionNumber: 4,
    customerId: 'c1',
    numberPrefix: 'KL',
    leadTraveller: { phone: 9_820_011_223 },
  },
  tripDetails: {
    travellers: [
      { name: 'Om', age: 5, ageCategory: 'adult' },
      { ageCategory: 'child', age: '' },
    ],
  },
  currency: {
    baseCurrency: 'INR',
    customerCurrency: 'inr',
    exchangeRate: 1,
    costCurrency: 'usd',
    costExchangeRate: decimal('83.25'),
  },
  paymentTerms: 'Pay at the desk',
  inclusionsExclusions: { inclusions: 'Breakfast', exclusions: { plainText: 'Tips' } },
  itinerary: { dayWiseProgram: [{ title: 'Arrival', image: 'fort.jpg', weather: 'fine' }] },
  webSettings: { showMeals: false, greeting: '', hero: null, appearance: { colorTheme: '' } },
  packageOptions: [
    {
      optionId: '1',
      policies: { visaNotes: {} },
      accommodations: [
        {
          checkInDate: '2025-03-10',
          checkOutDate: 'soon',
          rooms: [{ roomTypeId: 'r1', sellingRatePerNight: '', markupFlatPerNight: 0 }],
        },
      ],
      transportation: [{ day: 3, costPrice: decimal('2500.50'), customConfig: {} }, { description: ' Door 3 ' }],
      additionalItems: [
        { name: 'Thali', category: 'meal', markup: { value: 50 } },
        { name: 'SIM card', category: 'telecom', costPrice: 300 },
        { description: 'Tips' },
      ],
      pricing: {
        taxRate: 5,
        taxAmount: 2500,
        accommodationMarkupType: 'fixed',
        accommodationMarkupValue: 2000,
        subtotalBeforeTax: 50_000,
      },
    },
  ],
} as unknown as QuotationRecord;

test("an older quotation is read into today's shapes", () => {
  const state = hydrateQuotationDocument(initialState, OLD);
  // Only the named keys are compared. The child of 5 is counted as an adult here, as the hydrator
  // goes by the stored category.
  expect(state).toMatchObject({
    revisionNumber: 4,
    metadata: { customerId: 'c1', numberPrefixDefault: 'KL' },
    tripDetails: { travellerCount: { adults: 1, children: 1, infants: 0 } },
    currency: { costExchangeRate: 83.25 },
    paymentTerms: { structure: 'partial', bankDetails: 'Pay at the desk' },
    inclusionsExclusions: { inclusions: { plainText: 'Breakfast' }, exclusions: { formatted: 'Tips' } },
    itinerary: { days: [{ dayNumber: 1, featureImage: 'fort.jpg' }] },
  });
  // An exact comparison, unlike the one above, since the point is what is absent: the null `hero`
  // and the look with nothing but an empty theme.
  expect(state.webSettings).toEqual({ showMeals: false, greeting: '' });
  expect(state.packageOptions?.[0]).not.toHaveProperty('policies');
  // The line without a day is expected under day 1, so the days are 1 and 3. The one
  // `subtotalBeforeTax` has to reach `subtotalAfterDiscount`, and the single tax amount both the
  // GST and the total.
  expect(state.packageOptions?.[0]).toMatchObject({
    accommodations: [
      {
        checkInDate: '2025-03-10',
        checkOutDate: '',
        rooms: [
          {
            catalogRoomId: 'r1',
            _fromCatalog: true,
            roomRatePerNight: '0',
            sellingRatePerNight: undefined,
            markupFlatPerNight: '0',
          },
        ],
      },
    ],
    transportation: [
      { costPrice: '2500.50', customConfig: { calculationBase: { numberOfDays: 1 } } },
      { sellingPrice: '0' },
    ],
    transportDays: [{ day: 1 }, { day: 3 }],
    additionalItems: { meals: [{ markup: { type: 'fixed', value: '50', mode: 'calculated' } }] },
    pricing: {
      accommodationMarkup: { type: 'fixed', value: '2000' },
      subtotalAfterDiscount: '50000',
      taxes: { gst: { rate: 5, amount: '2500' }, totalTaxAmount: '2500' },
    },
  });
});

test('an older quotation opens as a draft, and a change of its package loses none of its add-ons', () => {
  const { draft, session } = beginEdit(OLD, null, agency);
  // The draft goes by age where the hydrated state went by category, so Om, aged 5, is a child
  // here. With no option besides the one that is open, `packages` is empty.
  expect(draft).toMatchObject({
    customer: { id: 'c1', name: 'Customer', type: 'b2c' },
    childAges: [null],
    travellers: [{ name: 'Om', ageCategory: 'child' }, { age: null }],
    currency: { customer: '', rate: '', costCurrency: 'USD', costRate: '83.25' },
    transportNotes: { 1: 'Door 3' },
    packages: [],
  });
  // Opening must not count as editing: the differences between older and current shapes may not
  // show up as changes.
  expect(editPayload(draft, session, agency).changed).toEqual([]);

  // Leaves out the third add-on, 'Tips'. The other two must survive the rebuilt option, with the
  // name of the uncategorised 'SIM card' now as its description.
  const { payload } = editPayload({ ...draft, extras: draft.extras.slice(0, 2) }, session, agency);
  expect(payload.packageOptions).toMatchObject([
    {
      optionId: '1',
      additionalItems: { meals: [{ name: 'Thali' }], miscellaneous: [{ description: 'SIM card', costPrice: '300' }] },
    },
  ]);
});

// The stay sells for 40000 and the guide for 10000. At 5% that makes 52500, and at a stored 0% it
// stays 50000. With no rate, 12% on the stay gives 44800 and 18% on the service 11800, together
// 56600.
test.each([
  [{ taxRate: 5 }, 52_500],
  [{ taxRate: 0 }, 50_000],
  [{}, 44_800 + 11_800],
])('an option that stores %j is priced at the tax rates of its time', (pricing, total) => {
  const accommodations = [{ rooms: [{ totalRoomCost: 40_000, totalRoomSelling: 40_000 }] }];
  const additionalItems = { services: [{ name: 'Guide', costPrice: 10_000, sellingPrice: 10_000 }] };
  const option = { optionId: 1, accommodations, additionalItems, pricing };
  const { draft } = beginEdit({ _id: 'old', packageOptions: [option] } as never, null, agency);
  expect(pricePackage(draft, agency).result.totalAmount).toBe(total);
});

test('only what is written counts as a change, and without a baseline all of it does', () => {
  // Each of these three differs from the baseline, yet none of them is written, so no change may
  // be reported.
  const formOnly = {
    ...initialState,
    planningMode: 'plan',
    hotelSearch: { searchQuery: 'Taj' },
    itinerary: { ...initialState.itinerary, isLoading: true },
  };
  expect(changedPayload(formOnly).changed).toEqual([]);
  // Without a baseline nothing can be shown to differ from what is stored, so the locked metadata
  // is left out of the payload but not listed as a locked change.
  const whole = changedPayload({ ...initialState, baseline: null }, { lockedFields: ['metadata'] });
  expect([whole.changed.length, whole.payload.metadata, whole.lockedChanged]).toEqual([20, undefined, []]);
});

// Texts equal numbers by value, '1e1' being 10, but two texts have to match as they are, so '10'
// and '10.0' differ. Empty text, null and a missing key are one; 0 and an empty list are not
// blank.
test.each([
  ['', null, true],
  [{ a: '' }, {}, true],
  ['1e1', 10, true],
  [true, 1, true],
  ['10', '10.0', false],
  [0, '', false],
  ['abc', 0, false],
  [[], {}, false],
  [[null], [], false],
  [{}, { a: [] }, false],
])('%j and %j say the same: %s', (a, b, same) => {
  // Compared both ways round, since the answer may not depend on which side is which.
  expect([looseEqual(a, b), looseEqual(b, a)]).toEqual([same, same]);
});
