import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import type { AgencyContext } from './AgencyContext';
import type { ListSide, QuotationDraft } from './QuotationDraft';

/** The last day of an offer that stands for so many days, or the empty text without a number of days. */
export function defaultValidUntil(days: number | null | undefined, now: Date = new Date()): CalendarDayKey {
  return days && days > 0 ? addDaysKey(todayKey(now), days) : '';
}

export function customerCurrencyOf({ currency }: Pick<QuotationDraft, 'currency'>, baseCurrency: string): string {
  return (currency.customer || baseCurrency).toUpperCase();
}

/** "5N Jaipur, Agra & Delhi". */
export function suggestedSubject({ destinations, nights }: Pick<QuotationDraft, 'destinations' | 'nights'>): string {
  const places = destinations.map((place) => place.trim()).filter(Boolean);
  const last = places.at(-1);
  if (!last) return '';
  const where = places.length > 1 ? `${places.slice(0, -1).join(', ')} & ${last}` : last;
  return nights > 0 ? `${nights}N ${where}` : where;
}

/** The quotation's list as HTML. A list that was emptied stays empty. */
export function inclusionContent(
  draft: Pick<QuotationDraft, ListSide>,
  { master }: Pick<AgencyContext, 'master'>,
  side: ListSide,
): string {
  return draft[side] ?? master?.[side]?.content ?? '';
}
