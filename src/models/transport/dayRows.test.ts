/*
 * Checks the day-by-day view of a trip's transfers: the lines that start or still run on a day,
 * the days covered, the totals, the texts and the problems reported. The lines come from one blank
 * line for two adults, given a span and a few overridden fields. Nothing settles them first, so
 * prices are exactly those a case sets.
 */
import { dayDateLabel, daysStillMissing, daysWithTransport, stayDayLabel } from './dayCoverage';
import { dayDate, dayRows } from './dayRows';
import { newTransport, type TransportLine } from './TransportLine';
import { transportIssues } from './transportIssues';
import { transportStats } from './transportStats';
import { describeUnitPrice, lineFacts, lineTitle, pricingNote, unitLabel } from './transportTexts';

const blank = newTransport({ pax: { adults: 2, children: 0, infants: 0 } }, 1);
/**
 * The extra fields are spread last and win over the span: `validityEndDay: 6` in the table of
 * problems stretches a line built as (1, 1).
 */
const line = (from: number, to: number, fields: Partial<TransportLine> = {}): TransportLine => ({
  ...blank,
  validityStartDay: from,
  validityEndDay: to,
  ...fields,
});

test('each trip day lists the lines that start on it and those still running', () => {
  const cab = line(2, 4, { vehicleName: 'Innova' });
  const late = line(6, 7);
  // The lines are passed out of order on purpose, as the rows depend on sorting by first day. A
  // start on day 6 lengthens the list beyond the trip, but the last day of that line, 7, gets no
  // row.
  const rows = dayRows({ transport: [late, cab], nights: 3 });
  const running = { name: 'Innova', startDay: 2, endDay: 4 };
  expect(rows).toEqual([
    { day: 1, lines: [], continuing: [] },
    { day: 2, lines: [cab], continuing: [] },
    { day: 3, lines: [], continuing: [running] },
    { day: 4, lines: [], continuing: [running] },
    { day: 5, lines: [], continuing: [] },
    { day: 6, lines: [late], continuing: [] },
  ]);
  // Zero nights count as no days at all, not as a trip of one day.
  expect(dayRows({ transport: [], nights: 0 })).toEqual([]);
});

test('coverage reads stored lines as it reads edited ones', () => {
  const cards = [
    { day: 1, vehicles: [line(1, 2)] },
    { day: 5, vehicles: [{ validity: { startDay: 5, endDay: 3 } }] },
  ];
  // The stored span 5 to 3 runs backwards; its end is raised to the start, so it covers day 5
  // alone.
  expect([...daysWithTransport(cards)]).toEqual([1, 2, 5]);
  // Of days 1 to 6, the cards cover 1, 2 and 5, which leaves 3, 4 and 6.
  expect(daysStillMissing(cards, 6)).toBe(3);
  expect(daysStillMissing(cards, 0)).toBe(0);
});

test('totals count days once', () => {
  const transport = [
    line(1, 3, { costPrice: '100', sellingPrice: '150' }),
    line(2, 2, { mode: 'ferry', costPrice: '20' }),
  ];
  // Day 2 lies in both spans, and adding their lengths would give 4. The ferry has no selling
  // price and adds nothing to `sell`.
  expect(transportStats({ transport })).toEqual({ days: 3, lines: 2, transfers: 1, cost: 120, sell: 150 });
});

test('dates of trip days are the same in every time zone', () => {
  // Day 1 is the start itself, so day 3 is two days after 8 March. A fixed `now` keeps the result
  // independent of the day the test runs.
  expect(dayDate('2025-03-08', 3, new Date(2025, 6, 1))).toBe('10 Mar');
  expect(dayDate('', 3)).toBe('');
  expect([dayDateLabel('2025-03-08', 3), stayDayLabel('2025-03-10')]).toEqual(['Mon, 10 Mar', 'Mon, 10 Mar']);
  // Three ways to get no label: a day before day 1, a key with a time, and a key of the right
  // shape that is no real date.
  expect([dayDateLabel('2025-03-08', 0), stayDayLabel('2025-03-10T00:00:00Z'), stayDayLabel('2025-99-99')]).toEqual([
    '',
    '',
    '',
  ]);
});

test('a line tells what moves, where, when and how it is sold', () => {
  const route = { pickupLocation: 'Airport', dropLocation: 'Hotel', atDisposal: false, disposalArea: '' };
  const cab = line(2, 3, { route });
  expect(lineFacts(cab)).toEqual(['Airport → Hotel', 'Days 2–3', '1 × per vehicle']);
  expect([lineTitle(cab), unitLabel(cab), pricingNote(cab)]).toEqual([
    'Select a vehicle',
    'vehicle',
    '1 × per vehicle · 2 days',
  ]);

  const seats = line(2, 4, { mode: 'ferry', transferType: 'sic', strategyType: 'dayRate', quantity: 2 });
  // Sharing alone turns the unit into a person; the case sets no pricing basis.
  expect(lineFacts(seats)).toEqual(['Ferry', 'Shared (SIC)', 'Days 2–4', '2 × per person']);
  expect([lineTitle(seats), unitLabel(seats)]).toEqual(['Ferry', 'person · 3 days']);
});

test('a selling price tells how it comes about', () => {
  const rupees = (amount: number) => `₹${amount}`;
  const perDay = line(2, 4, { strategyType: 'dayRate', sellingRatePerDay: '1500' });
  expect(describeUnitPrice(perDay, rupees)).toBe('₹1500/day × 3 days');
  // A rate of 0 explains no price, so the result is null and not "0/day".
  expect(describeUnitPrice({ ...perDay, sellingRatePerDay: '0' })).toBeNull();
  const perKm = line(1, 1, { strategyType: 'customRates', estimatedKm: '800', sellingPricePerKm: '15' });
  expect(describeUnitPrice(perKm)).toBe('800 km @ 15/km');
});

test.each<[string, Partial<TransportLine>, string[]]>([
  ['unnamed and unpriced', {}, ['Pick a vehicle from your fleet or name the cab.', 'No price yet.']],
  [
    'below cost and too long',
    { mode: 'ferry', costPrice: '1200', sellingPrice: '1000', validityEndDay: 6 },
    ['Selling below cost: this line loses money.', 'Runs to day 6; the trip is 5 days long.'],
  ],
  [
    'without a service',
    { strategyType: 'serviceType', vehicleId: 'v1' },
    ['No price yet.', 'Choose a service from the vehicle’s card.'],
  ],
  ['priced at cost only', { mode: 'ferry', costPrice: '500' }, ['Selling below cost: this line loses money.']],
])('a line %s has its problems listed', (_, fields, issues) => {
  // The trip has 5 days. A cost without a selling price is reported as a loss, while "No price
  // yet." stands for lines with neither.
  expect(transportIssues(line(1, 1, fields), 5)).toEqual(issues);
});
