/*
 * Tests the flight helpers of the booking editor without drawing anything: duplicating, the issue
 * list, layovers, and e-ticket numbers with their time of issue. `row` and `sector` build valid
 * defaults, so each case spells out only the fields it is about.
 */
import { emptySegment, type FlightSector } from '@/models/flights/FlightSector';
import { type BookingFlightRow, duplicateBookingFlight, flightHasHistory, newBookingFlight } from './bookingFlightRows';
import { flightIssues } from './flightIssues';
import { layover } from './layover';
import { issuedToKeep, parseTicketNumbers, ticketCount } from './ticketing';

/**
 * Two adults and one infant give a quantity of 2, on which the "of 2 e-tickets" text and the party
 * checks below rest.
 */
const row = (fields: Partial<BookingFlightRow> = {}) => ({
  ...newBookingFlight({ adults: 2, children: 0, infants: 1 }),
  ...fields,
});
/**
 * Times are written short: "10T08:00" becomes "2031-03-10T08:00:00.000Z". An empty one stays empty
 * and so counts as not set.
 */
const sector = (from: string, to: string, departs = '', arrives = ''): FlightSector => ({
  ...emptySegment(),
  origin: { code: from, city: '' },
  destination: { code: to, city: '' },
  departureDateTime: departs && `2031-03-${departs}:00.000Z`,
  arrivalDateTime: arrives && `2031-03-${arrives}:00.000Z`,
});

test('a duplicate keeps fare and provider, and nothing that the desks wrote', () => {
  // None of these three is reset by name in the duplicate, so they check the pattern that drops
  // fields by their prefix or ending.
  const marks = { supplierConfirmedAt: '2031-01-01', voucherSentAt: '2031-01-02', sourceAmendmentId: 'change' };
  const booked = row({
    ...marks,
    ...{ _id: 'flight', supplierManagementId: 'order', supplierStatus: 'confirmed', vouchers: [{}] },
    ...{ pnr: 'AB12CD', ticketNumbers: ['098-111'], provider: 'Skyline', sellingPrice: '9000' },
  });
  // The key is taken from the copy in the expected value, because every new row gets its own. The
  // missing `_id` is checked too: the pattern doesn't match it, so `duplicateFlight` has to leave
  // it out.
  const copy = duplicateBookingFlight(booked);
  expect([booked, copy].map(flightHasHistory)).toEqual([true, false]);
  expect(copy).toEqual({ ...row({ provider: 'Skyline', sellingPrice: '9000' }), key: copy.key });
});

test('issues come in their order', () => {
  // Breaks one rule per expected line: the second sector leaves at 10:00, an hour before the first
  // lands, and the blank third number must not be counted.
  const wrong = row({
    segments: [sector('DEL', 'DXB', '10T08:00', '10T11:00'), sector('DXB', 'LHR', '10T10:00')],
    ...{ costPrice: '6000', sellingPrice: '5000', quantity: 1, ticketNumbers: ['1', '2', ' '], dayNumber: 7 },
  });
  expect(flightIssues(wrong, 2, 5)).toEqual([
    'Sector 2: Departs before the previous sector has landed.',
    'Sells below what it costs.',
    '1 ticket for a party of 2.',
    '2 e-ticket numbers for 1 ticket.',
    'Placed on day 7 of a 5 days trip.',
  ]);
  // One end of a route is enough for the sector to count, so this flight has 1 of the 2 it needs.
  expect(flightIssues(row({ tripType: 'multi_city', segments: [sector('DEL', '')] }), 2, 5)).toEqual([
    'A multi-city flight has at least 2 sectors.',
  ]);
  // With no sector routed and party size and trip length at 0, the checks have nothing to compare
  // with, and even day 7 passes.
  expect(flightIssues(row({ tripType: 'round_trip', dayNumber: 7 }), 0, 0)).toEqual([]);
});

test.each([
  ['DXB', '11T01:05', '1h 55m in DXB'],
  ['DXB', '10T23:10', '0m in DXB'],
  ['DXB', '12T23:10', '48h in DXB'],
  ['DXB', '10T23:00', ''],
  ['AUH', '11T01:05', ''],
])('leaving %s at %s after landing in DXB at 23:10 is a layover of %p', (from, departs, text) => {
  // Landing and leaving in the same minute is still a layover of 0m, while leaving ten minutes
  // before landing gives none.
  expect(layover(sector('DEL', 'DXB', '10T20:00', '10T23:10'), sector(from, 'LHR', departs))).toBe(text);
});

test('e-ticket numbers are split, and counted against the tickets', () => {
  expect(parseTicketNumbers(' 098-111, 098-112;098-111 abc')).toEqual(['098-111', '098-112', 'ABC']);
  expect([[' '], ['1'], ['1', '2']].map((ticketNumbers) => ticketCount(row({ ticketNumbers })))).toEqual([
    '',
    '1 of 2 e-tickets',
    '2 e-tickets',
  ]);
});

// Covers a time typed without its colon, a day without a time, which means midnight, and a time
// without a day, which gives null. In the last case the fields still match the stored instant, so
// its 42 seconds survive. Expected values are built from local date parts, so they hold in
// whatever zone the tests run.
test.each([
  ['2031-03-09', '930', new Date(2031, 2, 9, 9, 30).toISOString()],
  ['2031-03-09', '', new Date(2031, 2, 9).toISOString()],
  ['', '14:30', null],
  ['2031-03-09', '14:30', new Date(2031, 2, 9, 14, 30, 42).toISOString()],
])('ticketed on %p at %p', (day, time, instant) => {
  expect(issuedToKeep(new Date(2031, 2, 9, 14, 30, 42).toISOString(), { day, time })).toBe(instant);
});
