/*
 * Checks how edits to a transport line carry through to its prices, quantity and allowances. Most
 * cases start from one blank cab line with a few fields replaced, put the fixture vehicle on it by
 * way of its rate card, and compare only the fields that the edit should touch. Several expect the
 * very same object back, which pins down that an edit without effect makes no new line.
 */
import type { CatalogueVehicle } from '../vehicles/CatalogueVehicle';
import { costIsDerived, lineTotals, sellIsDerived } from './lineTotals';
import { settle } from './settle';
import { newTransport, type TransportLine } from './TransportLine';
import {
  withBasis,
  withManualCab,
  withService,
  withSpan,
  withStrategy,
  withTransferType,
  withVehicle,
} from './transportEdits';
import { baseRateCard, rateCardFrom } from './VehicleRateCard';

/**
 * Matches the three adults and the child of the blank line; its infant is not in this number.
 */
const PARTY = 4;
const blank = newTransport({ pax: { adults: 3, children: 1, infants: 1 } }, 1);
const cab = (fields: Partial<TransportLine> = {}): TransportLine => ({ ...blank, ...fields });

/**
 * The amounts come as number, string and decimal object on purpose, so that reading each form is
 * covered. There is no daily minimum here, so the 250 km expected further down come from the rate
 * card's own default.
 */
const innova: CatalogueVehicle = {
  _id: 'innova',
  name: 'Innova Crysta',
  type: 'SUV',
  capacity: 7,
  luggage: 4,
  ownershipType: 'supplier',
  supplier: { name: 'Hill Cabs' },
  pricing: {
    services: [
      { _id: 's1', name: 'Airport drop', costPrice: 900, sellingPrice: { $numberDecimal: '1200.50' } },
      { name: 'Old card', active: false },
    ],
    operationalRates: {
      distanceRate: { costPerKm: '12', sellingPerKm: 15 },
      driverAllowance: { costPerDay: 600 },
      nightHalt: { costPerNight: 300 },
    },
  },
};
/**
 * Four days hold three nights, which is why the allowances below come to 4 × 600 = 2400 and 3 ×
 * 300 = 900.
 */
const fourDays = { validityStartDay: 1, validityEndDay: 4 };

describe('settling', () => {
  const perDay = { strategyType: 'dayRate', validityStartDay: 2, validityEndDay: 4 } as const;

  test('a day rate sets its own side of the price; the other side stays as typed', () => {
    // Days 2 to 4 are three days, so the cost is 3 × 1500 = 4500. No selling rate is set, so that
    // price counts as typed.
    const line = settle(cab({ ...perDay, costRatePerDay: '1500', sellingPrice: '5200' }));
    expect(line).toMatchObject({ costPrice: '4500', sellingPrice: '5200' });
    expect([costIsDerived(line), sellIsDerived(line)]).toEqual([true, false]);
    expect(settle(cab({ ...perDay, validityEndDay: 2, costRatePerDay: '333.335' })).costPrice).toBe('333.34');
  });

  test('a price whose day rate was rounded keeps its cents until the rate or the days change', () => {
    // 5000 over three days was rounded to 1666.67, which multiplies back to 5000.01. Settling must
    // not put that in place of 5000; with a fourth day the price is worked out anew as 4 ×
    // 1666.67.
    const line = cab({ ...perDay, costRatePerDay: '1666.67', costPrice: '5000' });
    expect(settle(line).costPrice).toBe('5000');
    expect(settle({ ...line, validityEndDay: 5 }).costPrice).toBe('6666.68');
  });

  test('a distance is billed at the vehicle’s daily minimum or above', () => {
    const perKm = cab({
      strategyType: 'customRates',
      validityStartDay: 2,
      validityEndDay: 4,
      minKmPerDay: 250,
      costPricePerKm: '12',
      sellingPricePerKm: '15',
      costPrice: '700',
    });
    // Three days at 250 km make 750 km the least to bill: 750 × 12 = 9000 and 750 × 15 = 11250.
    // The 900 km of the next case lie above that and are billed as they are.
    expect(settle({ ...perKm, estimatedKm: '100' })).toMatchObject({ costPrice: '9000', sellingPrice: '11250' });
    expect(settle({ ...perKm, estimatedKm: '900' })).toMatchObject({ costPrice: '10800', sellingPrice: '13500' });
    // With no distance entered there is nothing to bill, so even the typed cost of 700 stays.
    expect(settle(perKm)).toBe(perKm);
  });
});

