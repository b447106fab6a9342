import { duplicateTransport } from '@/models/transport/TransportLine';
import { withStrategy } from '@/models/transport/transportEdits';
import type { BookingTransportLine } from '@/records/bookings/BookingPackage';

import { asNewBookingLine, type BookingLine } from './BookingLineMeta';
import { copyTargets } from './bookingPlan';
import { buildTransportDays, toBookingTransportation } from './bookingTransport';
import { hasHistory, historyLines } from './lineHistory';

const read = (stored: BookingTransportLine) => buildTransportDays([stored])[0]?.vehicles[0] as BookingLine;
const write = (line: BookingLine) => toBookingTransportation([{ day: 2, description: '', vehicles: [line] }])[0];

const HYBRID: BookingTransportLine = {
  _id: 'cab',
  strategy: 'hybrid',
  vehicleName: 'Hiace',
  validity: { startDay: 2, endDay: 4 },
  description: '',
  customConfig: {
    rateType: 'per_day',
    calculationBase: { expectedHours: 8 },
    appliedRates: { dailyRate: { $numberDecimal: '3000' }, hourlyRate: '200' },
  },
  costPrice: 9000,
  sellingPrice: 10_500,
  supplyCountry: 'ID',
  supplierStatus: 'confirmed',
  supplierManagementId: 'order',
  cancelledByAmendmentId: 'change',
  driverName: ' Wayan ',
  vouchers: [{ _id: 'voucher' }],
};

test('a line goes back as it was stored, but for what was changed in it', () => {
  const line = read(HYBRID);
  expect(line).toMatchObject({ key: 'cab', strategyType: 'dayRate', costRatePerDay: '3000' });
  expect(write(line)).toEqual(HYBRID);
  expect(write({ ...line, quantity: 2 })).toEqual({ ...HYBRID, quantity: 2 });
  expect(write(withStrategy(line, 'flat', null))).toMatchObject({
    strategy: 'custom_rates',
    customConfig: { rateType: 'flat', calculationBase: { numberOfDays: 3 } },
    costPrice: '0',
    supplyCountry: 'ID',
    cancelledByAmendmentId: 'change',
  });
});

test('a copy keeps the country that taxes it, and nothing of the back office', () => {
  const copy = write(asNewBookingLine(duplicateTransport(read(HYBRID))));
  expect(copy).toMatchObject({ supplyCountry: 'ID', supplierStatus: 'draft', supplierManagementId: null });
  expect(copy).toMatchObject({ driverName: '', vouchers: [], route: {}, parkingTolls: '0', vehicleType: 'Hiace' });
  expect(copy).not.toHaveProperty('_id');
  expect(copy).not.toHaveProperty('cancelledByAmendmentId');
});

test('a day’s note is its first description, which lines take over only when it no longer reads the same', () => {
  const days = buildTransportDays([{ day: 3 }, {}, { day: 3, description: ' Fort' }, { day: 3, description: 'Lake' }]);
  expect(days.map(({ day, description }) => [day, description])).toEqual([
    [1, ''],
    [3, ' Fort'],
  ]);
  const [blank, fort, lake] = (days[1]?.vehicles ?? []) as [BookingLine, BookingLine, BookingLine];
  const notes = (description: string, ...vehicles: BookingLine[]) =>
    toBookingTransportation([{ day: 3, description, vehicles }]).map((line) => line.description);
  expect(notes(' Fort', blank, fort, lake)).toEqual(['', ' Fort', 'Lake']);
  expect(notes(' Fort', blank)).toEqual([' Fort']);
  expect(notes('', fort, lake)).toEqual(['', '']);
});

test('a day can be copied to every other day of the trip, or without nights to one beyond its transport', () => {
  expect(copyTargets([], 2, 4)).toEqual([1, 3, 4, 5]);
  expect(copyTargets([read(HYBRID)], 2, 0)).toEqual([1, 3, 4, 5]);
});

test.each<[BookingTransportLine, boolean, string[]]>([
  [{ driverPhone: '555', vehicleNumber: ' ' }, false, []],
  [{ supplierStatus: 'pending' }, true, []],
  [{ supplierManagementId: 'order' }, true, ['A supplier work order is open for it']],
  [HYBRID, true, ['Supplier: confirmed', 'Driver: Wayan', '1 voucher issued']],
])('history %#', (stored, has, lines) => {
  const meta = read(stored)._bookingMeta;
  expect([hasHistory(meta), historyLines(meta)]).toEqual([has, lines]);
});
