import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import type { VehicleAvailability } from '@/models/vehicles/vehicleQueries';
import { Notice } from '@/ui/editor/Notice';

import { clashText } from './sheetTexts';

/** Who else has, or has been offered, the vehicle during the trip. */
export function AvailabilityNotice({ hasConflict, bookings, quotations }: VehicleAvailability) {
  if (hasConflict) {
    const detail = clashText(entriesOf(bookings));
    return <Notice tone="warning" icon="calendar-outline" title="Already out on these dates" detail={detail} />;
  }
  const offers = entriesOf(quotations).length;
  const title = `Also offered on ${plural(offers, 'live quotation')} for these dates`;
  return offers > 0 && <Notice tone="info" icon="calendar-outline" title={title} detail="Not a clash yet." />;
}
