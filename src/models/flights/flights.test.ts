/*
 * Tests the flight models together: reading typed times, warnings on sectors, display texts,
 * completing stored flights and adding up money. Most cases start from one Delhi to Goa sector
 * whose times vary. Times carry a Z but stand for the airport's own clock, so no case depends on
 * the time zone of the machine.
 */
import { duplicateFlight, flightFromStored, newFlight } from './FlightLine';
import { emptySegment, type FlightSector, returnSector, sectorHasContent } from './FlightSector';
import { flightMoney, summariseFlights } from './flightMoney';
import { firstDeparture, flightLabel, sectorSchedule } from './flightTexts';
import { sectorProblems } from './sectorProblems';
import { arrivalDayFor, composeTime, parseClock, splitWallClock, typedClock, withSectorTime } from './sectorTimes';

/**
 * Takes times to the minute, such as "2025-03-14T22:45", and adds seconds and Z. An empty time
 * stays empty, because && then hands back the empty text.
 */
const sector = (departure: string, arrival = ''): FlightSector => ({
  ...emptySegment(),
  origin: { code: 'DEL', city: 'Delhi' },
  destination: { code: 'GOI', city: 'Goa' },
  departureDateTime: departure && `${departure}:00.000Z`,
  arrivalDateTime: arrival && `${arrival}:00.000Z`,
});

// The last two digits are the minutes, so 945 splits into 9 and 45. Hours stop at 23 and minutes
// at 59, and a single minute digit is refused rather than padded.
test.each([
  [' 22:45 ', '22:45'],
  ['945', '09:45'],
  ['9:45', '09:45'],
  ['24:00', null],
  ['12:60', null],
  ['12:5', null],
  ['12345', null],
  ['', null],
])('the typed time "%s" reads as %p', (typed, clock) => {
  expect(parseClock(typed)).toBe(clock);
});

test('the time field puts in the colon', () => {
  // Without a colon the digits are cut to four, so 12345 becomes 12:34. With one already typed,
  // the text is cut to five characters instead. Letters drop out in both cases.
  expect(['2245', '224', '12345', '22:455', '2a2'].map(typedClock)).toEqual(['22:45', '224', '12:34', '22:45', '22']);
});

test('times are kept as read on the clocks of the airport', () => {
  const departure = composeTime('2025-12-31', '2245');
  expect(departure).toBe('2025-12-31T22:45:00.000Z');
  // A missing day or an impossible time gives the empty text, not an error.
  expect([composeTime('', '2245'), composeTime('2025-12-31', '25:00')]).toEqual(['', '']);
  expect(splitWallClock(departure)).toEqual({ day: '2025-12-31', time: '22:45' });

  // 06:10 is earlier than 22:45 and so falls on the next day, here across the end of the year. An
  // equal clock time, or none, stays on the day of departure.
  const arrivals = ['06:10', '23:50', '22:45', ''].map((clock) => arrivalDayFor(sector('2025-12-31T22:45'), clock));
  expect(arrivals).toEqual(['2026-01-01', '2025-12-31', '2025-12-31', '2025-12-31']);
  expect(arrivalDayFor(emptySegment(), '06:10')).toBe('');

  // Setting a time by hand must remove the planned fields, or the sector would carry two departure
  // times that disagree.
  const planned = { ...emptySegment(), _dayNumber: 2, _departureTime: '10:00' };
  expect(withSectorTime(planned, 'departureDateTime', departure)).toEqual({
    ...emptySegment(),
    departureDateTime: departure,
  });
});

// The second and third rows mark the limit: 20:45 the day before is exactly 26 hours back and may
// be the date line, while one minute more cannot be.
test.each([
  ['2025-03-14T06:10', ['Arrives earlier than it departs in local time — right only when it crosses the date line.']],
  ['2025-03-13T20:45', ['Arrives earlier than it departs in local time — right only when it crosses the date line.']],
  ['2025-03-13T20:44', ['Arrives before it departs. An overnight flight arrives on a later day.']],
  ['2025-03-14T22:45', []],
  ['', []],
])('a departure at 22:45 on 14 March with the arrival "%s" has %j', (arrival, problems) => {
  expect(sectorProblems(sector('2025-03-14T22:45', arrival))).toEqual(problems);
});

