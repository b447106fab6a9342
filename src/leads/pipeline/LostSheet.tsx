import { useState } from 'react';

import { todayKey } from '@/core/dates/dayKey';
import { useMarkLost } from '@/records/leads/leadWrites';
import { LOST_REASONS, reengageMonthsFor } from '@/records/leads/options/lostReasons';
import { ActSheet } from '@/ui/act/ActSheet';
import { useSubmit } from '@/ui/act/useSubmit';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import type { LeadSheetProps } from '../LeadSheetRequest';
import { asOptions } from '../leadLines';
import { comeBackDay, lostLead, TO_COMPETITOR } from './lostLead';

const REASONS = asOptions(LOST_REASONS);

export function LostSheet({ lead, onClose }: LeadSheetProps) {
  const [reason, setReason] = useState('');
  const [competitor, setCompetitor] = useState('');
  const [detail, setDetail] = useState('');
  const [comeBack, setComeBack] = useState('');
  const { mutateAsync } = useMarkLost(lead._id ?? '');
  const act = useSubmit(onClose);

  const choose = (chosen: string) => {
    if (chosen === reason) return;
    setReason(chosen);
    setComeBack(comeBackDay(chosen));
  };
  const save = () =>
    act.submit(() => mutateAsync(lostLead({ reason, competitor, detail, comeBack })), {
      success: 'Lead marked as lost',
    });

  return (
    <ActSheet
      act={act}
      title="Mark as lost"
      onClose={onClose}
      hint={reason ? undefined : 'A reason is required — it is what tells the next agent not to chase.'}
      primary={{ label: 'Mark as lost', loadingLabel: 'Saving…', disabled: !reason, onPress: save }}
    >
      <SheetField label="Why">
        <ChoiceChips options={REASONS} value={reason} onChange={choose} />
      </SheetField>
      {reason === TO_COMPETITOR && (
        <TextField
          label="Lost to"
          helper="Which agency?"
          autoCapitalize="words"
          value={competitor}
          onChangeText={setCompetitor}
        />
      )}
      {reengageMonthsFor(reason) !== null && (
        <DateField
          label="Come back to this on"
          min={todayKey()}
          helper={
            comeBack
              ? 'It comes back to your reminders on that date, with its history intact.'
              : 'Nothing scheduled — this enquiry will not come back on its own.'
          }
          value={comeBack}
          onChange={setComeBack}
        />
      )}
      <SheetField label="Detail (optional)">
        <NoteField
          label="Detail"
          minHeight={72}
          maxLength={1000}
          placeholder="What did they say?"
          value={detail}
          onChangeText={setDetail}
        />
      </SheetField>
    </ActSheet>
  );
}
