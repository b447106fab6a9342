/*
 * Runs a quote through `priceCatalogSelection` and hands the result to `buildCatalogRoomLine`, as
 * one request with shared nights, count, markup and conversion. The expected figures follow from a
 * factor of 100 and a markup of 10%, so a wrong step shows in the digits.
 */
import { calculateRoomLineTotals } from '../rates/calculateRoomLineTotals';
import { priceCatalogSelection } from '../rates/priceCatalogSelection';
import type { QuotedMealPlan, QuotedRoom, RoomRateQuote } from '../rates/RoomRateQuote';
import { makeToBase } from '../rates/resolveRateFx';
import type { EffectiveMarkup } from '../rates/resolveRoomMarkup';
import { buildCatalogRoomLine } from './buildCatalogRoomLine';

/**
 * 25 is the mean of the four nightly prices, one of which is text on purpose.
 */
const plan: QuotedMealPlan = {
  plan: 'CP',
  avgPrice: 25,
  perNightPricing: [{ price: 10 }, { price: '20' }, { price: 30 }, { price: 40 }],
  extraBed: { avgAdult: 5, avgChild: 0 },
  childNoBed: { perChild: 3 },
  occupancyRates: { single: 18 },
};
const quoted: QuotedRoom = { roomId: 'r1', currency: 'USD', mealPlans: [plan] };
const quote: RoomRateQuote = { rooms: [quoted] };
const selectedRoom = {
  _id: 'r1',
  roomType: 'Deluxe',
  capacity: { maxAdults: 3, maxTotalOccupancy: 4 },
  mealPlans: [
    { plan: 'CP', basePrice: 24 },
    { plan: 'AP', basePrice: 0 },
  ],
};
const markup: EffectiveMarkup = { percentage: 10, flatPerNight: 0, source: 'package' };
const rateFx = { status: 'convertible', factor: 100 } as const;
const toBase = makeToBase(rateFx);

/** Two rooms on the second and third night of a stay on nights 3 to 6. */
function select(pricingData: RoomRateQuote | null, effectiveMarkup = markup) {
  // Nights 4 and 5 are the second and third of the stay, so they take the prices 20 and 30, not
  // the first two.
  const selectedNights = [4, 5];
  const shared = { roomId: 'r1', roomCount: 2, selectedNights, pricingData, effectiveMarkup, toBase };
  const calc = priceCatalogSelection({ ...shared, mealPlan: 'CP', stayNights: [3, 4, 5, 6], fallbackBasePrice: 24 });
  const line = buildCatalogRoomLine({
    ...shared,
    selectedRoom,
    selectedPlan: { plan: 'CP', basePrice: 24 },
    pricingCalculation: calc,
    rateCurrency: 'USD',
    rateFx,
    checkInDate: '2025-03-12',
    checkOutDate: '',
  });
  return { calc, line };
}
const withPlan = (fields: Partial<QuotedMealPlan>) => ({ rooms: [{ ...quoted, mealPlans: [{ ...plan, ...fields }] }] });

test('costs the chosen nights by their place in the stay', () => {
  // 2000 and 3000 for two rooms make 10,000, and 11,000 with 10% added. Over four room nights that
  // is 2500 and 2750.
  const { calc, line } = select(quote);
  expect(calc).toMatchObject({ baseRatePerNight: 2500, totalNights: 2, totalCost: 10_000, totalSelling: 11_000 });
  expect(calc.perNightBreakdown).toEqual([{ price: 2000 }, { price: 3000 }]);
  expect(line).toMatchObject({ roomRatePerNight: '2500', _sellingPerNight: '2750', nights: [4, 5] });
  // Working the totals out again from the finished line must give the same sums as the calculation
  // that it was built from.
  expect(line && calculateRoomLineTotals(line)).toMatchObject({ totalRoomCost: '10000', totalRoomSelling: '11000' });
});

test('a flat markup comes before the percentage, on the room alone', () => {
  // (2500 + 100) × 1.1 = 2860 for the room; the bed gets the percentage alone, 500 × 1.1 = 550.
  const { line } = select(quote, { ...markup, flatPerNight: 100 });
  expect(line).toMatchObject({ _sellingPerNight: '2860', _extraBedSellingPerBed: '550' });
});

test('a night without a price of its own costs the average', () => {
  // Night 5 has no third price and falls back to 25: (2000 + 2500) × 2 = 9000.
  expect(select(withPlan({ perNightPricing: [{ price: 10 }, { price: 20 }] })).calc.totalCost).toBe(9000);
  expect(select(withPlan({ perNightPricing: undefined })).calc.totalCost).toBe(10_000);
});

test('nothing is built while the rates load or lack the meal plan', () => {
  expect(select(null)).toMatchObject({ calc: { totalNights: 0, baseRatePerNight: 0 }, line: null });
  // The fallback base price still gives a rate to show, 24 × 100 = 2400, but the cost stays 0 and
  // so no line is made.
  expect(select(withPlan({ plan: 'MAP' }))).toMatchObject({
    calc: { baseRatePerNight: 2400, totalCost: 0 },
    line: null,
  });
});

test('the line holds the rate card in the base currency', () => {
  const supplements = [
    { code: 'levy', basis: 'per_room_night', amount: 2 },
    { code: 'service', basis: 'percentage', amount: 5 },
  ];
  // An amount of money is converted, 2 to 200, while a percentage stays 5. The unavailable extra
  // bed brings `maxExtraBeds` to 0.
  const { line } = select({ rooms: [{ ...quoted, extraBedInfo: { available: false } }], supplements });
  expect(line).toMatchObject({
    occupancy: 'quad',
    paxDistribution: { adults: 2 },
    occupancyRates: { single: 1800, double: 0 },
    extraBedChargePerBed: '500',
    childPolicy: { bandFrom: 3, bandTo: 11, noBedChargePerChild: '300', noBedSellingPerChild: '330' },
    catalogCapacity: { maxAdults: 3, maxExtraBeds: 0 },
    supplements: [{ amount: 200 }, { amount: 5 }],
    catalogMealPlans: [{ plan: 'CP', basePrice: 2400, seasonalAvgPrice: 2500 }],
    rateCardFxRate: 100,
    pricedForCheckIn: '2025-03-12',
    pricedForCheckOut: null,
  });
  // The child's bed averages 0, so no rate of its own is stored.
  expect(line).not.toHaveProperty('extraBedChildChargePerBed');
});
