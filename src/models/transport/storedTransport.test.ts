/*
 * Sends lines through storage and back: `toBackendLine` writes them, `fromStored` reads them, and
 * `toEditorDays` groups them by day. Rates, service and span must survive the round trip, and
 * prices that follow from a rate must settle to the same amounts again. Sparse entries and drafts
 * with older field names are read into the current shape too.
 */
import { settle } from './settle';
import type { TransportationEntry } from './TransportationEntry';
import { newTransport, type TransportLine } from './TransportLine';
import { toBackendLine, transportationDocument } from './toBackendLine';
import { toBackendTransportation, toEditorDays } from './toEditorDays';
import { fromStored } from './toEditorLine';
import { upgradeTransport } from './upgradeTransport';

/**
 * The blank line starts on day 2, so a case that sets only `validityEndDay: 4` spans three days.
 */
const blank = newTransport({ pax: { adults: 2, children: 0, infants: 0 } }, 2);
const cab = (fields: Partial<TransportLine> = {}): TransportLine => ({ ...blank, ...fields });
const again = (line: TransportLine) => fromStored(toBackendLine(line));

const byService = cab({
  strategyType: 'serviceType',
  vehicleId: 'v1',
  vehicleName: 'Innova',
  serviceId: 's1',
  serviceName: 'Airport drop',
  serviceBasePrice: '900',
  costPrice: '900',
  sellingPrice: '1200',
  driverAllowance: '0',
});

test('a line priced by service comes back with its service', () => {
  const entry = toBackendLine(byService);
  expect(entry).toMatchObject({
    strategy: 'service_based',
    selectedService: { serviceId: 's1', serviceName: 'Airport drop', basePrice: '900' },
    driverAllowance: '0',
  });
  expect(entry).not.toHaveProperty('customConfig');
  expect(entry).not.toHaveProperty('nightHaltCharges');
  // The line had no vehicle type, so its name was stored as the type and comes back in both
  // fields. The key is made anew and can't be compared.
  expect(fromStored(entry)).toEqual({
    ...byService,
    key: expect.any(String),
    vehicleType: 'Innova',
    rateContext: null,
  });

  // Sharing overrules the chosen strategy: the entry becomes a flat price per person, and the
  // driver's allowance is dropped because a shared seat has no driver of its own to pay.
  const shared = toBackendLine({ ...byService, transferType: 'sic' });
  expect(shared).toMatchObject({
    strategy: 'custom_rates',
    pricingBasis: 'per_person',
    customConfig: { rateType: 'flat' },
  });
  expect(shared).not.toHaveProperty('driverAllowance');
});

test('distance and day rates come back as they were', () => {
  const perKm = cab({
    strategyType: 'customRates',
    validityEndDay: 4,
    estimatedKm: '900',
    costPricePerKm: '12',
    sellingPricePerKm: '15',
  });
  expect(toBackendLine(perKm).customConfig).toMatchObject({
    rateType: 'per_km',
    calculationBase: { expectedKm: 900, numberOfDays: 3 },
    appliedRates: { distanceRate: '12', sellingDistanceRate: '15', dailyRate: '0' },
  });
  expect(again(perKm)).toMatchObject({ strategyType: 'customRates', estimatedKm: '900', sellingPricePerKm: '15' });

  // 250 km a day are billed for a shorter drive: an edit must not price the drive alone.
  const short = settle({ ...perKm, estimatedKm: '100', minKmPerDay: 250 });
  // Three days at 250 km make 750 km, billed at 12 and 15. The drive alone would come to 1200 and
  // 1500.
  expect(settle(again(short))).toMatchObject({ costPrice: '9000', sellingPrice: '11250' });

  const perDay = cab({ strategyType: 'dayRate', costRatePerDay: '1500', sellingRatePerDay: '2000' });
  expect(again(perDay)).toMatchObject({ strategyType: 'dayRate', costRatePerDay: '1500', sellingRatePerDay: '2000' });
});

