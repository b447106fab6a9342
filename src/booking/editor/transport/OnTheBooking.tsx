import { Notice } from '@/ui/editor/Notice';

import type { BookingLineMeta } from './BookingLineMeta';
import { hasHistory, historyLines } from './lineHistory';

/** What supplier, dispatch and voucher desk have done with a line, and what editing it does to that. */
export function OnTheBooking({ meta, exchangeable }: { meta: BookingLineMeta; exchangeable: boolean }) {
  if (!hasHistory(meta)) return null;
  const remark = meta.supplierManagementId
    ? 'Kept as they are. A change to the price, days or quantity updates the supplier work order when you update the booking — nothing is sent to the operator.'
    : 'Kept as they are when you change this line.';
  // Another name for a cab that was typed by hand may only correct it.
  const other = meta.asStored?.vehicleId ? 'Another vehicle' : 'A vehicle from your fleet';
  return (
    <Notice
      tone="info"
      icon="briefcase-outline"
      title="On this booking"
      lines={historyLines(meta)}
      remark={exchangeable ? `${remark} ${other} begins without them.` : remark}
    />
  );
}
