/*
 * Builds the short texts by which a hotel, its contacts and its age bands are shown. Stored fields
 * may be absent, and each helper then falls back or leaves the part out, down to the empty text,
 * so callers need no null checks on them.
 */
import { WEB_URL } from '@/core/config/config';
import { joined } from '@/core/text/joined';
import type { AgeBand } from '@/models/stays/rates/RoomRateQuote';

import { toNum } from '../line/toNum';
import type { CatalogueHotel, HotelContact } from './CatalogueHotel';

export type HotelAddress = Record<'street' | 'city' | 'state' | 'country' | 'postcode' | 'landmark', string>;

export function hotelAddress(hotel: CatalogueHotel): HotelAddress {
  const { address } = hotel;
  // `||` rather than `??`, so that an empty text in the address also gives way to the hotel's own
  // field.
  return {
    street: address?.street || '',
    city: address?.city || hotel.city || '',
    state: address?.state || hotel.state || '',
    country: address?.country || hotel.country || '',
    postcode: address?.postcode || address?.postalCode || '',
    landmark: address?.landmark || '',
  };
}

/** "Kochi, Kerala"; a city that is its own state is named once. */
export function hotelPlace({ address }: CatalogueHotel): string {
  return joined([...new Set([address?.city, address?.state])]);
}

/** "4-star hotel". */
export function hotelClassLabel({ starRating }: CatalogueHotel): string {
  // Rounds before capping: 4.6 becomes 5 and 7 is held at 5. Whatever rounds below 1 gets no
  // label.
  const stars = Math.min(5, Math.round(toNum(starRating)));
  return stars < 1 ? '' : `${stars}-star hotel`;
}

export function hotelWebUrl(hotelId: string): string {
  return `${WEB_URL}/app/hotels/${hotelId}`;
}

export function contactName(contact: HotelContact | null | undefined): string {
  return joined([contact?.firstName, contact?.lastName], ' ');
}

export function contactPhone(contact: HotelContact | null | undefined): string {
  return contact?.phone || contact?.mobile || '';
}

/** "3–11 years". */
export function ageBand(band: AgeBand | null | undefined): string {
  // Compared with null, not by truthiness, because a band may start at 0: 0 and 5 give "0–5
  // years".
  const from = band?.from ?? null;
  const to = band?.to ?? null;
  if (from === null) return to === null ? '' : `up to ${to} years`;
  return to === null ? `from ${from} years` : `${from}–${to} years`;
}
