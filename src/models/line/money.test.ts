/*
 * Checks the reading of typed amounts, where blank differs from 0, and the margin drawn from cost
 * and selling price.
 */
import { money } from './money';
import { summariseMoney } from './summariseMoney';

test.each([
  ['1,25,000.50', 125000.5],
  ['0', 0],
  [12.5, 12.5],
  ['', null],
  ['  ', null],
  [',', null],
  ['ten', null],
  [null, null],
])('%p typed as an amount is %p', (typed, amount) => {
  expect(money(typed)).toBe(amount);
});

test('a margin is a share of what is sold', () => {
  expect(summariseMoney({ cost: 900, sell: '1200' })).toEqual({ margin: 300, marginPct: 25, tone: 'positive' });
  // -12.25 of 100 is -122.5 tenths of a percent; Math.round takes halves upwards, to -122, hence
  // -12.2 and not -12.3.
  expect(summariseMoney({ cost: 112.25, sell: 100 })).toEqual({ margin: -12.25, marginPct: -12.2, tone: 'negative' });
  expect(summariseMoney({ cost: 100 })).toEqual({ margin: -100, marginPct: null, tone: 'negative' });
  expect(summariseMoney({})).toEqual({ margin: 0, marginPct: null, tone: 'neutral' });
});
