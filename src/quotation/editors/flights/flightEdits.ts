import { addDaysKey, type CalendarDayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import type { FlightLine } from '@/models/flights/FlightLine';
import { emptySegment, type FlightSector, returnSector } from '@/models/flights/FlightSector';
import { MIN_SECTORS, tripTypeLabel } from '@/models/flights/flightOptions';
import { notesHtml, notesText, sectorRoute } from '@/models/flights/flightTexts';
import { findAirline } from '@/models/flights/searchAirlines';
import { splitWallClock } from '@/models/flights/sectorTimes';
import { withoutLineAt } from '@/models/line/keyedLines';
import { type PartyCounts, seatedPax } from '@/models/line/PartyCounts';
import { tripDayCount, tripDays } from '@/models/line/tripDays';
import type { TripWindow } from './TypedTimes';

/** What a flight's sheet reads of the trip; the start date is empty while there is none. */
export type FlightTrip = { pax: PartyCounts; nights: number; startDate: CalendarDayKey };

const DAYS_WITHOUT_TRIP = 30;
export const MOST_TICKETS = 999;

export const tripWindow = ({ startDate, nights }: FlightTrip): TripWindow | undefined =>
  startDate ? { first: startDate, last: addDaysKey(startDate, nights) } : undefined;

/** A known code also names an airline that has no name yet. */
export function typedAirlineCode({ airlineName }: FlightLine, typed: string) {
  const airlineCode = typed.toUpperCase().slice(0, 3);
  return {
    airlineCode,
    airlineName: airlineName.trim() ? airlineName : (findAirline(airlineCode)?.name ?? airlineName),
  };
}

/** A flight always has a sector. */
export function withoutSector(segments: readonly FlightSector[], index: number): FlightSector[] {
  const left = withoutLineAt(segments, index);
  return left.length > 0 ? left : [emptySegment()];
}

/** The way back of a round trip that has only its way out so far. */
export function returnOffer({ tripType, segments }: FlightLine): FlightSector | null {
  const [out] = segments;
  const isOffered = tripType === 'round_trip' && segments.length === 1;
  return isOffered && out?.origin.code.trim() && out.destination.code.trim() ? returnSector(out) : null;
}

export const minimumSectors = ({ tripType }: FlightLine): number => MIN_SECTORS[tripType] ?? 1;

export function tooFewSectors(flight: FlightLine): string | null {
  const { tripType, segments } = flight;
  const filled = segments.filter((one) => sectorRoute(one) || one.flightNumber.trim() || one.departureDateTime).length;
  const minimum = minimumSectors(flight);
  if (filled === 0 || filled >= minimum) return null;
  const word = tripType === 'round_trip' ? 'return' : 'next';
  return `A ${tripTypeLabel(tripType)} flight needs at least ${minimum} sectors — add the ${word} sector, or change the trip type to One Way.`;
}

/** The day of the trip on which the sector departs; none outside the trip. */
export function departureDayNumber(sector: FlightSector, { startDate, nights }: FlightTrip): FlightLine['dayNumber'] {
  const { day } = splitWallClock(sector.departureDateTime);
  const number = startDate && day ? daysBetweenKeys(startDate, day) + 1 : 0;
  return number >= 1 && number <= tripDays(nights) ? number : '';
}

/** For the stepper of the itinerary day. A day beyond the trip can be lowered, but not raised. */
export function itineraryDay({ dayNumber }: FlightLine, nights: number) {
  const value = Number(dayNumber);
  const days = tripDayCount(nights);
  const placed =
    days > 0 && value > days ? `The trip is ${plural(days, 'day')} long` : 'Shown on that day of the itinerary';
  return {
    hint: value ? placed : 'Optional — places it on a day',
    stepper: {
      label: 'Itinerary day',
      value,
      max: Math.max(days || DAYS_WITHOUT_TRIP, value),
      format: (day: number) => (day ? `Day ${day}` : 'None'),
    },
  };
}

/** The offer to buy a ticket for everybody who takes a seat. */
export function partyMatch(pax: PartyCounts, tickets: number): { label: string; quantity: number } | null {
  const quantity = seatedPax(pax);
  if (quantity === 0 || quantity === tickets) return null;
  return {
    quantity,
    label: `Match the party (${quantity})${pax.infants > 0 ? ' — infants fly on their own fare' : ''}`,
  };
}

/** A price that was never entered is stored as "0" and shown as an empty field. */
export const shownPrice = (price: string): string => (price === '0' ? '' : price);

/** Notes are edited as plain text. Untouched, they keep the links and formats that the web gave them. */
export const notesToKeep = (stored: string, text: string): string =>
  text === notesText(stored) ? stored : notesHtml(text);
