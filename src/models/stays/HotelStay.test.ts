/*
 * Follows a hotel stay through its life: made new, moved or resized, written to its stored form
 * and read back, given rooms and guests, and switched to another hotel. Stays are built with the
 * helpers below and passed to the model functions, which return the changed stay as their result.
 * Many checks compare the nights of a room with its totals, because a change of nights or guests
 * has to reprice the line. Amounts are mostly decimal text, so totals are compared as strings.
 */
import { describeInZones } from '@tests/describeInZones';
import { dayKeyToIso } from '@/core/dates/dayKey';
import { splitParty } from '@/models/line/splitParty';
import type { HotelStay } from './HotelStay';
import { duplicateHotel, newHotel, nextOpenStay } from './newHotel';
import { calculateRoomLineTotals } from './rates/calculateRoomLineTotals';
import { costFxOf } from './rates/costFxOf';
import { newCustomRoom, paxForNewRoom, withCatalogueRoom, withCustomRoom } from './rooming/seatRoom';
import type { RoomLine } from './rooms/RoomLine';
import { withFieldChange } from './rooms/withFieldChange';
import { nightsLabel, stayDays, stayNightsOf } from './stayNights';
import { hotelTotals } from './stayStats';
import { hotelAccommodation, hotelFromStored } from './storedStay';
import { upgradeHotel } from './upgradeHotel';
import { withCatalogueHotel } from './withCatalogueHotel';
import { withStay } from './withStay';

/**
 * Night 1 begins on this day, so night N begins N - 1 days later.
 */
const START = '2025-03-08';
const COUPLE = { adults: 2, children: 0, infants: 0, childAges: [] };

const stay = (fromNight: number, nights: number, rooms: RoomLine[] = []): HotelStay => ({
  ...newHotel({ hotels: [], nights, destinations: [] }, 'custom'),
  hotelName: 'Sea View',
  fromNight,
  nights,
  rooms,
});
/**
 * Priced at 1000 cost and 1200 sale a night, so two nights come to 2000 and 2400. Fields in line
 * are spread last and can replace the rates or the nights.
 */
const room = (nights: number[], line: RoomLine = {}) =>
  calculateRoomLineTotals({ roomRatePerNight: '1000', _sellingPerNight: '1200', nights, ...line });

// Stays on nights 1 to 2 and 4 to 6 leave only night 3 open. With no gap left the last night is
// offered again, and a trip of length 0 still gives night 1.
test.each([
  ['the first gap', 6, [stay(1, 2), stay(4, 3)], { from: 3, nights: 1 }],
  ['up to the end', 6, [stay(1, 2)], { from: 3, nights: 4 }],
  ['the last night when all are covered', 5, [stay(1, 5)], { from: 5, nights: 1 }],
  ['night 1 without a trip length', 0, [], { from: 1, nights: 1 }],
])('a new stay takes %s', (_, nights, hotels, expected) => {
  expect(nextOpenStay({ hotels, nights })).toEqual(expected);
});

test('a stay by hand is in the next destination', () => {
  // The number of stays already there picks the destination, and past the end of the list the last
  // one is repeated: with five stays it is still Delhi.
  const cityAfter = (count: number, destinations = ['Jaipur', 'Agra', 'Delhi']) =>
    newHotel({ hotels: Array(count).fill(stay(1, 1)), nights: 9, destinations }, 'custom').city;
  expect([0, 1, 5].map((count) => cityAfter(count))).toEqual(['Jaipur', 'Agra', 'Delhi']);
  expect(cityAfter(0, [])).toBe('');
  // A catalogue stay starts without a city, even when there is a destination to offer.
  expect(newHotel({ hotels: [], nights: 1, destinations: ['Jaipur'] }, 'catalog').city).toBe('');
});

test('days and label of a stay', () => {
  // Night 2 begins on 9 March, and 30 nights later is 8 April. These are plain day keys, not ISO
  // instants.
  expect(stayDays(stay(2, 30), START)).toEqual({ checkIn: '2025-03-09', checkOut: '2025-04-08' });
  expect(stayDays(stay(2, 3), '')).toEqual({ checkIn: '', checkOut: '' });
  expect([stay(2, 1), stay(2, 3)].map(nightsLabel)).toEqual(['Night 2', 'Nights 2–4']);
});

