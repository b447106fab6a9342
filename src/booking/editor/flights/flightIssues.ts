/*
 * Collects the warnings shown for a flight as plain sentences, first those of its sectors in
 * travel order, then those of the flight as a whole. It changes nothing, and an empty list means
 * no check found anything.
 */
import { plural } from '@/core/text/plural';
import { flightMoney } from '@/models/flights/flightMoney';
import { tripTypeLabel } from '@/models/flights/flightOptions';
import { sectorRoute } from '@/models/flights/flightTexts';
import { sectorProblems } from '@/models/flights/sectorProblems';
import { minimumSectors } from '@/quotation/editors/flights/flightEdits';
import type { BookingFlightRow } from './bookingFlightRows';
import { numberedTickets } from './ticketing';

/** What is worth a second look in a flight. None of it keeps it from being saved. */
export function flightIssues(flight: BookingFlightRow, partySize: number, tripDays: number): string[] {
  const { segments, tripType, dayNumber } = flight;
  const { tickets, sellBelowCost } = flightMoney(flight);
  // Sectors without a route are left out, so a flight nobody has filled in yet gets no complaint
  // about having too few.
  const routed = segments.filter(sectorRoute).length;
  const minimum = minimumSectors(flight);
  const numbered = numberedTickets(flight);

  // Each sector is checked against the landing of the one before it; the first has none. The
  // "Sector 2:" prefix appears only when there are several to tell apart.
  const ofSectors = segments.flatMap((sector, index) =>
    sectorProblems(sector, segments[index - 1]?.arrivalDateTime).map((problem) =>
      segments.length > 1 ? `Sector ${index + 1}: ${problem}` : problem,
    ),
  );
  // Each entry is a sentence or false, and the false ones are filtered out at the end. A party
  // size or trip length of 0 switches its check off.
  const ofFlight = [
    routed > 0 &&
      routed < minimum &&
      `A ${tripTypeLabel(tripType).toLowerCase()} flight has at least ${minimum} sectors.`,
    sellBelowCost && 'Sells below what it costs.',
    partySize > 0 && tickets !== partySize && `${plural(tickets, 'ticket')} for a party of ${partySize}.`,
    numbered > tickets && `${plural(numbered, 'e-ticket number')} for ${plural(tickets, 'ticket')}.`,
    tripDays > 0 && Number(dayNumber) > tripDays && `Placed on day ${dayNumber} of a ${plural(tripDays, 'day')} trip.`,
  ];
  return [...ofSectors, ...ofFlight.filter((issue) => issue !== false)];
}
