import { View } from 'react-native';
import { CURRENCY_OPTIONS } from '@/quotation/draft/optionTables';
import { BUDGET_FLEXIBILITY, BUDGET_TYPES } from '@/records/leads/options/leadTripOptions';
import { AmountField } from '@/ui/fields/AmountField';
import { FormSection } from '@/ui/fields/FormSection';
import { OptionField } from '@/ui/fields/option/OptionField';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { useLargeText } from '@/ui/rows/useLargeText';

import { asOptions } from '../leadLines';
import { ChipField } from './ChipField';
import { errorOf, issuesOf, type LeadTabProps } from './LeadTabProps';

const MODES = [
  { value: 'point', label: 'A figure' },
  { value: 'range', label: 'A range', hint: 'The single figure the CRM runs on is the midpoint.' },
] as const;

const CURRENCIES = asOptions(CURRENCY_OPTIONS);

export function BudgetSection({ form, change, issues, warnings }: LeadTabProps) {
  const isLarge = useLargeText();
  const amount = (field: 'budget' | 'budgetMin' | 'budgetMax', label: string) => (
    <View key={field} className={isLarge ? '' : 'flex-1'}>
      <AmountField
        label={label}
        error={errorOf(issues, field)}
        value={form[field]}
        onChange={(typed) => change({ [field]: typed || '' })}
      />
    </View>
  );

  return (
    <FormSection
      icon="wallet-outline"
      title="Budget"
      subtitle="In the currency they gave it in"
      warnings={issuesOf(warnings, 'budget', 'budgetMin')}
    >
      <SegmentedButtons
        accessibilityLabel="A figure or a range"
        options={MODES}
        value={form.budgetMode}
        onChange={(budgetMode) => change({ budgetMode })}
      />
      <OptionField
        icon="cash-outline"
        label="Currency"
        searchPlaceholder="Search currencies"
        options={CURRENCIES}
        error={errorOf(issues, 'currency')}
        value={form.currency}
        onChange={(currency) => change({ currency })}
      />
      <View className={`gap-3 ${isLarge ? '' : 'flex-row'}`}>
        {form.budgetMode === 'range'
          ? [amount('budgetMin', 'From'), amount('budgetMax', 'To')]
          : amount('budget', 'Budget')}
      </View>
      <ChipField
        label="Basis"
        options={BUDGET_TYPES}
        value={form.budgetType}
        onChange={(budgetType) => change({ budgetType })}
      />
      <ChipField
        label="Flexibility"
        options={BUDGET_FLEXIBILITY}
        value={form.budgetFlexibility}
        onChange={(budgetFlexibility) => change({ budgetFlexibility })}
      />
    </FormSection>
  );
}
