import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { problemLines } from '@/quotation/editors/addons/problemLines';
import { PricePair } from '@/quotation/editors/price/PricePair';
import { CountRow } from '@/ui/rows/CountRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { ValueRow } from '@/ui/rows/ValueRow';

import { type AddOnMoney, moneyOf } from './bookingExtraRows';
import { type BookingAddOnValues, isPerPersonCategory } from './bookingItemBuilder';

export interface ItemPriceGroupProps {
  values: BookingAddOnValues;
  party: number;
  currency: string;
  defaultMarkup: number | null;
  problem: string | undefined;
  onChange: (fields: Partial<BookingAddOnValues>) => void;
}

function marginLine({ margin, marginPct, losing }: AddOnMoney): string {
  if (marginPct === null) return '';
  if (losing) return `Selling below cost — ${Math.abs(marginPct)}% under`;
  return margin === 0 ? 'Selling at cost — no margin on this item' : `${marginPct}% of the selling price`;
}

export function ItemPriceGroup({ values, party, currency, defaultMarkup, problem, onChange }: ItemPriceGroupProps) {
  const { quantity, costPrice, sellingPrice } = values;
  const perPerson = isPerPersonCategory(values.category);
  const money = moneyOf(values);
  const isPriced = !!costPrice && !!sellingPrice;
  const size = formatMoney(Math.abs(money.margin), currency);
  const sums = [
    `Cost ${formatMoney(money.cost, currency)}`,
    money.losing ? `loss − ${size}` : `margin ${size}`,
    isPriced && marginLine(money),
  ];
  const partyHint = quantity !== party && `The party is ${party} (infants not counted).`;

  return (
    <RowGroup title="Price" errors={problemLines(problem)}>
      <CountRow
        icon={perPerson ? 'group' : 'numbers'}
        label={perPerson ? 'People' : 'Quantity'}
        supporting={perPerson ? joined(['Charged per person.', partyHint], ' ') : null}
        value={quantity}
        min={1}
        max={999}
        onChange={(count) => onChange({ quantity: count })}
      />
      <RowPanel className="pt-5">
        <PricePair
          {...{ currency, defaultMarkup }}
          sellRequired
          unit={perPerson ? 'per person' : 'each'}
          cost={costPrice}
          sell={sellingPrice}
          onCost={(text) => onChange({ costPrice: text })}
          onSell={(text) => onChange({ sellingPrice: text })}
        />
      </RowPanel>
      <ValueRow
        big
        icon="payments"
        label={`Total · ${quantity} × selling`}
        value={formatMoney(money.sell, currency)}
        supporting={joined(sums, ' · ')}
        tone={money.losing ? 'error' : isPriced && money.margin > 0 ? 'success' : 'muted'}
      />
    </RowGroup>
  );
}
