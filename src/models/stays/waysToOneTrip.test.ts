/*
 * Checks that the order of an agent's edits leaves no trace in the price. For four seeded hotels
 * priced in different ways, each scenario builds one stay directly and one by a detour, then
 * compares their cost and selling totals. An agent bundles the edits for one hotel, all working on
 * stays passed from step to step, while the seeded world is shared by all tests.
 */
import { seedHotels } from '@service/hotels/hotelSeeds';
import { quoteRooms } from '@service/hotels/roomQuote';
import { newWorld, recordsOf } from '@service/World';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { HotelStay } from './HotelStay';
import { newHotel } from './newHotel';
import { withCatalogueRoom } from './rooming/seatRoom';
import { withChildAge } from './rooming/withChildAge';
import { catalogueSelection } from './rooms/catalogueSelection';
import type { RoomLine } from './rooms/RoomLine';
import { refreshedRoom } from './rooms/refreshedRoom';
import { withPaxChange } from './rooms/withFieldChange';
import { withMealPlan } from './rooms/withMealPlan';
import { withOccupancy } from './rooms/withOccupancy';
import { stayDays } from './stayNights';
import { hotelTotals } from './stayStats';
import { withCatalogueHotel } from './withCatalogueHotel';

const world = newWorld();
const { hotels, rooms: roomTypes } = recordsOf(world, seedHotels);

const WINTER = '2099-02-10';
const SUMMER = '2099-05-10';
const MARKUP = 15;
/**
 * The number of children follows from the ages listed, so the two can't disagree: partyOf(2, 9) is
 * 2 adults and 1 child aged 9.
 */
const partyOf = (adults: number, ...childAges: number[]) => ({
  pax: { adults, children: childAges.length, infants: 0 },
  childAges,
});

/** What an agent does with the hotel's first room type in a winter trip of three nights. */
function agentAt(name: string) {
  const hotel = hotels.find((one) => one.name === name);
  const types = roomTypes.filter(({ hotelId }) => hotelId === hotel?._id);
  const [room = null] = types;
  // A misspelt hotel name stops the test here instead of comparing two empty stays.
  if (!hotel || !room) throw new Error(`${name} has no rooms`);
  // Conversion is switched on only for a room not priced in INR.
  const costFx = { active: room.currency !== 'INR', costCurrency: room.currency, rate: 86 };
  const stay = withCatalogueHotel(newHotel({ hotels: [], nights: 3, destinations: [] }, 'catalog'), hotel);
  // The stay keeps its nights; only the trip's start moves, and with it the dates that are quoted.
  const quoteOn = (startDate: CalendarDayKey) => {
    const { checkIn, checkOut } = stayDays(stay, startDate);
    return quoteRooms(world, hotel, types, checkIn, checkOut);
  };
  // Rooms are sold with the second plan offered, which leaves the first as the one to try and
  // abandon.
  const [other = '', plan = ''] = (room.mealPlans ?? []).map((offered) => offered.plan);
  // Takes a change to one room and returns a step from stay to stay, so steps nest and the
  // innermost runs first.
  const each = (change: (line: RoomLine) => RoomLine) => (from: HotelStay) => ({
    ...from,
    rooms: from.rooms.map(change),
  });
  return {
    stay,
    // Adds to the untouched stay unless given another; passing an earlier result as the last
    // argument puts a second room beside the first.
    add: (party: ReturnType<typeof partyOf>, roomCount = 1, to = stay) => {
      const line = catalogueSelection({
        ...{ hotel: stay, room, plan, roomCount, costFx },
        ...{ nights: [1, 2, 3], pricingData: quoteOn(WINTER), baseCurrency: 'INR' },
        ...{ markupPercentage: MARKUP, startDate: WINTER },
      }).build();
      return withCatalogueRoom(to, line ?? {}, {}, party);
    },
    each,
    refresh: (startDate: CalendarDayKey) =>
      each((line) => refreshedRoom(line, stay, startDate, quoteOn(startDate), MARKUP, costFx)),
    mealPlans: { plan, other },
  };
}

type Agent = ReturnType<typeof agentAt>;
const family = partyOf(2, 9);
const foursome = partyOf(4);
const options = { markupPercentage: MARKUP };

/**
 * A title, the direct way, then the detour that must end at the same price.
 */
const WAYS: [string, (agent: Agent) => HotelStay, (agent: Agent) => HotelStay][] = [
  [
    'the child comes after the room, and is seated there',
    ({ add }) => add(family),
    ({ add, each }) => each((line) => withChildAge(withPaxChange(line, 'children', 1).room, 0, 9))(add(partyOf(2))),
  ],
  [
    'the dates move there and back',
    ({ add }) => add(family),
    ({ add, refresh }) => refresh(WINTER)(refresh(SUMMER)(add(family))),
  ],
  [
    'another meal plan is tried, and the chosen one tapped twice',
    ({ add }) => add(family),
    ({ add, each, mealPlans: { plan, other } }) =>
      each((line) => [other, plan, plan].reduce((now, next) => withMealPlan(now, next, options), line))(add(family)),
  ],
  [
    'the room is tried as a single',
    ({ add }) => add(family),
    ({ add, each }) =>
      each((line) => withOccupancy(withOccupancy(line, 'single', options), 'double', options))(add(family)),
  ],
  ['two rooms are added one by one', ({ add }) => add(foursome, 2), ({ add }) => add(foursome, 1, add(foursome))],
];

describe.each([
  ['by the room, sold at a flat markup', 'Tea Ridge Bungalows'],
  ['by the room, sold at a percentage', 'Heron Backwater Resort'],
  ['by the person', 'Deodar Hill Lodge'],
  ['by the person in dollars, with charges', 'Coral Atoll Water Villas'],
])('a hotel priced %s costs the same when', (_, name) => {
  test.each(WAYS)('%s', (__, straight, roundabout) => {
    // Each way gets a fresh agent, so nothing carries over from one to the other.
    const [expected, total] = [straight, roundabout].map((way) => hotelTotals(way(agentAt(name))));
    // Without this, two totals of 0 would agree and the test would prove nothing.
    expect(expected?.sell).toBeGreaterThan(0);
    // Two digits allow a difference below 0.005, enough for rounding in floating point.
    expect(total?.cost).toBeCloseTo(expected?.cost ?? 0, 2);
    expect(total?.sell).toBeCloseTo(expected?.sell ?? 0, 2);
  });
});
