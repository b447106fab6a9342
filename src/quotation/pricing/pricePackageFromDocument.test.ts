/*
 * Prices whole packages, from the option to the stored block, and compares them with figures
 * worked out by hand. The price helper builds the tax, supply and margin contexts from one Quote,
 * because pricePackageFromDocument expects them ready made. Three shared quotes feed the larger
 * tests, and a test that varies one spreads it into a new object. The smaller tests cover
 * repricing from a stored block, decimal texts, the limits of a discount, and options with little
 * or nothing in them.
 */
import type { Jurisdiction } from '@/core/settings/MySettings';
import { marginContextFrom } from './marginScheme';
import type { PricingOption } from './PricingOption';
import { pricePackageFromDocument } from './pricePackageFromDocument';
import { pricingFingerprint } from './pricingFingerprint';
import { supplyContextFrom } from './tax/supplyCountry';
import { resolveTaxContext, type TaxSettings } from './tax/taxContext';
import type { TravellerCount } from './travellerPricing';

/**
 * Apart from the option, what is left out stays undefined, so a quote without a jurisdiction is
 * priced with no margin scheme.
 */
type Quote = {
  option: PricingOption;
  taxSettings?: TaxSettings;
  party?: TravellerCount;
  isB2B?: boolean;
  jurisdiction?: Jurisdiction;
  tripCountry?: string;
};

/**
 * The supply and margin contexts come from the same jurisdiction and trip country, so the two
 * cannot disagree about where the trip goes.
 */
function price({ option, taxSettings, party, isB2B, jurisdiction, tripCountry }: Quote) {
  return pricePackageFromDocument({
    opt: option,
    taxContext: resolveTaxContext([option], taxSettings),
    travellerCount: party,
    isB2B,
    supplyContext: supplyContextFrom(jurisdiction, tripCountry),
    marginContext: marginContextFrom(jurisdiction, tripCountry),
  });
}

// Three packages worked out by hand, line by line.

const goldenTriangle: Quote = {
  option: {
    accommodations: [
      { costPrice: '180000', sellingPrice: 220000 },
      { costPrice: { $numberDecimal: '95500.50' }, sellingPrice: '118400.25' },
    ],
    transportation: [
      {
        costPrice: 3200,
        sellingPrice: 4100,
        quantity: 9,
        driverAllowance: 2700,
        parkingTolls: 1850,
        nightHaltCharges: 0,
      },
    ],
    flights: [{ costPrice: 14350, sellingPrice: 15999.99, quantity: 3 }],
    additionalItems: {
      sightseeing: [{ itemId: 1, category: 'monument', quantity: 3, costPrice: '1100', sellingPrice: '1350' }],
      meals: [{ itemId: 2, mealType: 'dinner', quantity: 3, costPrice: '900', sellingPrice: '1200' }],
      services: [
        { itemId: 3, quantity: 2, costPrice: '2500', sellingPrice: '3200', markup: { value: '600', mode: 'manual' } },
      ],
    },
    pricing: {
      accommodationMarkup: { type: 'fixed', value: '5000', mode: 'manual' },
      discount: { type: 'percentage', value: '5', reason: 'Returning guest' },
      pricingRules: {
        childPricing: { infantPercentage: '10' },
        singleSupplement: { applicable: true, type: 'percentage', value: '25' },
      },
    },
  },
  taxSettings: { secondaryTax: { enabled: true, mode: 'flat', rate: 5, threshold: 400000 } },
  party: { adults: 2, children: 1, infants: 1 },
};

/**
 * Countries are written in several ways on purpose: "india", "IN" and "Thailand", and one airport
 * code in small letters. Lines without a country of their own fall to the trip's country, so the
 * 400,000 stay and the services count as supplied abroad.
 */
