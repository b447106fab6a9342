import { Text } from 'react-native';

import { formatDay } from '@/core/dates/formatDate';
import { formatNumber } from '@/core/money/formatNumber';
import { joined } from '@/core/text/joined';
import { Note } from '@/quotation/editors/design/Note';
import type { Booking } from '@/records/bookings/Booking';
import { useBookingList } from '@/records/bookings/bookingQueries';
import { bookingStatusMeta } from '@/records/bookings/bookingStatus';
import { bookingParty, bookingTitle } from '@/records/bookings/bookingTexts';
import { Badge } from '@/ui/badges/Badge';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { PickerBody } from '@/ui/picker/PickerBody';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';

import { type BookingReference, bookingRefOf } from './bookingLink';

const MOST_ROWS = 40;

export interface BookingSheetProps {
  /** The caller closes the sheet. */
  onPick: (booking: BookingReference) => void;
  onClose: () => void;
}

export function BookingSheet({ onPick, onClose }: BookingSheetProps) {
  const { field, term } = useSearchTerm();
  const read = useBookingList(term, 'all');
  const bookings = (read.data?.pages ?? []).flatMap(({ data }) => data).slice(0, MOST_ROWS);
  const total = read.data?.pages[0]?.meta?.total ?? 0;
  return (
    <Sheet visible title="Link a booking" onClose={onClose}>
      <PickerBody
        search={{ ...field, placeholder: 'Search number, trip or customer' }}
        above={
          <Text className="type-body-md text-caption">
            The invoice takes the booking’s customer, its currency and the next instalment to bill.
          </Text>
        }
        read={read}
        empty={bookings.length === 0 && (term ? `No booking matches “${term}”.` : 'No bookings yet.')}
      >
        {bookings.map((booking) => (
          <BookingRow key={booking._id} booking={booking} onPick={onPick} />
        ))}
        {total > bookings.length && (
          <Note
            text={`Showing ${formatNumber(bookings.length)} of ${formatNumber(total)}. Search by the booking’s number.`}
          />
        )}
      </PickerBody>
    </Sheet>
  );
}

function BookingRow({ booking, onPick }: { booking: Booking } & Pick<BookingSheetProps, 'onPick'>) {
  const title = bookingTitle(booking);
  const party = bookingParty(booking);
  const { label, tone } = bookingStatusMeta(booking.status ?? '');
  return (
    <PickerRow
      icon="briefcase-outline"
      title={title}
      detail={joined([booking.bookingNumber, party, formatDay(booking.tripDetails?.startDate)], ' · ')}
      detailLines={2}
      trailing={<Badge label={label} tone={tone} />}
      a11yLabel={joined([booking.bookingNumber, title, party, label])}
      onPress={() => onPick({ id: booking._id ?? '', ref: bookingRefOf(booking) })}
    />
  );
}
