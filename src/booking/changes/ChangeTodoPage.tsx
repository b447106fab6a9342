/*
 * Shows what a booking's changes add up to and which of them wait for the user. The caller
 * supplies the changes, the to-dos and the handlers, and the page keeps no state: pressing a row
 * opens its amendment, while the row's button hands the whole to-do to `onAct`.
 */
import { plural } from '@/core/text/plural';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { Callout } from '@/ui/act/Callout';
import { SummaryCard } from '@/ui/desk/SummaryCard';
import { TodoRow } from '@/ui/desk/TodoRow';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { RowGroup } from '@/ui/rows/RowGroup';

import { signedMoney, summaryOf } from './amendment/amendmentFacts';
import type { ChangeTodo } from './amendment/changeTodos';

export interface ChangeTodoPageProps {
  changes: readonly BookingAmendment[];
  todos: readonly ChangeTodo[];
  currency: string;
  /** Why the user can only read, if so. */
  restriction: string | null;
  /**
   * Asked for each approval to-do, so that one row can show as busy while the others stay usable.
   */
  isApproving: (amendment: BookingAmendment) => boolean;
  onOpen: (amendment: BookingAmendment) => void;
  onAct: (todo: ChangeTodo) => void;
}

/**
 * A kind without a label gets no button, so failed and turned-down changes can only be opened. The
 * `Record` type makes a new kind fail to compile until it has an entry here.
 */
const TODO_LOOK: Record<ChangeTodo['kind'], { icon: MaterialIconName; label?: string }> = {
  approve: { icon: 'approval', label: 'Approve' },
  failed: { icon: 'error-outline' },
  turnedDown: { icon: 'person-off' },
  notice: { icon: 'outgoing-mail', label: 'Send' },
  consent: { icon: 'how-to-reg', label: 'Record' },
};

export function ChangeTodoPage({
  changes,
  todos,
  currency,
  restriction,
  isApproving,
  onOpen,
  onAct,
}: ChangeTodoPageProps) {
  // The 'Nothing needs you' notice requires at least one change; with none, the summary card
  // already says so. The restriction is only displayed here, and the buttons do not depend on it.
  return (
    <>
      <SummaryCard {...summaryTexts(changes, currency)} />
      {!!restriction && (
        <Callout tone="info" icon="lock-closed-outline">
          {restriction}
        </Callout>
      )}
      {todos.length > 0 && (
        <RowGroup title="Needs you">
          {todos.map((todo) => {
            const { key, kind, amendment, tone, title, detail } = todo;
            const { icon, label } = TODO_LOOK[kind];
            // Only approvals report progress; the other kinds pass false.
            const busy = kind === 'approve' && isApproving(amendment);
            return (
              <TodoRow
                key={key}
                icon={icon}
                tone={tone}
                title={title}
                detail={detail}
                hint="Opens the change"
                onOpen={() => onOpen(amendment)}
                act={label ? { label, busy, onPress: () => onAct(todo) } : undefined}
              />
            );
          })}
        </RowGroup>
      )}
      {todos.length === 0 && changes.length > 0 && (
        <EmptyTab
          icon="task-alt"
          title="Nothing needs you"
          hint="No approval and no notice waits for you. Suppliers hear of a change only when you tell them, under Suppliers."
        />
      )}
    </>
  );
}

/**
 * The net amount is consulted only when there are changes. Three changes with one pending, two
 * counted and a net of 0 give a headline ending in 'no money moved', then '1 waiting for approval'
 * and '2 on the contract'.
 */
function summaryTexts(changes: readonly BookingAmendment[], currency: string) {
  const { total, pending, counted, net } = summaryOf(changes);
  if (total === 0) {
    const invitation =
      'Dates, travellers, services and extra charges changed after booking are raised here — every one reviewed before it is written.';
    return { headline: 'No changes yet', left: [invitation] };
  }
  // The waiting entry is left out at zero, but the contract count stays even when it is 0.
  return {
    headline: `${plural(total, 'change')} · ${net === 0 ? 'no money moved' : `${signedMoney(net, currency)} on the contract`}`,
    left: [...(pending > 0 ? [`${pending} waiting for approval`] : []), `${counted} on the contract`],
  };
}
