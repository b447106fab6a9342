import { dayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';
import { DestinationsRow } from '@/quotation/editors/trip/DestinationsRow';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { CountRow } from '@/ui/rows/CountRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { SetField } from '../frame/BookingTabProps';

export interface TripGroupProps {
  trip: BookingForm['tripDetails'];
  set: SetField;
  onPickDay: (field: 'startDate' | 'endDate') => void;
}

const MOST_NIGHTS = 365;

/** Seen from long ago, every day is written with its year. */
const LONG_AGO = new Date(0);

function nightsLine(nights: number, byDates: number): string {
  if (byDates === 0) return 'Derived from the dates; override it if the stay differs.';
  if (byDates !== nights) return `The dates make it ${plural(byDates, 'night')}; this overrides it.`;
  return `${plural(byDates, 'night')}, ${plural(byDates + 1, 'day')} from the dates.`;
}

export function TripGroup({ trip, set, onPickDay }: TripGroupProps) {
  const start = dayKey(trip.startDate);
  const end = dayKey(trip.endDate);
  const byDates = start && end ? Math.max(0, daysBetweenKeys(start, end)) : 0;
  const nights = Number(trip.numberOfNights) || byDates;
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
        value={formatDay(start, LONG_AGO)}
        placeholder="Choose the day"
        onPress={() => onPickDay('startDate')}
      />
      <ValueRow
        icon="flight-land"
        label="End date"
        value={formatDay(end, LONG_AGO)}
        placeholder="Choose the day"
        onPress={() => onPickDay('endDate')}
      />
      <CountRow
        icon="nights-stay"
        label="Nights"
        max={MOST_NIGHTS}
        value={nights}
        supporting={nightsLine(nights, byDates)}
        onChange={(count) => set('tripDetails.numberOfNights', count)}
      />
    </RowGroup>
  );
}
