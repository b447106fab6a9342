/*
 * Logs what the customer answered and, if the switch is on, flags it as a change request. The text
 * comes from ReasonSheet on saving, while the switch is kept here and joined to it in one request.
 */
import { useState } from 'react';
import { ReasonSheet } from '@/ui/act/ReasonSheet';
import { messageOr, useSubmit } from '@/ui/act/useSubmit';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useLogReply } from '../data/quotationWrites';
import type { StepSheetProps } from './StepSheetProps';

export function ReplySheet({ quotation, onClose }: StepSheetProps) {
  const { mutateAsync } = useLogReply(quotation._id);
  const act = useSubmit(onClose);
  // Off at first, so a reply is sent as a change request only when the user says so.
  const [asChangeRequest, setAsChangeRequest] = useState(false);
  // `||` turns an empty name into undefined, so no blank name is sent as the one who replied.
  const repliedByName = quotation.metadata?.leadTraveller?.name || undefined;
  const save = (note: string) =>
    act.submit(() => mutateAsync({ note, asChangeRequest, repliedByName }), { success: messageOr('Reply recorded') });

  return (
    <ReasonSheet
      act={act}
      dialog={false}
      title="Log their reply"
      closeLabel="Cancel"
      onClose={onClose}
      field={{
        look: 'note',
        heading: 'What they said',
        placeholder: 'e.g. Wants a 4-star in Munnar and one more night',
        help: 'This is what the next revision is built from.',
      }}
      hints={{}}
      asksFirst
      primary={{ label: 'Save reply', onPress: save }}
      below={
        <SwitchRow
          label="They asked for changes"
          hint="Adds it to the change requests to work through"
          value={asChangeRequest}
          onChange={setAsChangeRequest}
        />
      }
    />
  );
}
