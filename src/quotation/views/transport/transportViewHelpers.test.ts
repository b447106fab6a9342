/*
 * Checks the figures and texts of the transport views on small hand-made lines: the summary and
 * cost breakdown, a line's description and rate, its dates, and the crew and run facts.
 */
import { describeInZones } from '@tests/describeInZones';

import { actualFacts, crewFacts } from './transportRunFacts';
import { costBreakdown, describeLine, describeRate, describeWhen, summariseServices } from './transportViewHelpers';

const drive = (startDay: number, endDay: number, pickupLocation = '', dropLocation = '') => ({
  validity: { startDay, endDay },
  route: { pickupLocation, dropLocation },
});

// The lines are passed in reverse, yet the stops follow the days, and "Munnar " with its space
// merges with "Munnar". Days 1–2 and 2–3 share one, so three. The cost is 2 × 1,000 + 300 + 5,000
// = 7,300, where a quantity of 0 counts as one; selling is 2 × 1,500 + 6,000 = 9,000, without the
// 300.
test('the summary follows the days, counts each once, and takes extras into the cost alone', () => {
  const back = { ...drive(2, 3, 'Munnar', 'Kochi'), quantity: 0, costPrice: 5000, sellingPrice: 6000 };
  const out = {
    ...drive(1, 2, 'Kochi', 'Munnar '),
    quantity: 2,
    costPrice: 1000,
    sellingPrice: 1500,
    parkingTolls: '300',
  };
  expect(summariseServices([back, out])).toMatchObject({
    days: 3,
    stops: ['Kochi', 'Munnar', 'Kochi'],
    cost: 7300,
    selling: 9000,
  });
  expect(costBreakdown({ ...out, pricingBasis: 'per_person', driverAllowance: 0 })).toEqual([
    { label: 'Base rate × 2 people', amount: 2000 },
    { label: 'Parking & tolls', amount: 300 },
  ]);
});

test('a line is described without repeating its title, and its rate is read from decimal objects too', () => {
  const suv = { vehicleType: 'SUV', capacity: 7, strategy: 'service_based' };
  expect(describeLine({ ...suv, vehicleName: 'Innova' })).toBe(
    'SUV · Private · 7 seats · Per vehicle · Catalogue service',
  );
  expect(describeLine({ vehicleType: 'Ferry', pricingBasis: 'per_person' })).toBe('Per person');
  const perDay = { ...drive(2, 4), customConfig: { rateType: 'per_day' }, sellingPrice: { $numberDecimal: '900' } };
  // Days 2 to 4 are three, and 900 over three gives 300.
  expect(describeRate(perDay)).toBe('300/day × 3 days');
});

describeInZones(() => {
  // The first date is midnight on 5 January in India, though still the 4th in UTC. Day 2 is stored
  // as text, and day 3 has only a title to offer.
  const days = [
    { dayNumber: 1, date: '2026-01-04T18:30:00.000Z' },
    { dayNumber: '2', date: '2026-01-06' },
    { dayNumber: 3, title: 'At leisure' },
  ];
  test.each([
    [1, 2, 'Mon, 5 Jan → Tue, 6 Jan'],
    [1, 3, 'Mon, 5 Jan 2026'],
    [3, 1, 'At leisure'],
    [4, 4, ''],
  ])('days %d to %d are "%s"', (start, end, when) => expect(describeWhen(drive(start, end), days)).toBe(when));
});

test('only what is known of crew and run is told', () => {
  // The blank name, the missing vehicle number and the zero distance all drop out.
  const line = { driverName: ' ', driverPhone: ' 98470 12345 ', actualUsage: { km: '0', hours: '1.5', days: 1 } };
  expect([...crewFacts(line), ...actualFacts(line)].map(({ value }) => value)).toEqual([
    '98470 12345',
    '1.5 hours',
    '1 day',
  ]);
});
