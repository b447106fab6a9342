import { daysBetweenKeys } from '@/core/dates/dayKey';

import { type AmendmentForm, isServiceIntent, namedJoiners } from './AmendmentForm';
import type { ChangeableTrip } from './changeableTrip';
import { typedAmount } from './changeMoney';

const SHORTEST_TEXT = 5;

const isShort = (text: string) => text.trim().length < SHORTEST_TEXT;

type Rule = (form: AmendmentForm, trip: ChangeableTrip) => string | false;

function dayProblem({ dayNumber }: AmendmentForm, { start, end }: ChangeableTrip): string | false {
  if (!dayNumber) return false;
  if (Number(dayNumber) === 0) return 'The trip begins on day 1.';
  const last = start && end ? daysBetweenKeys(start, end) + 1 : 0;
  return last > 0 && Number(dayNumber) > last && `The trip ends on day ${last}.`;
}

const RULES = {
  dates: ({ intent, newStartDate, newEndDate }) => {
    if (intent !== 'dates') return false;
    if (!newStartDate && !newEndDate) return 'Enter the new travel dates so the booking is actually moved.';
    return !!newEndDate && newEndDate < newStartDate && 'The new end date must be on or after the new start date.';
  },
  travellers: (form) => {
    if (form.intent !== 'travellers') return false;
    if (form.travellerMode === 'remove') return form.leavingIds.length === 0 && 'Pick who is dropping out.';
    return namedJoiners(form).length === 0 && 'Enter at least one traveller’s name.';
  },
  service: (form, trip) => {
    if (!isServiceIntent(form)) return false;
    if (form.serviceAction === 'remove') return !form.removeItemId && 'Pick the line being taken off the trip.';
    if (!form.serviceName.trim())
      return 'Name the service — it is what the itinerary, the voucher and the invoice show.';
    return dayProblem(form, trip);
  },
  description: ({ description }) => isShort(description) && 'Say what changed (at least 5 characters).',
  reason: ({ reason }) => isShort(reason) && 'Say why (at least 5 characters).',
  effectiveDate: ({ effectiveDate }) => !effectiveDate && 'Pick when it takes effect.',
  requester: ({ source, requesterName }) =>
    source === 'customer' && !requesterName.trim() && 'Name the customer who asked for it.',
  money: ({ direction, sellingPrice, costPrice }) => {
    if (direction === 'none') return false;
    const selling = typedAmount(sellingPrice);
    const cost = typedAmount(costPrice);
    if (selling === null || selling < 0)
      return 'Enter the price as a positive number — the choice above decides its direction.';
    if (cost === null || cost < 0) return 'Enter the cost as a positive number.';
    return selling === 0 && cost === 0 && 'Enter the amount, or choose No charge.';
  },
} satisfies Record<string, Rule>;

export type ChangeErrors = Partial<Record<keyof typeof RULES, string>>;

/** One text for each group of the form that is not ready. */
export const validateChange = (form: AmendmentForm, trip: ChangeableTrip): ChangeErrors =>
  Object.fromEntries(
    Object.entries<Rule>(RULES)
      .map(([group, rule]) => [group, rule(form, trip)])
      .filter(([, text]) => text),
  );
