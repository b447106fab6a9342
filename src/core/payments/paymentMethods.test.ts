/*
 * Checks which payment methods a user is offered, what they are called and which are chosen at the
 * start, with a country's own list, an empty one and none at all. `singapore` stands for a country
 * with a list; its blank card label tests the fallback to the app's name.
 */
import {
  defaultAcceptedMethods,
  defaultPaymentMethod,
  paymentMethodLabel,
  paymentMethodOptions,
} from './paymentMethods';

const singapore = {
  paymentMethods: [
    { key: 'bank_transfer', label: 'GIRO', icon: 'account_balance' },
    { key: 'paynow', label: 'PayNow', icon: 'qr_code' },
    { key: 'card', label: '', icon: 'credit_card' },
  ],
};
const keys = (...args: Parameters<typeof paymentMethodOptions>) =>
  paymentMethodOptions(...args).map(({ value }) => value);

test('the country decides what can be chosen and what is chosen first', () => {
  expect(keys(singapore)).toEqual(['bank_transfer', 'paynow', 'card']);
  expect(defaultAcceptedMethods(singapore)).toEqual(['bank_transfer', 'paynow']);
  // Of the twelve methods the app knows, the three without a default icon are left out.
  expect(keys(null)).toHaveLength(9);
  expect(defaultAcceptedMethods(null)).toEqual(['bank_transfer', 'upi']);
});

test('a country that lists no method is offered the usual ones, but no instant payment', () => {
  // An empty list is handled in two ways: the options fall back to the usual nine, but the default
  // looks for an instant scheme in the empty list itself and ends at bank transfer.
  const none = { paymentMethods: [] };
  expect(keys(none)).toHaveLength(9);
  expect(defaultPaymentMethod(none)).toBe('bank_transfer');
  expect(defaultAcceptedMethods(none)).toEqual(['bank_transfer']);
});

test('a stored payment always finds its own method', () => {
  // The order is that of the method list, not of `only`.
  expect(keys(null, { only: ['cash', 'upi'] })).toEqual(['upi', 'cash']);
  // `only: []` filters out everything; `current` is added after the filter and so survives it.
  expect(paymentMethodOptions(null, { current: 'zelle', only: [] })).toEqual([
    { value: 'zelle', label: 'Zelle', icon: 'payments' },
  ]);
  expect(paymentMethodOptions(null, { current: 'barter' }).at(-1)?.label).toBe('barter');
  expect(keys(singapore, { current: 'card' })).toHaveLength(3);
});

test('methods are named by the country, then by the app', () => {
  expect(paymentMethodLabel('bank_transfer', singapore)).toBe('GIRO');
  expect(paymentMethodLabel('card', singapore)).toBe('Card');
  expect(paymentMethodOptions(singapore).map(({ label }) => label)).toEqual(['GIRO', 'PayNow', 'Card']);
  expect(paymentMethodLabel('duitnow')).toBe('DuitNow');
  expect(paymentMethodLabel('barter')).toBe('barter');
  expect(paymentMethodLabel(null)).toBe('');
});
