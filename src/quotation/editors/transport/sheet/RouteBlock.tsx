/*
 * Edits where a line runs and on which days. A switch chooses between one disposal text and a
 * pick-up with a drop, which all live in the line's route. The two day steppers share one path
 * through withSpan, which also gets the vehicle's card. The text at the end tells how the days
 * relate to the length of the trip.
 */
import { Text, View } from 'react-native';

import { dayDate } from '@/models/transport/dayRows';
import { describeDaySpan } from '@/models/transport/daySpan';
import { isSic, lineDays } from '@/models/transport/TransportLine';
import type { TransportRoute } from '@/models/transport/TransportRoute';
import { withSpan } from '@/models/transport/transportEdits';
import { Stepper } from '@/ui/editor/Stepper';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import type { LineEditor } from './useLineEditor';

/**
 * Bounds the day steppers while the trip has no length to bound them by.
 */
const LAST_DAY_WITHOUT_NIGHTS = 99;

export function RouteBlock({ editor: { line, change, card, startDate, tripDays } }: { editor: LineEditor }) {
  const { route, validityStartDay: start, validityEndDay: end } = line;
  // Merges into the nested route, so the fields not named stay. Switching "At disposal" on and off
  // again therefore brings the pick-up and drop back as they were.
  const setRoute = (fields: Partial<TransportRoute>) =>
    change((now) => ({ ...now, route: { ...now.route, ...fields } }));
  // Both ends are passed even when one stepper moved. "From day" may be raised past the end, so on
  // a line for days 2 to 3 a step to 4 calls withSpan with 4 and 3.
  const setDays = (from: number, to: number) => change((now) => withSpan(now, from, to, card));
  const lastDay = tripDays || LAST_DAY_WITHOUT_NIGHTS;
  // Needs a known trip length: a line to day 7 runs over a 5-day trip, but not over one of 0 days.
  const runsOver = tripDays > 0 && end > tripDays;
  const span =
    end > start ? `One line covering ${lineDays(line)} days` : 'Same day — raise “To day” to span a multi-day disposal';

  // The upper bound of "To day" is at least the start, so it can't fall below the lower bound. A
  // line that starts on day 8 of a 5-day trip gets 8 for both, not a range from 8 to 5.
  return (
    <SheetField label={`Route & days · ${describeDaySpan(start, end)}`}>
      <SwitchRow
        label="At disposal"
        hint="Held for the party to use as they wish, not a run from A to B"
        value={route.atDisposal}
        onChange={(atDisposal) => setRoute({ atDisposal })}
      />
      {route.atDisposal ? (
        <TextField
          label="Disposal"
          maxLength={300}
          value={route.disposalArea}
          helper="Where it is held and on what terms, e.g. Jaipur city sightseeing — full day, 8 hrs / 80 km. The customer reads it as written."
          onChangeText={(disposalArea) => setRoute({ disposalArea })}
        />
      ) : (
        <View className="gap-4">
          <TextField
            label={isSic(line) ? 'Pick-up point' : 'Pick-up'}
            value={route.pickupLocation}
            helper={
              isSic(line) ? 'e.g. Hotel lobby (sweep pick-up) or meeting point' : 'e.g. Cochin International Airport'
            }
            onChangeText={(pickupLocation) => setRoute({ pickupLocation })}
          />
          <TextField
            label="Drop"
            value={route.dropLocation}
            onChangeText={(dropLocation) => setRoute({ dropLocation })}
          />
        </View>
      )}
      <View>
        <Stepper
          label="From day"
          hint={dayDate(startDate, start)}
          value={start}
          min={1}
          max={lastDay}
          onChange={(day) => setDays(day, end)}
        />
        <Stepper
          label="To day"
          hint={dayDate(startDate, end)}
          value={end}
          min={start}
          max={Math.max(start, lastDay)}
          onChange={(day) => setDays(start, day)}
        />
      </View>
      <Text className={`type-body-sm ${runsOver ? 'text-warning' : 'text-caption'}`}>
        {runsOver ? `This line runs to day ${end} but the trip is ${tripDays} days long.` : span}
      </Text>
    </SheetField>
  );
}
