/*
 * These tests price whole stored bookings and check the amounts against sums done by hand. The
 * price helper runs the same round as the program: it reads settings from the stored block,
 * computes the price, then writes a new block from the result. The three sample bookings are
 * shared and are not changed, as the round-trip test builds a new object by spreading. Later tests
 * use small inline bookings for edge cases such as discounts above the price, missing subtotals
 * and blank quantities.
 */
import { marginContextFrom } from '@/quotation/pricing/marginScheme';
import { supplyContextFrom } from '@/quotation/pricing/tax/supplyCountry';
import { TAX_COMPONENT_LABELS } from '@/quotation/pricing/tax/taxComponents';

import type { BookingPackage } from '../BookingPackage';
import { bookingPricingSettings } from './bookingPricingSettings';
import { bookingPricingHash, bookingPricingUpdate, bookingTaxLabels, taxBreakdownText } from './bookingPricingUpdate';
import { computeBookingPricing } from './computeBookingPricing';

/**
 * Derived from the parameter of computeBookingPricing, so the supply, margin and commission
 * contexts keep the types that the calculation expects.
 */
type Contexts = Omit<Parameters<typeof computeBookingPricing>[0], 'selectedPackage' | 'settings'>;

/** Prices a stored package by its own settings. */
function price(booked: BookingPackage, contexts: Contexts = {}) {
  // No agency tax settings are passed, so a rate that the block lacks comes from the defaults of
  // taxRatesFromSettings. The tests below rely on 12 % for stays.
  const settings = bookingPricingSettings(booked.pricing, booked);
  const result = computeBookingPricing({ selectedPackage: booked, settings, ...contexts });
  const pricing = bookingPricingUpdate(booked.pricing, result, bookingTaxLabels(booked.pricing), settings);
  return { settings, result, pricing };
}

// Three bookings worked out by hand.

const weekendInJaipur: BookingPackage = {
  accommodations: [{ costPrice: '8000', sellingPrice: { $numberDecimal: '10000' } }],
  // Tolls are no cost of a booking.
  transportation: [{ costPrice: 2000, sellingPrice: 2500, quantity: 2, parkingTolls: 300 }],
  additionalItems: {
    sightseeing: [{ itemId: 7, category: 'monument', costPrice: '400', sellingPrice: '500', quantity: 2 }],
  },
  pricing: {
    accommodationSubtotal: '10500',
    subtotalBeforeTax: '15000',
    taxAmount: '900',
    discount: { type: 'percentage', value: '10', reason: 'Diwali' },
    taxes: {
      gst: {
        applicable: true,
        label: 'GST',
        components: { accommodation: { rate: 12 }, transportation: { rate: '5' }, sightseeing: { rate: 0 } },
      },
      tcs: { applicable: true, rate: 5, mode: 'slab' },
      otherTaxes: ['cess'],
    },
  },
};

/**
 * There is no gst block here, so the main tax counts as enabled and runs on default rates. One
 * stay names India as its own country of supply, which keeps it taxable at home although the trip
 * goes abroad.
 */
const weekInThailand: BookingPackage = {
  accommodations: [{ sellingPrice: 60000 }, { sellingPrice: 20000, supplyCountry: 'India' }],
  flights: [
    {
      costPrice: 27000,
      sellingPrice: 30000,
      quantity: 2,
      segments: [{ origin: { code: 'DEL' }, destination: { code: 'BKK' } }],
    },
  ],
  additionalItems: [{ itemId: 'visa', category: 'services', unitPrice: 5000 }],
  pricing: { discount: { type: 'fixed', value: 5000 }, taxes: { tcs: { applicable: true, rate: 5 } } },
};

/**
 * Sells for 6,500 at a cost of 5,000; the 10 % discount leaves 5,850. The levy has a label of its
 * own, which must survive into the stored reason.
 */
const weekendInLondon: BookingPackage = {
  accommodations: [{ costPrice: 4000, sellingPrice: 5000 }],
  transportation: [{ costPrice: 1000, sellingPrice: 1500 }],
  pricing: {
    discount: { type: 'percentage', value: 10 },
    taxes: { gst: { components: { accommodation: { rate: 20 } } }, tcs: { applicable: true, label: 'Levy', rate: 1 } },
  },
};

