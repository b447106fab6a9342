/*
 * Picks the commission terms to price by: the package's own if it has any, otherwise the partner's
 * usual rate, normalised and with its value turned into text as a draft holds it.
 */
import type { StoredAmount } from '@/models/line/toNum';
import { commissionDefaultsForPartner, normaliseCommissionSetting } from '../pricing/commission';
import type { DraftCommission, DraftPricing } from './DraftPricing';

/** The terms of the package, else those that the partner usually has. */
export function tradeTermsOf(
  { commission }: Pick<DraftPricing, 'commission'>,
  partnerRate: StoredAmount,
): DraftCommission {
  if (commission) return commission;
  const usual = commissionDefaultsForPartner({ customerDetails: { commissionRate: partnerRate } });
  const { value, ...terms } = normaliseCommissionSetting(usual);
  return { ...terms, value: String(value) };
}
