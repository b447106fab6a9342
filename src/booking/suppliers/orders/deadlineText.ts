import { startOfLocalDay } from '@/core/dates/calendarDays';
import { DAY_MS, type DateValue, dayKeyToIso, readDate, todayKey } from '@/core/dates/dayKey';
import { formatDate, formatDateTime } from '@/core/dates/formatDate';

/** A deadline is a moment: rounded to a calendar day, an evening would read as the next day, when it has passed. */
export function deadlineText(deadline: DateValue): string {
  const moment = readDate(deadline)?.getTime();
  if (!moment) return '';
  const day = startOfLocalDay(moment);
  // Beyond UTC+12 a picked day is stored a little after its midnight.
  const asPicked = Date.parse(dayKeyToIso(todayKey(new Date(moment))));
  const isWholeDay = moment % DAY_MS === 0 || moment === day?.getTime() || moment === asPicked;
  return isWholeDay ? formatDate(day) : formatDateTime(moment);
}
