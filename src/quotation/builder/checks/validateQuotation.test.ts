/*
 * Tests the validator through its public function, starting from one quotation that has no issue.
 * Most cases change a single value in it and compare the full list of codes, so a code that is
 * missing, extra or out of order fails the case. The later tests read the messages instead, for
 * rooms that don't fit the party and for nights and sectors that have to be named. Whoever changes
 * the sound quotation has to keep it free of issues, or nearly every case breaks.
 */
import { withValue } from '@tests/withValue';
import type { PartyCounts } from '@/models/line/PartyCounts';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import type { QuotationFormState } from '../../document/QuotationFormState';
import { validateQuotation } from './validateQuotation';

const sector = (from: string, to: string, departureDateTime: string, arrivalDateTime: string) => ({
  origin: { code: from },
  destination: { code: to },
  departureDateTime,
  arrivalDateTime,
});
/**
 * Serves both as the party and as the guests of the room, so the two agree. There is one age for
 * the one child; the cases on child ages and on the child band build on the 6.
 */
const paxDistribution = { adults: 2, children: 1, infants: 0, childAges: [6] };
/**
 * One room for the whole party, sold above cost. The prices are text here, while some cases put
 * numbers in their place.
 */
const stay = (...nights: number[]) => ({
  hotelName: 'Taj',
  nights,
  rooms: [{ roomType: 'Deluxe', paxDistribution, totalRoomCost: '100', totalRoomSelling: '120' }],
});
const prices = { costPrice: '100', sellingPrice: '120' };
/**
 * Fits the trip below: hotel nights 1 to 5, three seats for three people, and a flight home that
 * leaves on the last day. That flight lands after midnight on 16 May without an issue, because the
 * departure is what is held against the trip dates.
 */
const option = {
  optionId: 1,
  optionName: 'Deluxe',
  accommodations: [stay(1, 2, 3, 4, 5)],
  transportation: [{ vehicleType: 'SUV', ...prices }],
  flights: [
    {
      airlineName: 'Konkan Air',
      quantity: 3,
      ...prices,
      segments: [
        sector('BOM', 'GOI', '2026-05-11T10:00', '2026-05-11T11:00'),
        sector('GOI', 'BOM', '2026-05-15T23:30', '2026-05-16T00:40'),
      ],
    },
  ],
};
/**
 * Five nights from 10 May make 6 days, up to 15 May. The base currency is in small letters on
 * purpose to the checks: it has to be accepted like INR.
 */
const SOUND: QuotationFormState = {
  metadata: { customerId: 'c1', subject: 'Goa' },
  validityPeriod: { endDate: '2026-03-15' },
  tripDetails: { destinations: ['Goa'], startDate: '2026-05-10', numberOfNights: 5, travellerCount: paxDistribution },
  currency: { baseCurrency: 'inr' },
  packageOptions: [option],
};

/**
 * These paths are written for withValue, with dots before the indexes. The fields in the issues
 * have brackets, as in the last test.
 */
const ROOM = 'packageOptions.0.accommodations.0.rooms.0';
const CAB = 'packageOptions.0.transportation.0';
const FLIGHT = 'packageOptions.0.flights.0';

/**
 * The month counts from 0, so this is 1 March 2026. A fixed day keeps the validity, which ends on
 * 15 March, from running out as time passes.
 */
const validate = (form: QuotationFormState) => validateQuotation(form, new Date(2026, 2, 1));

/** Warnings in small letters. */
function codesOf(form: QuotationFormState): string {
  // The letter case tells errors from warnings with the same code: a sector that lands 2 hours
  // before it departs gives flight_sector_times_reversed, and one minute more gives
  // FLIGHT_SECTOR_TIMES_REVERSED. Errors come first, each group in the order in which it was
  // found.
  const { errors, warnings } = validate(form);
  return [...errors.map(({ code }) => code), ...warnings.map(({ code }) => code.toLowerCase())].join(' ');
}

test('a sound quotation has no issue, and an empty one lacks every part', () => {
  expect(validate(SOUND)).toEqual({ isValid: true, errors: [], warnings: [] });
  // A missing part gives one error and not one for each of its fields. The order is that of the
  // checks.
  expect(codesOf({})).toBe(
    'METADATA_REQUIRED VALIDITY_REQUIRED TRIP_DETAILS_REQUIRED PACKAGE_REQUIRED BASE_CURRENCY_REQUIRED',
  );
});

