import { useState } from 'react';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { flightMoney } from '@/models/flights/flightMoney';
import { flightLabel, notesText } from '@/models/flights/flightTexts';
import { seatedPax } from '@/models/line/PartyCounts';
import { tripDayCount } from '@/models/line/tripDays';
import { notesToKeep } from '@/quotation/editors/flights/flightEdits';
import type { FlightSheetProps } from '@/quotation/editors/flights/flightList';
import { SectorGroup } from '@/quotation/editors/flights/SectorGroup';
import { ArrangeLine } from '@/quotation/editors/lines/ArrangeLine';
import { dialog } from '@/ui/dialog/dialog';
import { Notice } from '@/ui/editor/Notice';
import { ThingsToCheck } from '@/ui/editor/ThingsToCheck';
import { showFirstError } from '@/ui/issues/showFirstError';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { Sheet } from '@/ui/sheet/Sheet';
import { BilledByChange, isBilledByChange, STAYS_BILLED } from '../frame/BilledByChange';
import { supplierBadge } from '../frame/supplierBadge';
import type { BookingTripFacts } from '../frame/tripFacts';
import { type BookingFlightRow, flightHasHistory } from './bookingFlightRows';
import { FareGroup } from './FareGroup';
import { FlightGroup } from './FlightGroup';
import { flightIssues } from './flightIssues';
import { TicketingGroup } from './TicketingGroup';
import { issuedTimeError, issuedToKeep, splitInstant, withTypedNumbers } from './ticketing';

/** Adds or edits a flight of the booking, on a copy. */
export function BookingFlightSheet(props: FlightSheetProps<BookingFlightRow> & { trip: BookingTripFacts }) {
  const { trip, flight, index, total, isNew, currency, defaultMarkup } = props;
  const { onSave, onRemove, onDuplicate, onMove, onClose } = props;
  const [working, setWorking] = useState(flight);
  const [notes, setNotes] = useState(() => notesText(flight.notes));
  const [issued, setIssued] = useState(() => splitInstant(flight.ticketedAt));
  const [typedNumbers, setTypedNumbers] = useState('');
  const change = (fields: Partial<BookingFlightRow>) => setWorking((now) => ({ ...now, ...fields }));
  const label = flightLabel(working, index);
  const isBilled = isBilledByChange(flight);

  const save = (next?: (saved: BookingFlightRow) => void) => {
    if (issuedTimeError(issued)) return showFirstError();
    const saved = {
      ...working,
      ticketNumbers: withTypedNumbers(working.ticketNumbers, typedNumbers),
      ticketedAt: issuedToKeep(flight.ticketedAt, issued),
      notes: notesToKeep(flight.notes, notes),
    };
    onSave(saved);
    next?.(saved);
    onClose();
  };
  const remove = () => {
    onRemove(flight.key);
    onClose();
  };
  const askToRemove = () =>
    dialog.alert(
      `Remove ${label}?`,
      joined(
        [
          'Its sectors, PNR, e-ticket numbers and fare are removed from this booking.',
          !!flight.supplierManagementId && 'Its supplier work order is retired when you update the booking.',
          isBilled && STAYS_BILLED,
        ],
        ' ',
      ),
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Remove', style: 'destructive', onPress: remove },
      ],
    );

  return (
    <Sheet
      visible
      dialog
      title={isNew ? 'Add a flight' : label}
      primary={{ label: isNew ? 'Add flight' : 'Save flight', onPress: () => save() }}
      onClose={onClose}
    >
      <ThingsToCheck issues={flightIssues(working, seatedPax(trip.pax), tripDayCount(trip.nights))} />
      {isBilled && <BilledByChange />}
      {flightHasHistory(flight) && <HistoryNotice flight={flight} />}
      <FlightGroup flight={working} nights={trip.nights} onChange={change} />
      <SectorGroup
        title={`Sectors · ${working.segments.length}`}
        hint="Times are local to each airport, as the ticket prints them."
        addLabel="Add a sector"
        flight={working}
        trip={trip}
        onChange={(step) => setWorking((now) => ({ ...now, segments: step(now.segments) }))}
      />
      <FareGroup {...{ currency, defaultMarkup }} flight={working} pax={trip.pax} onChange={change} />
      <TicketingGroup
        numbers={working.ticketNumbers}
        tickets={flightMoney(working).tickets}
        typed={typedNumbers}
        issued={issued}
        onNumbers={(ticketNumbers) => change({ ticketNumbers })}
        onTyped={setTypedNumbers}
        onIssued={setIssued}
      />
      <RowGroup title="Notes" footer="Fare rules, reissue conditions. Carried onto the supplier work order.">
        <InputRow
          icon="notes"
          label="Flight notes"
          placeholder="e.g. Non-refundable; date change ₹3,000 + fare difference"
          minInputHeight={72}
          maxLength={2000}
          value={notes}
          onChangeText={setNotes}
        />
      </RowGroup>
      {!isNew && (
        <ArrangeLine
          {...{ index, total }}
          noun="flight"
          onMove={(step) => save(({ key }) => onMove(key, step))}
          onDuplicate={() => save(onDuplicate)}
          onRemove={flight.supplierManagementId || isBilled ? askToRemove : remove}
        />
      )}
    </Sheet>
  );
}

/** What the desks have done for the flight, which no edit here takes away. */
function HistoryNotice({ flight }: { flight: BookingFlightRow }) {
  const { supplierManagementId: workOrder, vouchers } = flight;
  const badge = supplierBadge(flight);
  const lines = [
    badge ? `Supplier: ${badge.label.toLowerCase()}` : !!workOrder && 'A supplier work order is open for it',
    vouchers.length > 0 && `${plural(vouchers.length, 'voucher')} issued`,
  ];
  return (
    <Notice
      tone="info"
      icon="briefcase-outline"
      title="On this booking"
      lines={lines.filter((line) => line !== false)}
      remark={
        workOrder
          ? 'Kept as they are. A change to the fare, tickets or dates updates the supplier work order when you update the booking — nothing is sent to the supplier.'
          : 'Kept as they are when you change this flight.'
      }
    />
  );
}
