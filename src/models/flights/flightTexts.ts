import { formatWallDayDate, formatWallTime, wallClockDayOffset } from '@/core/dates/wallClock';
import { joined } from '@/core/text/joined';

import type { StoredFlight } from './FlightLine';
import type { StoredSector } from './FlightSector';

export { htmlToText as notesText } from '@/core/text/htmlPlainLines';
export { textToHtml as notesHtml } from '@/core/text/textToHtml';

type FlightNames = Pick<StoredFlight, 'airlineName' | 'segments'>;

/** "DEL → GOI", or the one code that is known. */
export function sectorRoute({ origin, destination }: StoredSector): string {
  return [origin?.code?.trim(), destination?.code?.trim()].filter(Boolean).join(' → ');
}

const codeOf = (place: StoredSector['origin']) => String(place?.code ?? '').trim();

/** "DEL → BOM → DXB"; "BOM → JAI, UDR → BOM" where they go on by land in between. */
export function everyStop(sectors: readonly StoredSector[]): string {
  const ways: string[][] = [];
  for (const { origin, destination } of sectors) {
    const [from, to] = [codeOf(origin), codeOf(destination)];
    const way = ways.at(-1);
    if (way && (!from || way.at(-1) === from)) way.push(to);
    else ways.push([from, to]);
  }
  return joined(ways.map((way) => joined(way, ' → ')));
}

/** "DEL → GOI". The two ends of a return are one airport, so it names every stop: "DEL → GOI → DEL". */
export function flightRoute(sectors: readonly StoredSector[]): string {
  const [from, to] = [codeOf(sectors[0]?.origin), codeOf(sectors.at(-1)?.destination)];
  if (!from || !to) return '';
  return from === to ? everyStop(sectors) : `${from} → ${to}`;
}

/** "IndiGo · DEL → GOI", or the flight's place in the list. */
export function flightLabel({ airlineName, segments }: FlightNames, index: number): string {
  return [airlineName?.trim(), flightRoute(segments ?? [])].filter(Boolean).join(' · ') || `Flight ${index + 1}`;
}

/** " +1" for an arrival on the next day, " −1" for one on the day before. */
function dayOffsetText(offset: number): string {
  if (offset === 0) return '';
  return offset > 0 ? ` +${offset}` : ` −${-offset}`;
}

/** "Fri 14 Mar · 22:45 → 06:10 +1". */
export function sectorSchedule({ departureDateTime, arrivalDateTime }: StoredSector): string {
  const date = formatWallDayDate(departureDateTime);
  if (!date) return '';
  const departure = `${date} · ${formatWallTime(departureDateTime)}`;
  const arrival = formatWallTime(arrivalDateTime);
  if (!arrival) return departure;
  return `${departure} → ${arrival}${dayOffsetText(wallClockDayOffset(departureDateTime, arrivalDateTime))}`;
}

export function firstDeparture({ segments }: FlightNames): string {
  return formatWallDayDate(segments?.[0]?.departureDateTime);
}
