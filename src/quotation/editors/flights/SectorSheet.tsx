/*
 * Edits a copy of one sector and hands it over only on save. The state is in two parts: places,
 * flight number and duration in one, days and clock times as typed in the other. On each render
 * readTimes joins them into the sector to save, the arrival day to show and the errors. Errors
 * block saving, while warnings are only shown. Saving, moving and removing each close the sheet
 * once they go through.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { type FlightSector, sectorHasContent } from '@/models/flights/FlightSector';
import { sectorRoute } from '@/models/flights/flightTexts';
import { sectorProblems } from '@/models/flights/sectorProblems';
import { splitWallClock } from '@/models/flights/sectorTimes';
import { dialog } from '@/ui/dialog/dialog';
import { Notice } from '@/ui/editor/Notice';
import { TextField } from '@/ui/fields/TextField';
import { Icon } from '@/ui/icons/Icon';
import { showFirstError } from '@/ui/issues/showFirstError';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';
import { FieldPair } from '../lines/FieldPair';
import { LineActions } from '../lines/LineActions';
import { AirportField } from './AirportField';
import { DayAndTime } from './DayAndTime';
import { outsideTrip, readTimes, type TripWindow, type TypedTimes, typedTimesOf, withDepartureDay } from './TypedTimes';

export interface SectorSheetProps {
  segment: FlightSector;
  /** Its place in the flight, from 1, among `total` sectors; a new one is counted. */
  number: number;
  total: number;
  isNew: boolean;
  /**
   * Absent for the first sector. It feeds the warnings and sets the day on which the departure
   * calendar opens.
   */
  previousArrival?: string;
  trip?: TripWindow;
  onSave: (sector: FlightSector) => void;
  onRemove: () => void;
  /**
   * Follows onSave in the same press, so it must act on the list that already holds the saved
   * sector.
   */
  onMove: (step: -1 | 1) => void;
  onClose: () => void;
}

