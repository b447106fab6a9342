import { money } from '@/models/line/money';
import type { StayDraft } from '../StayDraft';
import type { CostFx } from './resolveRateFx';

/** The currency that the quotation buys in, usable when the agent gave its rate. */
export function costFxOf(draft: Pick<StayDraft, 'currency'>, baseCurrency: string): CostFx {
  const costCurrency = draft.currency.costCurrency.toUpperCase();
  const rate = money(draft.currency.costRate) ?? 0;
  const active = costCurrency !== '' && costCurrency !== baseCurrency.toUpperCase() && rate > 0;
  return { active, costCurrency, rate: active ? rate : null };
}
