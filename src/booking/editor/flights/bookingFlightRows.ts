import { duplicateFlight, type FlightLine, flightFromStored, newFlight } from '@/models/flights/FlightLine';
import { summariseFlights } from '@/models/flights/flightMoney';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { toNum } from '@/models/line/toNum';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import type { FormFlight } from '@/records/bookings/form/FormPackage';
import { isSupplierEngaged } from '../frame/supplierBadge';
import { isTicketed } from './ticketing';

type Ticketing = { provider: string; ticketNumbers: string[]; ticketedAt: string | null; supplierStatus: string };

/** A flight of a booking while it is edited. What the editor doesn't know of the stored one travels along. */
export type BookingFlightRow = FlightLine &
  Ticketing &
  Pick<FormFlight, '_id' | 'supplierManagementId' | 'priceOverridden' | 'voucherGenerated' | 'vouchers'>;

const UNTICKETED = {
  ticketNumbers: [],
  ticketedAt: null,
  supplierStatus: 'draft',
  voucherGenerated: false,
  vouchers: [],
};

/** What the desks and amendments wrote on a flight, and is true of that flight alone. */
const HISTORY = /^(supplier|voucher)|AmendmentId$/;

function rowOf(flight: FormFlight): BookingFlightRow {
  const { costPrice, sellingPrice, _id, ...fields } = flight;
  const line = flightFromStored({ ...fields, costPrice: toNum(costPrice), sellingPrice: toNum(sellingPrice) });
  return {
    ...flight,
    ...line,
    key: _id ? String(_id) : line.key,
    ticketNumbers: flight.ticketNumbers.filter((number): number is string => !!number),
    ticketedAt: flight.ticketedAt ?? null,
  };
}

export const flightsFromForm = (form: Pick<BookingForm, 'selectedPackage'>): BookingFlightRow[] =>
  form.selectedPackage.flights.map(rowOf);

export const flightsOf = (rows: readonly BookingFlightRow[]): FormFlight[] =>
  rows.map(({ key: _key, dayNumber, ...flight }) => ({ ...flight, dayNumber: dayNumber || null }));

export const newBookingFlight = (pax: PartyCounts): BookingFlightRow => ({
  ...newFlight(pax),
  ...UNTICKETED,
  provider: '',
  priceOverridden: false,
});

/** A second flight like it, that nobody has booked yet. */
export function duplicateBookingFlight(row: BookingFlightRow): BookingFlightRow {
  const fields = Object.entries(duplicateFlight(row)).filter(([field]) => !HISTORY.test(field));
  return { ...(Object.fromEntries(fields) as BookingFlightRow), ...UNTICKETED, pnr: '', bookingReference: '' };
}

export const flightStats = (rows: readonly BookingFlightRow[]) => ({
  ...summariseFlights(rows),
  ticketed: rows.filter(isTicketed).length,
});

/** Whether the supplier or voucher desk has worked on it. Its tickets stand in the flight's own fields. */
export function flightHasHistory(row: BookingFlightRow): boolean {
  return !!row.supplierManagementId || isSupplierEngaged(row) || row.vouchers.length > 0;
}
