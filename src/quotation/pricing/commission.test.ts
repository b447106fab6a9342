/*
 * Pins down how commission terms of several stored shapes are brought to one setting, and what
 * that setting pays. The tables go from normalising, through a partner's default rate, to the
 * amounts on a new price and on one that has changed since the sale.
 */
import {
  type CommissionTerms,
  commissionBlockFromSetting,
  commissionDefaultsForPartner,
  commissionNow,
  computeB2BCommission,
  normaliseCommissionSetting,
} from './commission';

/**
 * Names neither a pricing model nor a basis, so both have to be inferred from the applicable flag.
 */
const block = { applicable: true, agentCommission: { type: 'percentage', value: 10 } };

test.each<[string, CommissionTerms | null, object]>([
  ['a block that only says it applied', block, { pricingModel: 'commissionable', value: 10, basis: 'gross_total' }],
  ['a block that did not', { ...block, applicable: false }, { pricingModel: 'net_rate', basis: 'pre_tax' }],
  ['too high a percentage', { type: 'percentage', value: '150' }, { value: 100 }],
  ['a negative amount', { type: 'fixed', value: -20 }, { type: 'fixed', value: 0 }],
  ['three decimals', { value: { $numberDecimal: '12.345' } }, { value: 12.35 }],
  ['nothing', null, { pricingModel: 'net_rate', type: 'percentage', value: 0, basis: 'pre_tax' }],
])('terms: %s', (_name, terms, expected) => {
  // Compares only the fields a case lists, so each row can leave the others open.
  expect(normaliseCommissionSetting(terms)).toMatchObject(expected);
});

test("a partner's rate makes its packages commissionable", () => {
  const terms = commissionDefaultsForPartner({ customerDetails: { commissionRate: '8.5' } });
  // Compares the whole block: the rate becomes text, and nothing applies until the package is
  // priced.
  expect(commissionBlockFromSetting(terms)).toEqual({
    applicable: false,
    pricingModel: 'commissionable',
    basis: 'pre_tax',
    agentCommission: { type: 'percentage', value: '8.5', amount: '0' },
  });
  expect(commissionDefaultsForPartner({}).pricingModel).toBe('net_rate');
});

const amounts = { preTaxAmount: 50000, totalAmount: 56000 };

// Ten percent of 50000 is 5000, leaving 56000 - 5000 = 51000 for the operator; of the total it is
// 5600, leaving 50400. The fixed 70000 stops at its base of 50000.
test.each<[string, CommissionTerms, object]>([
  ['before tax', { value: 10, basis: 'pre_tax' }, { baseAmount: 50000, netAmountToOperator: 51000 }],
  ['of the total', { value: 10, basis: 'gross_total' }, { baseAmount: 56000, netAmountToOperator: 50400 }],
  ['never more than its base', { type: 'fixed', value: 70000 }, { agentCommission: { amount: 50000 } }],
  ['of nothing', { value: 0 }, { applicable: false, pricingModel: 'commissionable', netAmountToAgent: 56000 }],
])('commission %s', (_name, terms, expected) => {
  expect(computeB2BCommission({ pricingModel: 'commissionable', ...terms }, amounts)).toMatchObject(expected);
});

// The rate is applied to the new price, 10 percent of 64800 being 6480, and the stored 4480 is
// ignored. Where there is no rate, 4480 itself is paid, and a stored amount of 0 keeps the
// commission off.
test.each<[string, CommissionTerms | null, number]>([
  ['its rate', { ...block, basis: 'pre_tax', agentCommission: { value: 10, amount: '4480' } }, 6480],
  ['an amount without a rate', { ...block, agentCommission: { amount: '4480' } }, 4480],
  ['nothing that was paid', { pricingModel: 'commissionable', agentCommission: { value: 10, amount: 0 } }, 0],
  ['no partner', null, 0],
])('a price that has moved since the sale pays %s', (_name, commission, amount) => {
  const pricing = { commission, subtotalAfterDiscount: '64800', totalAmount: '73596' };
  expect(commissionNow(pricing).agentCommission.amount).toBe(amount);
});
