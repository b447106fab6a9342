/*
 * Asks why a lost deal is back and reopens the quotation with that reason as its note. ReasonSheet
 * hands the text over when the main button is pressed, so no text state is kept here.
 */
import { Text } from 'react-native';
import { ReasonSheet } from '@/ui/act/ReasonSheet';
import { messageOr, useSubmit } from '@/ui/act/useSubmit';
import { useReopen } from '../data/quotationWrites';
import type { StepSheetProps } from './StepSheetProps';

export function ReopenSheet({ quotation, onClose }: StepSheetProps) {
  const { mutateAsync } = useReopen(quotation._id);
  const act = useSubmit(onClose);
  // The note is passed on just as ReasonSheet gives it, without trimming or a check of its own.
  const reopen = (note: string) =>
    act.submit(() => mutateAsync({ note }), { success: messageOr('Quotation reopened') });

  return (
    <ReasonSheet
      act={act}
      dialog={false}
      title="Reopen quotation"
      closeLabel="Cancel"
      onClose={onClose}
      field={{
        look: 'note',
        heading: 'Why it is back (required)',
        label: 'Why it is back',
        placeholder: 'e.g. Customer called back, wants the same trip in March',
      }}
      hints={{}}
      primary={{ label: 'Reopen', onPress: reopen }}
    >
      <Text className="type-body-md text-on-surface-variant">
        It goes back to Sent, so you can keep negotiating instead of starting again.
      </Text>
    </ReasonSheet>
  );
}
