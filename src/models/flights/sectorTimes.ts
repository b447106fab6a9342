import { addDaysKey, type CalendarDayKey } from '@/core/dates/dayKey';
import { composeWallClock, formatWallTime, type WallClockDateTime, wallClockDayKey } from '@/core/dates/wallClock';

import type { FlightSector } from './FlightSector';

type SectorTimes = Pick<FlightSector, 'departureDateTime' | 'arrivalDateTime'>;

/** A typed time as HH:MM, or null: "945" and "9:45" both read 09:45. */
export function parseClock(typed: string): string | null {
  const [, hour = '', minute = ''] = /^(\d{1,2}):?(\d{2})$/.exec(typed.trim()) ?? [];
  if (!hour || Number(hour) > 23 || Number(minute) > 59) return null;
  return `${hour.padStart(2, '0')}:${minute}`;
}

/** What the time field shows while somebody types: the colon comes by itself after four digits. */
export function typedClock(typed: string): string {
  if (typed.includes(':')) return typed.replace(/[^\d:]/g, '').slice(0, 5);
  const digits = typed.replace(/\D/g, '').slice(0, 4);
  return digits.length === 4 ? `${digits.slice(0, 2)}:${digits.slice(2)}` : digits;
}

export function composeTime(day: CalendarDayKey, typed: string): WallClockDateTime | '' {
  const clock = parseClock(typed);
  return clock ? composeWallClock(day, clock) : '';
}

export function splitWallClock(value: WallClockDateTime | null | undefined): { day: CalendarDayKey; time: string } {
  return { day: wallClockDayKey(value), time: formatWallTime(value) };
}

/** The day on which an arrival at the clock time falls: an earlier time than the departure's is on the next day. */
export function arrivalDayFor(sector: SectorTimes, arrivalClock: string): CalendarDayKey {
  const { day, time } = splitWallClock(sector.departureDateTime);
  return day && arrivalClock && arrivalClock < time ? addDaysKey(day, 1) : day;
}

/** The sector with times that somebody set; the planned times it may still carry no longer hold. */
export function withTypedTimes<Sector extends FlightSector>(sector: Sector, times: Partial<SectorTimes>): Sector {
  const typed: Sector & Record<string, unknown> = { ...sector, ...times };
  for (const planned of ['_dayNumber', '_departureTime', '_arrivalTime', '_arrivalDayOffset']) delete typed[planned];
  return typed;
}

/** @public */
export function withSectorTime<Sector extends FlightSector>(
  sector: Sector,
  field: keyof SectorTimes,
  value: WallClockDateTime,
): Sector {
  return withTypedTimes(sector, { [field]: value });
}
