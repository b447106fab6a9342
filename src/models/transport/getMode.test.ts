/*
 * Checks how a line's mode, sharing and pricing choices are read when stored fields are missing or
 * odd, and how its route is written and told.
 */
import { availableStrategies, getMode, inferMode, resolveTransferType } from './getMode';
import { routeText, writeRoute } from './TransportRoute';

test('a line offers the strategies that can price it', () => {
  const offered = (...line: Parameters<typeof availableStrategies>) => availableStrategies(...line).map((o) => o.value);
  expect(offered('cab', true)).toEqual(['serviceType', 'customRates', 'dayRate', 'flat']);
  expect(offered('cab', false)).toEqual(['customRates', 'dayRate', 'flat']);
  // A shared seat loses the service and distance strategies even though a vehicle is set.
  expect(offered('cab', true, 'sic')).toEqual(['dayRate', 'flat']);
  expect(offered('ferry', true)).toEqual(['dayRate', 'flat']);
});

test.each([
  [{ transportMode: 'helicopter', vehicleType: 'Ferry' }, 'helicopter'],
  [{ vehicleId: 'v1', vehicleName: 'Island ferry' }, 'cab'],
  [{ vehicleType: 'Speed boat transfer' }, 'speedboat'],
  [{ vehicleName: 'Airport shuttle van' }, 'coach'],
  [{ vehicleType: 'Seaplane transfer' }, 'seaplane'],
  [{ transportMode: 'constructor', vehicleName: 'Innova' }, 'cab'],
  [null, 'cab'],
])('the mode of the stored line %j is %s', (line, mode) => {
  // The order of the checks matters: a known stored mode wins, then a vehicle id means cab, and
  // only then are the words searched. "Speed boat" with a space misses the key `speedboat` and is
  // caught by "boat".
  expect(inferMode(line)).toBe(mode);
  expect(getMode(mode).key).toBe(mode);
});

test('a line per person does not tell whether it is shared', () => {
  // A missing basis reads as per vehicle and so as private; only a basis such as per person leaves
  // the question open.
  expect(resolveTransferType({ pricingBasis: 'per_person' })).toBeNull();
  expect(resolveTransferType({ pricingBasis: 'per_person', transferType: 'sic' })).toBe('sic');
  expect(resolveTransferType({})).toBe('private');
});

test('routes are stored and told either by place or by area', () => {
  const route = { pickupLocation: ' Airport', dropLocation: 'Hotel ', atDisposal: false, disposalArea: ' Old town ' };
  expect(writeRoute(route)).toEqual({ pickupLocation: 'Airport', dropLocation: 'Hotel' });
  expect(routeText(route)).toBe('Airport → Hotel');
  expect(routeText({ ...route, dropLocation: 'Airport' })).toBe('Airport');

  const atDisposal = { ...route, atDisposal: true };
  expect(writeRoute(atDisposal)).toEqual({ atDisposal: true, disposalArea: 'Old town' });
  // The places stay in the route while it is at disposal, so they can still be written where
  // disposal isn't allowed.
  expect(writeRoute(atDisposal, { disposalAllowed: false })).toEqual(writeRoute(route));
  expect(routeText(atDisposal)).toBe('At disposal · Old town');
  expect(writeRoute({ pickupLocation: ' ' })).toBeNull();
});
