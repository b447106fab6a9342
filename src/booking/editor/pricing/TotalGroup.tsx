import { Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { isLoss, type PriceTexts, profitTone } from '@/quotation/editors/pricing/priceTexts';
import { pctText } from '@/quotation/pricing/margins';
import type { PlanGap } from '@/records/bookings/payments/planGap';
import type { PricedBooking } from '@/records/bookings/pricing/bookingPriceForm';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { ValueRow } from '@/ui/rows/ValueRow';

export interface TotalGroupProps {
  priced: PricedBooking;
  /** The stored total, once an edit has moved the price away from it. */
  was: number | null;
  gap: PlanGap | null;
  amendments: number;
  texts: PriceTexts;
}

export function TotalGroup({ priced: { result, labels }, was, gap, amendments, texts }: TotalGroupProps) {
  const { money, signed } = texts;
  const { totalAmount, profit, subtotalAfterDiscount, tcsAmount } = result;
  const cost = money(result.accCostPrice + result.transCostPrice + result.flightCostPrice + result.additionalCostPrice);
  const tax = result.margin ? 'In the price' : money(result.gstAmount + tcsAmount);
  const outcome = isLoss(profit) ? 'loss' : 'profit';
  const ofSale = subtotalAfterDiscount > 0 && `${pctText((profit / subtotalAfterDiscount) * 100)} of sale`;
  const tone = TONE_TEXT[profitTone(profit)];
  const spoken = joined([
    `Package total ${money(totalAmount)}`,
    was !== null && `changed from ${money(was)}, saved when you update the booking`,
    `${outcome} ${money(Math.abs(profit))}`,
    `cost ${cost}`,
    `tax ${tax}`,
  ]);
  return (
    <RowGroup
      title="Package total"
      footer="What the customer pays, tax included. The profit is before tax, and only your team sees it."
    >
      <RowPanel accessible aria-label={spoken} className="flex-row flex-wrap items-end justify-between gap-x-4 gap-y-1">
        <View>
          <Text className="type-body-sm text-on-surface-variant">Package total</Text>
          <Text className="type-headline-md font-semibold text-on-surface tabular-nums">{money(totalAmount)}</Text>
        </View>
        <View className="ml-auto items-end">
          <Text className={`type-title-md tabular-nums ${tone}`}>{signed(profit)}</Text>
          <Text className={`type-body-sm ${tone}`}>{joined([outcome, ofSale], ' · ')}</Text>
        </View>
      </RowPanel>
      {was !== null && (
        <NoticeRow
          tone="warning"
          icon="swap-vert"
          text={`Was ${money(was)}`}
          supporting="The new total is saved when you update the booking."
        />
      )}
      {gap && <NoticeRow tone="warning" icon="event-busy" text={gap.text} supporting={gap.detail} />}
      <ValueRow icon="shopping-cart" label="Your cost" value={cost} />
      {result.commission > 0 && (
        <ValueRow icon="handshake" label="Partner commission" value={money(result.commission)} />
      )}
      <ValueRow
        icon="account-balance"
        label={tcsAmount > 0 ? `${labels.taxLabel} & ${labels.secondaryLabel}` : labels.taxLabel}
        value={tax}
      />
      {result.hasDiscount && (
        <ValueRow
          icon="sell"
          label="Discount"
          tone="success"
          value={`−${money(result.discountAmount)}`}
          supporting={result.discountReason}
        />
      )}
      {amendments !== 0 && (
        <ValueRow
          icon="difference"
          label="Contract total"
          value={money(totalAmount + amendments)}
          supporting={`With ${money(Math.abs(amendments))} of approved amendment ${amendments > 0 ? 'charges' : 'credits'}`}
        />
      )}
    </RowGroup>
  );
}
