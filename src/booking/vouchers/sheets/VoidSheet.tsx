import { Callout } from '@/ui/act/Callout';
import { ReasonSheet } from '@/ui/act/ReasonSheet';

export interface VoidSheetProps {
  voucherNumber: string | null;
  title: string;
  voiding: boolean;
  onCancel: () => void;
  onConfirm: (reason: string) => void;
}

export const VoidSheet = ({ voucherNumber, title, voiding, onCancel, onConfirm }: VoidSheetProps) => (
  <ReasonSheet
    act={{ busy: voiding, error: null }}
    title="Void this voucher?"
    field={{
      look: 'note',
      heading: 'Why is it being withdrawn?',
      label: 'Why is it being withdrawn',
      placeholder: 'e.g. Hotel released the room — rebooking elsewhere',
      help: 'Required. Shown in the history beside the voided row.',
    }}
    hints={{
      missing: 'Say why it is being withdrawn.',
      given: 'If the service is still going ahead, reissue instead.',
    }}
    primary={{ label: 'Void voucher', loadingLabel: 'Voiding…', onPress: onConfirm }}
    onClose={onCancel}
  >
    <Callout tone="error" icon="ban-outline">
      {`${voucherNumber || 'This voucher'} (${title}) will stop representing a live commitment. The document and its history stay on the record.`}
    </Callout>
  </ReasonSheet>
);
