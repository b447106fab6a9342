/*
 * Lays out the first page of a booking: contact buttons, a banner for a cancelled or closed
 * booking, then the detail cards. Permissions are read once at the top and turned into callbacks
 * or undefined, and the cards take a missing callback as "not allowed". Every action here goes up
 * through onSheet as a request, so this page opens no sheet itself. The payment position is
 * computed by the parent and shared by the financial card and the readiness check, which keeps the
 * two in agreement.
 */
import { ChatButton } from '@/chat/ChatButton';
import { useBookingChatBadge } from '@/chat/useChatBadge';
import { formatDate } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { staffOf } from '@/quotation/data/quotationPeople';
import { AuthorCard } from '@/quotation/detail/AuthorCard';
import { type Booking, isLocked } from '@/records/bookings/Booking';
import type { ReadinessLists } from '@/records/bookings/bookingQueries';
import type { PaymentPosition } from '@/records/bookings/payments/PaymentPosition';
import { Callout } from '@/ui/act/Callout';
import { ActionButton } from '@/ui/chips/ActionButton';
import { ContactBar, ContactButton } from '@/ui/detail/ContactBar';
import { FactRow } from '@/ui/detail/FactRow';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Notice } from '@/ui/editor/Notice';

import type { BookingSheetRequest } from '../menu/BookingSheetHost';
import { useBookingDesks } from '../menu/useBookingDesks';
import { BookingDetailsSection } from './BookingDetailsSection';
import { contactLinksOf } from './bookingPeople';
import { CustomerTravellersSection } from './CustomerTravellersSection';
import { FinancialSummarySection } from './FinancialSummarySection';
import { TripInformationSection } from './TripInformationSection';
import { TripReadinessSection } from './TripReadinessSection';
import { tripCheckup } from './tripCheckup';

export interface OverviewTabProps {
  booking: Booking;
  position: PaymentPosition;
  /**
   * May be undefined; it goes on to tripCheckup as it is.
   */
  lists: ReadinessLists | undefined;
  /**
   * Passed to the badge hook along with the booking's id.
   */
  isChatOpen: boolean;
  onSheet: (request: BookingSheetRequest) => void;
}

export function OverviewTab({ booking, position, lists, isChatOpen, onSheet }: OverviewTabProps) {
  const may = useBookingDesks(booking);
  // The hook runs even for a booking without an id, because React needs the same hooks in the same
  // order on each render.
  const unseen = useBookingChatBadge(booking._id ?? '', isChatOpen);
  const links = contactLinksOf(booking);
  const created = formatDate(booking.createdAt);
  // Gives undefined rather than a function that does nothing, since the cards decide by its
  // presence: the financial card drops its button and a readiness row becomes plain text. The
  // payment sheet is opened from two places under two permissions, may.payment for recording and
  // may.paymentHistory for the readiness row.
  const opener = (sheet: 'payment' | 'vouchers' | 'suppliers', isAllowed: boolean) =>
    isAllowed ? () => onSheet({ sheet }) : undefined;

  // Share is enabled by either permission and starts on a tab the user may use: email with
  // may.confirmation, otherwise the link. The footer names the creation date only when formatDate
  // gives one.
  return (
    <DetailPage footer={joined([booking.bookingNumber, created && `created ${created}`], ' · ')}>
      <ContactBar>
        <ContactButton way="call" link={links.call} />
        <ContactButton way="whatsapp" link={links.whatsapp} />
        <ContactButton way="email" link={links.email} />
        <ActionButton
          material="share"
          label="Share"
          disabled={!may.confirmation && !may.tripLink}
          onPress={() => onSheet({ sheet: 'share', tab: may.confirmation ? 'email' : 'link', asPanel: true })}
        />
        <ChatButton unseen={unseen} onPress={() => onSheet({ sheet: 'chat' })} />
      </ContactBar>
      <StandingBanner booking={booking} canShare={may.tripLink} />
      <CreatedBySection booking={booking} />
      <BookingDetailsSection booking={booking} />
      <TripInformationSection booking={booking} />
      <CustomerTravellersSection booking={booking} />
      <FinancialSummarySection booking={booking} position={position} onRecordPayment={opener('payment', may.payment)} />
      <TripReadinessSection
        booking={booking}
        checkup={tripCheckup(booking, position, lists)}
        openers={{
          payments: opener('payment', may.paymentHistory),
          vouchers: opener('vouchers', may.vouchers),
          suppliers: opener('suppliers', may.suppliers),
        }}
      />
    </DetailPage>
  );
}

/**
 * Shows at most one banner. Cancellation is tested before the lock, so a cancelled booking gets
 * its own notice with the trimmed reason and never the "closed" text.
 */
function StandingBanner({ booking, canShare }: { booking: Booking; canShare: boolean }) {
  if (booking.status === 'cancelled') {
    return (
      <Notice
        tone="error"
        icon="close-circle-outline"
        title="This booking was cancelled"
        detail={booking.cancellation?.reason?.trim()}
      />
    );
  }
  // An open booking needs no banner.
  if (!isLocked(booking)) return null;
  return (
    <Callout tone="info" icon="lock-closed-outline">
      {`This booking is closed. It can be read${canShare ? ' and its trip link shared' : ''}; nothing on it can change.`}
    </Callout>
  );
}

/**
 * The creation line is left out when there is no date. A booking without workflow data still draws
 * the card, with the missing people passed on as staffOf returns them.
 */
function CreatedBySection({ booking: { workflow, createdAt, updatedAt } }: { booking: Booking }) {
  const created = formatDate(createdAt);
  return (
    <AuthorCard
      title="Created by"
      author={staffOf(workflow?.createdBy)}
      written={created && `Booking created ${created}`}
      editor={staffOf(workflow?.lastModifiedBy)}
      editedAt={updatedAt}
    >
      <FactRow icon="person-circle-outline" label="Assigned to" value={staffOf(workflow?.assignedTo)?.name} />
    </AuthorCard>
  );
}
