import { splitLines, supplierState, voucherState } from './lineStateChips';
import { roomRates } from './pricing/roomRates';
import { describeNightNumbers, roomNights, stayNightCount } from './stayNightCount';
import {
  describeGuests,
  describeRoomCount,
  describeRoomDetails,
  describeStayLine,
  describeStays,
  summariseStays,
} from './stayTexts';

test.each([
  [[3, 1, 2], 'Nights 1–3'],
  [[1, 3], 'Nights 1, 3'],
  [[2, 2], 'Nights 2, 2'],
  [['2', '3'], 'Nights 2–3'],
  [[0, -1, 2, 2.5, 'x'], 'Night 2'],
  [null, ''],
])('nights %p', (nights, text) => {
  expect(describeNightNumbers(nights)).toBe(text);
});

test('the nights of a stay come from its dates, else its list, else its count', () => {
  const inMay = (checkIn: number, checkOut: number) => ({
    checkInDate: `2026-05-0${checkIn}`,
    checkOutDate: `2026-05-0${checkOut}`,
  });
  expect(stayNightCount({ ...inMay(1, 4), nights: [1] })).toBe(3);
  expect(stayNightCount({ ...inMay(4, 1), nights: [1, 2] })).toBe(2);
  expect(stayNightCount({ checkInDate: 'soon', checkOutDate: '2026-05-04', totalNights: 4 })).toBe(4);
  // Midnights of a zone that moves its clocks forward in between.
  expect(stayNightCount({ checkInDate: '2026-03-28T00:00:00Z', checkOutDate: '2026-03-29T23:00:00Z' })).toBe(2);

  expect(roomNights({ nights: [2] }, inMay(1, 4))).toEqual({ count: 1, label: 'Night 2' });
  expect(roomNights({ nights: [] }, inMay(1, 4))).toEqual({ count: 3, label: '3 nights' });
});

test('a rate that is not stored is worked out from a total that holds nothing else', () => {
  const room = { roomCount: 2, rateType: 'per_person_sharing', roomRatePerNight: '800', totalRoomSelling: '12000' };
  expect(roomRates(room, 3, { paxPerRoom: 2 })).toEqual({
    basis: 'person',
    cost: 800,
    selling: 1000,
    sellingDerived: true,
  });
  const unknown = { selling: null, sellingDerived: false };
  expect(roomRates({ ...room, extraBedRequired: true, extraBedCount: 1 }, 3)).toMatchObject(unknown);
  expect(
    roomRates({ ...room, paxDistribution: { children: 1 }, childPolicy: { noBedChargePerChild: 5 } }, 3),
  ).toMatchObject(unknown);
  expect(roomRates(room, 0)).toMatchObject(unknown);
});

test.each([
  [{ adults: 2, children: 1, infants: 1, childAges: [7] }, '2 adults, 1 child (age 7), 1 infant'],
  [{ children: 2, childAges: ['5', 9] }, '2 children (ages 5, 9)'],
  [{ children: 2, childAges: [5, null, ' '] }, '2 children (age 5)'],
  [null, ''],
])('the guests %p', (party, text) => {
  expect(describeGuests(party)).toBe(text);
});

test('rooms in words', () => {
  const room = {
    roomCount: 2,
    occupancy: 'double',
    extraBedRequired: true,
    extraBedCount: 1,
    roomNumbers: ['101'],
    allocatedTo: ['Asha', 'Ravi'],
  };
  const details = ['2 rooms', 'Double occupancy', '+1 extra bed', 'Room 101', 'For Asha, Ravi'];
  expect(describeRoomDetails(room)).toEqual(details);
  expect(describeRoomDetails()).toEqual([]);
  expect(describeRoomCount({ rooms: [{ roomCount: 1 }, { roomCount: 2 }] })).toBe('2 room types · 3 rooms');
  expect(describeRoomCount({ rooms: [{ roomCount: 1 }, {}] })).toBe('2 rooms');
  expect(describeRoomCount({})).toBe('0 rooms');
});

test('stays add up; what has no price adds nothing', () => {
  const summary = summariseStays([
    { city: 'Delhi', totalNights: 1, costPrice: '100.5', rooms: [{ roomCount: 2 }] },
    { city: ' Delhi ', totalNights: 1, costPrice: '' },
    { city: 'Agra', totalNights: 2, costPrice: { $numberDecimal: '50' } },
    { city: 'Delhi', totalNights: 1 },
  ]);
  expect(summary).toMatchObject({ rooms: 2, cost: 150.5, selling: null });
  expect(describeStays(summary)).toBe('4 stays · 5 nights · Delhi → Agra → Delhi');
  expect(describeStayLine({ city: 'Agra', starRating: 4, strategy: 'catalog' })).toBe(
    'Agra · 4-star · From hotel catalogue',
  );
});

test('what has become of a line', () => {
  expect(supplierState('on-hold')?.label).toBe('On hold');
  expect(supplierState('pending')).toBeNull();
  expect(voucherState({ voucherReissueRequired: true, voucherSentAt: '2026-05-01' })?.label).toBe(
    'Voucher out of date',
  );
  expect(voucherState({ voucherGenerated: true })?.label).toBe('Voucher not sent');
  expect(voucherState({ voucherGenerated: false })).toBeNull();

  const kept = { _id: '1', cancelledByAmendmentId: null };
  const removed = { _id: '2', cancelledByAmendmentId: 'a1' };
  expect(splitLines([removed, kept])).toEqual({ active: [kept], retired: [removed] });
});
