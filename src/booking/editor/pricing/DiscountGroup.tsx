import type { DraftDiscount } from '@/quotation/draft/QuotationDraft';
import {
  type ChangeDiscount,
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
  onChange: ChangeDiscount;
}

export function DiscountGroup({ discount, price, texts, onChange }: DiscountGroupProps) {
  const { figure, offer } = discountFields(discount, price, texts.currency, texts.money);
  const { type: chosen } = discount;
  const { subtotalBeforeDiscount: subtotal } = price;
  const switchTo = (type: DraftDiscount['type']) => {
    if (type !== chosen) onChange((held) => switchDiscount(held, type, subtotal));
  };
  // Made apart from the figure's field, so that typing there leaves it alone.
  const offerField = (
    <InputRow
      icon="local-offer"
      label={offer.label}
      placeholder="e.g. Early-bird offer"
      supporting={offer.hint}
      maxLength={offer.maxLength}
      value={discount.reason}
      onChangeText={(reason) => onChange(() => ({ reason }))}
    />
  );
  const isPercentage = chosen === 'percentage';
  return (
    <RowGroup title="Discount" footer="Comes off this booking’s subtotal, before tax is worked out.">
      <ChipRow icon="sell" label="Discount type" options={DISCOUNT_TYPES} value={chosen} onChange={switchTo} />
      {chosen === 'none' ? (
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
            onChangeText={(typed) => onChange(() => ({ value: figure.clean(typed) }))}
          />
          {offerField}
        </>
      )}
    </RowGroup>
  );
}
