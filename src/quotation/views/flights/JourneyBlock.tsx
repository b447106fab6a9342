/*
 * Draws one journey of a boarding pass: the two ends with the route between them, then a panel
 * with its sectors and the layovers that part them. Times, durations and connections arrive ready
 * in the `FlightJourney`, so the components here only format and place them. The upper part is a
 * single accessible element with its own spoken sentence, and each sector below is read as one
 * element.
 */
import { Fragment } from 'react';
import { Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { End } from '@/ui/pass/End';
import { PlaneIcon } from '@/ui/pass/PlaneIcon';
import { RouteLine } from '@/ui/pass/RouteLine';
import { useLargeText } from '@/ui/rows/useLargeText';

import { dotted } from '../lines/dotted';
import {
  describeLayover,
  type FlightJourney,
  type JourneyLayover,
  passDate,
  passTime,
  type TimedSector,
} from './flightJourneys';
import { endpointOf } from './flightViewHelpers';

/** A journey from end to end, and under it sector by sector. */
export function JourneyBlock({ journey, first }: { journey: FlightJourney; first: boolean }) {
  const { segments, layovers, departure, arrival, arrivalDayOffset, totalDurationLabel, connectionsLabel } = journey;
  // A flight with a single journey has no label, so the heading is then just the date, or nothing
  // if that is unknown too.
  const heading = dotted(journey.label, passDate(departure));
  // An unknown time becomes "--:--", so the end keeps its place in the layout.
  const from = { ...endpointOf(journey, 'origin'), time: passTime(departure) };
  const to = { ...endpointOf(journey, 'destination'), time: passTime(arrival) };
  // Says in words what the route line shows in signs: an offset of 1 is spoken as a day later. An
  // offset of zero or below is left out here and drawn as 0 on the arriving end.
  const spoken = joined([
    `${from.code} ${from.time} to ${to.code} ${to.time}`,
    arrivalDayOffset > 0 && `arrives ${plural(arrivalDayOffset, 'day')} later`,
    totalDurationLabel,
    connectionsLabel,
  ]);
  return (
    <View className={`gap-2 ${first ? '' : 'border-outline-variant border-t pt-4'}`}>
      {!!heading && <Text className="type-label-sm text-primary-strong uppercase">{heading}</Text>}
      <View accessible aria-label={spoken} className="flex-row items-start gap-2">
        <End {...from} />
        <RouteLine above={totalDurationLabel} warning={connectionsLabel} />
        <End {...to} offset={Math.max(0, arrivalDayOffset)} right />
      </View>
      <View className="gap-2 rounded-xl bg-surface-container p-3">
        {segments.map((sector, index) => {
          // `layovers` is one shorter than `segments`: the stop before sector 1 is entry 0. For
          // the first sector the index is -1, which reads as undefined and draws nothing.
          const layover = layovers[index - 1];
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: sectors have no identity, and their rows keep no state.
            <Fragment key={index}>
              {layover && <Layover layover={layover} />}
              <Leg sector={sector} />
            </Fragment>
          );
        })}
      </View>
    </View>
  );
}

/**
 * Unlike the ends above, this sets no label of its own: the texts inside are read together, so
 * what they show is also what is heard.
 */
function Leg({ sector }: { sector: TimedSector }) {
  const { onSurfaceVariant } = useTheme();
  // In large text the route takes a full line of its own, and the duration wraps below it instead
  // of squeezing it.
  const isLarge = useLargeText();
  const from = `${endpointOf(sector, 'origin').code} ${passTime(sector.dep)}`;
  const to = `${endpointOf(sector, 'destination').code} ${passTime(sector.arr)}`;
  // Counts from this sector's own departure, not from the start of the journey. A sector leaving
  // at 23:50 and landing at 01:30 the next day ends in "+1".
  const daysLater = sector.arrivalDayOffset > 0 ? ` +${sector.arrivalDayOffset}` : '';
  return (
    <View accessible className="flex-row flex-wrap items-center gap-x-1.5">
      <PlaneIcon size={16} color={onSurfaceVariant} />
      <Text className="type-label-md min-w-12 text-on-surface">{sector.flightNumber || '—'}</Text>
      <Text
        className={`type-body-sm text-on-surface tabular-nums ${isLarge ? 'w-full' : 'flex-1'}`}
      >{`${from} → ${to}${daysLater}`}</Text>
      {!!sector.durationLabel && <Text className="type-body-sm text-caption">{sector.durationLabel}</Text>}
    </View>
  );
}

/**
 * Coloured as a warning, with the wording left to `describeLayover`, which also covers a stop of
 * unknown length.
 */
function Layover({ layover }: { layover: JourneyLayover }) {
  const { warning } = useTheme();
  return (
    <View className="flex-row items-center gap-2">
      <MaterialIcon name="schedule" size={16} color={warning} />
      <Text className="type-body-sm flex-1 text-warning">{describeLayover(layover)}</Text>
    </View>
  );
}
