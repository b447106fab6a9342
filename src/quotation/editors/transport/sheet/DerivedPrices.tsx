/*
 * Shows the unit cost and selling price of a line whose pricing is not flat. The cost is display
 * only, since it follows from a service or from rates entered elsewhere. The selling price is
 * display only when it is derived too, and otherwise goes through a typed field to onSell.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { toNum } from '@/models/line/toNum';
import { costIsDerived, sellIsDerived } from '@/models/transport/lineTotals';
import type { TransportDetails } from '@/models/transport/TransportLine';
import { unitLabel } from '@/models/transport/transportTexts';
import { FieldButton } from '@/ui/fields/FieldButton';
import { TextField } from '@/ui/fields/TextField';

import { derivation, INTERIM_PRICE } from './sheetTexts';
import { useTypedAmount } from './useTypedAmount';

export interface DerivedPricesProps {
  line: TransportDetails;
  currency: string;
  /** The price is not yet, or not at all, the one for the trip's dates. */
  interim: keyof typeof INTERIM_PRICE | null;
  onSell: (price: string) => void;
}

/** The prices that a service or a rate comes to. A selling price that follows from no rate is typed. */
export function DerivedPrices({ line, currency, interim, onSell }: DerivedPricesProps) {
  // Called even when the derived price is shown and this goes unused, because hooks must run in
  // the same order on each render.
  const typed = useTypedAmount(line.sellingPrice, onSell);
  const per = `per ${unitLabel(line)} (${currency})`;
  const [cost, sell] = [toNum(line.costPrice), toNum(line.sellingPrice)];
  // A derived cost of 0 is shown as an amount, while an underived 0 leaves the value blank for the
  // placeholder. An interim price replaces the derivation text, and 'base' alone turns it into a
  // warning. The loss warning needs a selling price: cost 1200 against 1000 shows it, against 0
  // does not.
  return (
    <>
      <FieldButton
        label={`Cost ${per}`}
        value={costIsDerived(line) || cost > 0 ? formatMoney(cost, currency) : ''}
        placeholder={line.strategyType === 'serviceType' ? 'Choose a service' : 'Enter a rate above'}
        helper={interim ? INTERIM_PRICE[interim] : derivation(line, 'cost', currency)}
        helperTone={interim === 'base' ? 'warning' : 'muted'}
      />
      {sellIsDerived(line) ? (
        <FieldButton
          label={`Selling price ${per}`}
          value={formatMoney(sell, currency)}
          helper={derivation(line, 'selling', currency)}
        />
      ) : (
        <TextField
          {...typed}
          label={`Selling price ${per}`}
          keyboardType="decimal-pad"
          helper={sell > 0 && cost > sell ? 'Below cost — this line loses money.' : null}
        />
      )}
    </>
  );
}
