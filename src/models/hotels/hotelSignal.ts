import { daysFrom } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';

import type { CatalogueHotel } from './CatalogueHotel';

/** The one thing about a record that someone should know at a glance. */
export type CardSignal = { text: string; tone: 'danger' | 'warning' | 'neutral' };

/** How long before the end of something a signal starts to warn. */
export const WARNING_DAYS = 30;

export function hotelSignal(
  hotel: Pick<CatalogueHotel, 'supplierInfo' | 'roomCount'>,
  now: Date = new Date(),
): CardSignal | null {
  const contractEnd = hotel.supplierInfo?.contractValidTo;
  const days = daysFrom(contractEnd, now);
  if (days !== null && days < 0) return { text: `Contract ended ${formatDay(contractEnd, now)}`, tone: 'danger' };
  if (days === 0) return { text: 'Contract ends today', tone: 'warning' };
  if (days !== null && days <= WARNING_DAYS) {
    return { text: `Contract ends in ${plural(days, 'day')}`, tone: 'warning' };
  }
  if (hotel.roomCount === 0) return { text: 'No room types yet, so it can’t be quoted', tone: 'neutral' };
  return null;
}
