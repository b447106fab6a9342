/*
 * Edits one payment of the schedule, new or existing, in a sheet. What is typed lives in a local
 * entry, from which each render works out a complete row; that row feeds the checks, the title and
 * the due date. Every field changes the entry through a helper that can adjust related fields too,
 * as share and amount do. The parent gets the row when a save passes the checks, and then the
 * sheet closes.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { ScheduleRow, ScheduleTrigger } from '@/quotation/document/schedule/ScheduleRow';
import { dayKey } from '@/quotation/document/schedule/scheduleDays';
import { resolveDueDayKey, type ScheduleDates } from '@/quotation/document/schedule/scheduleDueDays';
import { defaultLabel } from '@/quotation/document/schedule/scheduleTexts';
import { FieldPair } from '@/quotation/editors/lines/FieldPair';
import { LineActions } from '@/quotation/editors/lines/LineActions';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { TextField } from '@/ui/fields/TextField';
import { showFirstError } from '@/ui/issues/showFirstError';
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
  /**
   * The payments already in the schedule; a new one isn't counted yet.
   */
  count: number;
  /** 0 while the package has no price. */
  total: number;
  currency: string;
  dates: ScheduleDates;
  /**
   * Called with a row whose share and day have passed the checks, just before the sheet closes.
   */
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
  // Read from the row on the first render alone. A later change of row or total doesn't reset the
  // fields, so another payment needs a freshly mounted sheet.
  const [entry, setEntry] = useState(() => entryOf(row, total));
  // Holds back the error texts until a save has failed, so a new payment doesn't open with
  // complaints.
  const [tried, setTried] = useState(false);
  // Worked out anew on each render and not stored, so it can't lag behind the typed text.
  const working = rowOf(entry);
  const problems = paymentProblems(working);
  const isNew = index === null;
  // A new payment is named as if it were already last: with 2 payments stored it asks for index 2
  // of 3. An existing one uses its own index and the count as it is.
  const defaultName = isNew ? defaultLabel(count, count + 1) : defaultLabel(index, count);
  // An empty unit means the trigger has no number of days to ask for, and hides that field.
  const unit = unitOf(entry.trigger);
  // A day set by hand overrules the trigger, so the days field is read-only until the rule is
  // followed again. That button clears the lock and the stored day together.
  const isLocked = working.dueDateLocked;
  const isFixed = entry.trigger === 'on_date';

  // The action runs first and the close follows. Moving and removing go through here without the
  // entry, so unsaved typing is lost.
  const thenClose = (act: () => void) => {
    act();
    onClose();
  };
  // Only the share and the day can stop a save; a blank name falls back to the default one. After
  // a failed try the errors stay visible and update with the typing.
  const save = () => {
    if (!problems.share && !problems.day) return thenClose(() => onSave(working));
    setTried(true);
    showFirstError();
  };

  // The amount field needs a total to turn money into a share: ₹10,500 of ₹1,05,000 is kept as
  // 10%. Without a price it is hidden and the share is typed directly.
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
      <FieldPair>
        <TextField
          label="Share (%)"
          error={tried ? problems.share : null}
          keyboardType="decimal-pad"
          maxLength={7}
          selectTextOnFocus
          value={entry.share}
          onChangeText={(typed) => setEntry(withShare(entry, typed, total))}
        />
        {total > 0 && (
          <TextField
            label={`Amount (${currency})`}
            helper="Typed as money, kept as a share"
            keyboardType="decimal-pad"
            maxLength={14}
            selectTextOnFocus
            value={entry.amount}
            onChangeText={(typed) => setEntry(withAmount(entry, typed, total))}
          />
        )}
      </FieldPair>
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
        <LineActions
          index={index}
          total={count}
          removeLabel="Remove payment"
          onMove={(step) => thenClose(() => onMove(step))}
          onRemove={() => thenClose(onRemove)}
        />
      )}
    </Sheet>
  );
}
