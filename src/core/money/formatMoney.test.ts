import { formatMoney } from './formatMoney';

test.each([
  [123456, undefined, '₹1,23,456'],
  ['2500.5', undefined, '₹2,500.50'],
  // Not whole, so it keeps its decimals although they round to none.
  [1234.999, undefined, '₹1,235.00'],
  [{ $numberDecimal: '99.9' }, 'USD', '$99.90'],
  [-750, 'EUR', '-€750'],
  [-0, undefined, '₹0'],
  [0.3 - 0.1 - 0.2, undefined, '₹0.00'],
  [1200, 'AED', 'AED\u00a01,200'],
  [99.5, 'JPY', '¥99.5'],
  // A dinar has three decimals; screens show two.
  [1.5, 'KWD', 'KWD\u00a01.50'],
  [1200.5, 'rupees', 'rupees 1,200.5'],
  [null, undefined, ''],
  ['abc', undefined, ''],
])('%j in %s reads %s', (amount, currency, text) => {
  expect(formatMoney(amount, currency)).toBe(text);
});
