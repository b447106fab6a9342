import { Text } from 'react-native';

import { ActSection } from '@/ui/act/ActSection';
import { Callout } from '@/ui/act/Callout';
import { InstallmentCard } from '@/ui/bill/InstallmentCard';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { DateField } from '@/ui/date/DateField';
import { TextField } from '@/ui/fields/TextField';
import { AmountInput } from './AmountInput';
import { type ConvertFormProps, type ScheduleEntry, withNewRow } from './ConvertForm';
import { imbalance } from './conversionRules';

export function ScheduleSection({ quotation, form, change }: ConvertFormProps) {
  const { rows } = form;
  const off = rows.length > 0 && imbalance(quotation, form);
  const edit = (key: number, changes: Partial<ScheduleEntry>) =>
    change({ rows: rows.map((row) => (row.key === key ? { ...row, ...changes } : row)) });
  const remove = (key: number) => change({ rows: rows.filter((row) => row.key !== key) });

  return (
    <ActSection icon="calendar-number-outline" title="Payment Schedule">
      <Text className="type-body-sm text-caption">
        Pre-filled from this quotation’s payment terms. The sum must equal the package total.
      </Text>
      {rows.map(({ key, dueDate, amountText, description }, index) => (
        <InstallmentCard
          key={key}
          title={`#${index + 1}`}
          remove={
            rows.length > 1 ? { label: `Remove installment ${index + 1}`, onPress: () => remove(key) } : undefined
          }
        >
          <DateField label="Due Date" value={dueDate} onChange={(day) => edit(key, { dueDate: day })} />
          <AmountInput quotation={quotation} text={amountText} onChange={(text) => edit(key, { amountText: text })} />
          <TextField
            label="Description"
            helper="e.g. Deposit, Balance"
            value={description}
            onChangeText={(text) => edit(key, { description: text })}
          />
        </InstallmentCard>
      ))}
      <QuietButton icon="add" label="Add Installment" onPress={() => change({ rows: withNewRow(rows) })} />
      {off && <Callout tone="error">{`Schedule totals ${off.sum} — package total is ${off.total}`}</Callout>}
    </ActSection>
  );
}
