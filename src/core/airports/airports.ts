import { airportTable } from './airportTable';

export type Airport = {
  /** IATA code, in capitals. */
  code: string;
  name: string;
  city: string;
  country: string;
  timeZone: string;
};

let built: readonly Airport[] | undefined;

/** Built at the first lookup, and not as the app starts. */
export function allAirports(): readonly Airport[] {
  built ??= airportTable().flatMap(([country, countryZone, ...airports]) =>
    airports.map(([code, name, city, timeZone = countryZone]) => ({ code, name, city, country, timeZone })),
  );
  return built;
}

export function findAirport(code: string | null | undefined): Airport | null {
  const wanted = (code ?? '').trim().toUpperCase();
  return allAirports().find((airport) => airport.code === wanted) ?? null;
}

/** How well an airport answers a lower-case query: 0 is best, -1 is not at all. */
function rank(airport: Airport, query: string): number {
  const code = airport.code.toLowerCase();
  const city = airport.city.toLowerCase();
  const name = airport.name.toLowerCase();
  return [
    code === query,
    code.startsWith(query),
    city.startsWith(query),
    name.startsWith(query),
    city.includes(query),
    name.includes(query),
    airport.country.toLowerCase().startsWith(query),
  ].indexOf(true);
}

/** The airports that fit what was typed, best first; among equals by code. */
export function searchAirports(query: string | null | undefined, limit = 8): Airport[] {
  const wanted = (query ?? '').trim().toLowerCase();
  if (!wanted) return [];
  return allAirports()
    .map((airport) => ({ airport, rank: rank(airport, wanted) }))
    .filter((match) => match.rank >= 0)
    .sort((a, b) => a.rank - b.rank || (a.airport.code < b.airport.code ? -1 : 1))
    .slice(0, limit)
    .map(({ airport }) => airport);
}
