import { type DateValue, dayKey } from '@/core/dates/dayKey';
import { formatWallDate } from '@/core/dates/wallClock';

/** "5 November 2026", the same day in every zone; empty without a date. */
export const longDate = (day: DateValue): string =>
  formatWallDate(dayKey(day), { day: 'numeric', month: 'long', year: 'numeric' });

/** As the service prints it, with the plural also for one night. */
export const durationText = (nights: number): string => (nights > 0 ? `${nights} Nights / ${nights + 1} Days` : '');