// Each row has the path to change, the new value and the codes expected, where an empty text means
// that the quotation stays sound. Several rows come in pairs on both sides of a limit: 6 programme
// days pass and 7 warn, and transport may end on Day 6 but not on Day 7. The welcome message of
// 1499 letters and one &amp; reads as 1500 characters and passes, while 1501 fails.
test.each<[string, unknown, string]>([
  ['metadata.quotationType', 'b2b', 'b2b_guest_missing'],
  ['tripDetails.destinations', ['', ' '], 'destinations_recommended'],
  ['tripDetails.travellers', [{ ageCategory: 'child', age: 0 }], ''],
  ['tripDetails.travellers', [{ ageCategory: 'infant', age: '' }], 'child_age_recommended traveller_count_mismatch'],
  ['tripDetails.numberOfNights', 0, 'trip_nights_missing'],
  ['itinerary.days', Array(6).fill({}), ''],
  ['itinerary.days', Array(7).fill({}), 'itinerary_exceeds_trip'],
  ['packageOptions', [option, option], 'DUPLICATE_PACKAGE_IDS'],
  ['currency.customerCurrency', 'INR', ''],
  ['currency.customerCurrency', 'usd', 'EXCHANGE_RATE_REQUIRED'],
  ['webSettings', { welcomeMessage: `<p>${'a'.repeat(1499)}&amp;</p>`, greeting: ` ${'a'.repeat(120)} ` }, ''],
  [
    'webSettings',
    { welcomeMessage: 'a'.repeat(1501), greeting: 'a'.repeat(121) },
    'WEB_WELCOME_TOO_LONG WEB_GREETING_TOO_LONG',
  ],
  ['webSettings', { hero: { mode: 'image' }, reviews: { limit: '5' } }, 'WEB_HERO_NO_PHOTO WEB_REVIEWS_LIMIT'],

  ['packageOptions.0.accommodations.0.rooms', [], 'MIN_ROOM_REQUIRED'],
  ['packageOptions.0.accommodations.0.checkInDate', '2026-05-08', 'accommodation_before_trip'],
  [`${ROOM}.paxDistribution.childAges`, [5, 19], 'CHILD_AGES_MISMATCH INVALID_CHILD_AGE'],
  [`${ROOM}.paxDistribution.adults`, 0, 'room_no_adult pax_mismatch'],
  [`${ROOM}.catalogCapacity`, { maxAdults: 1 }, 'ROOM_OVER_CAPACITY'],
  [`${ROOM}.childPolicy`, { bandFrom: 2, bandTo: 5 }, 'child_band_mismatch'],
  [ROOM, { paxDistribution }, 'ROOM_TYPE_REQUIRED accommodation_unpriced'],
  [`${ROOM}.totalRoomSelling`, '90', 'accommodation_selling_below_cost'],
  [`${ROOM}.totalRoomSelling`, 100, 'accommodation_selling_at_cost'],
  [`${ROOM}.totalRoomSelling`, '0', 'accommodation_selling_below_cost'],
  [`${ROOM}.totalRoomCost`, '', 'accommodation_no_cost'],

  [CAB, { vehicleType: 'Vehicle' }, 'TRANSPORT_LINE_EMPTY transport_unpriced'],
  [CAB, { transportMode: 'train' }, 'VEHICLE_TYPE_REQUIRED transport_unpriced'],
  [`${CAB}.validity`, { startDay: 2, endDay: '' }, 'TRANSPORT_VALIDITY_INVALID TRANSPORT_END_DAY_INVALID'],
  [`${CAB}.validity`, { endDay: 6 }, ''],
  [`${CAB}.validity`, { endDay: 7 }, 'transport_exceeds_trip'],
  [`${CAB}.costPrice`, '1,200', 'TRANSPORT_AMOUNT_INVALID transport_no_cost'],
  [`${CAB}.parkingTolls`, { $numberDecimal: '-5' }, 'TRANSPORT_AMOUNT_NEGATIVE'],
  [`${CAB}.customConfig`, { calculationBase: { expectedKm: 'far' } }, 'TRANSPORT_DISTANCE_INVALID'],
  [`${CAB}.capacity`, 2.5, 'TRANSPORT_CAPACITY_INVALID'],
  [`${CAB}.vehicleId`, { _id: 'A'.repeat(24) }, ''],
  [`${CAB}.vehicleId`, 'a'.repeat(23), 'TRANSPORT_REFERENCE_INVALID'],
  [`${CAB}.pricingBasis`, 'per_person', 'transport_pax_mismatch'],
  [`${CAB}.strategy`, 'service_based', 'transport_service_missing'],

  [FLIGHT, { segments: [{}] }, ''],
  [
    FLIGHT,
    { tripType: 'round_trip', segments: [{ flightNumber: 'KN 1' }] },
    'FLIGHT_SECTORS_INSUFFICIENT flight_unpriced',
  ],
  [`${FLIGHT}.quantity`, '', 'FLIGHT_QUANTITY_INVALID'],
  [`${FLIGHT}.quantity`, 2, 'flight_quantity_mismatch'],
  [`${FLIGHT}.costPrice`, 130, 'flight_selling_below_cost'],
  [`${FLIGHT}.sellingPrice`, '', 'flight_selling_below_cost'],
  [`${FLIGHT}.dayNumber`, 7, 'flight_day_exceeds_trip'],
  [`${FLIGHT}.segments`, [sector('BOM', '', '', '')], 'flight_sector_route_incomplete flight_no_departure_times'],
  [`${FLIGHT}.segments.0.destination.code`, 'BOM ', 'FLIGHT_SECTOR_SAME_AIRPORT'],
  [`${FLIGHT}.segments.0.arrivalDateTime`, '2026-05-10T08:00', 'flight_sector_times_reversed'],
  [`${FLIGHT}.segments.0.arrivalDateTime`, '2026-05-10T07:59', 'FLIGHT_SECTOR_TIMES_REVERSED'],
  [`${FLIGHT}.segments.1.departureDateTime`, '2026-05-11T10:30', 'FLIGHT_SECTORS_OUT_OF_ORDER'],
  [`${FLIGHT}.segments.1.departureDateTime`, '2026-05-16T00:10', 'flight_sector_outside_trip'],
])('case %#: %s', (path, value, codes) => {
  // All rows start from the same SOUND, so this relies on withValue leaving it unchanged.
  expect(codesOf(withValue(SOUND, path, value))).toBe(codes);
});