test('a sector must leave its airport, and only once the one before has landed', () => {
  // The padded code shows that airports are compared after trimming. The previous sector lands at
  // 23:00, 15 minutes after this departure.
  const here = { ...sector('2025-03-14T22:45'), destination: { code: ' DEL ', city: '' } };
  expect(sectorProblems(here, '2025-03-14T23:00:00.000Z')).toEqual([
    'Origin and destination are both DEL.',
    'Departs before the previous sector has landed.',
  ]);
  // An empty sector has no departure to compare and no airport to repeat, so a form just opened
  // shows no warnings.
  expect(sectorProblems(emptySegment(), '2025-03-14T23:00:00.000Z')).toEqual([]);
});

test('the schedule counts the days between departure and arrival', () => {
  const departs = '2025-03-14T22:45';
  // The patterns are tied to the end only, which leaves the weekday in front unchecked.
  expect(sectorSchedule(sector(departs, '2025-03-15T06:10'))).toMatch(/14 Mar · 22:45 → 06:10 \+1$/);
  expect(sectorSchedule(sector(departs, '2025-03-13T23:10'))).toMatch(/22:45 → 23:10 −1$/);
  expect(sectorSchedule(sector(departs))).toMatch(/14 Mar · 22:45$/);
  expect([sectorSchedule(sector('', departs)), firstDeparture({ segments: [] })]).toEqual(['', '']);
});

test('a flight is called by its airline and route, else by its place', () => {
  const there = sector('2025-03-14T22:45');
  expect(flightLabel({ airlineName: ' IndiGo ', segments: [there] }, 0)).toBe('IndiGo · DEL → GOI');
  // Both ends of the return are DEL, so the label names the stop in between as well.
  expect(flightLabel({ airlineName: ' IndiGo ', segments: [there, returnSector(there)] }, 0)).toBe(
    'IndiGo · DEL → GOI → DEL',
  );
  // One known airport makes no route, and there is no airline, so index 1 becomes "Flight 2".
  expect(flightLabel({ airlineName: null, segments: [{ origin: { code: 'DEL' } }] }, 1)).toBe('Flight 2');
  expect([sectorHasContent({ flightNumber: ' ' }), sectorHasContent(there)]).toEqual([false, true]);
});

test('a stored flight is completed and keeps its further fields', () => {
  // The null and zero values must give way to those of a new flight, while `ticketNumbers` has to
  // survive untouched. The numeric cost turns into text.
  const stored = { _id: 'f1', ticketNumbers: ['T1'], airlineName: null, dayNumber: 0, quantity: 0, costPrice: 4500.5 };
  const flight = flightFromStored(stored);
  // The key is copied from the flight under test, because each new flight gets its own.
  const blank = newFlight({ adults: 1, children: 0, infants: 2 });
  expect(flight).toEqual({ ...blank, key: flight.key, _id: 'f1', ticketNumbers: ['T1'], costPrice: '4500.5' });

  const half = flightFromStored({ dayNumber: '2', segments: [{ origin: { code: 'DEL' }, destination: null }] });
  expect(half).toMatchObject({
    dayNumber: 2,
    segments: [{ ...emptySegment(), origin: { code: 'DEL', city: '' } }],
  });

  // A copy loses `_id`, so it cannot pass for the stored flight, and gets a fresh key.
  const copy = duplicateFlight(flight);
  expect(copy).toEqual({ ...blank, key: copy.key, ticketNumbers: ['T1'], costPrice: '4500.5' });
  expect(copy.key).not.toBe(flight.key);
});

test('money counts whole tickets', () => {
  const flight = { ...newFlight({ adults: 2, children: 1, infants: 1 }), costPrice: '100.5', sellingPrice: '90' };
  // 2 adults and 1 child make 3 tickets; the infant is not counted.
  expect(flight.quantity).toBe(3);
  expect(flightMoney({ ...flight, quantity: 2.7 })).toMatchObject({
    tickets: 2,
    cost: 201,
    sell: 180,
    margin: -21,
    tone: 'negative',
    priced: true,
    sellBelowCost: true,
  });
  // Two flights of 3 tickets give 6, so the cost is 6 × 100.5 = 603 and the sale 6 × 90 = 540.
  expect(summariseFlights([flight, flight])).toEqual({ flights: 2, sectors: 2, tickets: 6, cost: 603, sell: 540 });
  expect(summariseFlights(null)).toMatchObject({ flights: 0, cost: 0 });
});