const thailandForPartner: Quote = {
  option: {
    accommodations: [
      { costPrice: 400000, sellingPrice: 480000 },
      { costPrice: 9000, sellingPrice: 12000, supplyCountry: 'india' },
    ],
    flights: [
      {
        costPrice: 28000,
        sellingPrice: 31000,
        quantity: 4,
        segments: [{ origin: { code: 'DEL' }, destination: { code: 'BKK' } }],
      },
      {
        costPrice: 5000,
        sellingPrice: 6000,
        quantity: 4,
        segments: [{ origin: { code: 'ixc' }, destination: { code: 'DEL' } }],
      },
    ],
    additionalItems: {
      services: [{ itemId: 1, costPrice: '60000', sellingPrice: '75000' }],
      permits: [{ itemId: 2, quantity: 4, costPrice: '1500', sellingPrice: '2000', supplyCountry: 'IN' }],
    },
    pricing: {
      discount: { type: 'fixed', value: '3000' },
      commission: {
        pricingModel: 'commissionable',
        basis: 'pre_tax',
        agentCommission: { type: 'percentage', value: '8' },
      },
    },
  },
  taxSettings: {
    primaryTax: { components: { permits: 18 } },
    secondaryTax: { enabled: true, mode: 'slab', rate: 5, upperRate: '20', threshold: 700000 },
  },
  party: { adults: 4 },
  isB2B: true,
  jurisdiction: { countryCode: 'IN', features: { placeOfSupply: true } },
  tripCountry: 'Thailand',
};

/**
 * Both taxes are switched on and the price is far above the levy's threshold of 1,000, so zero tax
 * in the result can be put down to the margin scheme.
 */
const britainAndFrance: Quote = {
  option: {
    accommodations: [
      { costPrice: 4000, sellingPrice: 5000 },
      { costPrice: 2000, sellingPrice: 2600, supplyCountry: 'France' },
    ],
    flights: [
      {
        costPrice: 200,
        sellingPrice: 250,
        quantity: 2,
        segments: [{ origin: { code: 'LHR' }, destination: { code: 'CDG' } }],
      },
    ],
  },
  taxSettings: { primaryTax: { enabled: true }, secondaryTax: { enabled: true, threshold: 1000 } },
  party: { adults: 2 },
  jurisdiction: { countryCode: 'GB', marginScheme: { applies: true, rate: 20, zone: ['GB'], zoneName: 'UK' } },
};

// Sightseeing and meals carry no tax here: of the add-ons, 7,000 of services less 5 % is 6,650,
// and 18 % of that is 1,197. The driver allowance and the tolls raise the transport cost, 3,200 ×
// 9 + 2,700 + 1,850 = 33,350, but not its selling value of 4,100 × 9 = 36,900.
test('discount, GST by component, flat levy, rounding and shares of a family', () => {
  const { result } = price(goldenTriangle);

  expect(result).toMatchObject({
    // 220,000 + 118,400.25 + 5,000 markup
    accommodationSubtotal: 343400.25,
    transportationSubtotal: 36900,
    flightsSubtotal: 47999.97,
    // 4,050 + 3,600 + 6,400 + 600 markup
    additionalSubtotal: 14650,
    subtotalBeforeDiscount: 442950.22,
    discountAmount: 22147.51,
    subtotalAfterDiscount: 420802.71,
    // 12 %, 5 %, 5 % and 18 % of 95 % of each value
    accTaxAmount: 39147.63,
    transTaxAmount: 1752.75,
    flightTaxAmount: 2280,
    servicesTaxAmount: 1197,
    totalGstAmount: 44377.38,
    totalBeforeTCS: 465180.09,
    // 5 % of the whole value before GST
    tcsAmount: 21040.14,
    totalTaxAmount: 65417.52,
    exactTotal: 486220.23,
    totalAmount: 486220,
    roundingAdjustment: -0.23,
    // costs 275,500.50 + 33,350 + 43,050 + 11,000
    profit: 57902.21,
  });
  // 486,220 over 2.8 adults; the supplement is in no total.
  expect(result.perPersonPricing).toEqual({
    pricePerAdult: 173650,
    pricePerChild: 121555,
    pricePerInfant: 17365,
    totalAdultPrice: 347300,
    totalChildPrice: 121555,
    totalInfantPrice: 17365,
  });
  // 25 % of the adult price of 173,650. The 2.8 adults above are two adults, a child at the
  // default 70 % and an infant at 10 %.
  expect(result.pricingRules.singleSupplement.amount).toBe(43412.5);
  expect(result.commission).toMatchObject({ applicable: false, pricingModel: 'net_rate', netAmountToOperator: 0 });
});