describe('a stay on nights 2 to 4', () => {
  // The stay starts out on nights 2, 3 and 4; the result shows what its one room became.
  const moved = (line: RoomLine, fromNight: number, nights: number) => {
    const [after = {}] = withStay(stay(2, 3, [line]), fromNight, nights).rooms;
    return { nights: after.nights, cost: after.totalRoomCost, sell: after.totalRoomSelling };
  };

  // Moving the start from 2 to 5 shifts nights 2 and 3 to 5 and 6. A room that held all the nights
  // grows with the stay, here to four nights and 4000. A room on night 4 alone would end up with
  // an empty list, so it takes all the remaining nights instead.
  test.each([
    ['its rooms move along', room([2, 3]), 5, 3, { nights: [5, 6], cost: '2000', sell: '2400' }],
    ['a room for every night stays one', room([2, 3, 4]), 5, 4, { nights: [5, 6, 7, 8], cost: '4000', sell: '4800' }],
    ['a lost night is taken off', room([3, 4]), 2, 2, { nights: [3], cost: '1000', sell: '1200' }],
    ['a room that would lose all is not left free', room([4]), 2, 2, { nights: [2, 3], cost: '2000', sell: '2400' }],
  ])('%s', (_, line, fromNight, nights, expected) => {
    expect(moved(line, fromNight, nights)).toEqual(expected);
  });

  test('a room stored with its total alone keeps its price', () => {
    // Empty nights stand for the three of the stay, so 9000 is 3000 a night and two nights cost
    // 6000. The total already includes all three rooms, so roomCount must not multiply it again.
    const lump = { nights: [], totalRoomCost: '9000', totalRoomSelling: '12000', roomCount: 3 };
    expect(moved(lump, 2, 2)).toEqual({ nights: [2, 3], cost: '6000', sell: '8000' });
    // A room without any price gets nights but no totals.
    expect(moved({ nights: [] }, 2, 2)).toEqual({ nights: [2, 3] });
  });
});

describeInZones(() => {
  test('a stay comes back as it was, with what the phone does not know', () => {
    // The _id and specialRequests are keys the stay does not model, so they must survive the round
    // trip. The blank room type is written as Standard Room and the city is trimmed.
    const entry = {
      _id: 'stay-1',
      specialRequests: ['late arrival'],
      ...hotelAccommodation({ ...stay(3, 2, [room([3, 4], { _id: 'room-1', roomType: ' ' })]), city: ' Agra ' }, START),
    };
    expect(entry).toMatchObject({
      strategy: 'custom',
      city: 'Agra',
      checkInDate: dayKeyToIso('2025-03-10'),
      checkOutDate: dayKeyToIso('2025-03-12'),
      nights: [3, 4],
      totalNights: 2,
      costPrice: '2000',
      sellingPrice: '2400',
      rooms: [{ roomType: 'Standard Room', sellingRatePerNight: '1200' }],
    });
    expect(Object.keys(entry)).not.toEqual(expect.arrayContaining(['hotelId', 'starRating', 'plannerRef']));

    const read = hotelFromStored(entry, START);
    // Only the keys that are not modelled are held aside; the rest are rebuilt from the stay, and
    // writing it again must give an equal entry.
    expect(read.stored).toEqual({ _id: 'stay-1', specialRequests: ['late arrival'] });
    expect(hotelAccommodation(read, START)).toEqual(entry);

    // A copy is a new stay: it keeps the requests but loses the ids of the stay and its room and
    // the planner reference.
    const copy = duplicateHotel({ ...read, plannerRef: { runId: 'r' } });
    expect(copy.key).not.toBe(read.key);
    expect(copy).toMatchObject({
      stored: { specialRequests: ['late arrival'] },
      rooms: [{ roomType: 'Standard Room' }],
    });
    // Searching the whole text finds an id at any depth.
    expect(JSON.stringify(copy)).not.toMatch(/stay-1|room-1|runId/);
  });

  // A stay is one unbroken run, so nights 5 and 3 become 3 to 5. Dates count from the trip start:
  // 10 March on a trip from 8 March is night 3. Without a start the dates give only the length,
  // and the run begins at night 1.
  test.each([
    ['a night list with a hole', { nights: [5, 3] }, START, [3, 4, 5]],
    ['dates', { checkInDate: '2025-03-10T00:00', checkOutDate: '2025-03-14T00:00' }, START, [3, 4, 5, 6]],
    ['dates as days', { checkInDate: '2025-03-10', checkOutDate: '2025-03-11' }, '2025-03-08T00:00', [3]],
    ['dates without a trip start', { checkInDate: '2025-03-10', checkOutDate: '2025-03-12' }, '', [1, 2]],
    ['a count of nights', { totalNights: 3 }, START, [1, 2, 3]],
    ['nothing', {}, START, [1]],
  ])('nights are read from %s', (_, entry, start, nights) => {
    expect(stayNightsOf(hotelFromStored(entry, start))).toEqual(nights);
  });
});

