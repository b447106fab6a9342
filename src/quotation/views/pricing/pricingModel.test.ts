/*
 * Checks the pricing figures end to end, from stored package and amendments to what the view
 * shows. Most cases start from one sold package, a stay that costs 80,000 and sells for 100,000,
 * and override the fields they are about. Amounts come in as numbers, strings and wrapped decimals
 * on purpose of coverage, since all three must read alike. The amendment reader and the exchange
 * rate text are also tested directly.
 */
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';

import type { ViewedPackage } from '../lines/ViewedPackage';
import { amendmentMoney } from './amendmentMoney';
import { exchangeRateText, pricingView } from './pricingModel';
import type { ViewedPricing } from './ViewedPricing';

/**
 * Mirrors how MongoDB's extended JSON writes a decimal, with the amount as a string inside an
 * object.
 */
const decimal = (amount: number) => ({ $numberDecimal: String(amount) });

/**
 * The overrides are merged one level deep: passing accommodations replaces the stay, and passing
 * taxes replaces the whole tax record. The pricing goes in through its own argument, since a
 * pricing inside the lines would be overwritten.
 */
const sold = (pricing: ViewedPricing = {}, lines: ViewedPackage = {}): ViewedPackage => ({
  accommodations: [{ hotelName: 'Lake Palace', costPrice: decimal(80_000), sellingPrice: 100_000 }],
  ...lines,
  pricing: {
    accommodationSubtotal: '100000',
    subtotalBeforeDiscount: decimal(100_000),
    totalAmount: 99_750,
    ...pricing,
  },
});

const change = (status: string, costImpact: BookingAmendment['costImpact'], totalTax = 0): BookingAmendment => ({
  status,
  costImpact,
  tax: { totalTax },
});

// Net selling is 95,000 + 10,300 - 300 = 105,000, and cost is 80,000 + 6,000 = 86,000. Gross
// profit is taken before the discount of 5,000, hence 24,000 against a net of 19,000. Tax is 4,750
// + 500. The pending change shows up in none of them.
test('approved and completed amendments come on top of a discounted package, but never on top of the contract', () => {
  const pkg = sold({
    discount: { type: 'fixed', amount: 5000 },
    subtotalAfterDiscount: 95_000,
    taxes: { gst: { applicable: true, rate: 5, amount: 4750 }, totalTaxAmount: 4750 },
  });
  const amendments = [
    change('approved', { totalSellingPrice: 10_300, totalCostPrice: 6000 }, 500),
    change('completed', { netChange: -300 }),
    change('pending', { totalSellingPrice: 70_000 }, 9000),
  ];
  const figures = pricingView({}, pkg, { amendments });
  expect(figures).toMatchObject({
    totalCost: 86_000,
    netSelling: 105_000,
    grossProfit: 24_000,
    netProfit: 19_000,
    totalAmount: 99_750,
    amendments: { count: 2, revenue: 10_000 },
    discount: { kind: 'Fixed amount' },
    tax: { total: 5250, note: 'GST 5% · on amendments too' },
  });
  // 19,000 of 105,000 is 18.095 percent.
  expect(figures.netMargin).toBeCloseTo(18.095);
  expect(figures.components.at(-1)?.items.map(({ detail }) => detail)).toEqual(['approved', 'completed · credit']);
  // A contract of 0 is a real amount and must not fall back to the stored 99,750.
  expect(pricingView({}, pkg, { amendments, contract: 0 }).totalAmount).toBe(0);
});

// The third row shows that a stored total of 0 beats both the unit price and the net change. In
// the fourth the cost is 0, because it is already counted among the expenses.
test.each([
  [{ sellingPrice: 500, costPrice: 300, quantity: 2 }, 1000, 600],
  [{ totalSellingPrice: decimal(900), totalCostPrice: decimal(700) }, 900, 700],
  [{ totalSellingPrice: 0, sellingPrice: 500, netChange: 40 }, 0, 0],
  [{ totalSellingPrice: 900, totalCostPrice: 700, costSource: 'expenses' }, 900, 0],
])('an amendment of %j earns %d and costs %d', (costImpact, revenue, cost) => {
  expect(amendmentMoney({ costImpact })).toEqual({ revenue, cost, tax: 0 });
});

// The allowance of 500 is added once, not per vehicle: 3,000 × 2 + 500 = 6,500, while selling is
// 4,000 × 2. The second vehicle would add 9,000 to the cost if its amendment mark were ignored.
test('a line that an amendment added is left out, and one that it removed stays', () => {
  const lines: ViewedPackage = {
    transportation: [
      {
        vehicleName: 'Innova',
        costPrice: 3000,
        sellingPrice: 4000,
        quantity: 2,
        driverAllowance: 500,
        cancelledByAmendmentId: 'a',
      },
      { vehicleName: 'Urbania', costPrice: 9000, sourceAmendmentId: 'a' },
    ],
    additionalItems: [
      { category: 'visa', description: 'Visa', costPrice: 200, quantity: 3, markup: { type: 'percentage', value: 10 } },
    ],
  };
  // Components without money are dropped, so the third place holds miscellaneous. The unknown
  // category "visa" lands there.
  const [, transport, other] = pricingView({}, sold({}, lines)).components;
  expect(transport?.items).toEqual([
    { name: 'Innova', detail: 'removed by amendment, credited below', cost: 6500, selling: 8000, qty: 2 },
  ]);
  expect(other).toMatchObject({ key: 'miscellaneous', cost: 600, items: [{ detail: '3×', markup: '10% markup' }] });
});

