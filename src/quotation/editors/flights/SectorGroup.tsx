/*
 * Lists the sectors of one flight as rows and opens one sheet at a time to edit or add. The sheet
 * starts from the sector captured at the press, and its results go out as steps, functions over
 * the current list that the parent applies in order. The only state here is which sector is open.
 * The last row adds a sector, prefilled with the way back when returnOffer gives one.
 */
import { useState } from 'react';
import { Keyboard, Pressable, Text, View } from 'react-native';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { FlightLine } from '@/models/flights/FlightLine';
import { emptySegment, type FlightSector } from '@/models/flights/FlightSector';
import { sectorRoute, sectorSchedule } from '@/models/flights/flightTexts';
import { sectorProblems } from '@/models/flights/sectorProblems';
import { withLineAt, withLineMoved } from '@/models/line/keyedLines';
import { RoundMark } from '@/quotation/views/lines/RoundMark';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';
import { type FlightTrip, returnOffer, tooFewSectors, tripWindow, withoutSector } from './flightEdits';
import { SectorSheet } from './SectorSheet';

export interface SectorGroupProps {
  title: string;
  /** Under the list, unless sectors are missing. */
  hint: string;
  addLabel: string;
  flight: FlightLine;
  trip: FlightTrip;
  /** Gets a step, as a sector is saved and moved in one press. */
  onChange: (step: (segments: FlightSector[]) => FlightSector[]) => void;
  /**
   * Called right after the save step, with the place the sector was saved at; a move made in the
   * same press comes later and is not reflected in the index.
   */
  onSaved?: (sector: FlightSector, index: number) => void;
}

/** The sectors of a flight, each edited in a sheet of its own. */
export function SectorGroup({ title, hint, addLabel, flight, trip, onChange, onSaved }: SectorGroupProps) {
  // A new sector has the index one past the end and joins the flight only when saved. The index
  // stays fixed while the sheet is open, so save, move and remove all refer to the same place.
  const [open, setOpen] = useState<{ index: number; segment: FlightSector; isNew: boolean } | null>(null);
  const { segments } = flight;
  // Feeds both the label of the add row and the sector it opens, so the row names exactly what the
  // sheet will start with.
  const wayBack = returnOffer(flight);
  const warning = tooFewSectors(flight);

  // The first sector has no predecessor: index -1 gives undefined, and so does its previous
  // arrival. The total counts a sector still being added, so with two saved ones the sheet gets
  // number 3 of 3.
  return (
    <View>
      <RowGroup title={title} footer={warning ? <Text className="type-body-sm text-warning">{warning}</Text> : hint}>
        {segments.map((segment, index) => (
          <SectorRow
            // biome-ignore lint/suspicious/noArrayIndexKey: sectors are known by their place, and rows keep no state.
            key={index}
            sector={segment}
            number={index + 1}
            previousArrival={segments[index - 1]?.arrivalDateTime}
            onPress={() => setOpen({ index, segment, isNew: false })}
          />
        ))}
        <ActionRow
          icon="add"
          label={wayBack ? `Add the return, ${sectorRoute(wayBack)}` : addLabel}
          onPress={() => setOpen({ index: segments.length, segment: wayBack ?? emptySegment(), isNew: true })}
        />
      </RowGroup>
      {open && (
        <SectorSheet
          segment={open.segment}
          isNew={open.isNew}
          number={open.index + 1}
          total={segments.length + Number(open.isNew)}
          previousArrival={segments[open.index - 1]?.arrivalDateTime}
          trip={tripWindow(trip)}
          onSave={(sector) => {
            // The step works on `now`, not on `segments`. When a move follows in the same press,
            // `segments` is still the list of this render, without the saved sector, and building
            // on it would lose the edit.
            onChange((now) => withLineAt(now, open.index, sector));
            onSaved?.(sector, open.index);
          }}
          onRemove={() => onChange((now) => withoutSector(now, open.index))}
          onMove={(step) => onChange((now) => withLineMoved(now, open.index, step))}
          onClose={() => setOpen(null)}
        />
      )}
    </View>
  );
}

interface SectorRowProps {
  sector: FlightSector;
  number: number;
  /**
   * Missing for the first row; it is handed to sectorProblems, whose findings put the warning icon
   * before the title.
   */
  previousArrival?: string;
  onPress: () => void;
}

function SectorRow({ sector, number, previousArrival, onPress }: SectorRowProps) {
  const { warning } = useTheme();
  // Sets the limit for both texts: the title gets this many lines and the details twice as many,
  // so 1 gives one and two.
  const lines = useTextLines(1);
  // Empty without a route; the title then falls back to the likes of `Sector 2` in the placeholder
  // colour, and the round mark turns neutral.
  const route = sectorRoute(sector);
  const schedule = sectorSchedule(sector);
  // Missing times are put into words, so the spoken label carries them too and not just the
  // warning colour.
  const details = joined([sector.flightNumber.trim(), schedule || 'Times not set', sector.duration.trim()], ' · ');

  return (
    <Pressable
      role="button"
      aria-label={`Sector ${number}, ${route || 'route not set'}, ${details}. Edit`}
      className={`${ROW_FRAME} min-h-18 py-3 active:bg-surface-container-high ${useRowSurface()}`}
      onPress={() => {
        // Runs before the sheet opens, so a field of the editor that still has the focus does not
        // leave its keyboard up.
        Keyboard.dismiss();
        onPress();
      }}
    >
      <View className="min-w-10 items-center">
        <RoundMark mark={number} neutral={!route} />
      </View>
      <View className="flex-1">
        <View className="flex-row items-center gap-1">
          {sectorProblems(sector, previousArrival).length > 0 && (
            <MaterialIcon name="warning-amber" size={16} color={warning} />
          )}
          <Text
            numberOfLines={lines}
            className={`type-title-md shrink ${route ? 'text-on-surface' : 'text-placeholder'}`}
          >
            {route || `Sector ${number}`}
          </Text>
        </View>
        <Text numberOfLines={2 * lines} className={`type-body-md ${TONE_TEXT[schedule ? 'muted' : 'warning']}`}>
          {details}
        </Text>
      </View>
    </Pressable>
  );
}
