/*
 * Selects the planner's questions that concern the plan on show, and puts one of its own first
 * when the hotels are marked up by 0%.
 */
import type { PlannerQuestion, StayPlanAnswer } from '@/quotation/data/stays/StayPlan';
import type { PlannerMarkup } from './plannerMarkup';
import { PLAN_KEY } from './stayPlanBody';

const AT_COST: PlannerQuestion = {
  id: 'margin:zero',
  title: 'These hotels are priced at cost',
  detail:
    'There is no margin to use yet: no similar won trips, no usual margin, and your default markup is 0%. Give one for this stay.',
  answer: { type: 'margin' },
};

/** `markup` is the one that chosen hotels are priced at, where there are any. */
export function planQuestions(answer: StayPlanAnswer | null, markup: PlannerMarkup | null): PlannerQuestion[] {
  // A question without a plan key is kept too.
  const asked = (answer?.questions ?? []).filter(({ planKey }) => !planKey || String(planKey) === PLAN_KEY);
  // A 0% that the user chose raises no question.
  return markup?.percent === 0 && markup.source !== 'chosen' ? [AT_COST, ...asked] : asked;
}
