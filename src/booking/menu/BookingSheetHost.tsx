import type { Booking } from '@/records/bookings/Booking';
import { usePanelTop } from '@/ui/detail/screen/usePanelTop';
import { lazySheet } from '@/ui/sheet/lazySheet';

const ShareWithCustomerSheet = lazySheet(
  async () => (await import('../confirmation/ShareWithCustomerSheet')).ShareWithCustomerSheet,
);
const RecordPaymentSheet = lazySheet(async () => (await import('../payments/RecordPaymentSheet')).RecordPaymentSheet);
const VouchersSheet = lazySheet(async () => (await import('../vouchers/VouchersSheet')).VouchersSheet);
const SuppliersPanel = lazySheet(async () => (await import('../suppliers/SuppliersPanel')).SuppliersPanel);
const ShareWithHotelSheet = lazySheet(
  async () => (await import('../suppliers/hotel/ShareWithHotelSheet')).ShareWithHotelSheet,
);
const ChangesPanel = lazySheet(async () => (await import('../changes/ChangesPanel')).ChangesPanel);
const BookingChatPanel = lazySheet(async () => (await import('@/chat/BookingChatPanel')).BookingChatPanel);

export type BookingSheetRequest =
  | { sheet: 'payment' | 'vouchers' | 'suppliers' | 'changes' | 'chat' }
  | { sheet: 'share'; tab: 'email' | 'link'; asPanel?: boolean }
  | { sheet: 'hotel'; supplierId: string; hotelName: string };

export interface BookingSheetHostProps {
  booking: Booking;
  request: BookingSheetRequest;
  onClose: () => void;
}

/** The one sheet that is open about a booking. Whoever asks for it has checked the user's right. */
export function BookingSheetHost({ booking, request, onClose }: BookingSheetHostProps) {
  const panelTop = usePanelTop();
  const desk = { bookingId: booking._id ?? '', onClose };
  switch (request.sheet) {
    case 'share':
      return (
        <ShareWithCustomerSheet {...desk} initialTab={request.tab} panelTop={request.asPanel ? panelTop : undefined} />
      );
    case 'payment':
      return <RecordPaymentSheet {...desk} />;
    case 'vouchers':
      return <VouchersSheet {...desk} />;
    case 'suppliers':
      return <SuppliersPanel {...desk} />;
    case 'changes':
      return <ChangesPanel {...desk} />;
    case 'hotel':
      return <ShareWithHotelSheet {...desk} supplierId={request.supplierId} hotelName={request.hotelName} />;
    case 'chat':
      return <BookingChatPanel booking={booking} panelTop={panelTop} onClose={onClose} />;
  }
}
