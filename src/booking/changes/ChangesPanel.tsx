import { useState } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { joined } from '@/core/text/joined';
import { sentence } from '@/core/text/sentence';
import { isLocked } from '@/records/bookings/Booking';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { useBooking, useBookingAmendments } from '@/records/bookings/bookingQueries';
import { bookingParty } from '@/records/bookings/bookingTexts';
import { Button } from '@/ui/buttons/Button';
import { Desk } from '@/ui/desk/Desk';

import { AllChangesPage } from './AllChangesPage';
import { newestFirst } from './amendment/amendmentFacts';
import { type ChangeTodo, todosOf } from './amendment/changeTodos';
import { useAmendmentPermissions } from './amendment/useAmendmentPermissions';
import { ChangeTodoPage } from './ChangeTodoPage';
import { ChangeForm } from './form/ChangeForm';
import { ChangeSheet, type ChangeSheetProps } from './sheet/ChangeSheet';
import { useApprovals } from './useApprovals';

const CLOSED = 'This booking is closed. Its changes stay here to read; a closed booking takes no new ones.';
const READ_ONLY =
  'You can read the changes here. Raising them is for the roles that edit bookings; approving them is for managers.';

/** The desk of a booking's changes: what needs doing about them, and all that were made. */
export function ChangesPanel({ bookingId, onClose }: { bookingId: string; onClose: () => void }) {
  const read = useBooking(bookingId);
  const list = useBookingAmendments(bookingId);
  const rights = useAmendmentPermissions();
  const { approve, isApproving } = useApprovals(bookingId);
  const [tab, setTab] = useState<'todo' | 'all'>('todo');
  const [isRaising, setIsRaising] = useState(false);
  const [opened, setOpened] = useState<{ id: BookingAmendment['id']; act?: ChangeSheetProps['initialAct'] } | null>(
    null,
  );

  const booking = read.data;
  const isClosed = !!booking && isLocked(booking);
  const perms = isClosed ? { edit: false, manage: false } : rights;
  const changes = newestFirst(list.data ?? []);
  const todos = todosOf(changes, perms);
  const shown = changes.find(({ id }) => id && id === opened?.id);
  const error = list.error ?? read.error;

  const open = ({ id }: BookingAmendment) => setOpened({ id });
  const act = ({ kind, amendment }: ChangeTodo) => {
    if (kind === 'approve') void approve(amendment);
    else setOpened({ id: amendment.id, act: kind === 'notice' || kind === 'consent' ? kind : undefined });
  };
  const showCreated = (created: BookingAmendment) => {
    setIsRaising(false);
    setTab('all');
    open(created);
  };
  const retry = () => Promise.all([list.refetch(), read.refetch()]);

  const pages = {
    todo: (
      <ChangeTodoPage
        changes={changes}
        todos={todos}
        currency={booking?.currency?.baseCurrency || 'INR'}
        restriction={isClosed ? CLOSED : perms.edit ? null : READ_ONLY}
        isApproving={isApproving}
        onOpen={open}
        onAct={act}
      />
    ),
    all: <AllChangesPage changes={changes} onOpen={open} />,
  };

  return (
    <Desk
      title="Changes"
      subtitle={booking && joined([booking.bookingNumber, bookingParty(booking)], ' · ')}
      closeLabel="Close changes"
      onClose={onClose}
      tabs={[
        { key: 'todo', label: 'To do', count: todos.length || undefined },
        { key: 'all', label: 'All changes', count: changes.length || undefined },
      ]}
      tab={tab}
      onTab={setTab}
      isLoaded={!!booking && !!list.data}
      loadingLabel="Loading the changes…"
      failure={
        error && {
          title: 'Couldn’t load the changes',
          text: `${sentence(apiErrorMessage(error))} Nothing has changed.`,
          onRetry: retry,
        }
      }
      footer={perms.edit && <Button label="New change" onPress={() => setIsRaising(true)} />}
      renderPage={(key) => pages[key]}
    >
      {isRaising && booking && (
        <ChangeForm booking={booking} onClose={() => setIsRaising(false)} onCreated={showCreated} />
      )}
      {shown && (
        <ChangeSheet
          key={shown.id}
          bookingId={bookingId}
          amendment={shown}
          perms={isApproving(shown) ? { ...perms, manage: false } : perms}
          initialAct={opened?.act}
          onClose={() => setOpened(null)}
        />
      )}
    </Desk>
  );
}
