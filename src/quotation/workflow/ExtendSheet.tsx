/*
 * Moves the last valid day of a quotation further out. Days are handled as day keys and turned
 * into ISO only on saving. The chips and the date field share one piece of state, and both count
 * from a base day, the later of today and the current last day.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { addDaysKey, dayKey, dayKeyToIso, daysBetweenKeys, daysFrom, todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { ActSheet } from '@/ui/act/ActSheet';
import { Callout } from '@/ui/act/Callout';
import { messageOr, useSubmit } from '@/ui/act/useSubmit';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { SheetField } from '@/ui/sheet/SheetField';
import type { QuotationCapabilities } from '../data/quotationCapabilities';
import { lastDayOf } from '../data/quotationStage';
import { useExtend } from '../data/quotationWrites';
import type { StepSheetProps } from './StepSheetProps';

/**
 * Values are text because the chips compare them with a day count turned into text. "1 month" is a
 * flat 30 days, not a calendar month.
 */
const SPANS = [
  { value: '7', label: '1 week' },
  { value: '14', label: '2 weeks' },
  { value: '30', label: '1 month' },
] as const;

export interface ExtendSheetProps extends StepSheetProps {
  capabilities?: QuotationCapabilities;
  panelTop?: number;
  /**
   * Handed to useSubmit, whereas `onClose` goes to the sheet itself, so a caller can treat the two
   * differently.
   */
  onDone: () => void;
}

export function ExtendSheet({ quotation, capabilities, panelTop, onClose, onDone }: ExtendSheetProps) {
  const { mutateAsync } = useExtend(quotation._id);
  const act = useSubmit(onDone);
  const end = lastDayOf(quotation);
  const daysLeft = daysFrom(end) ?? 0;
  // With 3 days left, one week more ends 10 days from today. If it ran out 5 days ago, the
  // negative count is raised to 0 and the week starts today; no last day counts as 0 too.
  const base = addDaysKey(todayKey(), Math.max(0, daysLeft));
  const [day, setDay] = useState(addDaysKey(base, 7));
  // Compared with other keys as text below, which relies on day keys sorting in date order.
  const departure = dayKey(quotation.tripDetails?.startDate);
  const save = () =>
    act.submit(() => mutateAsync({ endDate: dayKeyToIso(day) }), { success: messageOr('Validity extended') });

  // The selected chip is worked out from the day, so a date picked 14 days after the base lights
  // "2 weeks" and one 10 days after lights none. The departure callout only warns; saving stays
  // possible.
  return (
    <ActSheet
      act={act}
      title={capabilities?.acts.extend?.label || 'Extend validity'}
      closeLabel="Cancel"
      panel={panelTop === undefined ? undefined : { top: panelTop }}
      onClose={onClose}
      primary={{ label: `Valid till ${formatDay(day)}`, disabled: !day, onPress: save }}
    >
      <Text className="type-body-md text-on-surface-variant">
        {end ? `${daysLeft < 0 ? 'It was' : 'Currently'} valid till ${formatDay(end)}.` : 'No validity date is set.'}
        {quotation.status === 'expired' && ' Extending puts it live again and the customer link works.'}
      </Text>
      <SheetField label="Extend by">
        <ChoiceChips
          options={SPANS}
          value={String(daysBetweenKeys(base, day))}
          onChange={(days) => setDay(addDaysKey(base, Number(days)))}
        />
      </SheetField>
      <DateField
        label="Valid till"
        min={addDaysKey(base, 1)}
        helper={`Or choose any day after ${formatDay(base)}.`}
        value={day}
        onChange={setDay}
      />
      {departure && day >= departure && (
        <Callout tone="warning">
          {departure < todayKey()
            ? `The trip was to leave on ${formatDay(departure)}: move its dates first.`
            : `The trip leaves on ${formatDay(departure)}.`}
        </Callout>
      )}
    </ActSheet>
  );
}
