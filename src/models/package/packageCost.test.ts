/*
 * Checks what a package costs and what it earns, from single amounts up to the profit. Amounts
 * come as numbers, as text or wrapped in `$numberDecimal`, and lists may have holes, so the cases
 * mix these forms on purpose.
 */
import { computePackageCost, computePackageProfit, getTransportationLineCost, leadingAmount } from './packageCost';

// Reading stops at the first character that is no part of a number, so "1,200" gives 1. The
// fallback 7 is for values without a number; a real 0 stays 0.
test.each([
  ['1200.50', 1200.5],
  [' 12 nights', 12],
  ['1,200', 1],
  ['free', 7],
  ['', 7],
  [null, 7],
  [Number.NaN, 7],
  [0, 0],
  [{ $numberDecimal: '2500.75' }, 2500.75],
  [{ $numberDecimal: null }, 7],
])('%j reads %d', (value, expected) => {
  expect(leadingAmount(value, 7)).toBe(expected);
});

test('transport charges count once for the line', () => {
  const charges = { driverAllowance: '300', parkingTolls: 50, nightHaltCharges: null };
  // 1500 × 2 is 3000, and the allowance and tolls add 350 once, not per vehicle. A quantity of 0
  // leaves just those 350, while an unreadable one counts as 1.
  expect(getTransportationLineCost({ costPrice: '1500', quantity: 2, ...charges })).toBe(3350);
  expect(getTransportationLineCost({ costPrice: '1500', quantity: 0, ...charges })).toBe(350);
  expect(getTransportationLineCost({ costPrice: '1500', quantity: 'one' })).toBe(1500);
  expect(getTransportationLineCost(null)).toBe(0);
});

test('a package costs its stays, transport, flights and add-ons', () => {
  const meals = [{ unitPrice: 400, quantity: 3 }, null];
  // The blank cost price counts as 0 and does not fall back to the unit price of 400, so the
  // permits come to 250.
  const permits = [{ costPrice: '', unitPrice: 400 }, { costPrice: 250 }];
  const option = {
    accommodations: [{ costPrice: '10000' }, null, { costPrice: { $numberDecimal: '500.5' } }],
    transportation: [{ costPrice: 1000 }],
    flights: [{ costPrice: '4500', quantity: 2 }],
  };
  // Stays 10,500.5, transport 1000, flights 9000, meals 1200 and permits 250 make the total.
  expect(computePackageCost({ ...option, additionalItems: [...meals, ...permits] })).toBe(21_950.5);
  // Add-ons grouped by kind cost the same as one flat list, and the text beside the groups adds
  // nothing.
  expect(computePackageCost({ ...option, additionalItems: { meals, permits, note: 'none' } })).toBe(21_950.5);
  expect(computePackageCost(undefined)).toBe(0);
});

// Each row names just the fields it is about. A discounted total of 0 still wins over the total
// before discount. The commission of 250 is there in each case but counts only where it is marked
// applicable: 1000 - 800 - 250 gives -50, a loss.
test.each([
  ['nothing in it', {}, { netSales: 0, isPriced: true, isLoss: false, marginPct: 0 }],
  ['no price yet', { cost: 800 }, { netSales: 0, isPriced: false, isLoss: false, grossProfit: -800 }],
  ['a sale', { cost: 800, after: '1000' }, { grossProfit: 200, marginPct: 20, isLoss: false }],
  ['no discount', { cost: 800, before: '1000' }, { netSales: 1000 }],
  ['a discount of all of it', { cost: 800, after: '0', before: '1000' }, { netSales: 0, isPriced: false }],
  ['a commission', { cost: 800, after: 1000, commission: true }, { commission: 250, grossProfit: -50, isLoss: true }],
  ['a tax on its margin', { cost: 800, after: 1000, vatDue: '31.93' }, { grossProfit: 168.07 }],
  ['a commission not agreed', { cost: 800, after: 1000, commission: false }, { commission: 0, grossProfit: 200 }],
])('profit with %s', (_, { cost, after, before, vatDue, commission }: Record<string, unknown>, expected) => {
  const profit = computePackageProfit({
    accommodations: [{ costPrice: cost }],
    pricing: {
      subtotalAfterDiscount: after,
      subtotalBeforeDiscount: before,
      taxes: { margin: { vatDue } },
      commission: { applicable: commission, agentCommission: { amount: '250' } },
    },
  });
  expect(profit).toMatchObject(expected);
});
