import { Text, View } from 'react-native';

import { cabinLabel } from '@/models/flights/flightOptions';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { AirlineTile } from '@/ui/pass/AirlineTile';
import { Perforation } from '@/ui/pass/Perforation';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

import { LineStates } from '../lines/LineStates';
import { lineStates } from '../lines/lineChips';
import type { ViewedFlight } from '../lines/ViewedPackage';
import { buildJourneys } from './flightJourneys';
import { flightFacts, titleOf, tripTypeLabel } from './flightViewHelpers';
import { JourneyBlock } from './JourneyBlock';

export function BoardingPass({ flight }: { flight: ViewedFlight }) {
  const surface = useRowSurface();
  const factLines = useTextLines(2);
  const journeys = buildJourneys(flight.segments, flight.tripType);
  return (
    <View className={`gap-2 rounded-sm py-4 ${surface}`}>
      <View className="gap-4 px-4">
        <View className="gap-2">
          <PassHeader flight={flight} />
          <LineStates states={lineStates(flight, { draft: false })} />
        </View>
        {journeys.map((journey, index) => (
          <JourneyBlock key={journey.key} journey={journey} first={index === 0} />
        ))}
        {journeys.length === 0 && <Text className="type-body-md text-caption">No sectors recorded on this flight</Text>}
      </View>
      <Perforation />
      <View className="flex-row flex-wrap gap-y-3 px-4">
        {flightFacts(flight).map(({ label, value, mono }) => (
          <View key={label} accessible aria-label={`${label}, ${value}`} className="w-[33.3%] pr-2">
            <Text className="type-label-sm text-caption uppercase">{label}</Text>
            <Text
              numberOfLines={factLines}
              className={`type-body-md text-on-surface ${mono ? 'font-semibold' : ''}`}
              style={mono ? { letterSpacing: 1.5 } : undefined}
            >
              {value}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

function PassHeader({ flight }: { flight: ViewedFlight }) {
  const lines = useTextLines(1);
  const tripType = tripTypeLabel(flight);
  return (
    <View className="flex-row items-center gap-3">
      <AirlineTile code={flight.airlineCode} />
      <View className="flex-1">
        <Text role="heading" numberOfLines={lines} className="type-title-md text-on-surface">
          {titleOf(flight)}
        </Text>
        {!!tripType && <Text className="type-body-sm text-on-surface-variant">{tripType}</Text>}
      </View>
      <View className="max-w-[40%] items-end gap-1">
        <ToneBadge label={cabinLabel(flight.cabinClass)} tone="accent" size="sm" />
        {!!flight.isOptional && <ToneBadge label="Optional" tone="warning" size="sm" />}
      </View>
    </View>
  );
}
