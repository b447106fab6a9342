import { addDaysKey, type CalendarDayKey, type DateValue, todayKey } from '@/core/dates/dayKey';
import { CONFIRMATION_TRIGGERS, type ScheduleRow } from '../../document/schedule/ScheduleRow';
import { addDaysToKey, dayKey } from '../../document/schedule/scheduleDays';
import { resolveDueDayKey } from '../../document/schedule/scheduleDueDays';
import type { AgencyContext } from '../../draft/AgencyContext';
import { policiesOf } from '../../draft/agencyContent';
import type { QuotationDraft } from '../../draft/QuotationDraft';

export type ValidityContext = {
  validUntil?: DateValue;
  /** Departure. */
  startDate?: DateValue;
  /** Last day of the trip. */
  endDate?: DateValue;
  schedule?: readonly (ScheduleRow | null | undefined)[] | null;
  now?: Date;
};

export type ValidityWarning = { code: 'VALIDITY_AFTER_DEPARTURE' | 'VALIDITY_AFTER_FIRST_PAYMENT'; message: string };

/** The first day on which an offer can end: one that ends today counts as passed. */
const tomorrowOf = ({ now }: ValidityContext) => addDaysKey(todayKey(now), 1);

/**
 * The earliest payment whose day doesn't wait for the customer to accept. One that is due by tomorrow is paid with the
 * deposit, whatever the offer's last day.
 */
function firstDatedPayment(context: ValidityContext) {
  const { startDate, endDate, schedule } = context;
  const tomorrow = tomorrowOf(context);
  let first: { due: CalendarDayKey; row: ScheduleRow } | null = null;
  for (const row of schedule ?? []) {
    if (!row || CONFIRMATION_TRIGGERS.includes(row.trigger)) continue;
    const due = resolveDueDayKey(row, { startDate, endDate });
    if (due > tomorrow && (!first || due < first.due)) first = { due, row };
  }
  return first;
}

/** The last day on which an offer for the trip may stand, tomorrow at the earliest; the empty text without a departure. */
function validityCeiling(context: ValidityContext): CalendarDayKey {
  const eve = addDaysToKey(dayKey(context.startDate), -1);
  if (!eve) return '';
  const due = firstDatedPayment(context)?.due;
  const tomorrow = tomorrowOf(context);
  const last = due && due < eve ? due : eve;
  if (last < tomorrow) return tomorrow;
  return last;
}

function clampValidity(validUntil: DateValue, context: ValidityContext): CalendarDayKey {
  const day = dayKey(validUntil);
  const ceiling = validityCeiling(context);
  return ceiling && day > ceiling ? ceiling : day;
}

export function validityProblem(context: ValidityContext): ValidityWarning | null {
  const day = dayKey(context.validUntil);
  const departure = dayKey(context.startDate);
  if (!day || !departure) return null;
  if (day >= departure) {
    return {
      code: 'VALIDITY_AFTER_DEPARTURE',
      message: 'The quotation stays valid until the trip has started. Close it before the departure date.',
    };
  }
  const payment = firstDatedPayment(context);
  if (!payment || day <= payment.due) return null;
  const name = payment.row.description?.trim() || 'A later payment';
  return {
    code: 'VALIDITY_AFTER_FIRST_PAYMENT',
    message: `${name} falls due before the quotation closes, so a customer who accepts late owes it before the deposit. Close the quotation by the day it falls due, or move that payment.`,
  };
}

type Trip = Pick<QuotationDraft, 'startDate' | 'nights' | 'policies'>;

/** The draft's trip with the payments in effect. */
export function validityContextOf(trip: Trip, agency: AgencyContext): ValidityContext {
  const { startDate, nights } = trip;
  return { startDate, endDate: addDaysToKey(startDate, nights), schedule: policiesOf(trip, agency).schedule };
}

/** The day pulled back to suit the trip. */
export function validUntilFor(
  day: CalendarDayKey,
  trip: Trip,
  agency: AgencyContext,
  now = new Date(),
): CalendarDayKey {
  return clampValidity(day, { ...validityContextOf(trip, agency), now });
}