test('a stored room without nights covers those of its stay', () => {
  // The room takes the stored nights 3 and 5 as they are, without filling the hole. Two nights
  // turn the 7500 sale into 3750 a night.
  const lines = [{ totalRoomSelling: '7500', totalRoomCost: '6000', roomRatePerNight: '3000' }];
  const [line] = hotelFromStored({ nights: [3, 5], rooms: lines }, START).rooms;
  expect(line).toMatchObject({ nights: [3, 5], _sellingPerNight: '3750', totalRoomCost: '6000' });
});

test('a stay stored with one sum gives each room its share, which an edit keeps', () => {
  // No selling price is stored, so the sale is expected to equal the cost. The edit of the room
  // type recalculates each line, and the shares must still add up to 10000.
  const read = hotelFromStored({ nights: [1, 2, 3], costPrice: '10000', rooms: [{ roomCount: 2 }, {}] }, START);
  const edited = read.rooms.map((line) => withFieldChange(line, 'roomType', 'Suite'));
  expect(hotelTotals({ rooms: edited }).sell).toBeCloseTo(10_000);
  // Going from three nights to six doubles the cost.
  expect(hotelTotals(withStay(read, 1, 6)).cost).toBeCloseTo(20_000);
});

test('a room counts the nights that are left of a shortened stay', () => {
  // The line carries a count of 6 that is out of date after the cut; the stored count must follow
  // the three nights left.
  const shortened = withStay(stay(1, 6, [room([1, 2, 3, 4, 5, 6], { totalNights: 6 })]), 1, 3);
  expect(hotelAccommodation(shortened, START).rooms).toMatchObject([{ nights: [1, 2, 3], totalNights: 3 }]);
});

test('without a start date a stay has nights but no days', () => {
  const entry = hotelAccommodation(stay(2, 2), '');
  expect(entry).toMatchObject({ checkInDate: '', checkOutDate: '', nights: [2, 3], costPrice: '0' });
});

test('a stay of the first drafts gets a line for each room', () => {
  // In this older shape rooms is a number, and cost and sell are for one room and one night. With
  // two nights, '1,000' becomes 2000 a line and 1500 becomes 3000, while three adults split into 2
  // and 1.
  const old = { key: 'h1', hotelName: 'Inn', city: 'Agra', starRating: 3, fromNight: 2, nights: 2, rooms: 2 };
  const draft = { pax: { adults: 3, children: 0, infants: 0 }, childAges: [] };
  const upgraded = upgradeHotel({ ...old, mealPlan: 'CP', cost: '1,000', sell: '1500' }, draft, splitParty);
  expect(upgraded).toMatchObject({ key: 'h1', strategy: 'custom', hotelId: null, fromNight: 2 });
  expect(upgraded.rooms).toMatchObject([
    { mealPlan: 'CP', paxDistribution: { adults: 2 }, totalRoomCost: '2000', totalRoomSelling: '3000' },
    { mealPlan: 'CP', paxDistribution: { adults: 1 }, nights: [2, 3] },
  ]);
  // An upgraded stay comes back as the same object, so running the upgrade again changes nothing.
  expect(upgradeHotel(upgraded, draft, splitParty)).toBe(upgraded);
});

