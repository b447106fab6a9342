import { router } from 'expo-router';
import { Text, View } from 'react-native';
import { formatRange } from '@/core/dates/formatRange';
import { joined } from '@/core/text/joined';
import type { Booking } from '@/records/bookings/Booking';
import { bookingStatusMeta } from '@/records/bookings/bookingStatus';
import {
  bookingParty,
  bookingTiming,
  bookingTitle,
  customerOf,
  durationText,
  partyText,
} from '@/records/bookings/bookingTexts';
import {
  bookingMoney,
  bookingSignal,
  type PaymentProgress,
  paymentProgress,
  refundSummary,
} from '@/records/bookings/payments/paymentTexts';
import { CardFacts, CardSignal } from '@/ui/card/CardFacts';
import { CardFoot } from '@/ui/card/CardFoot';
import { CardHead } from '@/ui/card/CardHead';
import { RecordCard } from '@/ui/card/RecordCard';
import type { OpenSheet } from '@/ui/card/RecordList';
import { Meter } from '@/ui/meter/Meter';
import { useTextLines } from '@/ui/rows/useTextLines';
import type { BookingSheetRequest } from '../menu/BookingSheetHost';
import { useBookingActions } from '../menu/useBookingActions';

export interface BookingCardProps {
  booking: Booking;
  onSheet: OpenSheet<Booking, BookingSheetRequest>;
}

export function BookingCard({ booking, onSheet }: BookingCardProps) {
  const menu = useBookingActions(booking, (request) => onSheet(booking, request));
  const titleLines = useTextLines(2);
  const { tripDetails } = booking;
  const isCancelled = booking.status === 'cancelled';
  const status = bookingStatusMeta(booking.status ?? '');
  const customer = customerOf(booking);
  const isBusiness = customer?.customerType === 'b2b' || !!customer?.customerDetails?.companyName;
  const party = bookingParty(booking);
  const title = bookingTitle(booking);
  const destinations = joined(tripDetails?.destinations ?? []);
  const signal = bookingSignal(booking);
  const progress = isCancelled ? null : paymentProgress(booking);
  const refund = refundSummary(booking);

  return (
    <RecordCard
      name={title}
      spoken={[
        title,
        status.label,
        party && `for ${party}`,
        signal?.text,
        progress &&
          (progress.refund > 0
            ? `${bookingMoney(booking, progress.refund)} to refund`
            : `${bookingMoney(booking, progress.due)} due`),
      ]}
      hint="Opens the booking"
      menu={menu}
      onPress={() => router.push(`/bookings/${booking._id}`)}
    >
      <CardHead
        avatar={{ name: party, shape: isBusiness ? 'square' : 'circle' }}
        placeholder="luggage"
        title={party || 'No customer'}
        titleLines={1}
        caption={joined([booking.bookingNumber, bookingTiming(booking)], ' · ')}
      />
      <View className="gap-2">
        <Text
          numberOfLines={titleLines}
          className={`type-body-lg font-medium ${isCancelled ? 'text-caption' : 'text-on-surface'}`}
        >
          {title}
        </Text>
        <CardFacts
          facts={[
            { icon: 'location-outline', text: destinations !== title && destinations },
            {
              icon: 'calendar-outline',
              text: joined([formatRange(tripDetails?.startDate, tripDetails?.endDate), durationText(booking)], ' · '),
            },
            { icon: 'people-outline', text: partyText(booking) },
          ]}
          signal={signal}
        />
      </View>
      <CardFoot
        divider="solid"
        amount={refund?.title ?? (progress ? bookingMoney(booking, progress.total) : undefined)}
        noAmount="Not priced yet"
        detail={refund?.detail}
        badge={status}
      >
        {progress && <PaymentLine booking={booking} progress={progress} />}
      </CardFoot>
    </RecordCard>
  );
}

function PaymentLine({
  booking,
  progress: { paid, due, refund, ratio },
}: {
  booking: Booking;
  progress: PaymentProgress;
}) {
  const line = useTextLines(1);
  if (refund > 0)
    return <CardSignal tone="info" icon="swap-horizontal" text={`${bookingMoney(booking, refund)} to refund`} />;
  if (due <= 0) return <CardSignal tone="success" icon={{ material: 'check-circle-outline' }} text="Fully paid" />;
  return (
    <>
      <Meter ratio={ratio} label="Amount paid" />
      <View className="flex-row gap-3">
        <Text numberOfLines={line} className="type-body-sm flex-1 text-caption">
          {`${bookingMoney(booking, paid)} paid  ·  `}
          <Text className="font-medium text-on-surface">{`${bookingMoney(booking, due)} due`}</Text>
        </Text>
        <Text className="type-body-sm text-caption">{Math.round(ratio * 100)}%</Text>
      </View>
    </>
  );
}