// The discount leaves 720,000 of 723,000, and each taxed line shrinks in that proportion: the
// Delhi night of 12,000 becomes 11,950.21, and 12 % of it is 1,434.02. The lines supplied abroad
// sell for 679,000, which shrinks to the 676,182.57 out of scope. The flight to Bangkok is among
// them although it starts at home.
test('a trip abroad for a partner: tax at home only, slab levy, commission', () => {
  const { result } = price(thailandForPartner);

  expect(result).toMatchObject({
    subtotalBeforeDiscount: 723000,
    subtotalAfterDiscount: 720000,
    // On the Delhi night, the Chandigarh flight and the visas, each less its part of the discount
    accTaxAmount: 1434.02,
    flightTaxAmount: 1195.02,
    servicesTaxAmount: 0,
    addonTaxAmounts: { permits: 1434.02 },
    totalGstAmount: 4063.06,
    outOfScopeAmount: 676182.57,
    placeOfSupply: { homeCountry: 'IN', tripCountry: 'TH' },
    // 5 % of 700,000 and 20 % of 20,000
    tcsAmount: 39000,
    totalAmount: 763063,
    roundingAdjustment: -0.06,
    // 116,000 less discount and commission
    profit: 55400,
  });
  // With the basis "pre_tax", 8 % is taken of the 720,000 before tax. The agent's price stays at
  // 763,063, and the operator keeps that less the 57,600.
  expect(result.commission).toMatchObject({
    applicable: true,
    baseAmount: 720000,
    agentCommission: { amount: 57600 },
    netAmountToAgent: 763063,
    netAmountToOperator: 705463,
  });
});

// The profit is what is left of the margin after its VAT: 1,700 - 177.08 = 1,522.92. Of the costs,
// the French stay of 2,000 and the two seats to Paris at 200 lie outside the zone, which leaves
// 4,000 of 6,400 inside.
test('a margin scheme adds no tax to the price and finds the VAT in the margin', () => {
  const { result, pricing } = price(britainAndFrance);

  expect(result).toMatchObject({ totalGstAmount: 0, tcsAmount: 0, totalAmount: 8100, profit: 1522.92 });
  expect(pricing.taxes.margin).toEqual({
    applicable: true,
    rate: 20,
    zone: 'UK',
    sellingAmount: '8100',
    costAmount: '6400',
    marginAmount: '1700',
    inZoneShare: 0.625,
    taxableMargin: '1062.5',
    vatDue: '177.08',
    isLoss: false,
  });
  expect(pricing.taxes.gst.applicable).toBe(false);
});

// The cost is 0, so the whole 600 is margin. At home all of it is taxed, 600 × 20 / 120 = 100; in
// France, outside the zone, none of it is.
test.each([
  ['at home', undefined, { inZoneShare: 1, vatDue: '100' }],
  ['abroad', 'France', { inZoneShare: 0, vatDue: '0' }],
])('without costs the margin of a trip %s is taxed by its country', (_name, tripCountry, expected) => {
  const option = { accommodations: [{ sellingPrice: 600 }] };
  expect(price({ ...britainAndFrance, option, tripCountry }).pricing.taxes.margin).toMatchObject(expected);
});

