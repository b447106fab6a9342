import { useDeferredValue, useState } from 'react';

import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { ActSheet } from '@/ui/act/ActSheet';
import { messageOr } from '@/ui/act/useSubmit';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { ActionRow, type ActionRowProps } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { changeTitle } from '../amendment/amendmentVocabulary';
import { actsFor, type ChangeAct, primaryAct } from '../amendment/changeActs';
import type { AmendmentPermissions } from '../amendment/useAmendmentPermissions';
import { ChangeRecord } from './ChangeRecord';
import { ConsentSheet } from './ConsentSheet';
import { NoticeSheet } from './NoticeSheet';
import { ReverseSheet } from './ReverseSheet';
import { useChangeAct } from './useChangeAct';
import { CancelChangeSheet, DeleteChangeSheet, RejectSheet } from './withdrawSheets';

export interface ChangeSheetProps {
  bookingId: string;
  amendment: BookingAmendment;
  perms: AmendmentPermissions;
  initialAct?: 'notice' | 'consent';
  onClose: () => void;
}

const ACT_LOOK: Record<ChangeAct, Omit<ActionRowProps, 'onPress'>> = {
  approve: { label: 'Approve', icon: 'check-circle' },
  reject: { label: 'Reject', icon: 'block', danger: true },
  notice: { label: 'Tell the customer', icon: 'outgoing-mail' },
  consent: { label: 'Record their answer', icon: 'how-to-reg' },
  complete: { label: 'Mark as completed', icon: 'task-alt' },
  reverse: { label: 'Reverse this change', icon: 'undo' },
  cancel: { label: 'Cancel this change', icon: 'do-not-disturb-on', danger: true },
  delete: { label: 'Delete', icon: { ion: DELETE_ICON }, danger: true },
};

const ACT_SHEETS = {
  reject: RejectSheet,
  cancel: CancelChangeSheet,
  delete: DeleteChangeSheet,
  reverse: ReverseSheet,
  notice: NoticeSheet,
  consent: ConsentSheet,
};

/** The acts that need no word from the user, and what is said after them. */
const AT_ONCE = { approve: 'Change approved', complete: 'Change completed' };

/** One change in full, and all that can be done to it. */
export function ChangeSheet({ bookingId, amendment, perms, initialAct, onClose }: ChangeSheetProps) {
  const [open, setOpen] = useState<keyof typeof ACT_SHEETS | undefined>(initialAct);
  const running = useChangeAct({ bookingId, amendment });
  const acts = actsFor(amendment, perms);
  const main = primaryAct(amendment, acts);
  const more = acts.filter((act) => act !== main);
  // Of two windows that come in one drawing, Android may open the inner one first, and so hide it behind the outer.
  const isDrawn = useDeferredValue(true, !initialAct);
  const OpenSheet = open && ACT_SHEETS[open];

  const start = (act: ChangeAct) => {
    if (act === 'approve' || act === 'complete')
      void running.run((calls) => calls[act](), { success: messageOr(AT_ONCE[act]) });
    else setOpen(act);
  };
  const labelOf = (act: ChangeAct) =>
    act === 'notice' && amendment.customerNotice?.mode === 'none' ? 'Tell the customer after all' : ACT_LOOK[act].label;

  return (
    <ActSheet
      act={running}
      title={changeTitle(amendment)}
      closeLabel="Close"
      onClose={onClose}
      primary={main && { label: labelOf(main), loadingLabel: 'Working…', onPress: () => start(main) }}
    >
      <ChangeRecord amendment={amendment} />
      {more.length > 0 && (
        <RowGroup title="More">
          {more.map((act) => (
            <ActionRow
              key={act}
              neutral
              {...ACT_LOOK[act]}
              label={labelOf(act)}
              disabled={running.busy}
              onPress={() => start(act)}
            />
          ))}
        </RowGroup>
      )}
      {isDrawn && OpenSheet && (
        <OpenSheet bookingId={bookingId} amendment={amendment} onClose={() => setOpen(undefined)} />
      )}
    </ActSheet>
  );
}
