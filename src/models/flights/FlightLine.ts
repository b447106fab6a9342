import { lineKey } from '../line/lineKey';
import { type PartyCounts, seatedPax } from '../line/PartyCounts';
import { emptySegment, type FlightSector, type StoredPlace, type StoredSector } from './FlightSector';
import type { CabinClass, TripType } from './flightOptions';

/** A flight of a package, priced by the ticket. A stored flight keeps its further fields. */
export type FlightLine = {
  key: string;
  tripType: TripType;
  airlineName: string;
  airlineCode: string;
  cabinClass: CabinClass;
  /** The booking record locator. */
  pnr: string;
  bookingReference: string;
  /** In the order they are flown. */
  segments: FlightSector[];
  baggage: { cabin: string; checkIn: string };
  /** The trip day from 1, or the empty text while the flight has none. */
  dayNumber: number | '';
  description: string;
  /** Rich text. */
  notes: string;
  /** The customer can leave it out. */
  isOptional: boolean;
  /** Tickets. */
  quantity: number;
  costPrice: string;
  sellingPrice: string;
};

/** A flight as a package option stores it, with prices as texts or numbers. */
export type StoredFlight = {
  _id?: string;
  id?: string | number;
  segments?: readonly StoredSector[] | null;
  baggage?: { cabin?: string | null; checkIn?: string | null } | null;
  dayNumber?: number | string | null;
  quantity?: number | string | null;
  costPrice?: number | string | null;
  sellingPrice?: number | string | null;
} & {
  [Field in 'tripType' | 'airlineName' | 'airlineCode' | 'cabinClass' | 'pnr' | 'bookingReference']?: string | null;
} & { description?: string | null; notes?: string | null; isOptional?: boolean | null };

export function newFlight(pax: PartyCounts): FlightLine {
  return {
    key: lineKey(),
    tripType: 'one_way',
    airlineName: '',
    airlineCode: '',
    cabinClass: 'economy',
    pnr: '',
    bookingReference: '',
    segments: [emptySegment()],
    baggage: { cabin: '', checkIn: '' },
    dayNumber: '',
    description: '',
    notes: '',
    isOptional: false,
    quantity: Math.max(1, seatedPax(pax)),
    costPrice: '0',
    sellingPrice: '0',
  };
}

/** The stored record over the blank one; a field stored as null is as good as missing. */
function over<Blank extends object>(blank: Blank, stored: object | null | undefined): Blank {
  const merged = { ...blank, ...stored };
  for (const field of Object.keys(blank) as (keyof Blank)[]) merged[field] ??= blank[field];
  return merged;
}

function sectorFromStored(stored: StoredSector): FlightSector {
  const blank = emptySegment();
  const place = (at: StoredPlace | null | undefined) => over(blank.origin, at);
  return { ...over(blank, stored), origin: place(stored.origin), destination: place(stored.destination) };
}

export function flightFromStored(stored: StoredFlight): FlightLine {
  const blank = newFlight({ adults: 1, children: 0, infants: 0 });
  const day = Number(stored.dayNumber);
  return {
    ...over(blank, stored),
    key: blank.key,
    segments: stored.segments?.length ? stored.segments.map(sectorFromStored) : blank.segments,
    baggage: over(blank.baggage, stored.baggage),
    dayNumber: day > 0 ? day : '',
    isOptional: Boolean(stored.isOptional),
    quantity: Math.max(1, Number(stored.quantity) || 1),
    costPrice: String(stored.costPrice || '0'),
    sellingPrice: String(stored.sellingPrice || '0'),
  };
}

/** A copy that the service takes as a flight of its own. */
export function duplicateFlight<Line extends FlightLine>(flight: Line): Line {
  const copy: Line & { _id?: unknown; id?: unknown } = { ...flight, key: lineKey() };
  delete copy._id;
  delete copy.id;
  return copy;
}
