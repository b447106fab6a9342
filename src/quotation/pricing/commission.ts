import { roundTo } from '@/core/money/moneyRounding';
import { type StoredAmount, toNum } from '@/models/line/toNum';

/** Under "net_rate" the total is what the partner pays; under "commissionable" the partner keeps a part of it. */
const PRICING_MODELS = ['net_rate', 'commissionable'] as const;
/** What a percentage is taken of: the discounted value before tax, or the final total. */
const COMMISSION_BASES = ['pre_tax', 'gross_total'] as const;

export type PricingModel = (typeof PRICING_MODELS)[number];
export type CommissionBasis = (typeof COMMISSION_BASES)[number];
export type AmountType = 'percentage' | 'fixed';

export type CommissionSetting = {
  pricingModel: PricingModel;
  type: AmountType;
  value: number;
  basis: CommissionBasis;
};

/** Terms of any source: the fields of a setting, or the block of a package option. */
export type CommissionTerms = {
  applicable?: boolean | null;
  pricingModel?: string | null;
  basis?: string | null;
  type?: string | null;
  value?: StoredAmount;
  agentCommission?: { type?: string | null; value?: StoredAmount; amount?: StoredAmount } | null;
};

export type CommissionBlock = {
  applicable: false;
  pricingModel: PricingModel;
  basis: CommissionBasis;
  agentCommission: { type: AmountType; value: string; amount: '0' };
};

export type CommissionResult = {
  applicable: boolean;
  pricingModel: PricingModel;
  basis: CommissionBasis;
  baseAmount: number;
  agentCommission: { type: AmountType; value: number; amount: number };
  /** What the partner collects from the traveller. */
  netAmountToAgent: number;
  /** What the partner passes on to the agency. */
  netAmountToOperator: number;
};

export function normaliseCommissionSetting(terms?: CommissionTerms | null): CommissionSetting {
  const applicable = terms?.applicable === true;
  const type = (terms?.agentCommission?.type ?? terms?.type) === 'fixed' ? 'fixed' : 'percentage';
  const given = Math.max(0, toNum(terms?.agentCommission?.value ?? terms?.value));
  const value = roundTo(type === 'percentage' ? Math.min(100, given) : given, 2);
  // Some stored blocks say only that a commission applied, and those were taken of the gross total.
  const commissionable = terms?.pricingModel === 'commissionable' || (applicable && value > 0);
  const basis = COMMISSION_BASES.find((known) => known === terms?.basis) ?? (applicable ? 'gross_total' : 'pre_tax');
  return { pricingModel: commissionable ? 'commissionable' : 'net_rate', type, value, basis };
}

export function commissionDefaultsForPartner(
  customer?: { customerDetails?: { commissionRate?: StoredAmount } | null } | null,
): CommissionSetting {
  const rate = toNum(customer?.customerDetails?.commissionRate);
  return {
    pricingModel: rate > 0 ? 'commissionable' : 'net_rate',
    type: 'percentage',
    value: Math.min(100, Math.max(0, rate)),
    basis: 'pre_tax',
  };
}

/** The block of a package option that has not been priced yet. */
export function commissionBlockFromSetting(terms?: CommissionTerms | null): CommissionBlock {
  const { pricingModel, type, value, basis } = normaliseCommissionSetting(terms);
  return { applicable: false, pricingModel, basis, agentCommission: { type, value: String(value), amount: '0' } };
}

export function computeB2BCommission(
  terms: CommissionTerms | null | undefined,
  amounts: { preTaxAmount: StoredAmount; totalAmount: StoredAmount },
  enabled = true,
): CommissionResult {
  const { pricingModel, type, value, basis } = normaliseCommissionSetting(terms);
  if (!enabled || pricingModel !== 'commissionable') {
    return {
      applicable: false,
      pricingModel: enabled ? pricingModel : 'net_rate',
      basis,
      baseAmount: 0,
      agentCommission: { type, value: enabled ? value : 0, amount: 0 },
      netAmountToAgent: 0,
      netAmountToOperator: 0,
    };
  }

  const total = roundTo(toNum(amounts.totalAmount), 2);
  const base = roundTo(Math.max(0, basis === 'gross_total' ? total : toNum(amounts.preTaxAmount)), 2);
  const commission = type === 'fixed' ? value : (base * value) / 100;
  const amount = roundTo(Math.min(commission, base), 2);
  return {
    applicable: amount > 0,
    pricingModel,
    basis,
    baseAmount: base,
    agentCommission: { type, value, amount },
    netAmountToAgent: total,
    netAmountToOperator: roundTo(total - amount, 2),
  };
}

/** What a package's price pays to its partner today: the stored amounts are those of the day it was agreed. */
export function commissionNow(pricing: {
  commission?: CommissionTerms | null;
  subtotalAfterDiscount?: StoredAmount;
  totalAmount?: StoredAmount;
}): CommissionResult {
  const { commission: agreed, subtotalAfterDiscount, totalAmount } = pricing;
  const { amount, value } = agreed?.agentCommission ?? {};
  // Without a rate the amount itself is what was agreed.
  const terms = toNum(value) > 0 ? agreed : { ...agreed, agentCommission: { type: 'fixed', value: amount } };
  return computeB2BCommission(terms, { preTaxAmount: subtotalAfterDiscount, totalAmount }, toNum(amount) > 0);
}
