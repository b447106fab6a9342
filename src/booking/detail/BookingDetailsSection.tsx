import { formatDayOrDate } from '@/core/dates/formatDayOrDate';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { useTheme } from '@/core/theme/useTheme';
import type { Booking } from '@/records/bookings/Booking';
import { bookingStatusMeta } from '@/records/bookings/bookingStatus';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Icon } from '@/ui/icons/Icon';
import { isBusinessBooking } from './bookingPeople';
import { STATUS_ICON } from './bookingWords';

export function BookingDetailsSection({ booking }: { booking: Booking }) {
  const { caption } = useTheme();
  const openRoute = useOpenRoute();
  const { quotation } = booking;
  const status = booking.status ?? '';
  const source = quotation?.quotationId;
  const quotationId = typeof source === 'string' ? source : source?._id;
  return (
    <OverviewCard title="Booking details" subtitle="Reference, status and where this booking came from">
      <FactRow icon="text-outline" label="Trip title" value={quotation?.subject || booking.title || '—'} />
      <FactRow icon="ticket-outline" label="Booking number" value={booking.bookingNumber || '—'} />
      <FactRow
        icon="flag-outline"
        label="Booking status"
        value={<ToneBadge {...bookingStatusMeta(status)} icon={STATUS_ICON[status]} />}
      />
      <FactRow icon="calendar-outline" label="Booking date" value={formatDayOrDate(booking.bookingDate) || '—'} />
      <FactRow
        icon="briefcase-outline"
        label="Customer type"
        value={isBusinessBooking(booking) ? 'B2B — Business' : 'B2C — Customer'}
      />
      <FactRow
        icon="document-text-outline"
        label="Source quotation"
        value={quotation?.quotationNumber || 'Direct booking'}
        trailing={!!quotationId && <Icon name="chevron-forward" size={20} color={caption} />}
        onPress={quotationId ? () => openRoute(`/quotations/${quotationId}`) : undefined}
      />
    </OverviewCard>
  );
}
