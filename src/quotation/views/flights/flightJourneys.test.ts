/*
 * Tests how sectors are joined into journeys, how clock times are read, and how flights and
 * baggage are summed up in words.
 */
import { describeInZones } from '@tests/describeInZones';

import { buildJourneys, describeLayover, passDate, passTime } from './flightJourneys';
import { describeBaggage, describeJourney, summariseFlights } from './flightViewHelpers';

/**
 * Takes only day and time, so "07T08:00" becomes 7 March 2026 at 08:00. An empty text stays empty
 * and stands for a time that isn't recorded.
 */
const sector = (from: string, to: string, departure = '', arrival = '') => ({
  origin: { code: from },
  destination: { code: to },
  departureDateTime: departure && `2026-03-${departure}`,
  arrivalDateTime: arrival && `2026-03-${arrival}`,
});

/**
 * Lands in BOM at 10:00 on the 7th; the waits in the table below are counted from there.
 */
const OUT = sector('DEL', 'BOM', '07T08:00', '07T10:00');

// The limits are tested from both sides: 09:59 the next day is a wait of 1439 minutes and still
// connects, while 10:00 makes 1440 and starts a new journey, as does a wait of 0. Leaving from PNQ
// never connects with an arrival in BOM. Without a time the trip type decides.
test.each([
  ['one_way', 'BOM', '07T12:30', [null], ['2h 30m layover in BOM']],
  ['one_way', 'BOM', '08T09:59', [null], ['23h 59m layover in BOM']],
  ['one_way', 'BOM', '08T10:00', ['Journey 1', 'Journey 2'], []],
  ['one_way', 'BOM', '07T10:00', ['Journey 1', 'Journey 2'], []],
  ['multi_city', 'PNQ', '07T12:30', ['Journey 1', 'Journey 2'], []],
  ['one_way', 'BOM', '', [null], ['Connection in BOM']],
  ['round_trip', 'BOM', '', ['Outbound', 'Return'], []],
])('a %s flight that goes on from %s at "%s"', (tripType, from, departure, labels, layovers) => {
  const journeys = buildJourneys([OUT, sector(from, 'DXB', departure)], tripType);
  expect(journeys.map(({ label }) => label)).toEqual(labels);
  expect(journeys.flatMap((journey) => journey.layovers).map(describeLayover)).toEqual(layovers);
});

describeInZones(() => {
  test('times are those on the airports’ clocks', () => {
    // The offsets are ignored: from 23:50 to 01:30 is 1h 40m on the clocks, whereas the true
    // instants lie 7h 10m apart. The sector keeps its stored duration, which goes before a
    // calculated one.
    const night = { ...sector('DEL', 'DXB', '07T23:50:00+05:30', '08T01:30:00.000Z'), duration: '3h 10m' };
    const [journey] = buildJourneys([night]);
    expect(journey).toMatchObject({
      totalDurationLabel: '1h 40m',
      arrivalDayOffset: 1,
      segments: [{ durationLabel: '3h 10m' }],
    });
    expect([passDate(journey?.departure ?? null), passTime(journey?.departure ?? null)]).toEqual([
      'Sat, 7 Mar',
      '23:50',
    ]);
  });
});

test('a flight without a number of tickets costs one as it sells one, and holes among its sectors are skipped', () => {
  // With the quantity of 0 read as one ticket, the profit is 6000 − 5000 = 1000.
  const flight = { quantity: 0, costPrice: 5000, sellingPrice: '6000', segments: [OUT, null, sector('BOM', 'DEL')] };
  expect(summariseFlights([flight])).toMatchObject({ sectors: 2, tickets: 1, cost: 5000, profit: 1000 });
  expect(describeJourney(flight)).toBe('DEL → BOM → DEL');
});

test('a way home from another airport names no flight that nobody takes', () => {
  // JAI and UDR differ, so the route is broken by a comma instead of inventing a JAI → UDR flight.
  expect(describeJourney({ segments: [sector('BOM', 'JAI'), sector('UDR', 'BOM')] })).toBe('BOM → JAI, UDR → BOM');
});

test('baggage says which allowance it is where the order doesn’t', () => {
  // The check-in allowance comes first and needs no name; a cabin allowance standing alone does. A
  // blank one counts as missing.
  const allowances = [{ checkIn: '20 kg', cabin: '7 kg' }, { checkIn: '20 kg' }, { cabin: '7 kg' }, { cabin: ' ' }];
  expect(allowances.map((baggage) => describeBaggage({ baggage }))).toEqual([
    '20 kg + 7 kg',
    '20 kg',
    'Cabin bag 7 kg',
    '',
  ]);
});
