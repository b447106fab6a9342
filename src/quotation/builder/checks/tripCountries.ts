import { allAirports } from '@/core/airports/airports';
import { COUNTRIES, countryByCode } from '@/core/countries/countries';
import { packagesOf } from '../../draft/draftPackages';
import type { QuotationDraft } from '../../draft/QuotationDraft';
import { countryCodeOf } from '../../pricing/tax/supplyCountry';

let places: Map<string, string[]> | undefined;

/** By lower-case name, where there is a place of that name: the country itself, or a city with an airport. */
function knownPlaces() {
  const known = new Map<string, string[]>();
  const add = (place: string, country: string) => {
    const key = place.toLowerCase();
    known.set(key, [...(known.get(key) ?? []), country]);
  };
  for (const { name } of COUNTRIES) add(name, name);
  for (const { city, country } of allAirports()) {
    add(country, country);
    // "Denpasar (Bali)" goes by either name.
    for (const name of city.replace(')', '').split(' (')) add(name, country);
  }
  return known;
}

/** The countries of the destinations that the app knows. A city that exists at home, too, is the one at home. */
export function destinationCountries({ destinations }: QuotationDraft, home: string): string[] {
  places ??= knownPlaces();
  const known = places;
  return destinations.flatMap((place) => {
    const countries = known.get(place.trim().toLowerCase()) ?? [];
    return countries.includes(home) ? home : countries.slice(0, 1);
  });
}

/** The same with those of the hotels. Airports don't count: guests from abroad fly in. */
export function tripCountries(draft: QuotationDraft, home: string): string[] {
  const stays = packagesOf(draft).flatMap(({ hotels }) => hotels);
  return [
    ...destinationCountries(draft, home),
    ...stays.flatMap(({ supplyCountry }) => countryByCode(countryCodeOf(supplyCountry))?.name ?? []),
  ];
}
