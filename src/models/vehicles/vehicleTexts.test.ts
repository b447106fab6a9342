/*
 * Checks the functions that turn a vehicle into titles, chips, document rows, photos and prices.
 * Each case gives only the fields it depends on, and the cases with readable dates pass their own
 * `now`, so the day of the run does not matter.
 */
import type { CatalogueVehicle } from './CatalogueVehicle';
import { complianceRecordedCount, complianceRows, complianceSignal } from './compliance';
import { seasonModes, seasonOf } from './seasonalPrices';
import { vehicleCover, vehicleGallery } from './vehicleGallery';
import { marginOf, rateRows, serviceLimits, vehiclePriceHeadline } from './vehiclePrices';
import { vehicleStateChips } from './vehicleStateChips';
import { vehicleProvider, vehicleShareText, vehicleTitle } from './vehicleTexts';

/**
 * `_id` is the one required field; `more` comes last and can replace it.
 */
const vehicle = (more: Partial<CatalogueVehicle> = {}): CatalogueVehicle => ({ _id: 'v1', ...more });

test('a vehicle is named by what is known of it', () => {
  // A name of blanks counts as none, so make and model step in.
  expect(vehicleTitle(vehicle({ name: '  ', make: 'Toyota', model: 'Innova' }))).toBe('Toyota Innova');
  expect(vehicleTitle(vehicle())).toBe('Unnamed vehicle');
  expect(vehicleProvider(vehicle({ ownershipType: 'supplier' }))).toBe('Supplier');
  // A named provider wins over the wording for the ownership type.
  expect(vehicleProvider(vehicle({ ownershipType: 'own', provider: 'City Cabs' }))).toBe('City Cabs');
  expect(vehicleProvider(vehicle())).toBe('Own fleet');
  const known = { make: 'Toyota', model: 'Innova', year: 2023, capacity: 7, luggage: 1, ac: true, fuelType: 'Diesel' };
  // The title already says make and model, so only the year is added to it. The empty feature is
  // dropped.
  expect(vehicleShareText(vehicle({ ...known, features: ['Wi-Fi', ''] }))).toBe(
    'Toyota Innova · 2023\n7 seats · 1 bag · AC · Diesel\nFeatures: Wi-Fi',
  );
  // The vehicle has a name of its own here, so make and year move to the second line.
  expect(vehicleShareText(vehicle({ name: 'Big one', make: 'Force', year: 2021 }))).toBe('Big one\nForce · 2021');
});

// The tone is checked with the label because Unavailable is an error alone but neutral beside
// Inactive.
test.each([
  [{ archived: true, active: false, available: false }, ['Archived default']],
  [{ active: false, available: false }, ['Inactive warning', 'Unavailable default']],
  [{ available: false }, ['Unavailable error']],
  [{ active: false }, ['Inactive warning']],
  [{}, ['Available success']],
])('%j shows %j', (flags, chips) => {
  expect(vehicleStateChips(vehicle(flags)).map(({ label, tone }) => `${label} ${tone}`)).toEqual(chips);
});

test('the photo with the lowest order is the cover', () => {
  // The last image has no order, counts as 0 and so comes first; its key ends in 2, its stored
  // position.
  const images = [{ url: 'https://x/1.jpg', displayOrder: 2 }, { assetId: 'a', label: 'Side', displayOrder: 1 }, {}];
  expect(vehicleGallery(vehicle({ images })).map(({ key }) => key)).toEqual(['photo-2', 'photo-a', 'photo-0']);
  // Without that image the one with order 1 leads, and its label serves as the caption.
  expect(vehicleCover(vehicle({ images: images.slice(0, 2) }))).toMatchObject({ assetId: 'a', caption: 'Side' });
  expect(vehicleCover(vehicle())).toBeNull();
});

