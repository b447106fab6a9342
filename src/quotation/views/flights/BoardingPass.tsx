/*
 * Draws one flight in the form of a boarding pass: a header, the journeys flown, a perforation and
 * a grid of facts. The stored sectors go through `buildJourneys` once, and each resulting journey
 * is drawn by a `JourneyBlock`. The header and the facts read the flight itself and don't depend
 * on the sectors, so a flight without any still gets a full pass, with a line of text in place of
 * the journeys. Both also adapt their layout to large text.
 */
import { Text, View } from 'react-native';

import { cabinLabel } from '@/models/flights/flightOptions';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { AirlineTile } from '@/ui/pass/AirlineTile';
import { Perforation } from '@/ui/pass/Perforation';
import { RowBody } from '@/ui/rows/RowBody';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';

import { LineStates } from '../lines/LineStates';
import { lineStates } from '../lines/lineChips';
import type { ViewedFlight } from '../lines/ViewedPackage';
import { buildJourneys } from './flightJourneys';
import { flightFacts, titleOf, tripTypeLabel } from './flightViewHelpers';
import { JourneyBlock } from './JourneyBlock';

export function BoardingPass({ flight }: { flight: ViewedFlight }) {
  const surface = useRowSurface();
  // The trip type goes along because it decides whether sectors without times connect, and whether
  // two journeys are called "Outbound" and "Return".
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
      <PassFacts flight={flight} />
    </View>
  );
}

function PassHeader({ flight }: { flight: ViewedFlight }) {
  // Aligning the badges to the end is given up in large text.
  const isLarge = useLargeText();
  // May be empty, in which case the line under the title is left out altogether.
  const tripType = tripTypeLabel(flight);
  const badges = (
    <View className={`gap-1 ${isLarge ? '' : 'items-end'}`}>
      <ToneBadge label={cabinLabel(flight.cabinClass)} tone="accent" size="sm" />
      {!!flight.isOptional && <ToneBadge label="Optional" tone="warning" size="sm" />}
    </View>
  );
  return (
    <View className="flex-row items-center gap-3">
      <AirlineTile code={flight.airlineCode} />
      <RowBody trailing={badges}>
        <Text role="heading" className="type-title-md text-on-surface">
          {titleOf(flight)}
        </Text>
        {!!tripType && <Text className="type-body-sm text-on-surface-variant">{tripType}</Text>}
      </RowBody>
    </View>
  );
}

/** Three to a line, the last with all the room that is left; in large letters one. */
function PassFacts({ flight }: { flight: ViewedFlight }) {
  // Three widths of 33.3% make 99.9%, so rounding can't push the third fact onto a new line. With
  // four facts the fourth starts the next line and, through `grow`, fills it.
  const width = useLargeText() ? 'w-full' : 'w-[33.3%]';
  // The label serves as the React key below, so no two facts of a flight may share one.
  const facts = flightFacts(flight);
  return (
    <View className="flex-row flex-wrap gap-y-3 px-4">
      {facts.map(({ label, value, mono }, index) => (
        <View
          key={label}
          accessible
          aria-label={`${label}, ${value}`}
          className={`pr-2 ${width} ${index === facts.length - 1 ? 'grow' : ''}`}
        >
          <Text className="type-label-sm text-caption uppercase">{label}</Text>
          <Text
            className={`type-body-md text-on-surface ${mono ? 'font-semibold' : ''}`}
            style={mono ? { letterSpacing: 1.5 } : undefined}
          >
            {value}
          </Text>
        </View>
      ))}
    </View>
  );
}