describe('seating', () => {
  const family = { pax: { adults: 2, children: 2, infants: 1 }, childAges: [8, 0] };
  const nobody = { pax: { adults: 0, children: 0, infants: 0 }, childAges: [] };

  test('a new room takes those without one', () => {
    // The party belongs to the whole line and is not multiplied by its two rooms; otherwise the
    // second child would count as seated. The empty nights cover the whole stay.
    const seated = [
      room([], { roomCount: 2, paxDistribution: { adults: 2, children: 1, infants: 0, childAges: [8] } }),
    ];
    // The waiting child's age is 0 in the draft and comes out as 5.
    const waiting = { adults: 0, children: 1, infants: 1, childAges: [5] };
    expect(paxForNewRoom({ rooms: seated }, family, [2])).toEqual(waiting);
    // An empty draft falls back to a couple, but only while no room seats anyone.
    expect(paxForNewRoom({ rooms: [] }, nobody, [2])).toEqual(COUPLE);
    expect(paxForNewRoom({ rooms: seated }, nobody, [2]).adults).toBe(0);
    expect(newCustomRoom(stay(2, 2), family)).toMatchObject({ nights: [2, 3], paxDistribution: { childAges: [8, 5] } });
  });

  // The total of 3 is below the sum of the separate limits, so two adults and two children do not
  // fit together.
  const contract = { catalogCapacity: { maxAdults: 2, maxChildren: 2, maxTotalOccupancy: 3, maxInfants: 1 } };
  // Reduces each room to adults, children, infants and ages, in the order the table below uses.
  const guests = ({ rooms }: HotelStay) =>
    rooms.map(({ paxDistribution: party }) => [party?.adults, party?.children, party?.infants, party?.childAges]);

  // Each row gives the nights of the first and second room, the party, and the guests expected in
  // each. Rooms on different nights seat the same couple twice. Two adults and two children exceed
  // the total of 3, so an adult moves and no room is left with children alone. Infants do not
  // count towards that total: 2 adults, 1 child and 1 infant share a room. In the last row the
  // first room covers only some of the second's nights, so nobody moves.
  test.each([
    [
      'other nights',
      [1, 2],
      [3],
      [2, 0, 0],
      [
        [2, 0, 0, []],
        [2, 0, 0, []],
      ],
    ],
    [
      'two couples',
      [1, 2, 3],
      [1, 2, 3],
      [4, 0, 0],
      [
        [2, 0, 0, []],
        [2, 0, 0, []],
      ],
    ],
    [
      'no adult without a room',
      [1, 2, 3],
      [1, 2, 3],
      [2, 2, 0],
      [
        [1, 2, 0, [9, 4]],
        [1, 0, 0, []],
      ],
    ],
    [
      'twins, of whom a room takes one',
      [1, 2, 3],
      [1, 2, 3],
      [2, 0, 2],
      [
        [1, 0, 1, []],
        [1, 0, 1, []],
      ],
    ],
    [
      'a large family',
      [1, 2, 3],
      [1, 2, 3],
      [4, 2, 2],
      [
        [2, 1, 1, [9]],
        [2, 1, 1, [4]],
      ],
    ],
    [
      'an earlier room for some of the nights',
      [1, 2],
      [1, 2, 3],
      [4, 0, 0],
      [
        [4, 0, 0, []],
        [0, 0, 0, []],
      ],
    ],
  ])('a second room for %s', (_, first, second, [adults = 0, children = 0, infants = 0], expected) => {
    const family = { pax: { adults, children, infants }, childAges: [9, 4].slice(0, children) };
    // The first room takes the whole party even above its limits; guests are spread only once a
    // second room is added.
    const one = withCatalogueRoom(stay(1, 3), room(first, contract), {}, family);
    expect(guests(withCatalogueRoom(one, room(second, contract), {}, family))).toEqual(expected);
    // A room by hand covers the whole stay at first, so its nights are replaced to match the row.
    // It is compared only where the first room holds all three nights.
    const byHand = { ...newCustomRoom(one, family), nights: second };
    if (first.length === 3) expect(guests(withCustomRoom(one, byHand, family))).toEqual(expected);
  });

  test('those who move to the next room are charged there, at the rates that were typed', () => {
    // Four adults in one room would be 6000. After the split each room charges two adults at its
    // own rate: 2 × 1500 and 2 × 1200.
    const perPerson = { ...contract, rateType: 'per_person_night', _sellingPerNight: '1500' } as const;
    const family = { pax: { adults: 4, children: 0, infants: 0 }, childAges: [] };
    const one = withCatalogueRoom(stay(1, 1), room([1], perPerson), {}, family);
    const two = withCatalogueRoom(one, room([1], { ...perPerson, _sellingPerNight: '1200' }), {}, family);
    expect(two.rooms.map(({ totalRoomSelling }) => totalRoomSelling)).toEqual(['3000', '2400']);
  });

  // When one of three adults leaves, the remaining two need no extra bed and its charge drops to
  // 0. Of four guests with children, three remain and the bed stays, at 500 for the one night.
  test.each([
    [3, 0, 0],
    [2, 2, 1],
  ])(
    'of %i adults and %i children in a room with an extra bed, one leaves: %i extra beds',
    (adults, children, beds) => {
      const bed = { ...contract, extraBedRequired: true, extraBedCount: 1, extraBedChargePerBed: '500' };
      const family = { pax: { adults, children, infants: 0 }, childAges: [9, 4].slice(0, children) };
      const one = withCatalogueRoom(stay(1, 1), room([1], bed), {}, family);
      const [first] = withCatalogueRoom(one, room([1], contract), {}, family).rooms;
      expect(first).toMatchObject({ extraBedCount: beds, _extraBedTotalCost: String(500 * beds) });
    },
  );

  test('a catalogue room is priced for its party, and the first terms stand', () => {
    // Per person, two adults for two nights at 1000 make 4000; the children and the infant add
    // nothing to this rate.
    const line = room([2, 3], { rateType: 'per_person_night' });
    const one = withCatalogueRoom(stay(2, 2), line, { cancellationSchedule: { tiers: 1 } }, family);
    expect(one.rooms).toMatchObject([{ totalRoomCost: '4000' }]);
    // Everyone is already seated and the line states no capacity, so the second room gets no
    // adults. The later cancellation terms do not replace the first.
    const two = withCatalogueRoom(one, line, { cancellationSchedule: { tiers: 2 } }, family);
    expect(two).toMatchObject({ cancellationSchedule: { tiers: 1 }, rooms: [{}, { paxDistribution: { adults: 0 } }] });
  });
});

