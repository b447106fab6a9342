/*
 * Shows where and when a trip goes, with its length on top when the number of nights is known.
 * Each value is read from the booking's trip details, which may be absent altogether, so the card
 * still draws with dashes.
 */
import { View } from 'react-native';
import { formatDay } from '@/core/dates/formatDate';
import { toNum } from '@/models/line/toNum';
import { tripLength } from '@/models/line/tripDays';
import type { Booking } from '@/records/bookings/Booking';
import { AssistChip } from '@/ui/chips/AssistChip';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { StatStrip } from '@/ui/detail/StatStrip';

import { codeWords } from './bookingWords';

export function TripInformationSection({ booking: { tripDetails: trip } }: { booking: Booking }) {
  // The strip below needs a value above zero, so an unknown or zero length hides it instead of
  // showing "0 nights, 1 days".
  const nights = toNum(trip?.numberOfNights);
  // Drops null and empty places, so the length test further down counts only places that can be
  // shown.
  const destinations = (trip?.destinations ?? []).filter(Boolean);
  const chips = (
    <View className="flex-row flex-wrap gap-2 pb-1">
      {destinations.map((place, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a round trip names a place twice.
        <AssistChip key={`${index} ${place}`} icon="location" label={place} />
      ))}
    </View>
  );
  // Days are nights plus one, since the departure day counts too: 4 nights make 5 days. Missing
  // dates and an empty list of places become a dash, while a missing trip type goes to FactRow as
  // it is.
  return (
    <OverviewCard title="Trip information" subtitle="Destinations, travel dates and duration">
      {nights > 0 && (
        <StatStrip
          stats={[
            { value: String(nights), label: nights === 1 ? 'night' : 'nights' },
            { value: String(nights + 1), label: 'days' },
            { value: tripLength(nights), label: 'duration' },
          ]}
        />
      )}
      <FactRow icon="airplane-outline" label="Departure" value={formatDay(trip?.startDate) || '—'} />
      <FactRow icon="return-down-back-outline" label="Return" value={formatDay(trip?.endDate) || '—'} />
      <FactRow icon="compass-outline" label="Trip type" value={trip?.tripType && codeWords(trip.tripType)} />
      <FactRow icon="location-outline" label="Destinations" value={destinations.length > 0 ? chips : '—'} />
    </OverviewCard>
  );
}
