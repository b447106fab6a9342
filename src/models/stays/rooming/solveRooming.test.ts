/*
 * Runs whole parties through solveRooming and compares the lines, the reasons and the question
 * word for word, so a changed message text fails here too. The two room fixtures differ mainly in
 * how many adults they take, which decides the number of rooms that is tried first.
 */
import { describeParty, type SeatedRoomType, solveRooming } from './solveRooming';

const party = (adults: number, childAges: (number | null)[] = [], infants = 0) => ({
  adults,
  children: childAges.length,
  infants,
  childAges,
});
const family: SeatedRoomType = {
  roomType: 'Family',
  catalogCapacity: { maxAdults: 2, maxTotalOccupancy: 3, maxChildren: 1 },
  childPolicy: { bandFrom: 2, bandTo: 11 },
};
const quad: SeatedRoomType = { ...family, roomType: 'Quad', catalogCapacity: { maxAdults: 4 } };

test('without rooms on file it assumes a standard double', () => {
  const { lines, reasons } = solveRooming({ party: party(2) });
  expect(lines).toMatchObject([{ source: { roomType: 'Standard Room' }, roomCount: 1, occupancy: 'double' }]);
  expect(reasons).toEqual(['No room capacity is on file for Standard Room — assumed 2 adults and one child per room.']);
});

// One assumed double takes a single child, so two rooms are tried, each with one adult and one
// child. Both have the shape 1,0,1,0 and merge, although the ages differ. The occupancy is that of
// one room, while pax is the sum of both.
test('rooms with a like party form one line', () => {
  const { lines } = solveRooming({ templateRooms: [{ occupancy: 'double' }], party: party(2, [4, 7]) });
  expect(lines).toEqual([
    {
      source: { occupancy: 'double' },
      roomCount: 2,
      occupancy: 'single',
      pax: { adults: 2, children: 2, infants: 0, childAges: [4, 7] },
    },
  ]);
});

test('rates per person keep each room apart', () => {
  // The preference lowers the limit of four adults to two, so four adults need two rooms. Their
  // shapes are equal, but the per-person rate keeps two lines.
  const room: SeatedRoomType = { ...quad, rateType: 'per_person_night' };
  const { lines } = solveRooming({ templateRooms: [room], party: party(4), preference: 'twoPerRoom' });
  expect(lines.map((line) => [line.roomCount, line.occupancy])).toEqual([
    [1, 'double'],
    [1, 'double'],
  ]);
});

test('a child above the band takes an adult’s place, with the cheaper way named', () => {
  // Three persons in adult places against a limit of two give two rooms. The child of 14 joins the
  // first, which becomes a double. Counted as a younger child, the same child would fit in one
  // room of three, hence the second reason.
  const { lines, reasons } = solveRooming({ templateRooms: [family], party: party(2, [14]) });
  expect(lines).toMatchObject([
    { occupancy: 'double', pax: { adults: 1, children: 1, childAges: [14] } },
    { occupancy: 'single', pax: { adults: 1, children: 0 } },
  ]);
  expect(reasons).toEqual([
    "14 yrs is above Family's 2–11 child band, so they are seated and priced as an adult.",
    'One room fewer would do with an extra bed for the older child — set it on the room card if the family prefers.',
  ]);
});

test('another type is tried when the first refuses infants', () => {
  const adultsOnly = { ...family, roomType: 'Loft', catalogCapacity: { maxAdults: 2, infantsAllowed: false } };
  const { lines, reasons } = solveRooming({ templateRooms: [adultsOnly, family], party: party(2, [null], 1) });
  // The child without an age is counted in children but adds nothing to childAges.
  expect(lines).toMatchObject([{ source: family, roomCount: 1, pax: { children: 1, infants: 1, childAges: [] } }]);
  expect(reasons).toEqual([
    'Loft could not seat this party, so Family was used.',
    "One child has no age — enter it so the hotel's child band can price them.",
  ]);
});

test('asks when the party has no adult, or more rooms would be needed than it has adults', () => {
  expect(solveRooming({ templateRooms: [family], party: party(0, [5]) })).toEqual({
    lines: [],
    reasons: [],
    ask: 'Every room needs an adult — add at least one adult to the party.',
  });
  // Five adult places need two Quad rooms or three Family rooms, more than the single adult
  // allows. The question names Family because it was tried last.
  expect(solveRooming({ templateRooms: [quad, family], party: party(1, [14, 15, 16, 17]) }).ask).toBe(
    '1 adult and 4 children (14, 15, 16, 17) cannot be seated in Family rooms within the contract — set the rooms by hand.',
  );
});

test('a party names the ages that are known', () => {
  expect(describeParty(2, 2, 1, [5, null])).toBe('2 adults, 2 children (5) and 1 infant');
  expect(describeParty(1, 0, 0)).toBe('1 adult');
});
