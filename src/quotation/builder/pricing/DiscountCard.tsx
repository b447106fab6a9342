/*
 * Draws the discount part of the pricing tab: a choice of discount type and, unless that is
 * 'none', a field for the figure and one for the offer's name. The card keeps no state: values
 * come from the draft's discount, and labels, hints, errors and the cleaning of typed text come
 * from discountFields. Edits go out as functions that return the changed fields, which the tab
 * merges into the discount the draft holds at that moment.
 */
import type { DraftDiscount } from '@/quotation/draft/QuotationDraft';
import {
  type ChangeDiscount,
  DISCOUNT_TYPES,
  type DiscountedPrice,
  discountFields,
  switchDiscount,
} from '@/quotation/editors/pricing/discountValues';
import type { PriceTexts } from '@/quotation/editors/pricing/priceTexts';
import { FormSection } from '@/ui/fields/FormSection';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { TextField } from '@/ui/fields/TextField';

export interface DiscountCardProps {
  discount: DraftDiscount;
  price: DiscountedPrice;
  texts: PriceTexts;
  onChange: ChangeDiscount;
}

export function DiscountCard({ discount, price, texts, onChange }: DiscountCardProps) {
  const { figure, offer } = discountFields(discount, price, texts.currency, texts.money);
  const { type: chosen } = discount;
  // The subtotal goes to switchDiscount together with the held discount, because a figure can be a
  // share of this amount or money taken off it.
  const { subtotalBeforeDiscount: subtotal } = price;
  const switchTo = (type: DraftDiscount['type']) => {
    // Pressing the type that is already chosen does nothing, so the figure typed for it stays.
    if (type !== chosen) onChange((held) => switchDiscount(held, type, subtotal));
  };
  // Made apart from the figure's field, so that typing there leaves it alone.
  const offerField = (
    <TextField
      label={offer.label}
      helper={offer.hint}
      maxLength={offer.maxLength}
      value={discount.reason}
      onChangeText={(reason) => onChange(() => ({ reason }))}
    />
  );
  return (
    <FormSection
      icon="pricetag-outline"
      title="Discount"
      subtitle="Comes off this package’s subtotal, before tax is worked out."
    >
      <SegmentedButtons
        accessibilityLabel="Discount type"
        options={DISCOUNT_TYPES}
        value={chosen}
        onChange={switchTo}
      />
      {chosen !== 'none' && (
        <>
          <TextField
            label={figure.label}
            error={figure.error}
            helper={figure.hint}
            keyboardType="decimal-pad"
            value={discount.value}
            onChangeText={(typed) => onChange(() => ({ value: figure.clean(typed) }))}
          />
          {offerField}
        </>
      )}
    </FormSection>
  );
}
