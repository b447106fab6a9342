/*
 * Checks hotel and vehicle prices from the service through to the app's own models. Before each
 * test a fresh world with a fixed clock is wired to the `api` client and a member of staff signs
 * in, so no test sees another's changes. The tests take ids straight from the world's records, ask
 * for prices through `api` and hand the answers to the models that a quotation uses. The expected
 * amounts depend on the seeded rates and on dates either side of a change of season.
 */
import { callService } from '@tests/callService';
import { api } from '@/core/api/api';
import { tokenStore } from '@/core/store/tokenStore';
import { newHotel } from '@/models/stays/newHotel';
import { withCatalogueRoom } from '@/models/stays/rooming/seatRoom';
import { catalogueSelection } from '@/models/stays/rooms/catalogueSelection';
import { withOccupancy } from '@/models/stays/rooms/withOccupancy';
import { hotelTotals } from '@/models/stays/stayStats';
import { hotelAccommodation, hotelFromStored } from '@/models/stays/storedStay';
import { rateCardFrom } from '@/models/transport/VehicleRateCard';
import { writePackageOption } from '@/quotation/document/writePackageOption';
import { PASSWORD } from '../agency/staff';
import { createService } from '../createService';
import { seedVehicles } from '../vehicles/vehicleSeeds';
import { newWorld, recordsOf, type World } from '../World';
import { seedHotels } from './hotelSeeds';

/**
 * Kept outside the service so that the tests can look up seeded ids without a call.
 */
let world: World;

beforeEach(async () => {
  // Fixed because seeded dates are counted from the world's clock; with the real one, contracts
  // could run out and change the results.
  world = newWorld(() => new Date('2026-12-01T09:00:00Z'));
  callService(createService({ world }), api);
  // The tokens must be stored before the tests make their calls. The first `data` is the body of
  // the response, the second the service's own wrapper.
  const { data } = await api.post('/auth/login', { email: 'priya@bluelagoon.example', password: PASSWORD });
  await tokenStore.set(data.data.tokens);
});

const START = '2026-12-18';
const stay = newHotel({ hotels: [], nights: 3, destinations: [] }, 'catalog');

/** Two rooms of the first hotel for three nights. */
async function selectRooms() {
  const [room] = recordsOf(world, seedHotels).rooms;
  // The day of departure is not a night: from the 18th to the 21st the nights of the 18th, 19th
  // and 20th are charged.
  const params = { hotelId: room?.hotelId, checkInDate: START, checkOutDate: '2026-12-21', roomIds: room?._id };
  const { data } = await api.get('/hotels/rooms/pricing', { params });
  return catalogueSelection({
    hotel: stay,
    room: room ?? null,
    plan: 'EP',
    nights: [1, 2, 3],
    roomCount: 2,
    pricingData: data.data,
    baseCurrency: 'INR',
    costFx: { active: false, costCurrency: '', rate: null },
    markupPercentage: 10,
    startDate: START,
  });
}

test('a room quote prices each night in its season, and a room line can be made of it', async () => {
  const selection = await selectRooms();
  expect(selection.calc.perNightBreakdown).toEqual([
    { date: '2026-12-18', price: 11900, seasonName: 'Winter season' },
    { date: '2026-12-19', price: 11900, seasonName: 'Winter season' },
    { date: '2026-12-20', price: 14250, seasonName: 'Christmas and New Year' },
  ]);
  expect(selection.contractWarning).toBeNull();
  // The nights add up to 11900 + 11900 + 14250 = 38050, and two rooms make 76100. The markup of 10
  // percent is not part of this cost.
  expect(selection.build()).toMatchObject({ totalRoomCost: '76100', mealPlan: 'EP', roomCount: 2 });

  const hotelId = recordsOf(world, seedHotels).hotels[0]?._id;
  // Without dates there are no nights to price, so the call is refused.
  await expect(api.get('/hotels/rooms/pricing', { params: { hotelId } })).rejects.toMatchObject({
    response: { status: 422 },
  });
});

test('a room keeps its price in storage, and finds the rate card’s again for another occupancy', async () => {
  const trip = { pax: { adults: 2, children: 0, infants: 0 }, childAges: [] };
  const line = (await selectRooms()).build() ?? {};
  const { rooms } = withCatalogueRoom(stay, line, {}, trip);
  const singles = rooms.map((room) => withOccupancy(room, 'single'));
  expect(singles).toMatchObject([{ roomRatePerNight: '10814.21' }]);

  const accommodations = [hotelAccommodation({ ...stay, rooms: singles }, START)];
  // The trip through JSON does what storage would, dropping undefined fields, so that the reopened
  // stay can rely only on what is really written.
  const [entry = {}] = JSON.parse(JSON.stringify(writePackageOption({ accommodations }))).accommodations;
  const reopened = hotelFromStored(entry, START).rooms;
  expect(hotelTotals({ rooms: reopened })).toEqual(hotelTotals({ rooms: singles }));
  // The double rate is the average of the three nights, 38050 / 3 = 12683.33. Getting it back from
  // a room stored as single shows that the rate card's prices were stored too, not just the last
  // rate.
  expect(reopened.map((room) => withOccupancy(room, 'double'))).toMatchObject([{ roomRatePerNight: '12683.33' }]);
});

test('a vehicle has the prices of the trip’s season', async () => {
  const [vehicle] = recordsOf(world, seedVehicles).vehicles;
  const trip = { vehicleId: vehicle?._id, startDate: '2026-12-18', endDate: '2026-12-22' };
  const { data } = await api.get('/vehicle-pricing/calculate', { params: trip });
  const card = rateCardFrom(vehicle, data.data);
  // Both ends count, which makes five days from the 18th to the 22nd, and three of them fall in
  // the season.
  expect(card).toMatchObject({ costPerKm: 16, perDayCost: 4020, seasonalDays: 3, totalDays: 5 });
  expect(card.seasonNames).toEqual(['Christmas and New Year']);

  // Starts and ends on the same day, so the price lies wholly inside or outside the season instead
  // of mixing the two.
  const priceOf = async (startDate: string) => {
    const asked = { ...trip, startDate, endDate: startDate, serviceId: card.services[0]?._id };
    return (await api.post('/vehicle-pricing/calculate-trip', asked)).data.data.pricing;
  };
  // In season the cost is a quarter higher, 840 * 1.25 = 1050. Selling adds a fifth: exactly 1260
  // here, while 840 * 1.2 = 1008 is expected as 1010 below.
  expect(await priceOf('2026-12-22')).toEqual({ costPrice: 1050, sellingPrice: 1260 });
  expect(await priceOf('2026-12-10')).toEqual({ costPrice: 840, sellingPrice: 1010 });
});