// The profit of 20,000 shrinks by 3,193.28 to 16,806.72. The cost share stays at 80, because the
// tax in the price is kept apart from costs.
test('what a margin scheme takes out of the price is no profit', () => {
  const figures = pricingView({}, sold({ taxes: { margin: { vatDue: '3193.28' } } }));
  expect(figures).toMatchObject({ netProfit: 16_806.72, costShare: 80, taxInPrice: 3193.28 });
  expect(figures.netMargin).toBeCloseTo(16.807);
});

// The stored adult price and the stored commission of 4,480 are out of date on purpose: ten
// percent of 64,800 is 6,480. The adult share of 27,257.78 is 73,596 / 2.7, two adults and a child
// at 0.7. The stay still costs 80,000, so the gross profit is -15,200 and the commission lowers it
// to -21,680.
test('shares and commission follow the price, and the commission is no profit', () => {
  const pkg = sold({
    calculationMethod: 'per_person',
    subtotalBeforeDiscount: 64_800,
    subtotalAfterDiscount: 64_800,
    totalAmount: 73_596,
    perPersonPricing: { pricePerAdult: '18517.04' },
    commission: {
      applicable: true,
      pricingModel: 'commissionable',
      basis: 'pre_tax',
      agentCommission: { type: 'percentage', value: '10', amount: '4480' },
    },
  });
  const party = { tripDetails: { travellerCount: { adults: 2, children: 1 } } };
  // The agent remits the total less the commission: 73,596 - 6,480 = 67,116. With the contract
  // below it is 76,296 - 6,480 = 69,816, the commission being unchanged.
  expect(pricingView(party, pkg)).toMatchObject({
    perPerson: { adult: 27_257.78 },
    trade: { commission: 6480, base: 64_800, remits: 67_116 },
    grossProfit: -15_200,
    netProfit: -21_680,
  });
  // A charged change is shared by all, and pays the partner nothing.
  expect(pricingView(party, pkg, { contract: 76_296 })).toMatchObject({
    perPerson: { adult: 28_257.78 },
    trade: { commission: 6480, remits: 69_816 },
  });
});

// The stay sells for 100,000, so a subtotal of 101,500 confirms the fixed 1,500 and one of 103,000
// turns it into 3,000. The third row reads the two flat fields instead of a record.
test.each<[ViewedPricing, string]>([
  [{ accommodationSubtotal: '101500', accommodationMarkup: { type: 'fixed', value: '1500' } }, '+1500 fixed'],
  // The booking has been priced again.
  [{ accommodationSubtotal: '103000', accommodationMarkup: { type: 'fixed', value: '1500' } }, '+3000 fixed'],
  [{ accommodationMarkupType: 'percentage', accommodationMarkupValue: decimal(12.5) }, '12.5% markup'],
  [{ accommodationMarkup: { type: 'fixed', value: '-200' } }, ''],
])('the markup %j reads "%s"', (pricing, text) => {
  expect(pricingView({}, sold(pricing)).components[0]?.markup).toBe(text);
});

// Without pricing the selling is 0 against a cost of 80,000, which is unpriced. A missing package
// costs nothing and therefore counts as priced. In floating point 0.1 + 0.2 is slightly above 0.3,
// so an unrounded profit would be a tiny loss.
test('only a package that costs something and sells for nothing is unpriced, and traces of a sum are no loss', () => {
  expect(pricingView({}, { ...sold(), pricing: null }).isPriced).toBe(false);
  expect(pricingView({}, null)).toMatchObject({ isPriced: true, components: [], netMargin: 0, profitShare: 100 });
  const even = sold({ subtotalBeforeDiscount: 0.3 }, { accommodations: [{ costPrice: 0.1 }, { costPrice: 0.2 }] });
  expect(pricingView({}, even)).toMatchObject({ isLoss: false, netProfit: 0 });
});

// Five percent of 105,000 is 5,250. A levy of 5,000 does not match, so the sum shown before it is
// not called its base.
test.each([
  [5250, true],
  [5000, false],
])('a levy of %d at 5%% was taken on 105,000: %s', (amount, isBase) => {
  const pkg = sold({ totalBeforeTCS: 105_000, taxes: { tcs: { applicable: true, rate: 5, amount } } });
  expect(pricingView({}, pkg).beforeTcs).toEqual({ label: 'TCS', amount: 105_000, isBase });
});

// The effective rate of 19.14 must win over the stored rate of 5.
test('a levy in slabs is named by what it comes to', () => {
  const tcs = { applicable: true, rate: 5, effectiveRate: 19.14, amount: 2_346_001.4 };
  expect(pricingView({}, sold({ taxes: { tcs } })).tax.note).toBe('TCS 19.14%');
});

// A rate of exactly 1 still gets two decimals; below it four significant digits are kept.
test('a small exchange rate keeps its digits', () => {
  expect([83.456, 1, 0.0045, 0.123_456].map(exchangeRateText)).toEqual(['83.46', '1.00', '0.0045', '0.1235']);
});

test('a return flight names where it goes', () => {
  const way = (from: string, to: string) => ({ origin: { code: from }, destination: { code: to } });
  // The flight has no price of its own, so the stored subtotal is what keeps its component from
  // being dropped. Start and end are the same airport, and the stop between them is what names the
  // trip.
  const pkg = sold(
    { flightsSubtotal: '9000' },
    { flights: [{ airlineName: 'IndiGo', segments: [way('DEL', 'GOI'), way('GOI', 'DEL')] }] },
  );
  const flights = pricingView({}, pkg).components.find(({ key }) => key === 'flights');
  expect(flights?.items.map(({ detail }) => detail)).toEqual(['DEL → GOI → DEL']);
});
