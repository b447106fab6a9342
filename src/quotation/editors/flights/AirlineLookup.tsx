/*
 * Adapts the airline search to LookupSheet: matches become its options, and the outcome goes back
 * as a partial flight line for the parent to merge. A picked airline sends its name and code
 * together.
 */
import type { FlightLine } from '@/models/flights/FlightLine';
import { searchAirlines } from '@/models/flights/searchAirlines';
import { LookupSheet } from './LookupSheet';

type Airline = Pick<FlightLine, 'airlineName' | 'airlineCode'>;

export interface AirlineLookupProps {
  flight: Airline;
  onChange: (airline: Partial<Airline>) => void;
  onClose: () => void;
}

/**
 * The name goes in as the title because LookupSheet compares code and title with the query to
 * decide whether to offer the text as typed.
 */
const airlineOptions = (text: string) =>
  searchAirlines(text, 12).map(({ code, name }) => ({ key: code, code, title: name }));

export const AirlineLookup = ({ flight, onChange, onClose }: AirlineLookupProps) => (
  <LookupSheet
    title="Airline"
    placeholder="Airline name or code"
    initialQuery={flight.airlineName}
    currentCode={flight.airlineCode}
    search={airlineOptions}
    emptyHint="Type a name like IndiGo, or a code like 6E."
    typedLabel={(text) => `Use “${text}”`}
    onPick={({ title, code }) => onChange({ airlineName: title, airlineCode: code })}
    onTyped={(airlineName) => onChange({ airlineName })}
    onClose={onClose}
  />
);