// Each row has a name, the room lines and the one warning expected, or an empty text for none. The
// first has three guests but only two adults, so a count of heads would miss it. In the second, 1
// adult at a rate per person times 3 rooms makes the three adults.
test.each<[string, (RoomLine & Partial<PartyCounts>)[], string]>([
  [
    'an infant in the place of an adult',
    [{ adults: 2, infants: 1 }],
    'The rooms are for 2 adults and 1 infant, but 3 adults travel.',
  ],
  ['three rooms at a rate for each person', [{ adults: 1, rateType: 'per_person_night', roomCount: 3 }], ''],
  [
    'a room for each part of the stay',
    [
      { adults: 3, nights: [1, 2] },
      { adults: 3, nights: [3, 4, 5] },
    ],
    '',
  ],
  [
    'too small a second room',
    [
      { adults: 3, nights: [1, 2] },
      { adults: 1, nights: [3, 4, 5] },
    ],
    'The rooms are for 1 adult on nights 3–5, but 3 adults travel.',
  ],
  ['a night without one', [{ adults: 3, nights: [1, 2, 3, 5] }], 'Nobody has a room on night 4.'],
])('rooms for three adults: %s', (_, lines, message) => {
  // The counts are written flat in the table to keep it short and are moved to paxDistribution
  // here. The room type and prices come from the sound stay, so that no other warning joins in.
  const rooms = lines.map(({ adults, infants, ...line }) => ({
    ...stay().rooms[0],
    ...line,
    paxDistribution: { adults, infants },
  }));
  const form = withValue(SOUND, 'packageOptions.0.accommodations.0.rooms', rooms);
  // Three adults are as many people as the sound party, so the flight for three still fits and
  // adds no warning.
  const { warnings } = validate(withValue(form, 'tripDetails.travellerCount', { adults: 3 }));
  expect(warnings.map((warning) => warning.message)).toEqual(message ? [`Deluxe > Taj: ${message}`] : []);
});

test('messages name the nights and the sector that they are about', () => {
  // Of the 5 nights, 4 and 5 have no hotel, night 2 has two, and night 6 lies past the end: one
  // warning for each.
  const stays = withValue(SOUND, 'packageOptions.0.accommodations', [stay(1, 2), stay(2, 3), stay(6)]);
  const { warnings } = validate(withValue(stays, `${FLIGHT}.segments.0.departureDateTime`, '2026-03-05T23:30'));
  // Only the first sentence is compared, so the advice after it can be reworded freely.
  expect(warnings.map(({ field, message }) => `${field} ${message.split('. ')[0]}`)).toEqual([
    'packageOptions[0].accommodations Deluxe: No hotel is booked for nights 4–5 of 5',
    'packageOptions[0].accommodations Deluxe: Two hotels are booked on night 2',
    'packageOptions[0].accommodations Deluxe: Night 6 fall outside the trip dates',
    'packageOptions[0].flights[0].segments[0].departureDateTime Deluxe > Konkan Air BOM → GOI → BOM > Sector 1: Departs 5 Mar 2026, which is outside the trip dates',
  ]);
});