test('markup, discount and tax by component; the levy on the total after tax', () => {
  const { result, pricing } = price(weekendInJaipur);

  // The stored stay subtotal of 10,500 is 500 above the line's 10,000, and that difference becomes
  // the manual adjustment. With 2 × 2,500 for transport and 2 × 500 for the monument this gives
  // 16,500. The levy is 5 % of 16,209, so it is also charged on the tax.
  expect(result).toMatchObject({
    subtotalBeforeDiscount: 16500,
    discountAmount: 1650,
    subtotalAfterDiscount: 14850,
    // 12 % of 9,450 and 5 % of 4,500
    gstAmount: 1359,
    totalBeforeTCS: 16209,
    tcsAmount: 810.45,
    exactTotal: 17019.45,
    totalAmount: 17019,
    roundingAdjustment: -0.45,
    // 2,000 + 500 + 1,000 + 200 less the discount
    profit: 2050,
  });
  // A tenth of 14,850 is the partner's.
  const commission = { pricingModel: 'commissionable', agentCommission: { value: 10, amount: '900' } };
  // The commission is worked out afresh from its value: 10 % of 14,850 is 1,485, and 2,050 less
  // 1,485 is 565. The stored amount of 900 plays no part.
  expect(price(weekendInJaipur, { commission }).result.profit).toBe(565);
  // Sightseeing is listed at 0 % because the text goes by what was sold, not by what was taxed.
  expect(taxBreakdownText(result, TAX_COMPONENT_LABELS)).toBe('12% accommodation + 5% transportation + 0% sightseeing');
  expect(pricing).toMatchObject({
    accommodationSubtotal: '10500',
    accommodationMarkupValue: '500',
    accommodationMarkupMode: 'manual',
    discount: { type: 'percentage', value: '10', amount: '1650', reason: 'Diwali' },
    taxes: {
      gst: { rate: 9.15, amount: '1359', components: { transportation: { rate: 5, amount: '225' } } },
      tcs: { label: 'TCS', mode: 'slab', rate: 5, amount: '810.45', reason: 'TCS applicable' },
      otherTaxes: ['cess'],
      totalTaxAmount: '2169.45',
    },
    totalAmount: '17019',
  });
  // Both fields are in the sample's stored block, so this proves that they are dropped and not
  // just never written.
  expect(pricing).not.toHaveProperty('subtotalBeforeTax');
  expect(pricing).not.toHaveProperty('taxAmount');
});

test('abroad, only what is supplied at home is taxed', () => {
  const supplyContext = supplyContextFrom({ countryCode: 'IN', features: { placeOfSupply: true } }, 'Thailand');
  // After the discount the stays come to 77,241.38. Only the Indian one, 19,310.34, is taxed, and
  // the other 120,689.66 of the 140,000 is out of scope. The levy of 5 % still falls on the whole
  // 142,317.24.
  const { result, pricing } = price(weekInThailand, { supplyContext });

  // 145,000 less 5,000 leaves 28/29 of each price; a quarter of the stays is taxed at 12 %.
  expect(result).toMatchObject({
    gstAmount: 2317.24,
    outOfScopeAmount: 120689.66,
    totalBeforeTCS: 142317.24,
    tcsAmount: 7115.86,
    totalAmount: 149433,
    roundingAdjustment: -0.1,
  });
  expect(pricing.taxes?.gst).toMatchObject({
    outOfScopeAmount: '120689.66',
    placeOfSupply: { homeCountry: 'IN', tripCountry: 'TH' },
  });
});

test('a margin scheme adds neither tax nor levy, and keeps their terms', () => {
  const marginContext = marginContextFrom({
    countryCode: 'GB',
    marginScheme: { applies: true, rate: 20, zone: ['GB'], zoneName: 'UK' },
  });
  const { result, pricing } = price(weekendInLondon, { marginContext });

  // The profit is the margin of 850 less the 141.67 of VAT inside it. The customer pays 5,850 with
  // nothing added on top.
  expect(result).toMatchObject({ gstAmount: 0, tcsAmount: 0, totalAmount: 5850, profit: 708.33 });
  // Both taxes are marked as not applicable, yet their rates stay in the block. The levy's reason
  // follows the setting it was priced with, so it is filled in even where the amount is 0.
  expect(pricing.taxes).toMatchObject({
    // A sixth of 5,850 less 5,000
    margin: { zone: 'UK', rate: 20, marginAmount: '850', vatDue: '141.67' },
    gst: { applicable: false, components: { accommodation: { rate: 20, amount: '0' } } },
    tcs: { applicable: false, rate: 1, amount: '0', reason: 'Levy applicable' },
  });
});

