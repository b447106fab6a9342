import { type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import type { LostLead } from '@/records/leads/leadWrites';
import { reengageMonthsFor } from '@/records/leads/options/lostReasons';

import { morningOf } from '../morningOf';

export const TO_COMPETITOR = 'Chose Competitor';

/** When a lead lost for this reason is worth another call; empty for a final reason. */
export function comeBackDay(reason: string, now: Date = new Date()): CalendarDayKey {
  const months = reengageMonthsFor(reason);
  return months ? todayKey(new Date(now.getFullYear(), now.getMonth() + months, now.getDate())) : '';
}

export interface LostAnswers {
  reason: string;
  competitor: string;
  detail: string;
  comeBack: CalendarDayKey;
}

/** What was typed for another reason stays in the sheet, and is not sent. */
export const lostLead = ({ reason, competitor, detail, comeBack }: LostAnswers): LostLead => ({
  lostReason: reason,
  lostReasonDetails: detail.trim() || undefined,
  lostToCompetitor: (reason === TO_COMPETITOR && competitor.trim()) || undefined,
  reengageAt: reengageMonthsFor(reason) && comeBack ? morningOf(comeBack) : undefined,
});
