/*
 * Draws one flight sector as a strip: its day above, the departure end, the flight line and the
 * arrival end below. Given the sector before it, it also asks `layover` for the wait between the
 * two and puts that above, or a thin divider when no wait can be told. The component holds no
 * state, so everything shown follows from its two props.
 */
import { Text, View } from 'react-native';
import { formatWallDayDate, formatWallTime, wallClockDayOffset } from '@/core/dates/wallClock';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { FlightSector } from '@/models/flights/FlightSector';
import { sectorRoute } from '@/models/flights/flightTexts';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { End } from '@/ui/pass/End';
import { RouteLine } from '@/ui/pass/RouteLine';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { layover } from './layover';

export interface RouteStripProps {
  sector: FlightSector;
  /** The sector before it; the wait between the two stands above this one. */
  previous?: FlightSector;
}

export function RouteStrip({ sector, previous }: RouteStripProps) {
  const { warning } = useTheme();
  const { origin, destination, departureDateTime, arrivalDateTime } = sector;
  // Decides both the text and its tone: an empty result turns the line into "Day not set" in the
  // warning colour.
  const day = formatWallDayDate(departureDateTime);
  // An empty string when there is no previous sector, the airports differ, a time is missing or
  // the departure precedes the landing. With a previous sector that leaves the divider, so two
  // strips are still kept apart.
  const wait = layover(previous, sector);

  return (
    <>
      {previous && !wait && <View className="h-px bg-outline-variant" />}
      {!!wait && (
        <View className="flex-row items-center gap-1.5 self-center rounded-full bg-surface-container px-3 py-1">
          <MaterialIcon name="schedule" size={14} color={warning} />
          <Text className="type-label-md shrink text-warning">{`Layover ${wait}`}</Text>
        </View>
      )}
      {sectorRoute(sector) || departureDateTime ? (
        <View className="gap-1">
          <Text className={`type-label-md uppercase ${TONE_TEXT[day ? 'brand' : 'warning']}`}>
            {day || 'Day not set'}
          </Text>
          <View className="flex-row items-start gap-2">
            <End code={origin.code.trim()} time={formatWallTime(departureDateTime)} city={origin.city.trim()} />
            <RouteLine above={joined([sector.flightNumber.trim(), sector.duration.trim()], ' · ')} />
            <End
              right
              code={destination.code.trim()}
              time={formatWallTime(arrivalDateTime)}
              city={destination.city.trim()}
              offset={wallClockDayOffset(departureDateTime, arrivalDateTime)}
            />
          </View>
        </View>
      ) : (
        <View className="flex-row items-center gap-2">
          <MaterialIcon name="warning-amber" size={18} color={warning} />
          <Text className="type-body-md flex-1 text-warning">Route and times not set</Text>
        </View>
      )}
    </>
  );
}
