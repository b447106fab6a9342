/*
 * Works out the wait between two sectors as a short text, or an empty string when they don't meet
 * at one airport or the times give no wait.
 */
import { wallClockMs } from '@/core/dates/wallClock';
import { joined } from '@/core/text/joined';
import type { FlightSector } from '@/models/flights/FlightSector';

/** "2h 15m in DXB", however long. Both times are on the clocks of that airport. */
export function layover(previous: FlightSector | undefined, next: FlightSector): string {
  const airport = previous?.destination.code.trim();
  if (!airport || airport !== next.origin.code.trim()) return '';
  const landed = wallClockMs(previous?.arrivalDateTime);
  const leaves = wallClockMs(next.departureDateTime);
  if (landed === null || leaves === null || leaves < landed) return '';

  // 115 minutes give "1h 55m" and 2880 give "48h": zero minutes are dropped unless there are no
  // hours either.
  const minutes = Math.round((leaves - landed) / 60_000);
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  return joined([hours > 0 && `${hours}h`, (rest > 0 || hours === 0) && `${rest}m`, `in ${airport}`], ' ');
}
