import type { OccupancyRates } from '../rates/resolveOccupancyRate';
import type { RoomLine } from './RoomLine';
import { withFieldChange } from './withFieldChange';
import { withMealPlan } from './withMealPlan';
import { withOccupancy } from './withOccupancy';

const room: RoomLine = {
  nights: [1],
  occupancy: 'double',
  mealPlan: 'CP',
  roomRatePerNight: '2000',
  _sellingPerNight: '2300',
  rateSource: 'catalog',
  markupPercentage: 15,
  singleSupplement: { type: 'percentage', value: 20 },
  catalogMealPlans: [
    { plan: 'CP', basePrice: 2000 },
    { plan: 'MAP', basePrice: 3500, seasonalAvgPrice: 4000, extraBedAdult: 500, childNoBedPerChild: 0 },
  ],
};
const costs = (line: RoomLine) => [line.roomRatePerNight, line._sellingPerNight];

describe('occupancy', () => {
  test('the single supplement does not pile up', () => {
    const single = withOccupancy(room, 'single');
    const double = withOccupancy(single, 'double');
    expect([single, double, withOccupancy(double, 'single'), withOccupancy(single, 'single')].map(costs)).toEqual([
      ['2400', '2760'],
      ['2000', '2300'],
      ['2400', '2760'],
      ['2400', '2760'],
    ]);
    expect(double._occupancyRateSource).toBeUndefined();
  });

  test('nor does it on a stored line, which forgot how it was priced', () => {
    const reopened: RoomLine = { ...room, occupancy: 'single', roomRatePerNight: '2400', _sellingPerNight: '2760' };
    expect(costs(withOccupancy(reopened, 'double'))).toEqual(['2000', '2300']);
  });

  test('a stored single at a rate of its own goes back to the plan’s price, and on to the next plan’s', () => {
    const catalogMealPlans = [
      { plan: 'CP', basePrice: 2000 },
      { plan: 'MAP', basePrice: 4000, occupancyRates: { single: 3400 } },
    ];
    const rates = { catalogMealPlans, occupancyRates: { single: 1700 }, singleSupplement: undefined };
    const reopened: RoomLine = { ...room, ...rates, occupancy: 'single', roomRatePerNight: '1700' };
    expect(withOccupancy(reopened, 'double').roomRatePerNight).toBe('2000');
    expect(withMealPlan(reopened, 'MAP').roomRatePerNight).toBe('3400');
    // A double at the plan's price has a like rate on the card: nothing to go back from.
    const double: RoomLine = { ...room, ...rates, occupancyRates: { double: 1990 }, _sellingPerNight: '2500' };
    expect(costs(withOccupancy(double, 'triple'))).toEqual(['2000', '2500']);
  });

  test('a rate of its own wins, and the next supplement does not build on it', () => {
    const quad = withOccupancy({ ...room, occupancyRates: { single: 0, quad: 3200 } }, 'quad');
    expect(quad).toMatchObject({
      roomRatePerNight: '3200',
      _sellingPerNight: '3680',
      _occupancyRateSource: 'occupancy',
    });
    expect(withOccupancy(quad, 'single').roomRatePerNight).toBe('2400');
  });

  test('without a rate for it only the label changes', () => {
    const typed = withFieldChange(room, 'roomRatePerNight', '2100');
    expect(withOccupancy(typed, 'triple')).toEqual({ ...typed, occupancy: 'triple' });
    expect(withOccupancy(typed, 'single', { keepAgentRate: true }).roomRatePerNight).toBe('2100');
  });
});

describe('meal plan', () => {
  test('takes the season’s price, with the markup of the line, the package or 15 %', () => {
    expect(withMealPlan(room, 'MAP')).toMatchObject({
      mealPlan: 'MAP',
      roomRatePerNight: '4000',
      _sellingPerNight: '4600',
      extraBedChargePerBed: '500',
      _extraBedSellingPerBed: '575',
    });
    const unmarked = { ...room, markupPercentage: undefined };
    expect(withMealPlan(unmarked, 'MAP', { markupPercentage: '10' })._sellingPerNight).toBe('4400');
    expect(withMealPlan(unmarked, 'MAP')._sellingPerNight).toBe('4600');
  });

  test('a flat markup is not charged for what is free', () => {
    const line = withMealPlan({ ...room, markupPercentage: 0, markupFlatPerNight: '300' }, 'MAP');
    expect(line).toMatchObject({ _sellingPerNight: '4300', childPolicy: { noBedSellingPerChild: '0' } });
  });

  test('a single keeps its supplement', () => {
    const single = withMealPlan(withOccupancy(room, 'single'), 'MAP');
    expect(single).toMatchObject({ roomRatePerNight: '4800', _occupancyRateSource: 'single_supplement' });
    expect(withOccupancy(single, 'double').roomRatePerNight).toBe('4000');
  });

  test('rates by occupancy are those of the new plan, or none', () => {
    const changed = (occupancyRates?: OccupancyRates) => {
      const catalogMealPlans = [{ plan: 'MAP', basePrice: 4000, occupancyRates }];
      const quad = withOccupancy({ ...room, catalogMealPlans, occupancyRates: { quad: 3200 } }, 'quad');
      return withMealPlan(quad, 'MAP').roomRatePerNight;
    };
    expect([changed({ quad: 5200 }), changed()]).toEqual(['5200', '4000']);
  });

  test('one that the rate card lacks, or an agent’s rate to be kept, changes the label alone', () => {
    const typed = withFieldChange(room, 'roomRatePerNight', '2100');
    expect(costs(withMealPlan(room, 'AP'))).toEqual(costs(room));
    expect(costs(withMealPlan(typed, 'MAP', { keepAgentRate: true }))).toEqual(costs(typed));
  });
});