describe('a fleet vehicle', () => {
  test('brings its rates and allowances, and a second vehicle its own', () => {
    // The quantity of 3 falls back to 1, since a private line gets this one vehicle.
    const line = withVehicle(cab({ ...fourDays, quantity: 3 }), innova, baseRateCard(innova), PARTY);
    expect(line).toMatchObject({
      strategyType: 'serviceType',
      vehicleName: 'Innova Crysta',
      provider: 'Hill Cabs',
      quantity: 1,
      costPricePerKm: '12',
      minKmPerDay: 250,
      driverAllowance: '2400',
      nightHaltCharges: '900',
    });

    // Putting the same vehicle on again keeps the typed 1000. Another id drops the driver's
    // amounts and fills them from the card, but leaves the tolls.
    const set = { ...line, driverAllowance: '1000', parkingTolls: '150' };
    expect(withVehicle(set, innova, baseRateCard(innova), PARTY).driverAllowance).toBe('1000');
    expect(withVehicle(set, { ...innova, _id: 'other' }, baseRateCard(innova), PARTY)).toMatchObject({
      driverAllowance: '2400',
      parkingTolls: '150',
    });
  });

  test('without a name goes by make and model', () => {
    const nameless = { ...innova, name: '', make: 'Toyota', model: 'Innova' };
    expect(withVehicle(cab(), nameless, baseRateCard(innova), PARTY).vehicleName).toBe('Toyota Innova');
  });

  test('on a shared line sells seats and has no driver to pay', () => {
    // The two seats stay two although the party is four: the party's size only stands in for a
    // quantity of 0.
    const shared = cab({ transferType: 'sic', pricingBasis: 'per_person', strategyType: 'dayRate', quantity: 2 });
    const line = withVehicle({ ...shared, ...fourDays }, innova, baseRateCard(innova), PARTY);
    expect(line).toMatchObject({ strategyType: 'dayRate', quantity: 2, driverAllowance: null, nightHaltCharges: null });
  });

  test('is priced by the season where the season has prices', () => {
    // A 0 in the quote means that the season sets no such price, so the selling rate of 15 and the
    // 250 km come from the base card. Both seasons bear one name, under different keys, and it
    // must be listed once.
    const quote = {
      quotationReady: {
        customRates: { costPricePerKm: 14, sellingPricePerKm: 0, minKmPerDay: 0 },
        perDay: { costPrice: 2500, sellingPrice: 3000 },
      },
      effectivePricing: {
        summary: { seasonalDays: 2, totalDays: 4 },
        seasons: [{ name: 'Peak' }, { seasonName: 'Peak' }],
      },
    };
    const card = rateCardFrom(innova, quote);
    expect(card).toMatchObject({
      costPerKm: 14,
      sellPerKm: 15,
      minKmPerDay: 250,
      seasonal: true,
      seasonNames: ['Peak'],
    });
    // The inactive service is left out of the card.
    expect(card.services.map(({ _id }) => _id)).toEqual(['s1']);
    expect(rateCardFrom(innova, null)).toEqual(baseRateCard(innova));

    const line = cab({ ...fourDays, vehicleId: 'innova' });
    // The season's day rates over four days: 4 × 2500 and 4 × 3000.
    expect(withStrategy(line, 'dayRate', card)).toMatchObject({ costPrice: '10000', sellingPrice: '12000' });
  });
});

test('a service sets the prices of the line', () => {
  const [service] = baseRateCard(innova).services;
  const line = withService(cab(), service);
  // The service has no base cost price, so its cost price of 900 serves as the base too. Amounts
  // go through a number on the way, which turns 1200.50 into 1200.5.
  expect(line).toMatchObject({ serviceId: 's1', serviceBasePrice: '900', costPrice: '900', sellingPrice: '1200.5' });
  expect(withService(line, null)).toMatchObject({ serviceId: null, costPrice: '0', sellingPrice: '0' });
});

test('a cab typed in by hand keeps its prices and drops the vehicle', () => {
  // A name of blanks counts as none, so the line keeps the name of the vehicle it loses.
  const line = withManualCab({ ...withVehicle(cab(), innova, baseRateCard(innova), PARTY), costPrice: '800' }, ' ');
  expect(line).toMatchObject({
    strategyType: 'dayRate',
    vehicleId: null,
    vehicleName: 'Innova Crysta',
    costPrice: '800',
  });
  expect(line.luggage).toBeUndefined();
});

test('seats are sold per person, a private run per vehicle', () => {
  const perKm = cab({ strategyType: 'customRates', estimatedKm: '300', costPrice: '3600', driverAllowance: '600' });
  // Seats cannot be priced by distance, so the strategy turns flat and the price for the whole car
  // goes with it.
  const shared = withTransferType(perKm, 'sic', PARTY);
  expect(shared).toMatchObject({
    strategyType: 'flat',
    pricingBasis: 'per_person',
    quantity: PARTY,
    costPrice: '0',
    estimatedKm: '',
    driverAllowance: null,
  });
  // The line is shared already, so the party of 9 is ignored and the quantity stays.
  expect(withTransferType(shared, 'sic', 9)).toBe(shared);
  expect(withTransferType(shared, 'private', PARTY)).toMatchObject({ pricingBasis: 'per_vehicle', quantity: 1 });
});

