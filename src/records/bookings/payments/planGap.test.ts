import { planGap } from './planGap';

const planned = (...amounts: number[]) => ({
  status: 'confirmed',
  payments: { totalAmount: '73596', installments: amounts.map((dueAmount) => ({ dueAmount })) },
});
const money = (amount: number) => `₹${amount}`;

test.each([
  ['a plan for the former price', planned(14_999, 34_997), '₹23600 of the price is in no instalment'],
  ['a plan for a higher price', planned(40_000, 40_000), 'The instalments ask for ₹6404 more than the price'],
  ['a plan rounded to cents', planned(24_532.33, 49_063.6), undefined],
  ['no plan', planned(), undefined],
  ['a cancelled booking', { ...planned(14_999), status: 'cancelled' }, undefined],
  ['a closed settlement', { ...planned(14_999), settlement: { isClosed: true } }, undefined],
  [
    'a price cut below what was paid',
    {
      status: 'confirmed',
      payments: { totalAmount: 500, installments: [{ dueAmount: 900, paidAmount: 900 }, { dueAmount: 300 }] },
    },
    undefined,
  ],
])('%s', (_, booking, text) => expect(planGap(booking, money)?.text).toBe(text));

test('the accountant is named only where the sheet opens for them', () => {
  const adviceFor = (status: string) => planGap({ ...planned(14_999), status }, money)?.detail;
  expect(adviceFor('confirmed')).toMatch(/^The owner, an admin or the accountant can/);
  expect(adviceFor('pending')).toMatch(/^The owner or an admin can/);
});
