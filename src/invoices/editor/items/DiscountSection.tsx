import { formatMoney } from '@/core/money/formatMoney';
import { AmountField } from '@/ui/fields/AmountField';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { FormSection } from '@/ui/fields/FormSection';
import { leavingField } from '@/ui/fields/leavingField';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';

import type { DiscountType } from '../form/InvoiceForm';
import type { PricingProps } from './PricingProps';

const DISCOUNT_TYPES: readonly ChoiceOption<DiscountType>[] = [
  { value: 'amount', label: 'Fixed amount' },
  { value: 'percent', label: 'Percentage' },
];

export function DiscountSection({ settings, sums, billing: { currency }, locked, set }: PricingProps) {
  const isPercent = settings.discountType === 'percent';
  return (
    <FormSection
      icon="pricetags-outline"
      title="Discount & Adjustments"
      subtitle="Optional. A discount comes off before tax; an adjustment after it"
    >
      <AmountField
        isPercentage={isPercent}
        label={isPercent ? 'Discount (%)' : `Discount (${currency})`}
        value={settings.discount}
        editable={!locked}
        helper={sums.discountAmount === 0 ? null : `${formatMoney(sums.discountAmount, currency)} off the lines`}
        onChange={(discount) => set(() => ({ discount: isPercent ? Math.min(100, discount) : discount }))}
      />
      {!locked && (
        <SegmentedButtons
          accessibilityLabel="Discount type"
          options={DISCOUNT_TYPES}
          value={settings.discountType}
          onChange={leavingField((discountType) =>
            set((now) => (discountType === now.discountType ? {} : { discountType, discount: 0 })),
          )}
        />
      )}
      <AmountField
        allowNegative
        label={`Adjustment (${currency})`}
        value={settings.adjustments}
        editable={!locked}
        helper="Added after tax. Use a minus sign for a deduction."
        onChange={(adjustments) => set(() => ({ adjustments }))}
      />
    </FormSection>
  );
}