// A quantity of 1 counts as not yet set and takes the party's size, while a 3 is taken as chosen.
// A group is always one unit.
test.each([
  ['per_person', 1, PARTY],
  ['per_person', 3, 3],
  ['per_group', 3, 1],
  ['per_vehicle', 3, 3],
] as const)('a basis of %s turns a quantity of %i into %i', (basis, before, after) => {
  expect(withBasis(cab({ quantity: before }), basis, PARTY).quantity).toBe(after);
});

test('people are not counted as vehicles', () => {
  const perPerson = cab({ pricingBasis: 'per_person', quantity: 3 });
  // Without this rule three travellers would turn into three vehicles.
  expect(withBasis(perPerson, 'per_vehicle', PARTY).quantity).toBe(1);
  expect(withBasis(perPerson, 'per_person', PARTY)).toBe(perPerson);
});

test('only another length of the line fills the allowances', () => {
  const card = baseRateCard(innova);
  const line = cab({ vehicleId: 'innova', validityStartDay: 2, validityEndDay: 4 });
  // Days 5 to 7 are as long as days 2 to 4, so the empty allowances stay empty. The last case
  // lifts day 0 to 1 and the end up to the start; a single day has no night to pay.
  expect(withSpan(line, 5, 7, card)).toMatchObject({ validityStartDay: 5, driverAllowance: null });
  expect(withSpan(line, 2, 5, card)).toMatchObject({ driverAllowance: '2400', nightHaltCharges: '900' });
  expect(withSpan(line, 0, -1, card)).toMatchObject({ validityStartDay: 1, validityEndDay: 1, nightHaltCharges: null });
});

test('an allowance that was agreed at 0 stays; a hired cab, stored so too, takes those of its fleet vehicle', () => {
  const card = baseRateCard(innova);
  // The text "0" is an amount and null is none, and only null gets filled from the card. With no
  // vehicle on the line withVehicle reads the 0 as unset.
  const agreed = cab({ ...fourDays, vehicleId: 'innova', driverAllowance: '0', nightHaltCharges: '0' });
  expect(withSpan(agreed, 1, 3, card)).toMatchObject({ driverAllowance: '0', nightHaltCharges: '0' });
  expect(withVehicle(agreed, innova, card, PARTY)).toMatchObject({ driverAllowance: '0', nightHaltCharges: '0' });
  expect(withVehicle({ ...agreed, vehicleId: null }, innova, card, PARTY)).toMatchObject({
    driverAllowance: '2400',
    nightHaltCharges: '900',
  });
});

test('the card’s allowances grow and shrink with the line, day by day; a typed one stays', () => {
  const card = baseRateCard(innova);
  const oneDay = withVehicle(cab(), innova, card, PARTY);
  // Each step must recognise the amount of the step before as the card's own, or the allowance
  // would stop at the first day's 600.
  const stretched = [2, 3, 4].reduce((line, end) => withSpan(line, 1, end, card), oneDay);
  expect(stretched).toMatchObject({ driverAllowance: '2400', nightHaltCharges: '900' });
  expect(withSpan(stretched, 1, 1, card)).toMatchObject({ driverAllowance: '600', nightHaltCharges: null });
  // 2000 is not what the card gives for four days, so it counts as typed, while the untouched
  // night amount shrinks to one night.
  expect(withSpan({ ...stretched, driverAllowance: '2000' }, 1, 2, card)).toMatchObject({
    driverAllowance: '2000',
    nightHaltCharges: '300',
  });

  // 33.1 has no exact binary form. If the product were stored or compared unrounded, 99.3 might
  // not be recognised as the card's amount and would not grow to 132.4.
  const converted = { ...card, driverPerDay: 33.1 };
  const threeDays = withSpan(cab({ vehicleId: 'innova' }), 1, 3, converted);
  expect(threeDays.driverAllowance).toBe('99.3');
  expect(withSpan(threeDays, 1, 4, converted).driverAllowance).toBe('132.4');
});

test('the extras are paid once and never sold', () => {
  const line = cab({
    quantity: 2,
    costPrice: '1500',
    sellingPrice: '2000',
    driverAllowance: '300',
    parkingTolls: '100',
  });
  // The quantity multiplies the prices but not the extras: 2 × 1500 + 400 = 3400 against 2 × 2000
  // = 4000, a margin of 600 or 15%.
  expect(lineTotals(line)).toEqual({ qty: 2, extras: 400, cost: 3400, sell: 4000, margin: 600, marginPct: 15 });
  // With nothing sold the percentage is 0, not a division by zero.
  expect(lineTotals(cab({ driverAllowance: '500' }))).toMatchObject({ cost: 500, margin: -500, marginPct: 0 });
});
