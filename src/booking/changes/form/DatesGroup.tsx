import { dayKey } from '@/core/dates/dayKey';
import { DayRow } from '@/ui/date/DayRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { type ChangeFields, groupErrors } from './ChangeFields';
import { tripDays } from './changeTexts';

export function DatesGroup({ form: { newStartDate, newEndDate }, errors, edit, trip }: ChangeFields) {
  const opensOn = dayKey(trip.start) || undefined;
  return (
    <RowGroup
      title="New dates"
      errors={groupErrors(errors.dates)}
      footer="The whole trip shifts by this much — hotels, itinerary days, flights and unpaid instalment dates follow."
    >
      <ValueRow icon="event-available" label="Now" value={tripDays(trip) || 'No dates on the booking'} />
      <DayRow
        icon="flight-takeoff"
        label="New start"
        title="New start date"
        placeholder="Choose a day"
        max={newEndDate || undefined}
        opensOn={opensOn}
        value={newStartDate}
        onChange={(day) => edit({ newStartDate: day })}
      />
      <DayRow
        icon="flight-land"
        label="New end"
        title="New end date"
        placeholder="Same length of trip"
        supporting={newEndDate ? null : 'Leave it to keep the trip the same length'}
        min={newStartDate || undefined}
        opensOn={opensOn}
        value={newEndDate}
        onChange={(day) => edit({ newEndDate: day })}
      />
    </RowGroup>
  );
}
