import { toNum } from '@/models/line/toNum';
import { cleanMoney } from '@/quotation/draft/num';

import { useTypedFigure } from '../../pricing/useTypedFigure';

/** A line holds "0" for no price, which a field shows empty; yet "0." has to stand on the way to "0.5". */
export function useTypedAmount(amount: string | null, onChange: (amount: string) => void) {
  return useTypedFigure(String(toNum(amount) || ''), cleanMoney, (typed) => onChange(String(toNum(typed))));
}
