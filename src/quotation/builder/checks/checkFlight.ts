/*
 * Checks one flight of a package and reports what is missing or contradictory in its sectors,
 * fare, route and times. checkFlight decides which checks apply: a flight with neither price nor
 * filled sector is left mostly alone, while a price makes the fare, airline and airports matter.
 * It then walks the sectors in order and carries the last known time along, so that each sector is
 * compared with what came before. Findings go to the shared list in the scope, with a path to the
 * field and a readable label.
 */
import { MAX_LOCAL_TIME_REVERSAL_MS, wallClockDayKey, wallClockMs } from '@/core/dates/wallClock';
import { plural } from '@/core/text/plural';
import type { StoredSector } from '@/models/flights/FlightSector';
import { MIN_SECTORS, TRIP_TYPE_OPTIONS } from '@/models/flights/flightOptions';
import { flightRoute } from '@/models/flights/flightTexts';
import { seatedPax } from '@/models/line/PartyCounts';
import { toNum } from '@/models/line/toNum';
import type { FlightForm } from '../../document/PackageOption';
import { formatDayKey } from '../../document/schedule/scheduleDays';
import { type PackageScope, type Report, reportTo } from './ValidationIssue';

/**
 * A missing place, a missing code and one of blanks all become "", so callers can test for an
 * empty string alone.
 */
const codeOf = (place: StoredSector['origin']) => place?.code?.trim() ?? '';

/**
 * One of the airports, the flight number or the departure is enough. A sector with just an arrival
 * time does not count as filled.
 */
const isFilled = ({ origin, destination, flightNumber, departureDateTime }: StoredSector) =>
  Boolean(codeOf(origin) || codeOf(destination) || flightNumber?.trim() || departureDateTime);

/** "Konkan Air BOM → GOI". */
function nameOf({ airlineName }: FlightForm, sectors: readonly StoredSector[]): string {
  // Blank parts are left out, so a flight without an airline is named by its route. With neither,
  // the result is empty and checkFlight falls back to "Flight 1".
  return [airlineName?.trim(), flightRoute(sectors)].filter(Boolean).join(' ');
}

function checkSectorCount({ tripType }: FlightForm, filled: number, { error }: Report): void {
  // A blank trip type counts as one way. A type that is not among the options asks for a single
  // sector.
  const type = TRIP_TYPE_OPTIONS.find(({ value }) => value === (tripType || 'one_way'));
  const needed = type ? MIN_SECTORS[type.value] : 1;
  if (filled >= needed) return;
  // Several sectors may be missing from a multi-city flight, so it is told to add the next one;
  // the other types are told to add the return.
  const next = type?.value === 'multi_city' ? 'next' : 'return';
  error(
    'FLIGHT_SECTORS_INSUFFICIENT',
    '.segments',
    needed === 1
      ? 'Add where it flies from and to.'
      : `A ${type?.label ?? tripType} flight needs at least ${plural(needed, 'sector')}, but only ${filled} ${filled === 1 ? 'is' : 'are'} filled in. Add the ${next} sector, or change the trip type to One Way.`,
  );
}

function checkFare(flight: FlightForm, seated: number, { error, warn }: Report): void {
  // A quantity below 1 is an error and ends the comparison with the party. Otherwise 2 tickets for
  // 3 seated travellers bring a warning. A `seated` of 0 means that the party is unknown or empty,
  // and then nothing is compared.
  const quantity = toNum(flight.quantity);
  if (quantity < 1) {
    error('FLIGHT_QUANTITY_INVALID', '.quantity', 'Ticket quantity must be at least 1.');
  } else if (seated > 0 && seated !== quantity) {
    warn(
      'FLIGHT_QUANTITY_MISMATCH',
      '.quantity',
      `Priced for ${plural(quantity, 'ticket')} but the party is ${plural(seated, 'traveller')} (infants excluded). Airfare is per ticket — confirm this is intentional.`,
    );
  }
  // Without a selling price a ticket is sold for nothing, not at cost.
  if (toNum(flight.costPrice) > toNum(flight.sellingPrice)) {
    warn(
      'FLIGHT_SELLING_BELOW_COST',
      '.sellingPrice',
      'Selling price is below cost — this line loses money on every ticket.',
    );
  }
}

function checkRoute(sector: StoredSector, { error, warn }: Report): void {
  const from = codeOf(sector.origin);
  const to = codeOf(sector.destination);
  // The first test keeps two blank codes from passing as the same airport. With both blank neither
  // branch applies, and with one blank the route is incomplete, which is a warning.
  if (from && from === to) {
    error(
      'FLIGHT_SECTOR_SAME_AIRPORT',
      '.destination',
      `Origin and destination are both ${from}. Please correct the route.`,
    );
  } else if (Boolean(from) !== Boolean(to)) {
    warn(
      'FLIGHT_SECTOR_ROUTE_INCOMPLETE',
      '.origin',
      `Only one end of the route is filled in (${from || to}). Add the other airport so the sector reads correctly on the PDF.`,
    );
  }
}

