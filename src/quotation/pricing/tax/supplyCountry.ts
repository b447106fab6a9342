import { findAirport } from '@/core/airports/airports';
import { COUNTRIES } from '@/core/countries/countries';
import type { Jurisdiction } from '@/core/settings/MySettings';
import type { PricedFlight } from '../PricingOption';

/** Where the trip goes, seen from the agency. Countries are two-letter codes. */
export type SupplyContext = { homeCountry: string; tripCountry: string | null };

/** The supply country of a flight that leaves the home country. */
const INTERNATIONAL = 'INTL';

const codeByCodeOrName = new Map(
  COUNTRIES.flatMap(({ code, name }) => [code, name].map((key) => [key.toLowerCase(), code] as const)),
);

/** The code of a country given by its code or its name. */
export function countryCodeOf(country?: string | null): string | null {
  return codeByCodeOrName.get((country ?? '').trim().toLowerCase()) ?? null;
}

/** The context for an agency whose country taxes only what is supplied in it, else null. */
export function supplyContextFrom(
  jurisdiction?: Jurisdiction | null,
  tripCountry?: string | null,
): SupplyContext | null {
  if (!jurisdiction?.features?.placeOfSupply || !jurisdiction.countryCode) return null;
  return { homeCountry: jurisdiction.countryCode, tripCountry: countryCodeOf(tripCountry) };
}

/** As it is stored with a price. A trip without a country of its own is one at home. */
export const placeOfSupply = (context?: SupplyContext | null) =>
  context ? { homeCountry: context.homeCountry, tripCountry: context.tripCountry ?? context.homeCountry } : null;

/** A line without a country of its own is supplied where the trip goes. */
export function supplyCountryOf(line: { supplyCountry?: string | null }, context: SupplyContext): string {
  return countryCodeOf(line.supplyCountry) ?? context.tripCountry ?? context.homeCountry;
}

/** The countries of a flight's airports, null for an airport that the app does not know. */
export function airportCountriesOf(flight: PricedFlight): (string | null)[] {
  return (flight.segments ?? [])
    .flatMap(({ origin, destination }) => [origin?.code, destination?.code])
    .filter((code) => code?.trim())
    .map((code) => countryCodeOf(findAirport(code)?.country));
}

/** Null when the flight names no airports. */
export function flightSupplyCountry(flight: PricedFlight, homeCountry: string): string | null {
  const countries = airportCountriesOf(flight);
  if (countries.length === 0) return null;
  return countries.every((country) => country === homeCountry) ? homeCountry : INTERNATIONAL;
}
