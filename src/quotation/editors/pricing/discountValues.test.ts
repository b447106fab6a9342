/*
 * Checks how a discount's figure is converted when its type is switched, how it is put into words,
 * and how the traces that sums leave are printed.
 */
import type { DiscountType } from '@/quotation/pricing/packageInputs';

import { describeDiscountValue, switchDiscount } from './discountValues';
import { priceTexts } from './priceTexts';

const { money, signed } = priceTexts('INR');

// 12.5% of 45,999 is 5,749.875, which rounds to 5,750. Figures beyond the whole are capped, at
// 100% or at the subtotal, and the reason must come through unchanged.
test.each<[DiscountType, string, DiscountType, number, string]>([
  ['percentage', '12.5', 'fixed', 45_999, '5750'],
  ['percentage', '150', 'fixed', 45_000, '45000'],
  ['fixed', '5000', 'percentage', 30_000, '16.67'],
  ['fixed', '50000', 'percentage', 45_000, '100'],
  ['fixed', '5000', 'none', 30_000, ''],
  ['percentage', '10', 'fixed', 0, ''],
])('a %s discount of %s as %s of %i is "%s"', (from, value, type, subtotal, converted) => {
  expect(switchDiscount({ type: from, value, reason: 'Early bird' }, type, subtotal)).toEqual({
    type,
    value: converted,
    reason: 'Early bird',
  });
});

test.each<[DiscountType, number, number, string, string]>([
  ['fixed', 500, 0, 'neutral', 'Nothing to discount yet — add priced components to this package first.'],
  ['fixed', Number.NaN, 45_000, 'neutral', 'Comes off the ₹45,000 subtotal, before tax.'],
  ['percentage', 101, 45_000, 'warning', 'A discount cannot be more than 100%.'],
  ['fixed', 45_001, 45_000, 'warning', 'This is more than the ₹45,000 subtotal it comes off.'],
  ['percentage', 10, 45_000, 'neutral', '₹4,500 off the ₹45,000 subtotal, before tax.'],
  ['fixed', 4500, 45_000, 'neutral', '10% of the ₹45,000 subtotal, before tax.'],
])('a %s discount of %d on %d in words', (type, value, subtotal, tone, text) => {
  // The amount is 4500 in every row, but only the wording of a percentage within its limit prints
  // it.
  expect(describeDiscountValue({ type, value, subtotal, amount: 4500, format: money })).toEqual({ tone, text });
});

// 0.3 - 0.1 - 0.2 leaves a tiny negative number in floating point, which would read as a loss if
// it were not rounded first.
test('what sums leave behind is neither a loss nor decimals', () => {
  expect([0, -250, 0.3 - 0.1 - 0.2, 1100.0000000002].map(signed)).toEqual(['+₹0', '−₹250', '+₹0', '+₹1,100']);
});
