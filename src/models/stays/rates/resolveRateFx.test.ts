/*
 * Checks when a rate card's currency can be converted and how the resulting converter rounds.
 */
import { makeToBase, resolveRateFx } from './resolveRateFx';

/**
 * The lower-case code also shows that the buying currency is matched whatever its case.
 */
const costFx = { active: true, costCurrency: 'usd', rate: 83.456 };

// A blocked card still gets factor 1, so callers must look at the status to tell it from the same
// currency.
test.each([
  ['the same currency, whatever its case', 'inr', costFx, { status: 'same', factor: 1 }],
  ['a card without a currency', null, costFx, { status: 'same', factor: 1 }],
  ['the currency the agency buys in', 'USD', costFx, { status: 'convertible', factor: 83.456 }],
  ['that currency without its rate', 'USD', { ...costFx, active: false, rate: null }, { status: 'blocked', factor: 1 }],
  ['any other', 'EUR', costFx, { status: 'blocked', factor: 1 }],
])('%s', (_, rateCurrency, fx, expected) => {
  expect(resolveRateFx({ rateCurrency, docBaseCurrency: 'INR', costFx: fx })).toEqual(expected);
});

test('converts to two decimals, and what is no amount to 0', () => {
  const toBase = makeToBase({ status: 'convertible', factor: 83.456 });
  // 1.5 × 83.456 = 125.184, which rounds to 125.18.
  expect([100, '1.5', undefined, 'x'].map(toBase)).toEqual([8345.6, 125.18, 0, 0]);
});
