import { useState } from 'react';
import { KEY_ROOTS } from '@/core/api/refresh';
import { plural } from '@/core/text/plural';
import type { Booking } from '@/records/bookings/Booking';
import { useBookingList } from '@/records/bookings/bookingQueries';
import { BOOKING_VIEWS, type BookingView } from '@/records/bookings/bookingStatus';
import { type OpenSheet, RecordList } from '@/ui/card/RecordList';
import { BookingSheetHost, type BookingSheetRequest } from '../menu/BookingSheetHost';
import { BookingCard } from './BookingCard';

const EMPTY: Record<BookingView, { title: string; description: string }> = {
  upcoming: {
    title: 'No upcoming trips',
    description: 'Confirmed and provisional bookings that have not started show here.',
  },
  ongoing: { title: 'Nobody is travelling', description: 'Trips in progress show here.' },
  completed: { title: 'No completed trips', description: 'Trips show here once the travellers are back.' },
  all: { title: 'No bookings yet', description: 'Bookings are made by converting a quotation.' },
};

const renderCard = (booking: Booking, openSheet: OpenSheet<Booking, BookingSheetRequest>) => (
  <BookingCard booking={booking} onSheet={openSheet} />
);

export function BookingsScreen() {
  const [term, setTerm] = useState('');
  const [chosen, setChosen] = useState<BookingView | null>(null);
  // Who is searched for may be travelling, or back already.
  const view = chosen ?? (term ? 'all' : 'upcoming');
  const read = useBookingList(term, view);
  const total = read.data?.pages[0]?.meta?.total;

  return (
    <RecordList
      read={read}
      records={read.data?.pages.flatMap(({ data }) => data) ?? []}
      keyRoot={KEY_ROOTS.bookings}
      search={{
        placeholder: 'Search bookings',
        accessibilityLabel: 'Search bookings by reference, customer or destination',
        onSearch: setTerm,
      }}
      chips={{ options: BOOKING_VIEWS, value: view, onChange: setChosen }}
      count={total === undefined ? undefined : plural(total, 'booking')}
      empty={EMPTY[view]}
      notFound={{ title: 'No bookings found', description: 'Try a different search.' }}
      renderCard={renderCard}
      renderSheet={({ record, request, close }) => (
        <BookingSheetHost booking={record} request={request} onClose={close} />
      )}
    />
  );
}
