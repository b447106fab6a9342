/*
 * Records one contact with the customer: its outcome, a note and when to follow up next. The three
 * answers live in local state and go out in one request, with nextAtOf turning the chosen chip
 * into the date part. Saving needs an outcome and a note that is more than spaces.
 */
import { useState } from 'react';

import { addDaysKey, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import { ActSheet } from '@/ui/act/ActSheet';
import { messageOr, useSubmit } from '@/ui/act/useSubmit';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { NoteField } from '@/ui/fields/NoteField';
import { SheetField } from '@/ui/sheet/SheetField';
import { FOLLOW_UP_OUTCOMES } from '../data/quotationVocabulary';
import { useFollowUp } from '../data/quotationWrites';
import type { FollowUpBody } from '../data/workflowBodies';
import type { StepSheetProps } from './StepSheetProps';

/**
 * Numeric values are days from today, and the two words are handled by name in nextAtOf. A new
 * word without its own branch there would be read as a number and give NaN.
 */
const NEXT_CHOICES = [
  { value: 'suggested', label: 'Suggested' },
  { value: '1', label: 'Tomorrow' },
  { value: '3', label: 'In 3 days' },
  { value: '7', label: 'Next week' },
  { value: 'stop', label: 'Stop chasing' },
] as const;

type Next = (typeof NEXT_CHOICES)[number]['value'];

/**
 * The three outcomes must stay distinct: no `nextAt` key for the suggestion, null to stop, and a
 * date otherwise. Sending null for "suggested" would be the same as choosing to stop. "3" gives
 * the day three days from today.
 */
function nextAtOf(next: Next): Pick<FollowUpBody, 'nextAt'> {
  if (next === 'suggested') return {};
  return { nextAt: next === 'stop' ? null : dayKeyToIso(addDaysKey(todayKey(), Number(next))) };
}

export function FollowUpSheet({ quotation, onClose }: StepSheetProps) {
  const { mutateAsync } = useFollowUp(quotation._id);
  const act = useSubmit(onClose);
  const [outcome, setOutcome] = useState('');
  const [note, setNote] = useState('');
  const [next, setNext] = useState<Next>('suggested');
  const save = () =>
    act.submit(() => mutateAsync({ outcome, note: note.trim(), ...nextAtOf(next) }), {
      success: messageOr('Follow-up recorded'),
    });

  // The sheet counts as typed in once the trimmed note has text, so spaces or a chosen chip alone
  // don't set it.
  return (
    <ActSheet
      act={act}
      dialog={false}
      title="Follow up"
      typed={!!note.trim()}
      onClose={onClose}
      primary={{ label: 'Save follow-up', disabled: !outcome || !note.trim(), onPress: save }}
    >
      <SheetField label="What happened">
        <ChoiceChips options={FOLLOW_UP_OUTCOMES} value={outcome} onChange={setOutcome} />
      </SheetField>
      <SheetField label="Note" hint="What was said. The next person on this deal reads it.">
        <NoteField placeholder="e.g. Called, they want to discuss with family" value={note} onChangeText={setNote} />
      </SheetField>
      <SheetField label="Next follow-up" hint="Suggested follows the 2, 3, 7-day cadence used on the web.">
        <ChoiceChips options={NEXT_CHOICES} value={next} onChange={setNext} />
      </SheetField>
    </ActSheet>
  );
}
