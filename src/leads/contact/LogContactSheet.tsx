import { useState } from 'react';
import { Text, View } from 'react-native';

import { formatDay } from '@/core/dates/formatDate';
import { formatMinutes } from '@/core/dates/formatMinutes';
import { useTheme } from '@/core/theme/useTheme';
import { CONTACT_METHODS, CONTACT_OUTCOMES } from '@/records/leads/contactLog';
import { followUpDay } from '@/records/leads/leadAdvice';
import { type LeadWriteResult, useLogContact } from '@/records/leads/leadWrites';
import { ActSheet } from '@/ui/act/ActSheet';
import { useSubmit } from '@/ui/act/useSubmit';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { NoteField } from '@/ui/fields/NoteField';
import { Icon } from '@/ui/icons/Icon';
import { SheetField } from '@/ui/sheet/SheetField';

import type { LeadSheetProps } from '../LeadSheetRequest';

function hintFor(method: string | null, outcome: string | null): string {
  if (!method) return 'Choose how you reached them.';
  return outcome ? 'The next follow-up is set from the outcome, as on the web.' : 'Choose what happened.';
}

/** A call, chat or meeting that happened. Once saved, it says what the service made of it. */
export function LogContactSheet({ lead, initialMethod, onClose }: LeadSheetProps & { initialMethod?: string | null }) {
  const [method, setMethod] = useState(initialMethod ?? null);
  const [outcome, setOutcome] = useState<string | null>(null);
  const [note, setNote] = useState('');
  const [result, setResult] = useState<LeadWriteResult | null>(null);
  const { mutateAsync } = useLogContact(lead._id ?? '');
  const act = useSubmit();

  const save = async () => {
    if (!method || !outcome) return;
    const done = await act.submit(() => mutateAsync({ method, outcome, note: note.trim() || undefined }));
    if (done) setResult(done.answer);
  };

  if (result) {
    return (
      <ActSheet
        act={act}
        title="Contact logged"
        closeLabel="Done"
        onClose={onClose}
        primary={{ label: 'Done', onPress: onClose }}
      >
        <Logged result={result} />
      </ActSheet>
    );
  }
  return (
    <ActSheet
      act={act}
      title="Log contact"
      typed={!!note.trim()}
      onClose={onClose}
      hint={hintFor(method, outcome)}
      primary={{ label: 'Save', loadingLabel: 'Saving…', disabled: !method || !outcome, onPress: save }}
    >
      <SheetField label="How">
        <ChoiceChips options={CONTACT_METHODS} value={method} onChange={setMethod} />
      </SheetField>
      <SheetField label="What happened">
        <ChoiceChips options={CONTACT_OUTCOMES} value={outcome} onChange={setOutcome} />
      </SheetField>
      <SheetField
        label="Note (optional)"
        hint="What was said, what they asked for. The next person on this enquiry reads it."
      >
        <NoteField
          label="Note"
          maxLength={2000}
          placeholder="e.g. Wants Munnar added, will confirm dates by Friday"
          value={note}
          onChangeText={setNote}
        />
      </SheetField>
    </ActSheet>
  );
}

function Logged({ result: { lead, firstResponse, firstResponseMinutes } }: { result: LeadWriteResult }) {
  const { onSuccessContainer } = useTheme();
  const followUp = lead && !lead.followUpCompleted && followUpDay(lead);
  return (
    <View aria-live="polite" className="items-center gap-2 px-4 py-12">
      <View className="mb-2 size-16 items-center justify-center rounded-full bg-success-container">
        <Icon name="checkmark" size={32} color={onSuccessContainer} />
      </View>
      <Text role="heading" className="type-title-lg text-center text-on-surface">
        Contact logged
      </Text>
      {firstResponse && Number.isFinite(firstResponseMinutes) && (
        <Text className="type-body-md text-center text-on-surface-variant">
          {`First response — ${formatMinutes(firstResponseMinutes)} after the enquiry arrived.`}
        </Text>
      )}
      <Text className="type-body-md text-center text-on-surface-variant">
        {followUp ? `Next follow-up set for ${formatDay(followUp)}.` : 'No follow-up is set on this enquiry.'}
      </Text>
    </View>
  );
}
