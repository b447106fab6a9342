import { formatWallDayDate, formatWallTime, wallClockDayOffset } from '@/core/dates/wallClock';

import type { StoredFlight } from './FlightLine';
import type { StoredSector } from './FlightSector';

export { htmlToText as notesText } from '@/core/text/htmlPlainLines';
export { textToHtml as notesHtml } from '@/core/text/textToHtml';

type FlightNames = Pick<StoredFlight, 'airlineName' | 'segments'>;

/** "DEL → GOI", or the one code that is known. */
export function sectorRoute({ origin, destination }: StoredSector): string {
  return [origin?.code?.trim(), destination?.code?.trim()].filter(Boolean).join(' → ');
}

/** "IndiGo · DEL → GOI", or the flight's place in the list. */
export function flightLabel({ airlineName, segments }: FlightNames, index: number): string {
  const from = segments?.[0]?.origin?.code?.trim();
  const to = segments?.at(-1)?.destination?.code?.trim();
  const route = from && to ? `${from} → ${to}` : '';
  return [airlineName?.trim(), route].filter(Boolean).join(' · ') || `Flight ${index + 1}`;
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
