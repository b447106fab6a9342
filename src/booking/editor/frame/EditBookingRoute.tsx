import { useLocalSearchParams } from 'expo-router';

import { isLocked } from '@/records/bookings/Booking';
import { useBooking } from '@/records/bookings/bookingQueries';
import { useCanEditBooking } from '@/records/bookings/useCanEditBooking';
import { EditorGate } from '@/ui/composer/EditorGate';

import { BookingEditor, CLOSED } from './BookingEditor';

const NO_RIGHT = {
  title: 'Your role cannot edit bookings',
  description: 'Ask an owner, admin or operations manager to make the change, or to change your role.',
};

export function EditBookingRoute() {
  const { id, tab } = useLocalSearchParams<{ id: string; tab?: string }>();
  const read = useBooking(id);
  const canEdit = useCanEditBooking();
  return (
    <EditorGate
      key={id}
      title="Edit booking"
      refusal={!canEdit && NO_RIGHT}
      reads={read.data ? [] : [read]}
      record={read.data}
      ready={!read.isFetching}
      closed={read.data && isLocked(read.data) && CLOSED}
    >
      {(booking) => <BookingEditor key={booking._id} booking={booking} initialTab={tab} />}
    </EditorGate>
  );
}
