/*
 * Checks the small rules behind the flight sheet: airline codes, the offer of a return sector, the
 * warning about too few sectors, the day of the itinerary and the notes. Flights are built by
 * laying a few fields over a new one, so a case shows only what matters to it.
 */
import { type FlightLine, newFlight } from '@/models/flights/FlightLine';
import { emptySegment } from '@/models/flights/FlightSector';
import { notesText } from '@/models/flights/flightTexts';
import {
  departureDayNumber,
  itineraryDay,
  notesToKeep,
  returnOffer,
  tooFewSectors,
  typedAirlineCode,
} from './flightEdits';

const pax = { adults: 2, children: 1, infants: 1 };
const flight = (fields: Partial<FlightLine> = {}) => ({ ...newFlight(pax), ...fields });
/**
 * Has airport codes but no cities, which is enough for a return to be offered.
 */
const outward = { ...emptySegment(), origin: { code: 'DEL', city: '' }, destination: { code: 'BOM', city: '' } };

test('a typed code names the airline only while it has no name', () => {
  expect(typedAirlineCode(flight(), '6e')).toEqual({ airlineCode: '6E', airlineName: 'IndiGo' });
  expect(typedAirlineCode(flight({ airlineName: 'Air India' }), '6e').airlineName).toBe('Air India');
  // The code is cut to three letters, and as "AIX" finds no airline here, the name stays empty.
  expect(typedAirlineCode(flight(), 'aixx')).toEqual({ airlineCode: 'AIX', airlineName: '' });
});

test('a round trip with only its way out is offered the return, and warned', () => {
  const half = flight({ tripType: 'round_trip', segments: [outward] });
  expect(returnOffer(half)).toMatchObject({ origin: { code: 'BOM' }, destination: { code: 'DEL' } });
  expect(tooFewSectors(half)).toMatch('A Round Trip flight needs at least 2 sectors — add the return sector');
  expect(tooFewSectors({ ...half, tripType: 'multi_city' })).toMatch('add the next sector');

  // A duration alone does not count as a filled sector, so there is neither an offer nor a
  // warning.
  const blank = { ...half, segments: [{ ...emptySegment(), duration: '2h' }] };
  expect([returnOffer(blank), tooFewSectors(blank), tooFewSectors({ ...half, tripType: 'one_way' })]).toEqual([
    null,
    null,
    null,
  ]);
});

// Four nights make five days: the 10th is day 1, the 14th is day 5, and the 15th is already
// outside.
test.each([
  ['2031-03-10', '2031-03-12', 3],
  ['2031-03-10', '2031-03-14', 5],
  ['2031-03-10', '2031-03-15', ''],
  ['2031-03-10', '2031-03-09', ''],
  ['', '2031-03-12', ''],
])('four nights from %p: a departure on %s is day %p', (startDate, day, number) => {
  // Half an hour before midnight, so a shift into a time zone ahead of UTC would show up as the
  // wrong day.
  const sector = { ...outward, departureDateTime: `${day}T23:30:00.000Z` };
  expect(departureDayNumber(sector, { startDate, nights: 4, pax })).toBe(number);
});

// Without nights the stepper ends at 30. With four it ends at 5, unless the stored day is higher:
// day 7 keeps 7 as its end so that the value still fits.
test.each([
  [0, '', 30, 'Optional — places it on a day'],
  [4, 2, 5, 'Shown on that day of the itinerary'],
  [4, 7, 7, 'The trip is 5 days long'],
] as const)('%i nights and day %p: the stepper ends at %i', (nights, dayNumber, max, hint) => {
  expect(itineraryDay(flight({ dayNumber }), nights)).toMatchObject({ hint, stepper: { max } });
});

test('notes keep their formats until their text changes', () => {
  const stored = '<p>See <a href="https://air.example">the rules</a></p>';
  expect(notesToKeep(stored, notesText(stored))).toBe(stored);
  // Changed text is rebuilt from plain text: a blank line starts a new paragraph, "&" is escaped,
  // and the old link is gone.
  expect(notesToKeep(stored, 'Check in\n\nID & visa')).toBe('<p>Check in</p><p>ID &amp; visa</p>');
});
