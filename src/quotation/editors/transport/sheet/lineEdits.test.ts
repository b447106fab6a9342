/*
 * Tests how edits to a transport line carry over to its prices, and how the daily minimum is put
 * into words. The lines come from cab and perKm, and the expected amounts follow from their rates
 * over three days. The common rule is that derived prices move along while typed or agreed ones
 * stand.
 */
import { settle } from '@/models/transport/settle';
import { newTransport, type TransportLine } from '@/models/transport/TransportLine';
import { withService } from '@/models/transport/transportEdits';
import { baseRateCard } from '@/models/transport/VehicleRateCard';

import { withDayRate, withMinimum, withSeasonalRates, withTripPrice } from './lineEdits';
import { distanceHelp } from './sheetTexts';

/**
 * The line runs from day 1 to day 3, so day rates and daily minimums count three times. Later
 * fields override these defaults.
 */
const cab = (fields: Partial<TransportLine>): TransportLine => ({
  ...newTransport({ pax: { adults: 2, children: 0, infants: 0 } }, 1),
  vehicleId: 'innova',
  validityEndDay: 3,
  ...fields,
});
/**
 * Settled at once, so the prices are already derived: 100 km is under the minimum of 3 × 250 = 750
 * km and costs 750 × 14 = 10500.
 */
const perKm = (estimatedKm: string) =>
  settle(
    cab({ strategyType: 'customRates', estimatedKm, minKmPerDay: 250, costPricePerKm: '14', sellingPricePerKm: '20' }),
  );

// The cost rate of 14 equals the base card's and becomes 16, so 1000 km cost 16000. The selling
// rate of 20 differs from the card's 17, so it counts as typed and stays.
test('the season’s per-km rate replaces the vehicle’s own, but not one that was typed', () => {
  const base = { ...baseRateCard(null), costPerKm: 14, sellPerKm: 17 };
  expect(withSeasonalRates(perKm('1000'), base, { ...base, costPerKm: 16, sellPerKm: 19 })).toMatchObject({
    costPricePerKm: '16',
    costPrice: '16000',
    sellingPricePerKm: '20',
  });
});

// A minimum of 300 bills 900 km instead of 750, hence 900 × 14 = 12600. At 1000 km the billed
// distance stays the same, so the 13000 is not recalculated to 14000; a day-rate line does not
// depend on distance at all.
test('the daily minimum is explained where it is billed, and a new one prices only the lines that it bears on', () => {
  expect(distanceHelp(perKm('100'))).toBe('Billing 750 km — the 250 km/day minimum over 3 days');
  expect(distanceHelp(perKm('800'))).toBe('The rate card bills at least 250 km a day.');
  expect(withMinimum(perKm('100'), 300).costPrice).toBe('12600');
  expect(withMinimum({ ...perKm('1000'), costPrice: '13000' }, 300).costPrice).toBe('13000');
  const agreed = cab({ strategyType: 'dayRate', costRatePerDay: '3000', costPrice: '8000' });
  expect(withMinimum(agreed, 300).costPrice).toBe('8000');
});

// The reduce plays the typing: at "0" the rate before it was 2, so the cost price is cleared
// rather than left at what 2 a day came to.
test('a day rate that is deleted digit by digit leaves no price behind', () => {
  const line = cab({ strategyType: 'dayRate', sellingPrice: '9000' });
  const emptied = ['25', '2', '0'].reduce((now, rate) => withDayRate(now, 'costRatePerDay', rate), line);
  expect(emptied).toMatchObject({ costPrice: '0', sellingPrice: '9000' });
});

// The conversion doubles amounts, so 525 and 630 arrive as 1050 and 1260. A typed selling price
// holds back only its own side; another strategy or service turns the late answer away whole.
test.each<[string, Partial<TransportLine>, string[]]>([
  ['nothing', {}, ['1050', '1260']],
  ['a selling price was typed', { sellingPrice: '1500' }, ['1050', '1500']],
  ['the line became flat', { strategyType: 'flat' }, ['840', '1010']],
  ['another service was picked', { serviceId: 'tour' }, ['840', '1010']],
])('the trip’s price arrives after %s', (_, meanwhile, prices) => {
  const service = { _id: 'airport', costPrice: 840, sellingPrice: 1010 };
  const line = { ...withService(cab({ strategyType: 'serviceType' }), service), ...meanwhile };
  const price = { costPrice: 525, sellingPrice: 630 };
  const priced = withTripPrice(line, { vehicleId: 'innova', service }, price, (amount) => Number(amount) * 2);
  expect([priced.costPrice, priced.sellingPrice]).toEqual(prices);
});
