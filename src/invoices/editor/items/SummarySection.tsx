import { formatMoney } from '@/core/money/formatMoney';
import { AmountField } from '@/ui/fields/AmountField';
import { FormSection } from '@/ui/fields/FormSection';
import { OptionField } from '@/ui/fields/option/OptionField';

import { ROUNDING_MODES } from '../form/invoiceEditorTables';
import type { PricingProps } from './PricingProps';
import { summaryLines } from './pricingTexts';
import { Sum } from './Sum';

export function SummarySection({
  settings,
  sums,
  billing,
  locked,
  set,
  billsInstallment,
}: PricingProps & { billsInstallment: boolean }) {
  const rounds = settings.roundingMode !== 'none';
  return (
    <FormSection
      icon="receipt-outline"
      title="Invoice Summary"
      subtitle="What the customer will owe, as the invoice prints it"
    >
      <Sum
        lines={summaryLines(settings, sums, billing)}
        result={{ label: 'Invoice total', amount: formatMoney(sums.total, billing.currency) }}
      />
      <OptionField
        label="Rounding"
        options={ROUNDING_MODES}
        value={settings.roundingMode}
        helper={
          billsInstallment && rounds && !locked
            ? 'An instalment invoice usually bills the exact figure — choose No rounding.'
            : null
        }
        onChange={locked ? undefined : (roundingMode) => set(() => ({ roundingMode }))}
      />
      {rounds && (
        <AmountField
          label="Round to the nearest"
          value={settings.roundingUnit}
          editable={!locked}
          helper="1 rounds to the whole unit; 10 or 100 to tens or hundreds."
          onChange={(unit) => set(() => ({ roundingUnit: Math.max(1, Math.round(unit)) }))}
        />
      )}
    </FormSection>
  );
}
