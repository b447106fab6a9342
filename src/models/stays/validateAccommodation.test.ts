import { describeInZones } from '@tests/describeInZones';
import { dayKeyToIso } from '@/core/dates/dayKey';

import { analyseStayCoverage, formatNightList, hotelsBeforeDeparture } from './analyseStayCoverage';
import { collectChildBandWarnings, validateRoomCapacity } from './rooming/validateRoomCapacity';
import type { RoomLine } from './rooms/RoomLine';
import { formatValidationErrors, validateAccommodation, validateAllAccommodations } from './validateAccommodation';

const party = (adults: number, childAges: number[] = [], infants = 0) => ({
  adults,
  children: childAges.length,
  infants,
  childAges,
});
const room: RoomLine = {
  roomType: 'Deluxe',
  roomCount: 1,
  occupancy: 'double',
  paxDistribution: party(2),
  roomRatePerNight: '0',
};
const stay = {
  hotelName: 'Sea View',
  checkInDate: '2025-03-08T00:00:00.000Z',
  checkOutDate: '2025-03-10T00:00:00.000Z',
  rooms: [room],
};
const inRoom = (line: Partial<RoomLine>) => validateAccommodation({ ...stay, rooms: [{ ...room, ...line }] });

test('a complete stay has no problems, one without anything all of them', () => {
  expect(validateAccommodation(stay, party(2))).toEqual([]);
  expect(validateAccommodation({ hotelName: ' ' })).toEqual([
    'Hotel name is required',
    'Check-in date is required',
    'Check-out date is required',
    'At least one room configuration is required',
  ]);
  expect(validateAccommodation({ hotelName: 'Sea View', rooms: [room] }, null, { requireDates: false })).toEqual([]);
  expect(validateAccommodation({ ...stay, checkOutDate: stay.checkInDate })).toEqual([
    'Check-out date must be after check-in date',
  ]);
  expect(validateAccommodation({ ...stay, checkOutDate: 'soon' })).toEqual([]);
});

test('the rooms hold the party of the trip', () => {
  expect(validateAccommodation(stay, party(2, [5]))).toEqual([
    "Total pax across all rooms (2) doesn't match trip traveller count (3)",
    "Total children (0) doesn't match trip children count (1)",
  ]);
});

test.each<[Partial<RoomLine>, string[]]>([
  [
    { roomType: '', roomCount: 0, occupancy: undefined },
    ['Room type is required', 'Room count must be at least 1', 'Occupancy type is required'],
  ],
  [{ paxDistribution: undefined }, ['Pax distribution is required']],
  [{ paxDistribution: party(0) }, ['At least one person is required']],
  [
    { paxDistribution: { ...party(2), children: 2, childAges: [5] } },
    ['Number of child ages (1) must match number of children (2)'],
  ],
  [{ paxDistribution: party(2, [5, 18]) }, ['Child 2 age must be between 0 and 17']],
  [
    { extraBedRequired: true },
    ['Extra bed count is required when extra bed is needed', 'Extra bed charge must be >= 0'],
  ],
  [{ extraBedRequired: true, extraBedCount: 1, extraBedChargePerBed: '0' }, []],
  [{ roomRatePerNight: '' }, ['Room rate per night is required and must be >= 0']],
])('a room with %j is told so', (line, problems) => {
  expect(inRoom(line)).toEqual(problems.map((problem) => `Room 1: ${problem}`));
});

