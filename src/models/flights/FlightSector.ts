import type { WallClockDateTime } from '@/core/dates/wallClock';

export type FlightPlace = { code: string; city: string };

/** One leg of a flight. Its times are those on the clocks of the airport where they happen. */
export type FlightSector = {
  origin: FlightPlace;
  destination: FlightPlace;
  departureDateTime: WallClockDateTime;
  arrivalDateTime: WallClockDateTime;
  flightNumber: string;
  duration: string;
};

export type StoredPlace = { [Field in keyof FlightPlace]?: string | null };

/** A sector as stored: any field may be missing. */
export type StoredSector = {
  [Field in keyof FlightSector]?: (FlightSector[Field] extends string ? string : StoredPlace) | null;
};

export function emptySegment(): FlightSector {
  return {
    origin: { code: '', city: '' },
    destination: { code: '', city: '' },
    departureDateTime: '',
    arrivalDateTime: '',
    flightNumber: '',
    duration: '',
  };
}

/** The way back, still without times. */
export function returnSector(sector: FlightSector): FlightSector {
  return { ...emptySegment(), origin: { ...sector.destination }, destination: { ...sector.origin } };
}

export function sectorHasContent(sector: StoredSector): boolean {
  const { origin, destination, departureDateTime, arrivalDateTime, flightNumber, duration } = sector;
  const typed = [origin?.code, origin?.city, destination?.code, destination?.city, flightNumber, duration];
  return Boolean(departureDateTime || arrivalDateTime) || typed.some((text) => text?.trim());
}