test.each([
  ['Jaipur', weekendInJaipur],
  ['Thailand', weekInThailand],
  ['London', weekendInLondon],
])('the stored block of %s prices the booking the same again', (_name, booked) => {
  const first = price(booked);
  // The second round reads only what the first one wrote. For Jaipur the subtotal is again 10,500
  // over lines of 10,000, so the adjustment comes out as 500 once more and is not added twice. No
  // contexts are passed, so Thailand and London are priced here without place of supply or margin
  // scheme.
  const again = price({ ...booked, pricing: first.pricing });

  expect(again.pricing).toEqual(first.pricing);
  expect(bookingPricingHash(again.result)).toBe(bookingPricingHash(first.result));
});

test.each([
  ['a percentage above 100', { type: 'percentage', value: 120 }],
  ['an amount above the price', { type: 'fixed', value: '12000' }],
])('%s leaves money to give back', (_name, discount) => {
  const { result } = price({ accommodations: [{ sellingPrice: 10000 }], pricing: { discount } });
  // Both discounts come to 12,000 on a price of 10,000. Nothing is cut off at zero: the tax
  // follows the net amount below it, 12 % of -2,000 being -240.
  expect(result).toMatchObject({ subtotalAfterDiscount: -2000, gstAmount: -240, totalAmount: -2240 });
});

test.each([
  ['10500', 'manual', 500],
  [9800, 'manual', -200],
  [10000, 'calculated', 0],
  [0, 'calculated', 0],
])('a stored subtotal of %p over stays that sell for 10,000', (accommodationSubtotal, mode, manualAdjustment) => {
  const pricing = { accommodationSubtotal };
  const settings = bookingPricingSettings(pricing, { accommodations: [{ sellingPrice: 10000 }] });
  // A subtotal of 0 counts as not stored. Read as a real price, it would turn into an adjustment
  // of -10,000 and give the stay away.
  expect(settings.accommodation).toEqual({ mode, manualAdjustment });
  // Without stays the stored subtotal is ignored, or else its full amount would be charged as a
  // markup on nothing.
  expect(bookingPricingSettings(pricing, {}).accommodation.manualAdjustment).toBe(0);
});

test('quantities and the prices of add-ons', () => {
  const { result } = price({
    flights: [{ sellingPrice: 100 }, { sellingPrice: 100, quantity: '' }, { sellingPrice: 100, quantity: '3' }],
    additionalItems: [
      // No price of its own: the unit price.
      { itemId: 1, category: 'service', costPrice: 0, sellingPrice: 700, unitPrice: 500, quantity: 2 },
      // Sold, but in no tax category.
      { itemId: 2, category: 'transfer', unitPrice: 50 },
      // Though of one id, each has a markup of its own.
      { itemId: 3, unitPrice: 10, markup: { mode: 'manual', value: 5 } },
      { itemId: 3, unitPrice: 10, markup: { mode: 'manual', value: '1' } },
    ],
  });
  // A missing quantity is one unit but a blank one is none, so the flights sell for 100 + 0 + 300.
  // The add-ons sell for 2 × 700, 50, 15 and 11. The transfer's 50 is in the subtotal of 1,476 but
  // in neither component, and the cost of 1,070 takes the unit prices: 1,000 + 50 + 10 + 10.
  expect(result).toMatchObject({
    flightsSubtotal: 400,
    additionalSubtotal: 1476,
    additionalCostPrice: 1070,
    componentAmounts: { services: 1400, miscellaneous: 26 },
  });
});

test('an empty booking costs nothing', () => {
  const { result } = price({});
  expect(result).toMatchObject({ totalAmount: 0, roundingAdjustment: 0, hasDiscount: false, profit: 0 });
  expect(taxBreakdownText(result, TAX_COMPONENT_LABELS)).toBe('');
});
