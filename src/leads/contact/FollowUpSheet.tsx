import { useState } from 'react';

import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { useScheduleFollowUp } from '@/records/leads/leadWrites';
import { ActSheet } from '@/ui/act/ActSheet';
import { useSubmit } from '@/ui/act/useSubmit';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import type { LeadSheetProps } from '../LeadSheetRequest';
import { hasOpenFollowUp, replacedFollowUp } from '../leadLines';

/** By the days from today. */
const FOLLOW_UP_CHOICES = [
  { value: '1', label: 'Tomorrow' },
  { value: '3', label: 'In 3 days' },
  { value: '7', label: 'Next week' },
  { value: 'pick', label: 'Pick a day' },
];

export function FollowUpSheet({ lead, onClose }: LeadSheetProps) {
  const [choice, setChoice] = useState('1');
  const [picked, setPicked] = useState(() => addDaysKey(todayKey(), 1));
  const [reason, setReason] = useState((!lead.followUpCompleted && lead.followUpReason) || '');
  const { mutateAsync } = useScheduleFollowUp(lead._id ?? '');
  const act = useSubmit(onClose);

  const day = choice === 'pick' ? picked : addDaysKey(todayKey(), Number(choice));
  const replaces = hasOpenFollowUp(lead);
  const schedule = () =>
    act.submit(() => mutateAsync({ followUpDate: day, followUpReason: reason.trim() || undefined }), {
      success: 'Follow-up scheduled',
    });

  return (
    <ActSheet
      act={act}
      title={replaces ? 'Reschedule follow-up' : 'Schedule a follow-up'}
      onClose={onClose}
      hint={replaces ? replacedFollowUp(lead) : undefined}
      primary={{ label: `Follow up ${formatDay(day)}`, loadingLabel: 'Scheduling…', disabled: !day, onPress: schedule }}
    >
      <SheetField label="When">
        <ChoiceChips options={FOLLOW_UP_CHOICES} value={choice} onChange={setChoice} />
      </SheetField>
      {choice === 'pick' && <DateField label="Follow up on" value={picked} onChange={setPicked} />}
      <TextField
        label="What is it for?"
        helper="Shown on the reminder, so write what the call is about."
        maxLength={300}
        autoCapitalize="sentences"
        value={reason}
        onChangeText={setReason}
      />
    </ActSheet>
  );
}
