/*
 * Pins how loosely typed figures become billed kilometres, paying travellers and seats, with the
 * fallbacks for missing input.
 */
import { chargeableKm, partyOf, toCapacity } from './chargeable';

test('a short drive is billed at the minimum of its days', () => {
  expect(chargeableKm('100', 250, 3)).toEqual({ km: 750, floor: 750, floorApplied: true });
  expect(chargeableKm(900, 250, 3)).toEqual({ km: 900, floor: 750, floorApplied: false });
  expect(chargeableKm(100, undefined, 0)).toEqual({ km: 100, floor: 0, floorApplied: false });
});

test('infants are never charged, and somebody always is', () => {
  expect([partyOf({ adults: 2, children: 1, infants: 1 }), partyOf(null)]).toEqual([3, 1]);
});

test('seats are whole and at least one', () => {
  // The sign is dropped before rounding down, so -3 gives 3. '' and null both read as 0, which is
  // less than one seat.
  expect(['7.9', -3, 0, '', 'many', null].map(toCapacity)).toEqual([7, 3, null, null, null, null]);
});
