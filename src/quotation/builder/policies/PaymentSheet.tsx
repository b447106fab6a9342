import { useState } from 'react';
import { View } from 'react-native';

import type { ScheduleRow, ScheduleTrigger } from '@/quotation/document/ScheduleRow';
import { dayKey } from '@/quotation/document/scheduleDays';
import { resolveDueDayKey, type ScheduleDates } from '@/quotation/document/scheduleDueDays';
import { defaultLabel } from '@/quotation/document/scheduleTexts';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

import {
  dueDayHint,
  entryOf,
  paymentProblems,
  rowOf,
  unitOf,
  withAmount,
  withDueDay,
  withOffset,
  withShare,
  withTrigger,
} from './paymentEntry';

const TRIGGERS: readonly ChoiceOption<ScheduleTrigger>[] = [
  { value: 'on_confirmation', label: 'On confirmation' },
  { value: 'after_confirmation', label: 'After confirmation' },
  { value: 'before_departure', label: 'Before departure' },
  { value: 'after_departure', label: 'After departure' },
  { value: 'before_return', label: 'Before the trip ends' },
  { value: 'after_return', label: 'After the trip ends' },
  { value: 'on_date', label: 'On a fixed date' },
];

export interface PaymentSheetProps {
  row: ScheduleRow;
  /** Null for a new payment. */
  index: number | null;
  count: number;
  /** 0 while the package has no price. */
  total: number;
  currency: string;
  dates: ScheduleDates;
  onSave: (row: ScheduleRow) => void;
  /** Moves the payment as it is stored: what was typed is dropped. */
  onMove: (step: -1 | 1) => void;
  onRemove: () => void;
  onClose: () => void;
}

export function PaymentSheet({
  row,
  index,
  count,
  total,
  currency,
  dates,
  onSave,
  onMove,
  onRemove,
  onClose,
}: PaymentSheetProps) {
  const [entry, setEntry] = useState(() => entryOf(row, total));
  const [tried, setTried] = useState(false);
  const working = rowOf(entry);
  const problems = paymentProblems(working);
  const isNew = index === null;
  const defaultName = isNew ? defaultLabel(count, count + 1) : defaultLabel(index, count);
  const unit = unitOf(entry.trigger);
  const isLocked = working.dueDateLocked;
  const isFixed = entry.trigger === 'on_date';

  const thenClose = (act: () => void) => () => {
    act();
    onClose();
  };
  const save = problems.share || problems.day ? () => setTried(true) : thenClose(() => onSave(working));

  return (
    <Sheet
      visible
      title={isNew ? 'New payment' : working.description || defaultName}
      primary={{ label: isNew ? 'Add payment' : 'Save', onPress: save }}
      onClose={onClose}
    >
      <TextField
        label="Payment"
        helper={entry.description ? null : `Left blank, it is called “${defaultName}”.`}
        maxLength={80}
        value={entry.description}
        onChangeText={(description) => setEntry({ ...entry, description })}
      />
      <View className="flex-row gap-3">
        <View className="flex-2">
          <TextField
            label="Share (%)"
            error={tried ? problems.share : null}
            keyboardType="decimal-pad"
            maxLength={7}
            selectTextOnFocus
            value={entry.share}
            onChangeText={(typed) => setEntry(withShare(entry, typed, total))}
          />
        </View>
        {total > 0 && (
          <View className="flex-3">
            <TextField
              label={`Amount (${currency})`}
              helper="Typed as money, kept as a share"
              keyboardType="decimal-pad"
              maxLength={14}
              selectTextOnFocus
              value={entry.amount}
              onChangeText={(typed) => setEntry(withAmount(entry, typed, total))}
            />
          </View>
        )}
      </View>
      <SheetField label="Due">
        <ChoiceChips
          options={TRIGGERS}
          value={entry.trigger}
          onChange={(trigger) => setEntry(withTrigger(entry, trigger, dates))}
        />
      </SheetField>
      {!!unit && (
        <TextField
          label={unit.replace(/^days/, 'Days')}
          helper={isLocked ? 'The date below is set by hand, so the rule is not followed.' : null}
          editable={!isLocked}
          keyboardType="number-pad"
          maxLength={3}
          selectTextOnFocus
          value={entry.offset}
          onChangeText={(typed) => setEntry(withOffset(entry, typed))}
        />
      )}
      <View className="gap-1">
        <DateField
          label={isLocked || isFixed ? 'Due date' : 'Due date (from the rule)'}
          placeholder={isFixed ? 'Choose a day' : 'Not dated yet'}
          helper={dueDayHint(working, dates)}
          error={tried ? problems.day : null}
          opensOn={dayKey(dates.startDate) || undefined}
          value={resolveDueDayKey(working, dates)}
          onChange={(day) => setEntry(withDueDay(entry, day))}
        />
        {isLocked && (
          <QuietButton
            icon="refresh"
            label="Follow the rule again"
            onPress={() => setEntry({ ...entry, dueDateLocked: false, dueDate: null })}
          />
        )}
      </View>
      {!isNew && (
        <View className="flex-row flex-wrap gap-x-4 gap-y-1 border-outline-variant border-t pt-3">
          {index > 0 && <QuietButton icon="arrow-up" label="Move earlier" onPress={thenClose(() => onMove(-1))} />}
          {index < count - 1 && (
            <QuietButton icon="arrow-down" label="Move later" onPress={thenClose(() => onMove(1))} />
          )}
          <QuietButton icon={DELETE_ICON} tone="error" label="Remove payment" onPress={thenClose(onRemove)} />
        </View>
      )}
    </Sheet>
  );
}
