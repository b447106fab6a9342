/*
 * Checks the airport table and the lookups on it with the real data, so changing the table can
 * shift the expected codes just as changing the ranking can.
 */
import { allAirports, findAirport, searchAirports } from './airports';

test('the table is whole', () => {
  expect(new Set(allAirports().map(({ code }) => code)).size).toBe(294);
  // The constructor throws a RangeError for a time zone it does not know.
  for (const { timeZone } of allAirports()) expect(() => new Intl.DateTimeFormat('en', { timeZone })).not.toThrow();
});

test('an airport is found by its code', () => {
  expect(findAirport(' del ')).toMatchObject({ city: 'Delhi', country: 'India', timeZone: 'Asia/Kolkata' });
  expect(findAirport('SFO')?.timeZone).toBe('America/Los_Angeles');
  expect([findAirport('XXX'), findAirport(''), findAirport(null)]).toEqual([null, null, null]);
});

// The order counts, too. For "lon", cities beginning with it come first, by code, then BCN and
// SHL, whose cities contain it. Accents must match, and a country has to begin with the query.
test.each([
  ['del', 'DEL ADL AGP BCN LIS'],
  ['lon', 'LGW LHR LTN STN BCN SHL'],
  ['dub', 'DUB DBV DWC DXB'],
  ['los', 'LOS LAX'],
  ['man', 'MAN BAH IXE MNL GOX AMM JRO KTM CGP KUU ZAG ZNZ'],
  ['sa', 'SAG SAW CTS JTR LED SCL SFO SLL SXV AMD MBJ USM'],
  ['ind', 'IDR DEL AGR AJL AMD ATQ BBI BDQ BHJ BHO BKB BLR'],
  ['united', 'ATL AUH BHX BOS DEN DFW DWC DXB EDI EWR GLA HNL'],
  ['  LHR ', 'LHR'],
  ['São', 'GRU'],
  ['sao', ''],
  ['kingdom', ''],
  [' ', ''],
])('"%s" finds %s', (query, codes) => {
  expect(
    searchAirports(query, 12)
      .map(({ code }) => code)
      .join(' '),
  ).toBe(codes);
});

test('no more than asked for', () => {
  expect(searchAirports('a')).toHaveLength(8);
  expect(searchAirports('a', 0)).toEqual([]);
});
