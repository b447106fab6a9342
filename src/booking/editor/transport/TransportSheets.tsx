import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { dayDate } from '@/models/transport/dayRows';
import { duplicateTransport, isFleet, newTransport } from '@/models/transport/TransportLine';
import { useQuotationRules } from '@/quotation/data/builder/agencyQueries';
import { AddTransportSheet } from '@/quotation/editors/transport/AddTransportSheet';
import { DayNoteSheet } from '@/quotation/editors/transport/DayNoteSheet';
import { TransportSheet } from '@/quotation/editors/transport/sheet/TransportSheet';
import {
  copyDay,
  startingOn,
  withNote,
  withRemovedLine,
  withSavedLine,
} from '@/quotation/editors/transport/TransportPlan';

import { BilledByChange, isBilledByChange, STAYS_BILLED } from '../frame/BilledByChange';
import type { BookingTabProps } from '../frame/BookingTabProps';
import { tripFacts } from '../frame/tripFacts';
import type { ListActs } from '../frame/useFormList';
import { asNewBookingLine, type BookingLine } from './BookingLineMeta';
import type { BookingPlan } from './bookingPlan';
import { CopyDaySheet } from './CopyDaySheet';
import { hasHistory, removeDetail } from './lineHistory';
import { OnTheBooking } from './OnTheBooking';

export type OpenSheet =
  { kind: 'add' | 'note' | 'copy'; day: number } | { kind: 'line'; line: BookingLine; isNew: boolean };

export interface TransportSheetsProps extends Pick<BookingTabProps, 'form' | 'booking' | 'currency'> {
  sheet: OpenSheet;
  plan: BookingPlan;
  list: ListActs<BookingPlan>;
  onOpen: (sheet: OpenSheet) => void;
  onClose: () => void;
}

const copyOf = (line: BookingLine) => asNewBookingLine(duplicateTransport(line));

/** The one sheet that is open over the transport tab. */
export function TransportSheets({ sheet, plan, list, form, booking, currency, onOpen, onClose }: TransportSheetsProps) {
  const defaultMarkup = useQuotationRules().data?.defaultMarkupPercent ?? null;
  const trip = tripFacts(form, booking);
  const { itinerary } = form;
  const isBilled = sheet.kind === 'line' && isBilledByChange(sheet.line._bookingMeta.asStored);
  return (
    <>
      {sheet.kind === 'add' && (
        <AddTransportSheet
          day={sheet.day}
          date={dayDate(trip.startDate, sheet.day)}
          onPick={(mode) =>
            onOpen({ kind: 'line', line: asNewBookingLine(newTransport(trip, sheet.day, mode)), isNew: true })
          }
          onClose={onClose}
        />
      )}
      {sheet.kind === 'note' && (
        <DayNoteSheet
          subject="booking"
          day={sheet.day}
          value={plan.notes[sheet.day] ?? ''}
          hasLines={startingOn(plan, sheet.day).length > 0}
          onSave={(text) => list.change((now) => withNote(now, sheet.day, text))}
          onClose={onClose}
        />
      )}
      {sheet.kind === 'copy' && (
        <CopyDaySheet
          {...{ plan, trip, itinerary }}
          day={sheet.day}
          onPick={(target) =>
            list.undoable(`Day ${sheet.day} copied to day ${target}`, (now) => copyDay(now, sheet.day, target, copyOf))
          }
          onClose={onClose}
        />
      )}
      {sheet.kind === 'line' && (
        <TransportSheet
          {...{ currency, defaultMarkup }}
          subject="booking"
          draft={trip}
          line={sheet.line}
          isNew={sheet.isNew}
          bookingNumber={booking.bookingNumber}
          aside={
            <>
              {isBilled && <BilledByChange />}
              <OnTheBooking meta={sheet.line._bookingMeta} exchangeable={isFleet(sheet.line) && !isBilled} />
            </>
          }
          // The change bills this very line, and another vehicle would be billed beside it.
          fixedVehicle={isBilled && 'This cab came with a change. Take it off and add the new one under Changes.'}
          undoable={!hasHistory(sheet.line._bookingMeta) && !isBilled}
          removeDetail={joined([removeDetail(sheet.line._bookingMeta), isBilled && STAYS_BILLED], ' ')}
          onSave={(line) => {
            // What supplier, driver and vouchers say is true of the former vehicle alone.
            const isSame = line.vehicleId === sheet.line.vehicleId;
            list.change((now) => withSavedLine(now, isSame ? line : asNewBookingLine(line)));
          }}
          onRemove={(key) => list.undoable('Transport removed', (now) => withRemovedLine(now, key))}
          onDuplicate={(line) => {
            list.change((now) => withSavedLine(now, copyOf(line)));
            snackbar('Transport duplicated');
          }}
          onClose={onClose}
        />
      )}
    </>
  );
}
