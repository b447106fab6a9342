import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { formatRange } from '@/core/dates/formatRange';
import { plural } from '@/core/text/plural';
import { itineraryPhotos } from '@/models/itinerary/itineraryPhotos';
import type { Booking } from '@/records/bookings/Booking';
import {
  useBooking,
  useBookingAmendments,
  useBookingPayments,
  useBookingReadinessLists,
} from '@/records/bookings/bookingQueries';
import { bookingStatusMeta } from '@/records/bookings/bookingStatus';
import { DEFAULT_BOOKING_TAB, VIEW_BOOKING_TABS, type ViewBookingTabId } from '@/records/bookings/bookingTabs';
import { bookingParty, bookingTiming, bookingTitle } from '@/records/bookings/bookingTexts';
import { resolveBookingPaymentPosition } from '@/records/bookings/payments/resolveBookingPaymentPosition';
import { resolvePartyCounts } from '@/records/bookings/resolvePartyCounts';
import { DetailGate } from '@/ui/detail/screen/DetailGate';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { DetailScreen } from '@/ui/detail/screen/DetailScreen';
import { HeroBadge } from '@/ui/detail/screen/HeroBadge';
import { HeroFact, HeroHeading } from '@/ui/detail/screen/HeroHeading';

import { BookingSheetHost, type BookingSheetRequest } from '../menu/BookingSheetHost';
import { useBookingActions } from '../menu/useBookingActions';
import { STATUS_ICON } from './bookingWords';
import { OverviewTab } from './OverviewTab';
import { TabContent } from './TabContent';

const TABS = VIEW_BOOKING_TABS.map(({ id, label }) => ({ key: id, label }));

/** The pricing page and its neighbours, from which it is one swipe away. */
const NEAR_PRICING: readonly ViewBookingTabId[] = ['additional', 'pricing', 'billing'];

export function BookingDetailScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <DetailGate id={id} read={useBooking(id)} parent="/bookings" title="Booking">
      {(booking) => <BookingDetail id={id} booking={booking} />}
    </DetailGate>
  );
}

function BookingDetail({ id, booking }: { id: string; booking: Booking }) {
  const [tab, setTab] = useState<ViewBookingTabId>(DEFAULT_BOOKING_TAB);
  const [request, setRequest] = useState<BookingSheetRequest | null>(null);
  const needsAmendments = NEAR_PRICING.includes(tab);
  const payments = useBookingPayments(id);
  const lists = useBookingReadinessLists(id);
  const amendments = useBookingAmendments(id, needsAmendments);
  const items = useBookingActions(booking, setRequest, { onPage: true });
  // Records from before a failed read may lack a payment that the booking already counts.
  const records = payments.isError ? null : payments.data;
  const position = resolveBookingPaymentPosition(booking, records);
  const status = booking.status ?? '';

  const renderPage = (key: ViewBookingTabId, jump: (offset: number) => void) =>
    key === 'overview' ? (
      <OverviewTab
        booking={booking}
        position={position}
        lists={lists.data}
        isChatOpen={request?.sheet === 'chat'}
        onSheet={setRequest}
      />
    ) : (
      <DetailPage>
        <TabContent
          tab={key}
          booking={booking}
          position={position}
          amendments={amendments.data}
          amendmentsFailed={amendments.isError}
          onSheet={setRequest}
          onJump={jump}
        />
      </DetailPage>
    );

  return (
    <DetailScreen
      head={{ slides: itineraryPhotos(booking), backdrop: 'trip' }}
      badges={<HeroBadge of="Status" {...bookingStatusMeta(status)} icon={STATUS_ICON[status] ?? 'ellipse'} />}
      heading={<BookingHeading booking={booking} />}
      menu={{ items }}
      tabs={TABS}
      tab={tab}
      onTabChange={setTab}
      renderPage={renderPage}
      version={[booking, records, lists.data, amendments.data, amendments.isError]}
      onRefresh={() => {
        void payments.refetch();
        void lists.refetch();
        if (needsAmendments) void amendments.refetch();
      }}
      paused={request !== null}
    >
      {request && <BookingSheetHost booking={booking} request={request} onClose={() => setRequest(null)} />}
    </DetailScreen>
  );
}

function BookingHeading({ booking }: { booking: Booking }) {
  const dates = formatRange(booking.tripDetails?.startDate, booking.tripDetails?.endDate);
  const { total } = resolvePartyCounts(booking);
  const timing = bookingTiming(booking);
  return (
    <HeroHeading title={bookingTitle(booking)} line={bookingParty(booking)} reference={booking.bookingNumber ?? ''}>
      {!!(dates || total || timing) && (
        <>
          <HeroFact icon="calendar-outline" text={dates} />
          <HeroFact icon="people-outline" text={total > 0 && plural(total, 'traveller')} />
          <HeroFact icon="time-outline" text={timing} />
        </>
      )}
    </HeroHeading>
  );
}
