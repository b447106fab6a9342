import type { FlightLine } from '@/models/flights/FlightLine';
import { withLineAfter, withLineMoved } from '@/models/line/keyedLines';

const placeOf = (flights: readonly FlightLine[], key: string) => flights.findIndex((flight) => flight.key === key);

export const withFlightMoved = <Line extends FlightLine>(flights: readonly Line[], key: string, step: number): Line[] =>
  withLineMoved(flights, placeOf(flights, key), step);

/** The copy after the flight with that key, or at the end. */
export function withFlightAfter<Line extends FlightLine>(flights: readonly Line[], key: string, copy: Line): Line[] {
  const place = placeOf(flights, key);
  return place < 0 ? [...flights, copy] : withLineAfter(flights, place, copy);
}

export type OpenFlight<Line> = { flight: Line; isNew: boolean };

/** Where the open flight stands among how many; a new one is counted. */
export function placeInList(flights: readonly FlightLine[], { flight, isNew }: OpenFlight<FlightLine>) {
  return isNew
    ? { index: flights.length, total: flights.length + 1 }
    : { index: Math.max(0, placeOf(flights, flight.key)), total: flights.length };
}

/** What a tab hands to its flight sheet. The sheet saves before it moves or duplicates, and closes itself last. */
export interface FlightSheetProps<Line extends FlightLine> extends OpenFlight<Line> {
  index: number;
  total: number;
  currency: string;
  defaultMarkup: number | null;
  onSave: (flight: Line) => void;
  onRemove: (key: string) => void;
  onDuplicate: (flight: Line) => void;
  onMove: (key: string, step: -1 | 1) => void;
  onClose: () => void;
}
