import type { DraftDiscount } from '@/quotation/draft/QuotationDraft';
import {
  DISCOUNT_TYPES,
  type DiscountedPrice,
  discountFields,
  switchDiscount,
} from '@/quotation/editors/pricing/discountValues';
import type { PriceTexts } from '@/quotation/editors/pricing/priceTexts';
import { ChipRow } from '@/ui/chips/ChipRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

export interface DiscountGroupProps {
  discount: DraftDiscount;
  price: DiscountedPrice;
  texts: PriceTexts;
  onChange: (fields: Partial<DraftDiscount>) => void;
}

export function DiscountGroup({ discount, price, texts, onChange }: DiscountGroupProps) {
  const { figure, offer } = discountFields(discount, price, texts.currency, texts.money);
  const isPercentage = discount.type === 'percentage';
  return (
    <RowGroup title="Discount" footer="Comes off this booking’s subtotal, before tax is worked out.">
      <ChipRow
        icon="sell"
        label="Discount type"
        options={DISCOUNT_TYPES}
        value={discount.type}
        onChange={(type) => {
          if (type !== discount.type) onChange(switchDiscount(discount, type, price.subtotalBeforeDiscount));
        }}
      />
      {discount.type === 'none' ? (
        <ValueRow icon="info-outline" label="No discount" value="Sells at its full price" />
      ) : (
        <>
          <InputRow
            icon={isPercentage ? 'percent' : 'payments'}
            label={figure.label}
            placeholder={isPercentage ? 'e.g. 5' : 'e.g. 2000'}
            error={figure.error}
            supporting={figure.hint}
            keyboardType="decimal-pad"
            value={discount.value}
            onChangeText={(typed) => onChange({ value: figure.clean(typed) })}
          />
          <InputRow
            icon="local-offer"
            label={offer.label}
            placeholder="e.g. Early-bird offer"
            supporting={offer.hint}
            maxLength={offer.maxLength}
            value={discount.reason}
            onChangeText={(reason) => onChange({ reason })}
          />
        </>
      )}
    </RowGroup>
  );
}
