import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { CATEGORIES, CATEGORY_GLYPH } from '@/models/extras/addOnCategories';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { signedMargin } from '@/quotation/editors/price/marginTexts';

import { badgeTone, supplierBadge } from '../frame/supplierBadge';
import { extraTitle, extraType, moneyOf } from './bookingExtraRows';
import { type BookingAddOnItem, isPerPersonCategory } from './bookingItemBuilder';

export interface ItemRowProps {
  item: BookingAddOnItem;
  currency: string;
  onPress: () => void;
}

export function ItemRow({ item, currency, onPress }: ItemRowProps) {
  const { category } = item;
  const { quantity, unitSell, sell, margin, marginPct } = moneyOf(item);
  const title = extraTitle(item) || 'Unnamed item';
  const facts = [extraType(item), item.duration, !!item.dayNumber && `Day ${item.dayNumber}`];
  const units = `${quantity} × ${formatMoney(unitSell, currency)}${isPerPersonCategory(category) ? ' pp' : ''}`;
  const provider = item.provider?.trim();
  const badge = supplierBadge(item);
  const amount = formatMoney(sell, currency);
  const spoken = [
    title,
    CATEGORIES[category].label,
    ...facts,
    units,
    provider && `from ${provider}`,
    badge?.label,
    amount,
  ];
  return (
    <PricedRow
      mark={CATEGORY_GLYPH[category]}
      overline={joined(facts, ' · ')}
      title={title}
      unnamed={!extraTitle(item)}
      facts={joined([units, provider], ' · ')}
      status={badge && { text: badge.label, tone: badgeTone(badge) }}
      amount={amount}
      underAmount={marginPct !== null && margin !== 0 ? signedMargin(margin, currency) : null}
      spoken={joined(spoken)}
      hint="Opens the item"
      onPress={onPress}
    />
  );
}
