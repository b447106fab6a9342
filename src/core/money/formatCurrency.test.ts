/*
 * Pins down the texts that the money formatters give and the amounts that `parseCurrency` reads
 * back. The formatters write their symbols from the app's own table, so exact strings can be
 * compared. Two things outlast a single case: the silenced `console.warn`, whose calls are cleared
 * before each test, and the tenant currency, which the test that changes it sets back.
 */
import {
  type CurrencyOptions,
  formatCompactCurrency,
  formatCurrency,
  formatCurrencyWithSettings,
  formatPriceRange,
} from './formatCurrency';
import { formatDocumentMoney, formatMoneyAmount } from './formatMoneyAmount';
import { formatNumber, formatPercentage } from './formatNumber';
import { moneyLocale, setTenantCurrency } from './moneyLocale';
import { parseCurrency } from './parseCurrency';

const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
beforeEach(() => warn.mockClear());

// -0.001 loses its sign because its digits show only zeros. "RM" has two letters and gets no
// space, while the unlisted BRL serves as its own symbol and gets one. With a maximum of 0 the
// usual minimum of 2 is lowered to match.
test.each<[unknown, string, CurrencyOptions, string]>([
  [-123456.5, 'INR', {}, '-₹1,23,456.50'],
  [-0.001, 'INR', {}, '₹0.00'],
  [1234.5, 'JPY', {}, '¥1,235'],
  ['1500 only', 'aed', {}, 'AED 1,500.00'],
  [1500, 'MYR', {}, 'RM1,500.00'],
  [1500, 'BRL', {}, 'BRL 1,500.00'],
  [1500, 'USD', { showCode: true }, 'USD 1,500.00'],
  [1500, 'USD', { showCode: true, displayFormat: 'symbol' }, '$1,500.00'],
  [1500, 'USD', { showSymbol: false }, '1,500.00'],
  [1500, 'USD', { maximumFractionDigits: 0 }, '$1,500'],
  [1500, 'USD', { compact: true, displayFormat: 'code' }, 'USD 1.5K'],
  ['', 'USD', {}, ''],
])('%j %s with %j reads %s', (value, currency, options, text) => {
  expect(formatCurrency(value, currency, options)).toBe(text);
});

test('what no formatter can show is reported, not thrown', () => {
  expect(formatCurrency({ $numberDecimal: '5' })).toBe('');
  expect(formatCurrency(Number.NaN)).toBe('');
  // Intl refuses a negative number of decimals, so the bare number comes back and the third
  // warning is logged.
  expect(formatCurrency(1.5, 'USD', { maximumFractionDigits: -1 })).toBe('1.5');
  expect(warn.mock.calls.map(([message]) => message)).toEqual([
    'Invalid currency value:',
    'Invalid currency value:',
    'Currency formatting error:',
  ]);
});

// 9,999,999 is below a crore, so it is divided by a lakh: 99.99999 rounds to 100.00 and reads
// "100L". Below 1000 there is no unit, and 999.999 rounds to "1,000" rather than "1K".
test.each<[number, string, string]>([
  [12_345_678, 'INR', '₹1.23Cr'],
  [10_000_000, 'INR', '₹1Cr'],
  [9_999_999, 'INR', '₹100L'],
  [99_999, 'INR', '₹100K'],
  [999.999, 'INR', '₹1,000'],
  [950.5, 'INR', '₹950.5'],
  [999.5, 'JPY', '¥1,000'],
  [-2_500_000, 'USD', '-$2.5M'],
  [3_000_000_000, 'USD', '$3B'],
  [1500, 'AED', 'AED1.5K'],
  [1500, 'BRL', '₹1.5K'],
])('%d %s is short for %s', (value, currency, text) => {
  expect(formatCompactCurrency(value, currency)).toBe(text);
});

test('document amounts look whether they are whole after rounding', () => {
  expect(formatDocumentMoney(1499.999)).toBe('₹1,500');
  expect(formatDocumentMoney('1500.5')).toBe('₹1,500.50');
  // The two decimals that `formatDocumentMoney` passes for an amount that is not whole outrank the
  // yen's usual none.
  expect(formatDocumentMoney(99.5, 'JPY')).toBe('¥99.50');
  expect(formatDocumentMoney(1500, 'CAD', 'code')).toBe('CAD 1,500');
  expect(formatDocumentMoney(null)).toBe('');
  expect(formatMoneyAmount(123456.78)).toBe('1,23,456.78');
  // The hyphen marks "de-DE" as a locale and not a currency.
  expect(formatMoneyAmount(2500.5, 'de-DE')).toBe('2.500,50');
  expect(formatMoneyAmount(null)).toBe('0');
  expect(formatMoneyAmount(-0.001)).toBe('0');
});

test('without a currency, digits are grouped as the agency does', () => {
  expect(moneyLocale()).toBe('en-IN');
  setTenantCurrency(' usd ');
  // An empty code is ignored, so USD from the line before stays in force.
  setTenantCurrency('');
  expect(moneyLocale()).toBe('en-US');
  expect(formatMoneyAmount(1234567)).toBe('1,234,567');
  expect(moneyLocale('inr')).toBe('en-IN');
  // The currency lives in the module and would otherwise outlast this test.
  setTenantCurrency('INR');
});

test('price ranges, settings, numbers and percentages', () => {
  expect(formatPriceRange(2000, 1000)).toBe('₹2,000.00 - ₹1,000.00');
  // Both ends are read as numbers before they are compared, so 1000 and "1000" are one amount.
  expect(formatPriceRange(1000, '1000')).toBe('₹1,000.00');
  expect(formatPriceRange(null, 5, 'USD')).toBe('$5.00');
  expect(formatPriceRange(null, undefined)).toBe('');
  expect(formatCurrencyWithSettings(5, { currency: 'EUR' })).toBe('€5.00');
  expect(formatCurrencyWithSettings(5, null)).toBe('₹5.00');
  expect(formatNumber(1234567.891)).toBe('12,34,567.89');
  expect(formatNumber(1234567.891, 'USD')).toBe('1,234,567.89');
  expect(formatPercentage(12.345)).toBe('12.3%');
  expect(formatPercentage(5, { showSign: true })).toBe('+5.0%');
  // `toFixed` rounds the size and then adds the sign, so -2.5 gives -3, where `Math.round` would
  // give -2.
  expect(formatPercentage(-2.5, { decimals: 0 })).toBe('-3%');
});

// Only a hyphen at the very start of what is left after stripping is a minus, so "12-34" reads
// 1234. Parsing stops at a second point, which makes "1.2.3" 1.2.
test.each([
  ['₹1,23,456.50', 123456.5],
  ['-$1,234', -1234],
  ['12-34', 1234],
  ['1.2.3', 1.2],
  ['abc', null],
  [null, null],
])('parseCurrency reads %s as %s', (text, amount) => {
  expect(parseCurrency(text)).toBe(amount);
});
