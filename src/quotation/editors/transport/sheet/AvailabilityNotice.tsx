import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import type { VehicleAvailability } from '@/models/vehicles/vehicleQueries';
import { Notice } from '@/ui/editor/Notice';

import { clashText } from './sheetTexts';

interface AvailabilityNoticeProps extends VehicleAvailability {
  /** The booking's own, which is left out. */
  bookingNumber?: string | null;
}

/** Who else has, or has been offered, the vehicle during the trip. */
export function AvailabilityNotice({ hasConflict, bookings, quotations, bookingNumber }: AvailabilityNoticeProps) {
  const named = entriesOf(bookings);
  const others = named.filter(({ reference }) => !bookingNumber || reference !== bookingNumber);
  // A clash that names no booking is one all the same.
  if (hasConflict && (others.length > 0 || named.length === 0)) {
    const detail = clashText(others);
    return <Notice tone="warning" icon="calendar-outline" title="Already out on these dates" detail={detail} />;
  }
  const offers = entriesOf(quotations).length;
  const title = `Also offered on ${plural(offers, 'live quotation')} for these dates`;
  return offers > 0 && <Notice tone="info" icon="calendar-outline" title={title} detail="Not a clash yet." />;
}
