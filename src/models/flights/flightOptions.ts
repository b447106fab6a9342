/**
 * Holds the trip types and cabin classes with the labels people read, and turns a stored value
 * into its label. The label lookups search the same arrays that supply the options, so a changed
 * label shows in both.
 */
export type TripType = 'one_way' | 'round_trip' | 'multi_city';
export type CabinClass = 'economy' | 'premium_economy' | 'business' | 'first';
type Option<Value> = { value: Value; label: string };

export const CABIN_OPTIONS: readonly Option<CabinClass>[] = [
  { value: 'economy', label: 'Economy' },
  { value: 'premium_economy', label: 'Premium Economy' },
  { value: 'business', label: 'Business' },
  { value: 'first', label: 'First' },
];

export const TRIP_TYPE_OPTIONS: readonly Option<TripType>[] = [
  { value: 'one_way', label: 'One Way' },
  { value: 'round_trip', label: 'Round Trip' },
  { value: 'multi_city', label: 'Multi-City' },
];

/** The fewest sectors that make a flight of the type. */
export const MIN_SECTORS: Readonly<Record<TripType, number>> = { one_way: 1, round_trip: 2, multi_city: 2 };

/**
 * The match is exact, so null, an unknown value or other casing such as 'Business' falls back to
 * 'Economy'.
 */
export function cabinLabel(cabin: string | null | undefined): string {
  return CABIN_OPTIONS.find(({ value }) => value === cabin)?.label ?? 'Economy';
}

export function tripTypeLabel(tripType: string | null | undefined): string {
  return TRIP_TYPE_OPTIONS.find(({ value }) => value === tripType)?.label ?? 'One Way';
}
