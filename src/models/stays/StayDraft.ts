import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { PartyCounts } from '@/models/line/PartyCounts';

import type { HotelStay } from './HotelStay';

/** What stays read of the quotation draft that holds them. */
export type StayDraft = {
  hotels: readonly HotelStay[];
  /** The trip's length, 0 while it is not set. */
  nights: number;
  destinations: readonly string[];
  pax: PartyCounts;
  childAges: readonly (number | null)[];
  /** Empty while it is not set. */
  startDate: CalendarDayKey;
  /** `costRate` is typed: base currency for one unit of the cost currency. */
  currency: { costCurrency: string; costRate: string };
};
