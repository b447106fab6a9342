import { useState } from 'react';
import { joined } from '@/core/text/joined';
import { tripDayCount } from '@/models/line/tripDays';
import { dayRows } from '@/models/transport/dayRows';
import { TransportDay } from '@/quotation/editors/transport/TransportDay';
import { clearDay, EMPTY_PLAN, startingOn, undonePlan } from '@/quotation/editors/transport/TransportPlan';
import { TransportSummary } from '@/quotation/editors/transport/TransportSummary';

import { isBilledByChange, warningOfBilled } from '../frame/BilledByChange';
import type { BookingTabProps } from '../frame/BookingTabProps';
import { formList } from '../frame/FormList';
import { RemovedByAmendment } from '../frame/RemovedByAmendment';
import { supplierSummary } from '../frame/supplierBadge';
import { dayTitle, tripFacts } from '../frame/tripFacts';
import { type Clearing, useFormList } from '../frame/useFormList';
import type { BookingLine } from './BookingLineMeta';
import { type BookingPlan, planFromForm, transportationOf } from './bookingPlan';
import { LineRow } from './LineRow';
import { hasHistory } from './lineHistory';
import { type OpenSheet, TransportSheets } from './TransportSheets';

const TRANSPORT = formList('selectedPackage.transportation', planFromForm, transportationOf, undonePlan);

const NOTES_FOOTER =
  'A line sits on the day it starts. A note is kept with the day’s lines, so a day with none keeps no note.';

const CLEARING_ALL: Clearing = {
  title: 'Clear all transportation?',
  message:
    'Every transport line and every day note is removed from this booking. Supplier status, driver details and voucher history on those lines go with them. You can undo it straight afterwards.',
  keep: 'Keep it',
  clear: 'Clear all',
  done: 'All transport cleared',
};

const clearingDay = (day: number, withHistory: number): Clearing => ({
  title: `Clear day ${day}?`,
  message: joined(
    [
      withHistory === 1 &&
        '1 line carries a supplier status, driver or voucher, which go with it when you update the booking.',
      withHistory > 1 &&
        `${withHistory} lines carry a supplier status, driver or voucher, which go with them when you update the booking.`,
      'You can undo it straight afterwards.',
    ],
    ' ',
  ),
  keep: 'Keep it',
  clear: 'Clear day',
  done: `Day ${day} cleared`,
});

const storedOf = ({ _bookingMeta }: BookingLine) => _bookingMeta.asStored;

export function TransportTab({ form, set, latest, booking, currency }: BookingTabProps) {
  const [plan, list] = useFormList(TRANSPORT, { form, set, latest });
  const [sheet, setSheet] = useState<OpenSheet | null>(null);
  const { tripDetails, itinerary } = form;
  const { nights, startDate } = tripFacts({ tripDetails }, booking);
  const tripDays = tripDayCount(nights);
  const rows = dayRows({ transport: plan.lines, nights });
  const suppliers = supplierSummary(plan.lines.map((line) => line._bookingMeta));
  const add = (day: number) => setSheet({ kind: 'add', day });

  const clear = (day: number) => {
    const lines = startingOn(list.current(), day);
    const withHistory = lines.filter((line) => hasHistory(line._bookingMeta)).length;
    const clearing = warningOfBilled(clearingDay(day, withHistory), lines.map(storedOf), 'line');
    const step = (now: BookingPlan) => clearDay(now, day);
    if (withHistory > 0 || lines.map(storedOf).some(isBilledByChange)) list.clear(clearing, step);
    else list.undoable(clearing.done, step);
  };

  return (
    <>
      <TransportSummary
        {...{ nights, currency }}
        lines={plan.lines}
        note={suppliers && `Suppliers: ${suppliers}`}
        noDaysHint="Set the trip’s dates on Overview to plan it day by day."
        clearHint="Removes every transport line and day note on this booking"
        onClear={() => list.clear(warningOfBilled(CLEARING_ALL, plan.lines.map(storedOf), 'line'), () => EMPTY_PLAN)}
        onAdd={add}
      />
      {rows.map((row) => (
        <TransportDay
          key={row.day}
          {...{ row, startDate, tripDays }}
          note={plan.notes[row.day]}
          itineraryTitle={dayTitle({ itinerary }, row.day)}
          copyLabel="Copy to another day"
          footer={row.day === rows.length ? NOTES_FOOTER : undefined}
          onCopy={(day) => setSheet({ kind: 'copy', day })}
          onClear={clear}
          onNote={(day) => setSheet({ kind: 'note', day })}
          onAdd={add}
        >
          {row.lines.map((line) => (
            <LineRow
              key={line.key}
              {...{ line, tripDays, currency }}
              onPress={() => setSheet({ kind: 'line', line, isNew: false })}
            />
          ))}
        </TransportDay>
      ))}
      <RemovedByAmendment
        lines={form.selectedPackage.transportation}
        describe={(line) => ({ name: line.vehicleName || line.vehicleType, meta: `Day ${line.day}` })}
      />

      {sheet && (
        <TransportSheets
          {...{ sheet, plan, list, form, booking, currency }}
          onOpen={setSheet}
          onClose={() => setSheet(null)}
        />
      )}
    </>
  );
}
