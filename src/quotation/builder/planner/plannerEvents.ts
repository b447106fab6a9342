/*
 * Builds the events that tell the planner what became of its stay plan. Both functions return a
 * list that is empty without a run id, so callers can send the result unchecked.
 */
import { hotelTotals } from '@/models/stays/stayStats';
import type { PlannerEvent } from '@/quotation/data/stays/stayPlanner';
import { chosenStays, type PricedStayPlan, type StaySelection } from './buildStay';
import { PLAN_KEY } from './stayPlanBody';

export type EventFields = Omit<PlannerEvent, 'runId' | 'section' | 'type' | 'planKey'>;

/** None before an answer has brought a run. */
export function plannerEvent(runId: string | undefined, type: PlannerEvent['type'], fields?: EventFields) {
  const events: PlannerEvent[] = runId ? [{ runId, section: 'stay', type, planKey: PLAN_KEY, ...fields }] : [];
  return events;
}

export function acceptedEvents(plan: PricedStayPlan, selection: StaySelection, runId: string | undefined) {
  // The rank counts candidates from 0, so 0 is the first candidate.
  return chosenStays(plan, selection).flatMap(({ rank, accommodation: { fromNight, hotelId, rooms } }) => {
    const { cost, sell } = hotelTotals({ rooms });
    // Room type and meal plan come from the first room only, whereas cost and sell cover all
    // rooms.
    const { roomType = null, mealPlan = null } = rooms[0] ?? {};
    return plannerEvent(runId, 'accepted', {
      slot: fromNight,
      rank,
      candidateId: hotelId ?? null,
      payload: { hotelId: hotelId ?? null, roomType, mealPlan, costPrice: String(cost), sellingPrice: String(sell) },
    });
  });
}
