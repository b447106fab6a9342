import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import type { StoredRoute } from '@/models/transport/TransportRoute';
import type {
  BookingAddOn,
  BookingFlight,
  BookingFlightSegment,
  BookingRoom,
  BookingStay,
  BookingTransportLine,
} from '@/records/bookings/BookingPackage';

// The views read the lines of a quotation like those of a booking on which no desk has left its marks yet.

/** A stored list, which may be missing or have holes. */
export type StoredList<Line> = readonly (Line | null | undefined)[] | null | undefined;

export type AmendmentMarks = Stored<{
  /** The change that added the line. */
  sourceAmendmentId: string;
  cancelledByAmendmentId: string;
  cancelledAt: string;
}>;

export type ViewedRoom = BookingRoom & Stored<{ roomImage: string }>;

export type ViewedStay = Omit<BookingStay, 'rooms'> &
  AmendmentMarks &
  Stored<{
    rooms: readonly ViewedRoom[];
    thumbnail: string;
    cancellationSchedule: { rules?: unknown };
  }>;

export type ViewedTransport = Omit<BookingTransportLine, 'route'> & AmendmentMarks & Stored<{ route: StoredRoute }>;

export type ViewedFlight = Omit<BookingFlight, 'segments' | 'dayNumber'> &
  AmendmentMarks &
  Stored<{ segments: StoredList<BookingFlightSegment>; dayNumber: number | string }>;

export type Markup = Stored<{ type: string; value: MoneyAmount; mode: string }>;

export type ViewedAddOn = Omit<BookingAddOn, 'markup'> &
  AmendmentMarks &
  Stored<{ markup: Markup; isOptional: boolean }>;

/** A list for each category; older packages keep one list. */
export type ViewedAddOns = Stored<Record<AddOnCategory, StoredList<ViewedAddOn>>> | StoredList<ViewedAddOn>;

export type ViewedPackage = Stored<{
  accommodations: StoredList<ViewedStay>;
  transportation: StoredList<ViewedTransport>;
  flights: StoredList<ViewedFlight>;
  additionalItems: ViewedAddOns;
  pricing: object;
}>;
