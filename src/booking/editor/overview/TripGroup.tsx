import { dayKey } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import { DestinationsRow } from '@/quotation/editors/trip/DestinationsRow';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { writeDay } from '@/ui/date/calendar';
import { CountRow } from '@/ui/rows/CountRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { SetField } from '../frame/BookingTabProps';
import { nightsBetween, tripNightCount } from '../frame/tripFacts';

export interface TripGroupProps {
  trip: BookingForm['tripDetails'];
  set: SetField;
  onPickDay: (field: 'startDate' | 'endDate') => void;
}

const MOST_NIGHTS = 365;

function nightsLine(nights: number, byDates: number): string {
  if (byDates === 0) return 'Derived from the dates; override it if the stay differs.';
  if (byDates !== nights) return `The dates make it ${plural(byDates, 'night')}; this overrides it.`;
  return `${plural(byDates, 'night')}, ${plural(byDates + 1, 'day')} from the dates.`;
}

export function TripGroup({ trip, set, onPickDay }: TripGroupProps) {
  const nights = tripNightCount(trip);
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
