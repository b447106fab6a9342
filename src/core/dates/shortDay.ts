import { startOfLocalDay } from './calendarDays';
import type { DateValue } from './dayKey';
import { BRITISH_MONTHS } from './englishNames';

/** "5 Mar", whatever the year and the user's date format: for a day inside a sentence. */
export function shortDay(value: DateValue): string {
  const day = startOfLocalDay(value);
  return day ? `${day.getDate()} ${BRITISH_MONTHS[day.getMonth()]}` : '';
}
