import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { type AddOnCategory, CATEGORIES } from '@/models/extras/addOnCategories';
import { signedMargin } from '@/quotation/editors/price/marginTexts';
import { SellOverCost } from '@/quotation/editors/price/TotalsCard';
import { RowBody } from '@/ui/rows/RowBody';
import { RowPanel } from '@/ui/rows/RowPanel';
import { TONE_TEXT } from '@/ui/rows/rowTone';

import { supplierSummary } from '../frame/supplierBadge';
import { type BookingAddOnRow, itemsOf, moneyOfRows } from './bookingExtraRows';

export interface AddOnsCardProps {
  rows: readonly BookingAddOnRow[];
  /** Those in use. */
  categories: readonly AddOnCategory[];
  currency: string;
}

export function AddOnsCard({ rows, categories, currency }: AddOnsCardProps) {
  const { cost, sell, margin, marginPct, losing } = moneyOfRows(rows);
  const word = losing ? 'loss' : 'margin';
  const earned = sell > 0 ? signedMargin(margin, currency, ` ${word} (${marginPct}%)`) : null;
  const summary = supplierSummary(itemsOf(rows));
  const suppliers = summary && `Suppliers: ${summary}`;
  const [selling, costing, size] = [sell, cost, Math.abs(margin)].map((amount) => formatMoney(amount, currency));
  const spoken = [
    `Add-ons: ${plural(rows.length, 'item')}`,
    `Selling ${selling}, cost ${costing}, ${word} ${size}`,
    suppliers,
  ];

  return (
    <RowPanel accessible aria-label={`${joined(spoken, '. ')}.`} className="gap-3">
      <View className="flex-row">
        <RowBody trailing={<SellOverCost {...{ sell, cost, currency }} />}>
          <Text className="type-body-sm text-on-surface-variant">Additional items</Text>
          <Text className={`type-title-sm ${earned ? TONE_TEXT[earned.tone] : 'text-on-surface'}`}>
            {earned?.text ?? categories.map((category) => CATEGORIES[category].label).join(' · ')}
          </Text>
        </RowBody>
      </View>
      {!!suppliers && <Text className="type-body-sm text-on-surface-variant">{suppliers}</Text>}
    </RowPanel>
  );
}
