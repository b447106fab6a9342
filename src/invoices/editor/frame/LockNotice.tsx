import { View } from 'react-native';

import { Notice } from '@/ui/editor/Notice';

const CANCELLED = 'A cancelled invoice is a closed record. Raise a new invoice if this sale still needs billing.';
const PAID =
  'What it bills is locked because the customer has it and money is recorded against it. Correct it with a credit note, or a new invoice for what should be added.';
const UNPAID =
  'What it bills is locked because the customer has it. Correct it with a credit note, or cancel it and issue a corrected one.';
const STILL_OPEN = 'Notes, terms, policies, bank details and the PDF can still be edited here.';

export const lockTitle = (status: string | undefined): string =>
  status === 'cancelled' ? 'This invoice is cancelled' : 'This invoice has been issued';

/** `paid`: money is recorded against the invoice. */
export function LockNotice({ status, paid }: { status: string; paid: boolean }) {
  const issued = paid ? PAID : UNPAID;
  const isCancelled = status === 'cancelled';
  return (
    <View accessible accessibilityRole="summary">
      <Notice
        tone="warning"
        icon="lock-closed-outline"
        title={lockTitle(status)}
        detail={`${isCancelled ? CANCELLED : issued} ${STILL_OPEN}`}
      />
    </View>
  );
}
