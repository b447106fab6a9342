import { useState } from 'react';
import type { FlightLine } from '@/models/flights/FlightLine';
import { flightLabel, notesText } from '@/models/flights/flightTexts';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { departureDayNumber, notesToKeep } from '@/quotation/editors/flights/flightEdits';
import type { FlightSheetProps } from '@/quotation/editors/flights/flightList';
import { SectorGroup } from '@/quotation/editors/flights/SectorGroup';
import { LineActions } from '@/quotation/editors/lines/LineActions';
import { dialog } from '@/ui/dialog/dialog';
import { ThingsToCheck } from '@/ui/editor/ThingsToCheck';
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
      dialog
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
        <LineActions
          {...{ index, total }}
          moveLabels={['Move up', 'Move down']}
          removeLabel="Delete this flight"
          onMove={move}
          onDuplicate={() => save(onDuplicate)}
          onRemove={askToDelete}
        />
      )}
    </Sheet>
  );
}
