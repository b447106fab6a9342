import { formatMoney } from '@/core/money/formatMoney';
import { toNumber } from '@/core/money/toNumber';
import type { QuotationRecord } from './QuotationRecord';

/** An amount of the quotation in the agency's currency; a dash where there is none. */
export function quotationMoney({ currency }: Pick<QuotationRecord, 'currency'>, amount: unknown): string {
  const number = toNumber(amount);
  return number === null ? '—' : formatMoney(number, currency?.baseCurrency || 'INR');
}
