import { useState } from 'react';
import { View } from 'react-native';
import type { FlightLine } from '@/models/flights/FlightLine';
import { flightLabel, notesText } from '@/models/flights/flightTexts';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { departureDayNumber, notesToKeep } from '@/quotation/editors/flights/flightEdits';
import type { FlightSheetProps } from '@/quotation/editors/flights/flightList';
import { SectorGroup } from '@/quotation/editors/flights/SectorGroup';
import { dialog } from '@/ui/dialog/dialog';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { ThingsToCheck } from '@/ui/editor/ThingsToCheck';
import { AssistChip } from '@/ui/fields/AssistChip';
import { NoteField } from '@/ui/fields/NoteField';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';
import { FareSection } from './FareSection';
import { FlightFields } from './FlightFields';

type Props = FlightSheetProps<FlightLine> & { draft: QuotationDraft; issues: readonly string[] };

/** Adds or edits a flight of the open package, on a copy. */
export function FlightSheet(props: Props) {
  const { draft, flight, index, total, isNew, currency, defaultMarkup, issues } = props;
  const { onSave, onRemove, onDuplicate, onMove, onClose } = props;
  const [working, setWorking] = useState(flight);
  const [notes, setNotes] = useState(() => notesText(flight.notes));
  const change = (fields: Partial<FlightLine>) => setWorking((now) => ({ ...now, ...fields }));
  const label = flightLabel(working, index);

  const save = (next?: (saved: FlightLine) => void) => {
    const saved = { ...working, notes: notesToKeep(flight.notes, notes) };
    onSave(saved);
    next?.(saved);
    onClose();
  };
  const move = (step: -1 | 1) => save(({ key }) => onMove(key, step));
  const askToDelete = () => {
    const sectors = working.segments.length;
    const remove = () => {
      onRemove(flight.key);
      onClose();
    };
    dialog.alert(
      `Delete ${label}?`,
      sectors > 1 ? `Its ${sectors} sectors and pricing go with it.` : 'Its sector and pricing go with it.',
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: remove },
      ],
    );
  };

  return (
    <Sheet
      visible
      title={isNew ? 'Add a flight' : label}
      primary={{ label: isNew ? 'Add flight' : 'Save flight', onPress: () => save() }}
      onClose={onClose}
    >
      <ThingsToCheck issues={issues} occasion="before this quotation goes out" />
      <FlightFields flight={working} nights={draft.nights} onChange={change} />
      <SectorGroup
        title="Sectors"
        hint="Times are local to each airport."
        addLabel="Add sector"
        flight={working}
        trip={draft}
        onChange={(step) => setWorking((now) => ({ ...now, segments: step(now.segments) }))}
        onSaved={(sector, place) => {
          if (place === 0 && !working.dayNumber) change({ dayNumber: departureDayNumber(sector, draft) });
        }}
      />
      <FareSection {...{ draft, currency, defaultMarkup }} flight={working} onChange={change} />
      <SheetField label="Notes" hint="Printed with the flight for the customer.">
        <NoteField
          label="Flight notes"
          placeholder="e.g. Web check-in opens 48 hours before departure"
          maxLength={2000}
          value={notes}
          onChangeText={setNotes}
        />
      </SheetField>
      {!isNew && (
        <View className="gap-3">
          <View className="flex-row flex-wrap justify-center gap-3">
            {index > 0 && <AssistChip icon="arrow-up" label="Move up" onPress={() => move(-1)} />}
            {index < total - 1 && <AssistChip icon="arrow-down" label="Move down" onPress={() => move(1)} />}
            <AssistChip icon="copy-outline" label="Duplicate" onPress={() => save(onDuplicate)} />
          </View>
          <RemoveLine label="Delete this flight" onPress={askToDelete} />
        </View>
      )}
    </Sheet>
  );
}
