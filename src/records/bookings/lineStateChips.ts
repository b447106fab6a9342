import type { StateChip } from '@/models/vehicles/vehicleStateChips';

import type { BookingStay } from './BookingPackage';

const SUPPLIER_STATUS: Readonly<Record<string, StateChip>> = {
  draft: { label: 'Not requested', tone: 'default', icon: 'edit-note' },
  requested: { label: 'Requested', tone: 'warning', icon: 'schedule' },
  'on-hold': { label: 'On hold', tone: 'warning', icon: 'pause-circle' },
  confirmed: { label: 'Confirmed', tone: 'success', icon: 'check-circle' },
  cancelled: { label: 'Cancelled', tone: 'error', icon: 'cancel' },
  rejected: { label: 'Rejected', tone: 'error', icon: 'block' },
};

/** What the supplier of a line has said. Nothing for a status that isn't the work order's, such as "pending". */
export function supplierState(status: string | null | undefined): StateChip | null {
  return SUPPLIER_STATUS[status ?? ''] ?? null;
}

export function voucherState(
  line?: Pick<BookingStay, 'voucherReissueRequired' | 'voucherSentAt' | 'voucherGenerated'> | null,
): StateChip | null {
  if (line?.voucherReissueRequired === true) {
    return { label: 'Voucher out of date', tone: 'error', icon: 'sync-problem' };
  }
  if (line?.voucherSentAt) return { label: 'Voucher sent', tone: 'success', icon: 'mark-email-read' };
  if (line?.voucherGenerated) return { label: 'Voucher not sent', tone: 'warning', icon: 'receipt-long' };
  return null;
}

/** The lines of the trip apart from those that a later change took off it. */
export function splitLines<Line extends Pick<BookingStay, 'cancelledByAmendmentId'>>(
  lines: readonly Line[] | null | undefined,
): { active: Line[]; retired: Line[] } {
  const all = Array.isArray(lines) ? (lines as readonly Line[]) : [];
  return {
    active: all.filter((line) => !line.cancelledByAmendmentId),
    retired: all.filter((line) => line.cancelledByAmendmentId),
  };
}
