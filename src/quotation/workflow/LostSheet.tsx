/*
 * Marks a quotation as lost, with a reason, who decided and optional comments. Saving runs in two
 * steps inside one submit: the acceptance check first, then the decline. A category is the one
 * answer the user must give.
 */
import { useState } from 'react';
import { ActSheet } from '@/ui/act/ActSheet';
import { messageOr, useSubmit } from '@/ui/act/useSubmit';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';
import { DECLINE_REASONS } from '../data/quotationVocabulary';
import { useAcceptanceCheck, useDecline } from '../data/quotationWrites';
import type { DeclineBody } from '../data/workflowBodies';
import type { StepSheetProps } from './StepSheetProps';

const DECIDERS = [
  { value: 'customer', label: 'The customer' },
  { value: 'internal', label: 'We did' },
] as const;

export function LostSheet({ quotation, onClose }: StepSheetProps) {
  const { mutateAsync: checkAcceptance } = useAcceptanceCheck(quotation);
  const { mutateAsync: decline } = useDecline(quotation._id);
  const act = useSubmit(onClose);
  const [category, setCategory] = useState('');
  const [competitor, setCompetitor] = useState('');
  // Starts on a valid choice, so only the empty category holds the button back.
  const [declinedBy, setDeclinedBy] = useState<DeclineBody['declinedBy']>('customer');
  const [comments, setComments] = useState('');
  const hasCompetitor = category === 'competitor_chosen';
  // The competitor's name stays in state when another reason is picked, so it is dropped here:
  // type a name, switch the reason, and undefined is sent. Switching back brings the text back.
  // Blank optional texts become undefined too.
  const body = {
    category,
    declinedBy,
    comments: comments.trim() || undefined,
    competitorName: (hasCompetitor && competitor.trim()) || undefined,
  };
  // The order matters: if the check rejects, `then` is skipped, no decline is sent and the submit
  // receives the rejection.
  const save = () =>
    act.submit(() => checkAcceptance().then(() => decline(body)), { success: messageOr('Quotation marked as lost') });

  return (
    <ActSheet
      act={act}
      dialog={false}
      title="Mark as lost"
      onClose={onClose}
      primary={{ label: 'Mark as lost', disabled: !category, onPress: save }}
    >
      <SheetField label="Why">
        <ChoiceChips options={DECLINE_REASONS} value={category} onChange={setCategory} />
      </SheetField>
      {hasCompetitor && (
        <TextField
          label="Competitor (optional)"
          autoCapitalize="words"
          value={competitor}
          onChangeText={setCompetitor}
        />
      )}
      <SheetField label="Who decided">
        <ChoiceChips options={DECIDERS} value={declinedBy} onChange={setDeclinedBy} />
      </SheetField>
      <SheetField label="Comments (optional)">
        <NoteField label="Comments" value={comments} onChangeText={setComments} />
      </SheetField>
    </ActSheet>
  );
}