test.each<[string, Partial<RoomLine>, string[]]>([
  [
    '5 adults over 2 rooms',
    { roomCount: 2, paxDistribution: party(5), catalogCapacity: { maxAdults: 2 } },
    ['3 adults in a room the contract limits to 2'],
  ],
  [
    'more beds than guests',
    { paxDistribution: party(1), extraBedCount: 2 },
    ['2 extra bed(s) but only 1 guest(s) to sleep in them'],
  ],
  [
    'beds without a stated limit',
    { paxDistribution: party(2, [5]), extraBedCount: 2, catalogCapacity: {} },
    ['2 extra beds in a room the contract limits to 1'],
  ],
  [
    'no extra beds on the card',
    { paxDistribution: party(2), extraBedCount: 1, _extraBedAvailable: false, _catalogCapacity: {} },
    ['This room type does not take an extra bed'],
  ],
  ['a bed switched off', { extraBedRequired: false, extraBedCount: 1, catalogCapacity: { maxExtraBeds: 0 } }, []],
  [
    'no children allowed',
    { paxDistribution: party(1, [5]), catalogCapacity: { maxChildren: 0 } },
    ['1 children in a room the contract limits to 0'],
  ],
  ['no limit on children', { paxDistribution: party(1, [5]), catalogCapacity: { maxChildren: null } }, []],
  [
    'too many guests',
    { paxDistribution: party(2, [5]), catalogCapacity: { maxTotalOccupancy: 2 } },
    ["3 guests exceed the room's maximum occupancy of 2"],
  ],
  [
    'no infants',
    { paxDistribution: party(2, [], 4), catalogCapacity: { infantsAllowed: false, maxInfants: 3 } },
    ['This room type does not accept infants'],
  ],
  ['infants without a limit', { paxDistribution: party(2, [], 4), catalogCapacity: { maxInfants: 0 } }, []],
])('capacity: %s', (_, line, problems) => {
  expect(validateRoomCapacity(line)).toEqual(problems.map((problem) => `Room: ${problem}`));
});

test('children whom the hotel charges otherwise', () => {
  const line: RoomLine = { paxDistribution: party(2, [4, 12, 14]), childPolicy: { bandFrom: 2, bandTo: 11 } };
  const above =
    "Room: 2 children are above the property's child age band (2–11) — the hotel will charge them as adults";
  const free = "Room: 1 child sharing without an extra bed is quoted free — confirm the property's child-no-bed rate";
  expect(collectChildBandWarnings(line)).toEqual([above, free]);
  expect(collectChildBandWarnings({ ...line, extraBedCount: 1 })).toEqual([above]);
  expect(collectChildBandWarnings({ ...line, extraBedCount: 1, extraBedRequired: false })).toEqual([above, free]);
  const charged = { ...line.childPolicy, noBedChargePerChild: '500' };
  expect(collectChildBandWarnings({ ...line, childPolicy: charged })).toEqual([above]);
  expect(collectChildBandWarnings({ ...line, childPolicy: { bandTo: 11 } })).toEqual([]);
});

test('how stays lie on the nights of the trip', () => {
  const stays = [{ nights: [1, '2', 2, 0] }, { nights: [2, 3, 6] }, {}];
  expect(analyseStayCoverage(stays, 5)).toEqual({
    coveredCount: 4,
    coveredNights: [1, 2, 3, 6],
    gapNights: [4, 5],
    overlapNights: [2],
    outsideNights: [6],
  });
  expect(analyseStayCoverage(stays, 0)).toMatchObject({ gapNights: [], outsideNights: [] });
  expect([[], [4], [1, 2], [2, 4], [1, 2, 3, 5, 7]].map(formatNightList)).toEqual([
    '',
    '4',
    '1–2',
    '2 and 4',
    '1–3, 5 and 7',
  ]);
});

describeInZones(() => {
  test('hotels that begin before the trip does', () => {
    const stays = ['2025-03-30', '2025-04-01', ''].map((day) => ({
      hotelName: '',
      checkInDate: day && dayKeyToIso(day),
    }));
    expect(hotelsBeforeDeparture(stays, '2025-04-01')).toEqual([
      { index: 0, name: 'Hotel 1', checkInDate: dayKeyToIso('2025-03-30'), daysEarly: 2 },
    ]);
    expect(hotelsBeforeDeparture(stays, '')).toEqual([]);
  });
});

test('the problems of several stays as a text', () => {
  const checked = validateAllAccommodations([stay, { ...stay, hotelName: '' }, { ...stay, rooms: [] }]);
  expect(checked.errors.map(({ index }) => index)).toEqual([1, 2]);
  expect(formatValidationErrors(checked)).toBe(
    'Unnamed Hotel:\n  • Hotel name is required\n\nSea View:\n  • At least one room configuration is required',
  );
  expect(formatValidationErrors(validateAllAccommodations([stay]))).toBe('');
});
