/*
 * Turns a stored flight line into the short texts, counts and amounts that a view of flights
 * shows. Stored text is mostly passed through `trimmed`, so an unusable value becomes an empty
 * string that a later step can drop or replace. Ticket counts and both money totals rest on
 * `quantityOf`, which keeps them in step with each other. `summariseFlights` builds the totals
 * that `describeFlights` puts into words, while `flightFacts` gathers the labelled details of a
 * single flight.
 */
import { wallClockDate } from '@/core/dates/wallClock';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { cabinLabel } from '@/models/flights/flightOptions';
import { everyStop } from '@/models/flights/flightTexts';
import { entriesOf } from '@/models/line/entriesOf';
import { leadingAmount } from '@/models/package/packageCost';
import type { BookingFlightSegment as StoredSector } from '@/records/bookings/BookingPackage';

import { dotted } from '../lines/dotted';
import { type Earnings, earningsOf, sumOver } from '../lines/lineMoney';
import type { ViewedFlight } from '../lines/ViewedPackage';
import { passDate } from './flightJourneys';

const TRIP_TYPE_LABEL: Readonly<Record<string, string>> = {
  one_way: 'One way',
  round_trip: 'Round trip',
  multi_city: 'Multi-city',
};

/**
 * Anything but a string, a stored number included, becomes an empty string, so callers can test
 * the result for truth alone.
 */
const trimmed = (text: unknown) => (typeof text === 'string' ? text.trim() : '');

export const tripTypeLabel = ({ tripType }: ViewedFlight): string => TRIP_TYPE_LABEL[tripType ?? ''] ?? '';

/** "IndiGo (6E)", or whichever of the two is known. */
export function airlineOf({ airlineName, airlineCode }: ViewedFlight): string {
  // A blank code has to stay an empty string, or the line below would wrap it into "()".
  const code = trimmed(airlineCode);
  return joined([airlineName, code && `(${code})`], ' ');
}

export const titleOf = (flight: ViewedFlight): string => airlineOf(flight) || 'Flight';

export const segmentsOf = ({ segments }: ViewedFlight): StoredSector[] => entriesOf(segments);

export function endpointOf(sector: StoredSector, side: 'origin' | 'destination'): { code: string; city: string } {
  // An unknown code shows as a dash, while an unknown city stays empty so that a caller can leave
  // it out.
  return { code: trimmed(sector[side]?.code) || '—', city: trimmed(sector[side]?.city) };
}

export const describeJourney = (flight: ViewedFlight): string => everyStop(segmentsOf(flight));

/**
 * The first stored sector decides the date, so the order of `segments` matters here.
 */
export const departureDateOf = (flight: ViewedFlight): string =>
  passDate(wallClockDate(segmentsOf(flight)[0]?.departureDateTime));

/**
 * A day of zero, a missing one and one that is not a number all give an empty string.
 */
export const tripDayOf = ({ dayNumber }: ViewedFlight): string => (Number(dayNumber) ? `Day ${dayNumber}` : '');

/** "20 kg + 7 kg"; a cabin allowance alone says what it is for. */
export function describeBaggage({ baggage }: ViewedFlight): string {
  const checkIn = trimmed(baggage?.checkIn);
  const cabin = trimmed(baggage?.cabin);
  return checkIn ? joined([checkIn, cabin], ' + ') : cabin && `Cabin bag ${cabin}`;
}

export const ticketNumbersOf = ({ ticketNumbers }: ViewedFlight): string[] =>
  entriesOf(ticketNumbers).map(trimmed).filter(Boolean);

export function quantityOf({ quantity }: ViewedFlight): number {
  const tickets = Number(quantity);
  // Zero, negative and unreadable quantities count as one ticket, so that a price is never
  // multiplied away: "3" gives 3, and 0 gives 1.
  return Number.isFinite(tickets) && tickets > 0 ? tickets : 1;
}

/** As many tickets are paid for as are sold. */
export const lineCost = (flight: ViewedFlight): number => leadingAmount(flight.costPrice) * quantityOf(flight);

export const lineSelling = (flight: ViewedFlight): number => leadingAmount(flight.sellingPrice) * quantityOf(flight);

export type FlightSummary = Earnings & { flights: number; sectors: number; tickets: number };

export function summariseFlights(flights: readonly ViewedFlight[]): FlightSummary {
  // With leading costs of 100 for two tickets and 50 for a flight without a quantity, the cost is
  // 250 and the tickets are 3.
  return {
    flights: flights.length,
    sectors: flights.flatMap(segmentsOf).length,
    tickets: sumOver(flights, quantityOf),
    ...earningsOf(sumOver(flights, lineCost), sumOver(flights, lineSelling)),
  };
}

export function describeFlights({ flights, sectors, tickets }: FlightSummary): string {
  return dotted(plural(flights, 'flight'), sectors > 0 && plural(sectors, 'sector'), plural(tickets, 'ticket'));
}

/** `mono` marks the codes that are read out letter by letter. */
export type FlightFact = { label: string; value: string; mono?: boolean };

export function flightFacts(flight: ViewedFlight): FlightFact[] {
  // The order here is the order shown. The closing filter drops empty values, so a source has to
  // give an empty string, not a dash, for what is unknown.
  return [
    { label: 'PNR', value: trimmed(flight.pnr), mono: true },
    { label: 'Tickets', value: plural(quantityOf(flight), 'ticket') },
    { label: 'Cabin', value: cabinLabel(flight.cabinClass) },
    { label: 'Baggage', value: describeBaggage(flight) },
    { label: 'Day', value: tripDayOf(flight) },
    { label: 'Booking ref.', value: trimmed(flight.bookingReference), mono: true },
    { label: 'Booked via', value: trimmed(flight.provider) },
  ].filter(({ value }) => value !== '');
}
