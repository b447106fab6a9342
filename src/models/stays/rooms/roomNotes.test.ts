/*
 * Pins down the exact wording and figures worked out from hotel stays and their room lines: trip
 * gaps and overlaps, totals, child and bed notes, and the price ledger. Stays come from one small
 * builder, and the child tests vary one shared family by spreading it, so a change to that family
 * shifts several expected sentences. The sentences are compared whole, so a changed dash, currency
 * sign or plural fails here.
 */
import type { HotelStay } from '../HotelStay';
import { hotelIssues, mealPlanSummary } from '../hotelIssues';
import { newHotel } from '../newHotel';
import { roomLedger } from '../rates/roomLedger';
import { stayProblem } from '../stayProblem';
import { stayStats } from '../stayStats';
import type { RoomLine } from './RoomLine';
import { bedSplitNote, childBandNote, occupancyNote, roomParty } from './roomNotes';

/**
 * Nights are numbered from 1 and `nights` is a length: `stay(4, 2)` covers nights 4 and 5.
 */
const stay = (fromNight: number, nights: number, rooms: RoomLine[] = []): HotelStay => ({
  ...newHotel({ hotels: [], nights: 1, destinations: [] }, 'custom'),
  hotelName: 'Sea View',
  fromNight,
  nights,
  rooms,
});

// In the first row the stays cover nights 1–2, 4–5 and 5–6, so night 3 is empty and night 5 is
// double; the gap has to win. The last row has a trip of 0 nights, and the overlap is still what
// gets reported, not nights outside the trip.
test.each([
  ['a gap before an overlap', 6, [stay(1, 2), stay(4, 2), stay(5, 2)], 'No hotel on night 3.', true],
  ['nights after the trip', 3, [stay(1, 4)], 'Night 4 fall outside the trip.', false],
  ['an overlap', 0, [stay(1, 2), stay(1, 2)], 'Two hotels are booked on nights 1–2.', false],
])('%s is the problem', (_, nights, hotels, title, plan) => {
  expect(stayProblem({ hotels, nights })).toMatchObject({ title, plan });
});

test('stays that fill the trip have no problem', () => {
  expect(stayProblem({ hotels: [stay(1, 2), stay(3, 1)], nights: 3 })).toBeNull();
  expect(stayProblem({ hotels: [], nights: 3 })).toBeNull();
});

// A line without a room count is one room, so 2 + 1 + 1 + 1 gives 5. The stays cover nights 1–3
// and 3–4, and the shared night 3 counts once, which makes 4. Meal plans are grouped whatever
// their case, and the line without one is left out.
test('figures and meal plans of stays', () => {
  const rooms = [
    { mealPlan: 'cp', roomCount: 2, totalRoomCost: '100.5', totalRoomSelling: '150' },
    { mealPlan: 'MAP', totalRoomCost: '50' },
    { mealPlan: 'CP' },
    {},
  ];
  const hotels = [stay(1, 3, rooms), stay(3, 2)];
  expect(stayStats({ hotels })).toEqual({ hotels: 2, rooms: 5, nights: 4, cost: 150.5, sell: 150 });
  expect(mealPlanSummary({ rooms })).toBe('CP×3, MAP');
});

/**
 * Against the band 5–11, the child of 3 is below, 7 and 9 are inside and 14 is above. The single
 * extra bed therefore leaves one of the two children in the band sharing.
 */
const family: RoomLine = {
  paxDistribution: { adults: 2, children: 4, infants: 1, childAges: [3, 7, 9, 14] },
  childPolicy: { bandFrom: 5, bandTo: 11 },
  extraBedRequired: true,
  extraBedCount: 1,
};

// A stay without rooms, or with a name of blanks, raises no issues, even where its room would.
test('a stay is checked once it has a name and a room', () => {
  const room: RoomLine = { ...family, roomCount: 2, occupancy: 'double', roomRatePerNight: '100' };
  expect(hotelIssues(stay(1, 1), '')).toEqual([]);
  expect(hotelIssues({ ...stay(1, 1, [room]), hotelName: ' ' }, '')).toEqual([]);
  expect(hotelIssues(stay(1, 1, [{ ...room, extraBedChargePerBed: '0' }]), '')).toEqual([
    "Room 1: 1 child is above the property's child age band (5–11) — the hotel will charge them as adults",
    "Room 1: 2 children sharing without an extra bed are quoted free — confirm the property's child-no-bed rate",
  ]);
});

