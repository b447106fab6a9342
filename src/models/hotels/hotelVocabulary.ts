/*
 * Gives the wording for stored hotel codes and the choices of the hotel list's filter.
 */
import type { HotelFilter } from './hotelListParams';

/**
 * Keyed by plain strings, so the compiler accepts a code that is not listed; the lookup then
 * yields undefined and needs a fallback. The other records here behave alike.
 */
export const SUPPLIER_TYPES: Readonly<Record<string, string>> = {
  direct_contract: 'Direct contract',
  third_party: 'Third party',
  aggregator: 'Aggregator',
  consortium: 'Consortium',
};

export const CREDIT_TERMS: Readonly<Record<string, string>> = {
  advance: 'Advance payment',
  credit_7: '7 days credit',
  credit_15: '15 days credit',
  credit_30: '30 days credit',
  credit_45: '45 days credit',
};

export const CONFIRMATION: Readonly<Record<string, string>> = {
  instant: 'Instant',
  email_required: 'By email',
  phone_required: 'By phone',
};

/** What follows a price, by the room type's `rateType`. */
export const RATE_BASIS: Readonly<Record<string, string>> = {
  per_room_night: 'a room a night',
  per_person_night: 'a person a night',
  per_person_sharing: 'a person a night, sharing',
};

/**
 * An array because the order counts. A mistyped `value` fails to compile, but a filter left out
 * does not.
 */
export const HOTEL_FILTERS: readonly { value: HotelFilter; label: string }[] = [
  { value: 'all', label: 'All' },
  { value: 'four', label: '4 star & up' },
  { value: 'five', label: '5 star' },
  { value: 'inactive', label: 'Inactive' },
];
