/*
 * Covers two steps in turn: a template room is read into a quotation line, then a party is spread
 * over rooms made from such templates. The first tests fix the defaults and the older field names
 * that are accepted. The later ones fix how rooms are split and when they are priced again.
 */
import { templateRoomToQuotationRoom } from '../rooms/templateRoomToQuotationRoom';
import { buildRoomingPlan, planRooming } from './planRooming';

test('a bare template room becomes a room for two', () => {
  const line = templateRoomToQuotationRoom({ roomType: 'Deluxe' });
  expect(line).toMatchObject({
    roomCount: 1,
    occupancy: 'double',
    paxDistribution: { adults: 2, children: 0, infants: 0, childAges: [] },
    rateType: 'per_room_night',
    roomRatePerNight: '0',
    totalRoomSelling: '0',
    nights: [],
  });
  // The field has to be absent: the text '0' is truthy and would be taken as a selling rate
  // instead of letting one be derived.
  expect(line).not.toHaveProperty('_sellingPerNight');
});

test('older names, stored zeros and decimal records are read', () => {
  const line = templateRoomToQuotationRoom({
    mealPlanCode: 'MAP',
    occupancy: 'triple',
    paxDistribution: { childAges: [8] },
    paxPerRoom: { children: 1 },
    stayNights: [1, 2],
    ratePerNight: { $numberDecimal: '4500.00' },
    sellingRatePerNight: 5000,
  });
  // Three adults come from the triple occupancy, as neither party record names any; the child
  // comes from the per-room record and the age from the other.
  expect(line).toMatchObject({
    mealPlan: 'MAP',
    paxDistribution: { adults: 3, children: 1, childAges: [8] },
    nights: [1, 2],
    roomRatePerNight: '4500.00',
    _sellingPerNight: '5000',
    sellingRatePerNight: '5000',
  });
});

test('an extra bed keeps its selling price, and one that was switched off stays off', () => {
  const room = { extraBedCount: 1, extraBedChargePerBed: 800, extraBedSellingPerBed: 950 };
  const line = templateRoomToQuotationRoom(room);
  // A count of 1 is enough to switch the bed on when the template does not say; an explicit false
  // outweighs it.
  expect(line).toMatchObject({ extraBedRequired: true, _extraBedSellingPerBed: '950', extraBedSellingPerBed: '950' });
  expect(templateRoomToQuotationRoom({ ...room, extraBedRequired: false }).extraBedRequired).toBe(false);
});

test('a new party gets rooms of its own, priced where the occupancy changes', () => {
  const template = { roomType: 'Deluxe', extraBedCount: 1, catalogCapacity: { maxAdults: 2 } };
  const priceOccupancy = jest.fn((line) => ({ ...line, roomRatePerNight: '900' }));
  const { rooms } = planRooming([template], { adults: 3 }, { priceOccupancy });
  // With two adults at most in a room, three split into 2 + 1. The double keeps the template's
  // occupancy and rate, the single is priced anew, and the template's extra bed is not carried
  // over.
  expect(rooms).toMatchObject([
    { occupancy: 'double', roomRatePerNight: '0', extraBedRequired: false, extraBedCount: 0 },
    { occupancy: 'single', roomRatePerNight: '900', paxDistribution: { adults: 1 } },
  ]);
  expect(priceOccupancy).toHaveBeenCalledTimes(1);
});

test('a party without adults gets a question and no rooms', () => {
  expect(planRooming([], { children: 1 })).toMatchObject({
    rooms: null,
    ask: expect.stringContaining('needs an adult'),
  });
  // The plain plan has no way to ask, so it returns an empty list where the other gives null and a
  // question.
  expect(buildRoomingPlan(null, { children: 1 })).toEqual([]);
});