test('who sleeps in a room, and how its children are charged', () => {
  expect(roomParty(family)).toBe('2 adults + 4 children + 1 infant');
  expect(roomParty({})).toBe('');
  expect(childBandNote(family, 'INR')).toBe(
    'Child band 5–11: 1 under 5 (free); 1 with an extra bed; 1 sharing (no charge on this rate card); 1 over 11, charged as an adult by the hotel.',
  );
  // The bed count of 1 still comes from `family`, but `extraBedRequired: false` overrides it, so
  // the child of 7 is sharing.
  const charged: RoomLine = {
    ...family,
    extraBedRequired: false,
    paxDistribution: { adults: 2, children: 1, infants: 0, childAges: [7] },
    childPolicy: { bandFrom: 0, bandTo: 11, noBedChargePerChild: '1500', noBedBasis: 'per_stay' },
  };
  expect(childBandNote(charged, 'INR')).toBe('Child band 0–11: 1 sharing at ₹1,500 a stay each.');
  expect(childBandNote({ ...family, childPolicy: {} }, 'INR')).toBeNull();
  expect(childBandNote({ ...charged, paxDistribution: undefined }, 'INR')).toBeNull();
});

// With two beds and one child in the band, one bed is left at the adult rate. A child of 14 is
// over the band and takes no child rate.
test.each([
  [2, [7], '1 bed at the adult rate, 1 at the child rate. Beds go to the eldest children first.'],
  [1, [7], 'All 1 extra bed charged at the child rate. Beds go to the eldest children first.'],
  [2, [14], 'All 2 extra beds charged at the adult rate.'],
  [0, [7], null],
])('%i extra beds with children of %j', (extraBedCount, childAges, note) => {
  const paxDistribution = { adults: 2, children: 1, infants: 0, childAges };
  const line: RoomLine = { ...family, paxDistribution, extraBedCount, extraBedChildChargePerBed: '0' };
  expect(bedSplitNote(line)).toBe(note);
  // A child rate of '0' counts as set and gives a note; an undefined one means there is no split
  // to explain.
  expect(bedSplitNote({ ...line, extraBedChildChargePerBed: undefined })).toBeNull();
});

test('why a rate is not the usual one', () => {
  const single = (type: string): RoomLine => ({
    _occupancyRateSource: 'single_supplement',
    singleSupplement: { type, value: 20 },
  });
  expect(occupancyNote(single('percentage'), 'INR')).toBe('Single supplement applied (+20%).');
  expect(occupancyNote(single('amount'), 'INR')).toBe('Single supplement applied (+₹20).');
  expect(occupancyNote({ _occupancyRateSource: 'occupancy', occupancy: 'triple' }, 'INR')).toBe(
    'Priced at the property’s triple rate.',
  );
  expect(occupancyNote({}, 'INR')).toBeNull();
});

// The bed row drops out at a cost of '0', while supplements of 200 appear with the same cost and
// selling. An empty line keeps its room row and isn't reported as sold at cost.
test('the ledger lists what the price is made of', () => {
  const line = { _roomOnlyCost: '1000', _roomOnlySelling: '1000', totalRoomCost: '1200', totalRoomSelling: '1200' };
  expect(roomLedger({ ...line, _extraBedTotalCost: '0', supplementsTotal: '200' })).toEqual({
    rows: [
      { key: 'room', label: 'Room charge', cost: 1000, sell: 1000 },
      { key: 'levies', label: 'Property charges', cost: 200, sell: 200 },
    ],
    cost: 1200,
    sell: 1200,
    margin: 0,
    sellsAtCost: true,
  });
  expect(roomLedger({})).toMatchObject({ rows: [{ key: 'room' }], sellsAtCost: false });
});
