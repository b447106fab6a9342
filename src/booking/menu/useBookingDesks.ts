import { type Booking, isLocked } from '@/records/bookings/Booking';
import { useCanRecordPayment } from '@/records/bookings/bookingQueries';
import {
  CONFIRMABLE_STATUSES,
  LINKABLE_STATUSES,
  PAYABLE_STATUSES,
  VOUCHER_STATUSES,
} from '@/records/bookings/bookingStatus';
import { useCanEditBooking } from '@/records/bookings/useCanEditBooking';
import { CHANGE_DESK_STATUSES } from '../changes/amendment/amendmentVocabulary';
import { useAmendmentPermissions } from '../changes/amendment/useAmendmentPermissions';
import { useConfirmationPermissions } from '../confirmation/useConfirmationPermissions';
import { SUPPLIER_DESK_STATUSES } from '../suppliers/orders/supplierVocabulary';
import { useSupplierPermissions } from '../suppliers/orders/useSupplierPermissions';
import { useVoucherPermissions } from '../vouchers/useVoucherPermissions';

/** What this user may do with this booking now. Every way to a desk asks here. */
export function useBookingDesks(booking: Booking) {
  const canEdit = useCanEditBooking();
  const canRecordPayment = useCanRecordPayment();
  const amendments = useAmendmentPermissions();
  const confirmation = useConfirmationPermissions();
  const vouchers = useVoucherPermissions();
  const suppliers = useSupplierPermissions();
  const locked = isLocked(booking);
  const isIn = (statuses: readonly string[]) => statuses.includes(booking.status ?? '');
  return {
    edit: canEdit && !locked,
    changes: (amendments.edit || amendments.manage) && isIn(CHANGE_DESK_STATUSES),
    confirmation: confirmation.share && isIn(CONFIRMABLE_STATUSES),
    vouchers: vouchers.manage && isIn(VOUCHER_STATUSES),
    suppliers: suppliers.manage && isIn(SUPPLIER_DESK_STATUSES),
    tripLink: isIn(LINKABLE_STATUSES),
    payment: canRecordPayment && isIn(PAYABLE_STATUSES) && !locked,
    /** What a cancelled booking's customer paid and got back can still be looked up. */
    paymentHistory: canRecordPayment && isIn([...PAYABLE_STATUSES, 'cancelled']) && !locked,
  };
}
