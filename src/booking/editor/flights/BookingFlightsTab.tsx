import { useState } from 'react';
import { formatWallDayDate } from '@/core/dates/wallClock';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { cabinLabel } from '@/models/flights/flightOptions';
import { flightLabel } from '@/models/flights/flightTexts';
import { describeParty } from '@/models/line/describeParty';
import { withLine, withoutLine } from '@/models/line/keyedLines';
import { seatedPax } from '@/models/line/PartyCounts';
import { tripDayCount } from '@/models/line/tripDays';
import { undoneLines } from '@/models/line/undoneLines';
import { useQuotationRules } from '@/quotation/data/builder/agencyQueries';
import { type OpenFlight, placeInList, withFlightAfter, withFlightMoved } from '@/quotation/editors/flights/flightList';
import { IntroRow } from '@/quotation/editors/lines/IntroRow';
import { CoverageCard } from '@/quotation/editors/price/CoverageCard';
import { ActionRow } from '@/ui/rows/ActionRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { TopFirst } from '@/ui/screen/TopFirst';
import { warningOfBilled } from '../frame/BilledByChange';
import type { BookingTabProps } from '../frame/BookingTabProps';
import { formList } from '../frame/FormList';
import { RemovedByAmendment } from '../frame/RemovedByAmendment';
import { supplierSummary } from '../frame/supplierBadge';
import { dayTitle, tripFacts } from '../frame/tripFacts';
import { type Clearing, useFormList } from '../frame/useFormList';
import { BookingFlightSheet } from './BookingFlightSheet';
import {
  type BookingFlightRow,
  duplicateBookingFlight,
  flightStats,
  flightsFromForm,
  flightsOf,
  newBookingFlight,
} from './bookingFlightRows';
import { FlightPass, type FlightPassProps } from './FlightPass';
import { flightIssues } from './flightIssues';

const FLIGHTS = formList('selectedPackage.flights', flightsFromForm, flightsOf, undoneLines);

const clearing = (count: number): Clearing => ({
  title: count === 1 ? 'Remove the flight?' : 'Remove all flights?',
  message: `${plural(count, 'flight')}, with ${count === 1 ? 'its' : 'their'} sectors, PNRs, e-ticket numbers and fares, come off this booking when you update it. You can undo it straight afterwards.`,
  keep: 'Keep them',
  clear: 'Remove all',
  done: count === 1 ? 'Flight removed' : 'All flights removed',
});

/** The booking's flights as boarding passes, and how far their ticketing has come. */
export function FlightsTab({ form, set, latest, booking, currency }: BookingTabProps) {
  const [flights, list] = useFormList(FLIGHTS, { form, set, latest });
  const [open, setOpen] = useState<OpenFlight<BookingFlightRow> | null>(null);
  const defaultMarkup = useQuotationRules().data?.defaultMarkupPercent ?? null;
  const trip = tripFacts(form, booking);
  const partySize = seatedPax(trip.pax);
  const { flights: count, sectors, tickets, sell, cost, ticketed } = flightStats(flights);
  const counts = [plural(sectors, 'sector'), plural(tickets, 'ticket')];
  const suppliers = supplierSummary(flights);
  const clearAll = {
    label: 'Clear all',
    hint: 'Removes every flight on this booking',
    onPress: () => list.clear(warningOfBilled(clearing(count), flights, 'flight'), () => []),
  };

  return (
    <>
      <RowGroup
        title={count > 0 ? `Flights · ${plural(count, 'flight')}` : 'Flights'}
        action={count > 0 ? clearAll : undefined}
        footer={partySize > 0 && `Ticketing for ${describeParty(trip.pax)}. The party is set on Overview.`}
      >
        {count > 0 ? (
          <CoverageCard
            {...{ sell, cost, currency }}
            caption="Air travel"
            counts={counts.join(' · ')}
            spoken={`Flights: ${joined([plural(count, 'flight'), ...counts])}`}
            coverage={{ covered: ticketed, total: count, noun: 'flight', suffix: 'ticketed' }}
            note={suppliers && `Suppliers: ${suppliers}`}
          />
        ) : (
          <IntroRow
            icon="flight"
            text="Optional — add a flight only if the trip includes air travel, with its sectors, PNR, fare and e-tickets."
          />
        )}
        <ActionRow
          icon="add"
          label={count > 0 ? 'Add another flight' : 'Add a flight'}
          onPress={() => setOpen({ flight: newBookingFlight(trip.pax), isNew: true })}
        />
      </RowGroup>
      <TopFirst inSight={2}>
        {flights.map((flight, index) => (
          <PassGroup
            key={flight.key}
            {...{ flight, index, currency, partySize }}
            name={count === 1 ? 'Flight' : `Flight ${index + 1}`}
            tripDays={tripDayCount(trip.nights)}
            dayText={
              flight.dayNumber ? joined([`Day ${flight.dayNumber}`, dayTitle(form, flight.dayNumber)], ' · ') : ''
            }
            onOpen={setOpen}
          />
        ))}
      </TopFirst>
      <RemovedByAmendment
        lines={form.selectedPackage.flights}
        describe={(flight, index) => ({ name: flightLabel(flight, index), meta: cabinLabel(flight.cabinClass) })}
      />
      {open && (
        <BookingFlightSheet
          {...{ trip, currency, defaultMarkup }}
          {...open}
          {...placeInList(flights, open)}
          onSave={(flight) => list.change((now) => withLine(now, flight))}
          onMove={(key, step) => list.change((now) => withFlightMoved(now, key, step))}
          onDuplicate={(flight) => {
            list.change((now) => withFlightAfter(now, flight.key, duplicateBookingFlight(flight)));
            snackbar('Flight duplicated — without its PNR and e-tickets');
          }}
          onRemove={(key) => list.undoable('Flight removed', (now) => withoutLine(now, key))}
          onClose={() => setOpen(null)}
        />
      )}
    </>
  );
}

interface PassGroupProps extends Omit<FlightPassProps, 'issue' | 'onPress'> {
  name: string;
  partySize: number;
  tripDays: number;
  onOpen: (open: OpenFlight<BookingFlightRow>) => void;
}

function PassGroup({ name, partySize, tripDays, onOpen, ...pass }: PassGroupProps) {
  const { flight } = pass;
  const [issue, ...more] = flightIssues(flight, partySize, tripDays);
  const departure = flight.segments.find(({ departureDateTime }) => departureDateTime)?.departureDateTime;

  return (
    <RowGroup title={joined([name, formatWallDayDate(departure)], ' · ')}>
      <FlightPass {...pass} issue={issue} onPress={() => onOpen({ flight, isNew: false })} />
      {!!issue && (
        <NoticeRow
          icon="warning-amber"
          tone="warning"
          text={issue}
          supporting={more.length > 0 ? `And ${plural(more.length, 'more thing')} to check in the flight.` : null}
        />
      )}
    </RowGroup>
  );
}
