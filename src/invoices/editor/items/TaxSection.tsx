import { useState } from 'react';
import { View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { Callout } from '@/ui/act/Callout';
import { AmountField } from '@/ui/fields/AmountField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { FieldButton } from '@/ui/fields/FieldButton';
import { FormSection } from '@/ui/fields/FormSection';
import { leavingField } from '@/ui/fields/leavingField';
import { OptionSheet } from '@/ui/fields/option/OptionSheet';

import { NO_TAX } from '../form/blankForm';
import type { InvoiceTaxSettings } from '../form/InvoiceForm';
import { documentRate } from '../totals/invoiceTaxByRate';
import type { TaxRegime } from '../totals/taxRegime';
import type { PricingProps } from './PricingProps';
import { combinedGstRate, isGst, RATE_OPTIONS, taxLines, taxTypeOptions } from './pricingTexts';
import { Sum } from './Sum';

type Rate = 'rate' | 'cgstRate' | 'sgstRate' | 'igstRate';

export function TaxSection({
  settings: { tax },
  sums,
  billing,
  locked,
  set,
  regime,
  mismatch,
}: PricingProps & { regime: TaxRegime; mismatch: string | null }) {
  const [picking, setPicking] = useState(false);
  const { taxType } = tax;
  const { taxName, taxed, currency } = billing;
  const options = taxTypeOptions(tax, regime);
  const typeLabel = options.find(({ value }) => value === taxType)?.label ?? 'No tax';

  const setTax = (fields: Partial<InvoiceTaxSettings>) => set((current) => ({ tax: { ...current.tax, ...fields } }));
  const gstRates = (type: string, rate: number) =>
    type === 'gst_intra' ? { cgstRate: rate / 2, sgstRate: rate / 2 } : { igstRate: rate };
  const pickType = (type: string) => {
    if (type === taxType) return;
    const chosen = { ...NO_TAX, taxType: type, label: type === 'simple' ? regime.regimeName : '' };
    setTax({ ...chosen, ...(isGst(tax) && isGst(chosen) && gstRates(type, documentRate(tax))) });
  };
  const rateField = (label: string, field: Rate) => (
    <AmountField
      isPercentage
      label={label}
      value={tax[field]}
      editable={!locked}
      onChange={(rate) => setTax({ [field]: Math.min(100, rate) })}
    />
  );

  return (
    <FormSection icon="calculator-outline" title="Tax" subtitle="What the customer is charged on the taxable lines">
      <FieldButton
        label="Tax type"
        value={taxType === 'simple' ? `${taxName} (single rate)` : typeLabel}
        onPress={locked ? undefined : () => setPicking(true)}
      />
      {mismatch && !locked && <Callout tone="warning">{mismatch}</Callout>}
      {taxType === 'simple' && rateField(`${taxName} rate (%)`, 'rate')}
      {isGst(tax) && !locked && (
        <ChoiceChips
          accessibilityLabel="GST rate"
          options={RATE_OPTIONS}
          value={combinedGstRate(tax)?.toString()}
          onChange={leavingField((rate) => setTax(gstRates(taxType, Number(rate))))}
        />
      )}
      {taxType === 'gst_intra' && (
        <View className="flex-row gap-3">
          <View className="flex-1">{rateField('CGST (%)', 'cgstRate')}</View>
          <View className="flex-1">{rateField('SGST (%)', 'sgstRate')}</View>
        </View>
      )}
      {taxType === 'gst_inter' && rateField('IGST (%)', 'igstRate')}
      {taxed && sums.taxAmount > 0 && (
        <Sum
          boxed
          lines={taxLines(tax, sums, billing)}
          result={{
            kind: 'subtotal',
            label: taxType === 'simple' ? `Total ${taxName}` : 'Total GST',
            amount: formatMoney(sums.taxAmount, currency),
          }}
        />
      )}
      {picking && (
        <OptionSheet
          title="Tax type"
          options={options}
          value={taxType}
          onPick={pickType}
          onClose={() => setPicking(false)}
        />
      )}
    </FormSection>
  );
}