// Guards against a price that drifts when a saved package is opened again with the same settings.
test.each([
  ['golden triangle', goldenTriangle],
  ['thailand', thailandForPartner],
  ['britain', britainAndFrance],
])('the stored block of %s prices the package the same again', (_name, quote) => {
  const { pricing } = price(quote);
  const reopened = price({ ...quote, option: { ...quote.option, pricing } });

  // The fingerprint compares the amounts charged to the cent; the equality below it also covers
  // the modes, rates, labels and margin figures of the block.
  expect(pricingFingerprint(reopened.pricing)).toBe(pricingFingerprint(pricing));
  expect(reopened.pricing).toEqual(pricing);
});

// Both meals have an id, without which their manual markups would be ignored. A subtotal as tiny
// as the one left here would turn into exponent notation if it were simply made into a string.
test('the stored block holds plain decimal texts', () => {
  const meals = [
    { itemId: 1, costPrice: '0.1', markup: { value: '0.2', mode: 'manual' }, unitPrice: '0.1' },
    { itemId: 2, costPrice: '0', sellingPrice: '0', markup: { value: '-0.3', mode: 'manual' } },
  ];
  const { pricing } = price({ option: { additionalItems: { meals }, pricing: { taxes: { otherTaxes: ['cess'] } } } });

  // 0.1 + 0.2 - 0.3 leaves 5.6e-17.
  expect(pricing.mealsSubtotal).toBe('0');
  // The markups of the add-ons are added up in one block, meals included, and the sum is stored
  // unrounded: 0.2 - 0.3 in binary floating point gives exactly this text.
  expect(pricing.servicesMarkup).toEqual({ type: 'fixed', value: '-0.09999999999999998', mode: 'manual' });
  expect(pricing.additionalItemsMarkup.map(({ markupValue }) => markupValue)).toEqual(['0.2', '-0.3']);
  expect(pricing.taxes.otherTaxes).toEqual(['cess']);
  expect(pricing.taxes).not.toHaveProperty('margin');
});

// A discount stays between zero and the price, so the value after it can be neither negative nor
// above 10,000. The unknown type has a usable value of 500, which must not be taken off.
test.each([
  ['a percentage above 100', { type: 'percentage', value: 150 }, 10000],
  ['an amount above the price', { type: 'fixed', value: '12000' }, 10000],
  ['a negative discount', { type: 'fixed', value: -500 }, 0],
  ['an unknown type', { type: 'voucher', value: 500 }, 0],
])('%s', (_name, discount, discountAmount) => {
  const { result } = price({ option: { accommodations: [{ sellingPrice: 10000 }], pricing: { discount } } });
  expect(result).toMatchObject({ discountAmount, subtotalAfterDiscount: 10000 - discountAmount });
});

// Add-ons may also come as one flat list with a category on each. The first line sells at 2 × 500
// = 1,000 untaxed, and the service adds 18 % of 1,000. Without a cost price the unit price serves
// as cost, which gives 1,000 + 800 = 1,800.
test('an add-on of an unknown category is sold untaxed', () => {
  const additionalItems = [
    { category: 'Meals', quantity: 2, unitPrice: 500 },
    { category: 'service', costPrice: 0, sellingPrice: 1000, unitPrice: 800 },
  ];
  const { result } = price({ option: { additionalItems } });
  // Only the service is taxed; its cost of 0 gives way to the unit price.
  expect(result).toMatchObject({ additionalSubtotal: 2000, totalGstAmount: 180, additionalCostPrice: 1800 });
});

// With a price of zero and no party, the margin percentage and the adult price must come out as 0,
// not as NaN from a division.
test('an empty option costs nothing', () => {
  const { result, pricing } = price({ option: {} });
  expect(result).toMatchObject({ totalAmount: 0, profitMarginPct: 0, hasDiscount: false, tcsApplicable: false });
  expect(result.perPersonPricing.pricePerAdult).toBe(0);
  expect(pricingFingerprint(pricing)).toBe(pricingFingerprint(null));
  // Pins the layout of the text: 21 amounts, then the commission flag and the pricing model. An
  // amount added to the fingerprint must be counted here too.
  expect(pricingFingerprint(null)).toBe([...Array(21).fill('0.00'), 'false', 'net_rate'].join('|'));
});