/** One leg of a flight, as the ticket prints it. */
export function SectorSheet(props: SectorSheetProps) {
  const { segment, number, total, isNew, previousArrival, trip, onSave, onRemove, onMove, onClose } = props;
  const { onSurfaceVariant } = useTheme();
  // Taken from the prop on mount only: later changes to segment do not reach an open sheet, and
  // closing without saving drops the edits.
  const [working, setWorking] = useState(segment);
  const [times, setTimes] = useState(() => typedTimesOf(segment));
  // Holds back the time errors until the first try at saving, so a half-typed time is not marked;
  // from then on they follow each keystroke.
  const [isTried, setIsTried] = useState(false);
  const change = (fields: Partial<FlightSector>) => setWorking((now) => ({ ...now, ...fields }));
  // Merges into the latest times. The departure day takes another way, through withDepartureDay,
  // which gets all the typed times along with the new day.
  const type = (fields: Partial<TypedTimes>) => setTimes((now) => ({ ...now, ...fields }));

  // This arrivalDay is the day to show and may be filled while times.arrivalDay is empty. The
  // clear button goes by the latter, so it appears only for a day that was picked.
  const { sector, arrivalDay, offset, offsetLine, departureError, arrivalError } = readTimes(working, times);
  // Checked against the sector as it would be saved now, so the notice keeps up with unsaved
  // edits.
  const warnings = [...sectorProblems(sector, previousArrival), ...outsideTrip(times.departureDay, trip)];
  const route = sectorRoute(sector);

  // Serves the primary button, which passes no step, and the move actions, which pass -1 or 1 to
  // save and move at once. Moving therefore meets the same checks as saving.
  const save = (step?: -1 | 1) => {
    // Set before the check, as a failed try leaves here early and still has to make the errors
    // appear at the fields.
    setIsTried(true);
    if (departureError || arrivalError) return showFirstError();
    // Saving must come before moving, because SectorGroup saves at the index the sheet was opened
    // with. With sectors A, B, C, moving B down first would give A, C, B, and saving B at index 1
    // would then overwrite C.
    onSave(sector);
    if (step) onMove(step);
    onClose();
  };
  const remove = () => {
    onRemove();
    onClose();
  };
  // Asked only if the sector had content when the sheet opened; an empty one goes at the press.
  const askToRemove = () =>
    dialog.alert(
      `Remove sector ${number}?`,
      `${route ? `${route} and its times` : 'Its details'} will be removed from this flight.`,
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Remove', style: 'destructive', onPress: remove },
      ],
    );

  // The swap sets both places in one change, each read from the same render, so neither overwrites
  // the other. The departure calendar opens on the day of the previous arrival, or else on the
  // trip's first day; the arrival calendar prefers the departure day. Move and remove need a
  // sector already in the flight and at least one other, so the last one cannot be removed here.
  // LineActions counts from 0, hence number - 1.
  return (
    <Sheet
      visible
      dialog
      title={isNew ? `Add sector ${number}` : route || `Sector ${number}`}
      primary={{ label: isNew ? 'Add sector' : 'Save sector', onPress: () => save() }}
      onClose={onClose}
    >
      {warnings.length > 0 && (
        <Notice
          tone="warning"
          icon="alert-circle-outline"
          title={warnings.length === 1 ? 'Check this sector' : `${warnings.length} things to check`}
          lines={warnings}
        />
      )}
      <SheetField label="Route">
        <View className="flex-row items-center gap-1">
          <View className="flex-1 gap-3">
            <AirportField side="From" place={working.origin} onChange={(origin) => change({ origin })} />
            <AirportField side="To" place={working.destination} onChange={(destination) => change({ destination })} />
          </View>
          <RowIconButton
            icon="swap-vert"
            label="Swap from and to"
            onPress={() => change({ origin: working.destination, destination: working.origin })}
          />
        </View>
      </SheetField>
      <SheetField label="Departure and arrival" hint="Times are local to each airport, as the ticket prints them.">
        <View className="gap-3">
          <DayAndTime
            label="Departs"
            noun="Departure"
            day={times.departureDay}
            placeholder="Day"
            opensOn={splitWallClock(previousArrival).day || trip?.first}
            isPicked={!!times.departureDay}
            time={times.departureTime}
            error={isTried ? departureError : null}
            onDay={(day) => setTimes((now) => withDepartureDay(now, day))}
            onTime={(departureTime) => type({ departureTime })}
          />
          <DayAndTime
            label="Arrives"
            noun="Arrival"
            day={arrivalDay}
            placeholder={times.departureDay ? 'Same day' : 'Day'}
            opensOn={times.departureDay || trip?.first}
            isPicked={!!times.arrivalDay}
            time={times.arrivalTime}
            error={isTried ? arrivalError : null}
            onDay={(day) => type({ arrivalDay: day })}
            onTime={(arrivalTime) => type({ arrivalTime })}
          />
          {!!offsetLine && (
            <View className="flex-row items-center gap-2">
              {offset !== 0 && <Icon name="moon-outline" size={16} color={onSurfaceVariant} />}
              <Text className="type-body-md flex-1 text-on-surface-variant">{offsetLine}</Text>
            </View>
          )}
        </View>
      </SheetField>
      <SheetField label="Flight">
        <FieldPair>
          <TextField
            label="Flight number"
            helper="e.g. 6E-2984"
            value={working.flightNumber}
            autoCapitalize="characters"
            autoCorrect={false}
            onChangeText={(text) => change({ flightNumber: text.toUpperCase() })}
          />
          <TextField
            label="Duration"
            helper="Block time, e.g. 2h 25m"
            value={working.duration}
            autoCorrect={false}
            onChangeText={(duration) => change({ duration })}
          />
        </FieldPair>
      </SheetField>
      {!isNew && total === 1 && (
        <Text className="type-body-md text-center text-caption">A flight has at least one sector.</Text>
      )}
      {!isNew && total > 1 && (
        <LineActions
          index={number - 1}
          total={total}
          removeLabel="Remove this sector"
          onMove={save}
          onRemove={sectorHasContent(segment) ? askToRemove : remove}
        />
      )}
    </Sheet>
  );
}
