import { type CalendarDayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import type { RowTone } from '@/ui/rows/rowTone';
import { SOON_DAYS } from '../../data/quotationStage';

export function validityCountdown(validUntil: CalendarDayKey, today: CalendarDayKey): { text: string; tone: RowTone } {
  if (!validUntil) return { text: 'After this day the customer can no longer accept online.', tone: 'muted' };
  const days = daysBetweenKeys(today, validUntil);
  if (days < 0) return { text: 'This quotation has expired.', tone: 'error' };
  if (days < 2) return { text: days === 0 ? 'Expires today.' : 'Expires tomorrow.', tone: 'warning' };
  if (days <= 7) return { text: `Expires in ${days} days.`, tone: days <= SOON_DAYS ? 'warning' : 'muted' };
  return { text: `Valid for ${days} days.`, tone: 'success' };
}
