/*
 * Finds airlines in a fixed list, either one by its exact code or several by a ranked text query.
 * Both ways trim the input and ignore its case.
 */
import { AIRLINES, type Airline } from './airlines';

/**
 * The lookup raises its input to upper case, so the codes in the list must be in upper case to be
 * found.
 */
const byCode = new Map(AIRLINES.map((airline) => [airline.code, airline]));

export function findAirline(code: string | null | undefined): Airline | null {
  return byCode.get((code ?? '').trim().toUpperCase()) ?? null;
}

/** How well an airline answers the query: the lower the better, null for not at all. */
function rankOf(airline: Airline, query: string): number | null {
  const code = airline.code.toLowerCase();
  const name = airline.name.toLowerCase();
  if (code === query) return 0;
  if (name.startsWith(query)) return 1;
  if (code.startsWith(query)) return 2;
  return name.includes(query) ? 3 : null;
}

export function searchAirlines(query: string, limit = 8): Airline[] {
  const sought = query.trim().toLowerCase();
  if (!sought) return [];
  const matches = AIRLINES.flatMap((airline) => {
    const rank = rankOf(airline, sought);
    return rank === null ? [] : { airline, rank };
  });
  // Sorting comes before the cut, or the limit could drop better matches. It reorders only the new
  // array from flatMap, not the shared list.
  return matches
    .sort((a, b) => a.rank - b.rank || a.airline.name.localeCompare(b.airline.name))
    .slice(0, limit)
    .map(({ airline }) => airline);
}
