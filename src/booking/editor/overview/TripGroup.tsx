import { dayKey } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import { DestinationsRow } from '@/quotation/editors/trip/DestinationsRow';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { isRetired } from '@/records/bookings/form/retiredLines';
import { writeDay } from '@/ui/date/calendar';
import { CountRow } from '@/ui/rows/CountRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { SetField } from '../frame/BookingTabProps';
import { nightsBetween, tripNightCount } from '../frame/tripFacts';
import { isOutsideTrip } from '../stays/bookingStays';
import type { EditedStay } from '../stays/EditedStay';

export interface TripGroupProps {
  trip: BookingForm['tripDetails'];
  stays: readonly EditedStay[];
  set: SetField;
  onPickDay: (field: 'startDate' | 'endDate') => void;
}

const MOST_NIGHTS = 365;

function nightsLine(nights: number, byDates: number): string {
  if (byDates === 0) return 'Derived from the dates; override it if the stay differs.';
  if (byDates !== nights) return `The dates make it ${plural(byDates, 'night')}; this overrides it.`;
  return `${plural(byDates, 'night')}, ${plural(byDates + 1, 'day')} from the dates.`;
}

export function TripGroup({ trip, stays, set, onPickDay }: TripGroupProps) {
  const nights = tripNightCount(trip);
  const leftBehind = stays.filter((stay) => !isRetired(stay) && isOutsideTrip(stay, trip)).length;
  return (
    <RowGroup title="Trip">
      <DestinationsRow
        caption="Destinations, every stop in order"
        destinations={trip.destinations}
        onChange={(places) => set('tripDetails.destinations', places)}
      />
      <ValueRow
        icon="flight-takeoff"
        label="Start date"
        value={writeDay(dayKey(trip.startDate))}
        placeholder="Choose the day"
        onPress={() => onPickDay('startDate')}
      />
      <ValueRow
        icon="flight-land"
        label="End date"
        value={writeDay(dayKey(trip.endDate))}
        placeholder="Choose the day"
        onPress={() => onPickDay('endDate')}
      />
      {leftBehind > 0 && (
        <NoticeRow
          tone="warning"
          icon="event-busy"
          text={`${plural(leftBehind, 'hotel is', 'hotels are')} on other days`}
          supporting="Hotels don’t follow. Move them under Accommodations, or move the whole trip under Changes instead."
        />
      )}
      <CountRow
        icon="nights-stay"
        label="Nights"
        max={MOST_NIGHTS}
        value={nights}
        supporting={nightsLine(nights, nightsBetween(trip.startDate, trip.endDate))}
        onChange={(count) => set('tripDetails.numberOfNights', count)}
      />
    </RowGroup>
  );
}