test('an edit keeps what the phone has no field for', () => {
  // `dispatchNote` is in no type of the app; it stands for any field that must pass through an
  // edit untouched.
  const stored: TransportationEntry & { dispatchNote: string } = {
    _id: 'x',
    supplyCountry: 'AE',
    plannerRef: { runId: 'r1' },
    dispatchNote: 'Gate 4',
    provider: 'Hill Cabs',
    costPrice: 700,
  };
  const entry = toBackendLine({ ...fromStored(stored), provider: '', costPrice: '750' });
  expect(entry).toMatchObject({
    supplyCountry: 'AE',
    plannerRef: { runId: 'r1' },
    dispatchNote: 'Gate 4',
    costPrice: '750',
  });
  // An emptied field must be removed from the entry. If it were merely skipped, the stored "Hill
  // Cabs" would come back.
  expect(entry).not.toHaveProperty('provider');
  expect(entry).not.toHaveProperty('_id');
});

test('sparse and older entries still read', () => {
  expect(fromStored({})).toMatchObject({ mode: 'cab', strategyType: 'flat', validityStartDay: 1, quantity: 1 });
  expect(fromStored({ day: 3, vehicleType: 'Seaplane transfer' })).toMatchObject({
    mode: 'seaplane',
    validityStartDay: 3,
    validityEndDay: 3,
  });
  // The entry holds a total but no day rate: 4500 over days 2 to 4 gives 1500 a day.
  const perDay = { validity: { startDay: 2, endDay: 4 }, sellingPrice: '4500', customConfig: { rateType: 'per_day' } };
  expect(fromStored(perDay)).toMatchObject({ strategyType: 'dayRate', sellingRatePerDay: '1500' });
});

test('a nameless vehicle and a span that runs backwards are stored soundly', () => {
  // The number of days is taken from the corrected span; the raw days would give 3 - 5 + 1 = -1.
  const entry = toBackendLine(cab({ validityStartDay: 5, validityEndDay: 3 }));
  expect(entry).toMatchObject({
    vehicleType: 'Vehicle',
    validity: { startDay: 5, endDay: 5 },
    customConfig: { calculationBase: { numberOfDays: 1 } },
  });
  expect(toBackendLine(cab({ mode: 'ferry' })).vehicleType).toBe('Ferry');
});

test('lines are stored by day, each with the note of the day it starts on', () => {
  // A and B both start on day 2 and must keep their order after sorting. The note of day 3 is only
  // a space and is stored as no note.
  const transport = [cab({ validityStartDay: 3 }), cab({ vehicleName: 'A' }), cab({ vehicleName: 'B' })];
  const entries = transportationDocument({ transport, transportNotes: { 2: ' Meet at gate 4 ', 3: ' ' } });
  expect(entries.map(({ vehicleName, description }) => [vehicleName, description])).toEqual([
    ['A', 'Meet at gate 4'],
    ['B', 'Meet at gate 4'],
    [undefined, undefined],
  ]);
  const days = toEditorDays(entries);
  expect(days.map(({ day, vehicles }) => [day, vehicles.length])).toEqual([
    [2, 2],
    [3, 1],
  ]);
  // Grouping by day and flattening again must lose nothing, the notes included.
  expect(toBackendTransportation(days)).toEqual(entries);
});

test('transfers of saved drafts are brought up to date', () => {
  const first = {
    key: 'k',
    fromDay: 2,
    toDay: 4,
    pricing: 'day',
    cost: '1,200',
    sell: '',
    description: ' Early start ',
  };
  // The old `cost` was a rate per day: "1,200" is read as 1200 and comes to 3600 over three days.
  // The empty `sell` takes over the cost. The description leaves the line and becomes the note of
  // its first day.
  expect(upgradeTransport(first)).toEqual({
    line: expect.objectContaining({
      key: 'k',
      strategyType: 'dayRate',
      vehicleType: 'Vehicle',
      vehicleName: '',
      validityStartDay: 2,
      validityEndDay: 4,
      costRatePerDay: '1200',
      sellingRatePerDay: '1200',
      costPrice: '3600',
      sellingPrice: '3600',
    }),
    note: { day: 2, text: 'Early start' },
  });

  const { nightHaltCharges: _, ...older } = cab({ mode: 'ferry', costPrice: '80' });
  // A draft that already has the current fields is only completed: the missing charge is added as
  // null.
  expect(upgradeTransport(older)).toEqual({ line: { ...older, nightHaltCharges: null } });
  expect(upgradeTransport(null).line).toMatchObject({ mode: 'cab', validityStartDay: 1 });
});