test('choosing another hotel empties the stay, the same one does not', () => {
  // A rating of 0 becomes null and the country name becomes its code, IN. The room and the
  // cancellation terms go, as they belonged to the previous choice.
  const hotel = { _id: 'a', name: 'Lake', address: { city: 'Udaipur', country: 'india' }, starRating: 0 };
  const chosen = withCatalogueHotel({ ...stay(1, 2, [room([])]), cancellationSchedule: {} }, hotel);
  expect(chosen).toMatchObject({ strategy: 'catalog', hotelId: 'a', supplyCountry: 'IN', starRating: null, rooms: [] });
  expect(chosen).not.toHaveProperty('cancellationSchedule');

  // Check-out time, cancellation policy and meal plan describe the hotel, while _id identifies the
  // stay and must outlive a change of hotel.
  const stored = { _id: 's', checkOutTime: '10:00', hotelCancellationPolicy: 'Non-refundable', mealPlanCode: 'CP' };
  const filled = { ...chosen, rooms: [room([])], cancellationSchedule: {}, stored };
  // Choosing the hotel that is already set keeps rooms, terms and stored keys.
  expect(withCatalogueHotel(filled, hotel)).toEqual(filled);
  const cleared = withCatalogueHotel(filled, null);
  expect(cleared).toMatchObject({ strategy: 'catalog', hotelId: null, hotelName: '', city: '', rooms: [] });
  expect(cleared).not.toHaveProperty('supplyCountry');
  for (const left of [cleared, withCatalogueHotel(filled, { ...hotel, _id: 'b' })])
    expect(left.stored).toEqual({ _id: 's' });
});

// Codes are put in capitals and a thousands comma in the rate is ignored. Conversion is active
// only with a currency other than the home one and a readable rate; in the other rows the rate is
// null, even where one was typed.
test.each([
  [
    { costCurrency: 'usd', costRate: '83.5' },
    { active: true, costCurrency: 'USD', rate: 83.5 },
  ],
  [
    { costCurrency: 'VND', costRate: '1,000' },
    { active: true, costCurrency: 'VND', rate: 1000 },
  ],
  [
    { costCurrency: 'USD', costRate: '' },
    { active: false, costCurrency: 'USD', rate: null },
  ],
  [
    { costCurrency: 'inr', costRate: '1' },
    { active: false, costCurrency: 'INR', rate: null },
  ],
  [
    { costCurrency: '', costRate: '5' },
    { active: false, costCurrency: '', rate: null },
  ],
])('buying with %j', (currency, expected) => {
  expect(costFxOf({ currency }, 'INR')).toEqual(expected);
});

test('a null among the stored rooms is passed over', () => {
  // The null is dropped rather than turned into an empty room, and a missing trip start does not
  // stop the reading.
  const { rooms } = hotelFromStored({ rooms: [null as never, { roomType: 'Tent' }] }, null);
  expect(rooms).toMatchObject([{ roomType: 'Tent' }]);
});