/** The times are those on the clocks of each airport; `before` is the last one of the sectors before this. */
function checkTimes(
  sector: StoredSector,
  index: number,
  before: number | null,
  window: PackageScope['window'],
  { error, warn }: Report,
): void {
  const departure = wallClockMs(sector.departureDateTime);
  // Without a departure none of the checks below has anything to start from, so an arrival on its
  // own is not judged.
  if (departure === null) return;
  // How far the arrival lies before the departure, in milliseconds: leaving at 10:00 and landing
  // at 09:00 the same day gives one hour. A missing arrival gives 0 and passes. Up to and
  // including the limit it is a warning, as local clocks can run backwards across the date line,
  // and beyond it an error.
  const backwards = departure - (wallClockMs(sector.arrivalDateTime) ?? departure);
  if (backwards > MAX_LOCAL_TIME_REVERSAL_MS) {
    error(
      'FLIGHT_SECTOR_TIMES_REVERSED',
      '.arrivalDateTime',
      'Arrival is before departure. Check the dates — an overnight flight arrives on a later date.',
    );
  } else if (backwards > 0) {
    warn(
      'FLIGHT_SECTOR_TIMES_REVERSED',
      '.arrivalDateTime',
      'Arrival is earlier than departure in local time. That is only right for a flight crossing the date line — otherwise the arrival date should be the next day.',
    );
  }
  // `index` counts from 0, so it equals the number of the sector before this one as the user sees
  // it: at index 1 the message names Sector 1. Leaving at the very minute of the last arrival is
  // allowed.
  if (before !== null && departure < before) {
    error(
      'FLIGHT_SECTORS_OUT_OF_ORDER',
      '.departureDateTime',
      `Departs before Sector ${index} has arrived. Sectors must run in chronological order.`,
    );
  }
  const day = wallClockDayKey(sector.departureDateTime);
  // The first and the last day both belong to the trip. Without a known window the check is
  // skipped.
  if (window && (day < window.first || day > window.last)) {
    warn(
      'FLIGHT_SECTOR_OUTSIDE_TRIP',
      '.departureDateTime',
      `Departs ${formatDayKey(day)}, which is outside the trip dates. Please verify the date.`,
    );
  }
}

export function checkFlight(flight: FlightForm, index: number, scope: PackageScope): void {
  const { findings, party, tripDays, window } = scope;
  const sectors = flight.segments ?? [];
  const numbered = `Flight ${index + 1}`;
  const name = nameOf(flight, sectors) || numbered;
  // Builds reports for the flight or a part of it. The second sector of the first flight gets a
  // path ending in ".flights[0].segments[1]" and a label ending in "> Sector 2".
  const reportAs = (label: string, part = '') =>
    reportTo(findings, 'Flights', `${scope.path}.flights[${index}]${part}`, `${scope.name} > ${label}`);
  const report = reportAs(name);
  // One amount above zero is enough, so a cost without a selling price still counts as priced and
  // is compared in checkFare.
  const isPriced = toNum(flight.costPrice) > 0 || toNum(flight.sellingPrice) > 0;
  const filled = sectors.filter(isFilled).length;

  if (isPriced || filled > 0) checkSectorCount(flight, filled, report);
  if (isPriced) {
    // An unknown party is passed on as 0, which switches off the comparison with the ticket count.
    checkFare(flight, party ? seatedPax(party) : 0, report);
  } else if (filled > 0) {
    report.warn(
      'FLIGHT_UNPRICED',
      '.costPrice',
      'No fare yet. Enter the fare before sending — a flight at zero is free to the customer.',
    );
  }
  if (isPriced && !flight.airlineName?.trim()) {
    // Uses the number and not the name, because without an airline the name would be no more than
    // the route.
    reportAs(numbered).warn(
      'FLIGHT_AIRLINE_MISSING',
      '.airlineName',
      "Airline name is blank. It appears on the customer PDF and the traveller's voucher.",
    );
  }
  const day = toNum(flight.dayNumber);
  // Day 6 of a five-day trip is warned of. With no trip length known, or no day set, nothing is
  // said.
  if (tripDays && day > tripDays) {
    report.warn(
      'FLIGHT_DAY_EXCEEDS_TRIP',
      '.dayNumber',
      `Mapped to Day ${day} but the trip is only ${tripDays} days long.`,
    );
  }

  // The latest time known so far. It is updated after the check, or a sector would be compared
  // with its own times. The arrival is preferred, then the departure, and a sector without either
  // keeps the earlier value, so a gap does not break the chain.
  let before: number | null = null;
  for (const [place, sector] of sectors.entries()) {
    const sectorReport = reportAs(`${name} > Sector ${place + 1}`, `.segments[${place}]`);
    if (isPriced) checkRoute(sector, sectorReport);
    // Times are checked even on a flight without a price, unlike the route.
    checkTimes(sector, place, before, window, sectorReport);
    before = wallClockMs(sector.arrivalDateTime) ?? wallClockMs(sector.departureDateTime) ?? before;
  }
  // One departure among the sectors is enough to silence this. A priced flight with no sectors at
  // all is left to the sector count.
  if (isPriced && sectors.length > 0 && !sectors.some(({ departureDateTime }) => departureDateTime)) {
    report.warn(
      'FLIGHT_NO_DEPARTURE_TIMES',
      '.segments',
      'No departure times entered. Without them the flight cannot be placed on the itinerary or a voucher.',
    );
  }
}
