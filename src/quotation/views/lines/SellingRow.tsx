import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from './dotted';
import { type Earnings, type MoneyText, marginText, profitText, profitTone } from './lineMoney';

/** What the lines of a view sell for together, and what that leaves. */
export const SellingRow = ({
  earnings: { cost, selling, profit, margin },
  money,
}: {
  earnings: Earnings;
  money: MoneyText;
}) => (
  <ValueRow
    icon="payments"
    label="Selling, excl. taxes"
    value={money(selling)}
    supporting={dotted(`Cost ${money(cost)}`, profitText(profit, money), marginText(margin))}
    tone={profitTone(profit)}
  />
);