describe('documents', () => {
  // Seen from 10 March, 9 April is 30 days ahead and still warns, 9 March is at -1, and 'soon'
  // cannot be read and gives no row.
  const compliance = { insuranceExpiry: '2026-04-09', permitExpiry: '2026-03-09', fitnessExpiry: 'soon' };

  // The last hour of 10 March and the first: a document is good for the whole of its last day.
  test.each([new Date(2026, 2, 10, 0, 30), new Date(2026, 2, 10, 23, 30)])('on %s', (now) => {
    const states = (dates: object) => complianceRows(dates, now).map(({ state }) => `${state.label} ${state.tone}`);
    expect(states(compliance)).toEqual(['30 days left warning', 'Expired error']);
    // 10 April is 31 days ahead, one more than still warns.
    expect(states({ insuranceExpiry: '2026-04-10', pucExpiry: '2026-03-10' })).toEqual([
      'Valid success',
      'Expires today warning',
    ]);
    // The permit at -1 goes before the insurance at 30, although its row comes second.
    expect(complianceSignal(vehicle({ compliance }), now)).toEqual({ text: 'Permit expired 9 Mar', tone: 'danger' });
    const soon = vehicle({ compliance: { insuranceExpiry: '2026-03-11' } });
    expect(complianceSignal(soon, now)).toEqual({ text: 'Insurance expires in 1 day', tone: 'warning' });
  });

  test('an unreadable date counts as recorded', () => {
    // All three are filled in, though only two of them give a row.
    expect(complianceRecordedCount(compliance)).toBe(3);
    expect(complianceSignal(vehicle())).toBeNull();
  });
});

test('the headline is the cheapest service on offer, else the distance rate', () => {
  // 1500 would be the lowest but is switched off, and 0 counts as unpriced, which leaves the
  // '2000' stored as text.
  const services = [{ sellingPrice: 1500, active: false }, { sellingPrice: '2000' }, { sellingPrice: 0 }];
  const operationalRates = {
    distanceRate: { sellingPerKm: 14 },
    nightHalt: { costPerNight: 300, sellingPerNight: 400 },
  };
  expect(vehiclePriceHeadline(vehicle({ pricing: { services, operationalRates } }))).toMatchObject({ amount: 2000 });
  // With no services at all the headline falls back to the distance rate.
  expect(vehiclePriceHeadline(vehicle({ pricing: { operationalRates } }))).toEqual({
    label: 'Distance rate',
    amount: 14,
    unit: ' / km',
  });
  // Time and driver have no selling price here, so their rows are missing.
  expect(rateRows(operationalRates).map(({ key }) => key)).toEqual(['distance', 'night']);
  expect(serviceLimits({ limits: { maxKm: 80, maxHours: '8' } })).toBe('80 km · 8 hrs');
  expect(marginOf(1000, '1250')).toEqual({ amount: 250, pct: 25 });
  // A cost of 0 still gives an amount but no percentage.
  expect(marginOf(0, 100)).toEqual({ amount: 100, pct: null });
});

test('a season lists its priced modes and finds its name', () => {
  // The fixed rate is 0 and goes together with its notes; service 'b' has no name and gets the
  // general label.
  const price = {
    seasonId: { _id: 's2' },
    perDay: { costPrice: 3000, sellingPrice: '3600', minKmPerDay: 250 },
    fixedRate: { sellingPrice: 0, notes: 'none' },
    serviceOverrides: [
      { serviceId: 'a', sellingPrice: 0 },
      { serviceId: 'b', costPrice: 900, sellingPrice: 1100 },
    ],
  };
  expect(seasonModes(price)).toEqual([
    { key: 'perDay', label: 'Per day', cost: 3000, selling: 3600, hint: 'Minimum 250 km a day' },
    { key: 'svc:b', label: 'Service', cost: 900, selling: 1100 },
  ]);
  // The price holds 's2' as `_id` and the season holds it as `id`; they still match.
  expect(seasonOf(price, [{ _id: 's1' }, { id: 's2', name: 'Diwali' }])?.name).toBe('Diwali');
  // Both ids are empty here, and that must not count as a match.
  expect(seasonOf({}, [{ name: 'No id' }])).toBeNull();
});
