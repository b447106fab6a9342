import { useState } from 'react';

import { dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import { ActSheet } from '@/ui/act/ActSheet';
import { ChipRow } from '@/ui/chips/ChipRow';
import { DayRow } from '@/ui/date/DayRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { type ChangeActProps, useChangeAct } from './useChangeAct';

const ANSWERS = [
  { value: 'accepted', label: 'Agreed to it' },
  { value: 'declined', label: 'Turned it down' },
];

const CONSENT_METHODS = [
  { value: 'phone', label: 'Phone' },
  { value: 'whatsapp', label: 'WhatsApp' },
  { value: 'email', label: 'Email reply' },
  { value: 'in_person', label: 'In person' },
  { value: 'portal', label: 'Trip page' },
  { value: 'other', label: 'Other' },
];

/** Records what the customer said to a change. */
export function ConsentSheet(props: Required<ChangeActProps>) {
  const act = useChangeAct(props);
  const [status, setStatus] = useState('accepted');
  const [method, setMethod] = useState('phone');
  const [name, setName] = useState(props.amendment.requestedBy?.name ?? '');
  const [day, setDay] = useState(() => todayKey());
  const [note, setNote] = useState('');
  const hasAgreed = status === 'accepted';

  const save = () => {
    const body = {
      status,
      method,
      respondedName: name.trim() || undefined,
      respondedAt: dayKeyToIso(day),
      note: note.trim() || undefined,
    };
    void act.run((calls) => calls.consent(body), {
      success: hasAgreed ? 'Recorded: the customer agreed' : 'Recorded: the customer turned it down',
      failure: 'The answer could not be saved.',
    });
  };

  return (
    <ActSheet
      act={act}
      title="The customer’s answer"
      onClose={props.onClose}
      hint={
        hasAgreed
          ? 'Recorded against the change as their agreement.'
          : 'Recorded against the change. Cancel or reverse it if it should not go ahead.'
      }
      primary={{ label: 'Save answer', loadingLabel: 'Saving…', onPress: save }}
    >
      <RowGroup title="What they said">
        <ChipRow icon="question-answer" label="Their answer" options={ANSWERS} value={status} onChange={setStatus} />
        <ChipRow icon="forum" label="How" options={CONSENT_METHODS} value={method} onChange={setMethod} />
      </RowGroup>
      <RowGroup title="Who and when">
        <InputRow icon="person-outline" label="Who answered (optional)" value={name} onChangeText={setName} />
        <DayRow icon="event" label="When" title="When they answered" max={todayKey()} value={day} onChange={setDay} />
        <InputRow
          icon="notes"
          label="Note (optional)"
          placeholder="e.g. Confirmed on a call at 4 pm"
          minInputHeight={48}
          value={note}
          onChangeText={setNote}
        />
      </RowGroup>
    </ActSheet>
  );
}
