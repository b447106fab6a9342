import { useMutation } from '@tanstack/react-query';

import { api } from '@/core/api/api';

const PLANNING_TIMEOUT = 90_000;

async function planStay<StayPlanAnswer>(request: object): Promise<StayPlanAnswer> {
  const answer = (await api.post('/quotations/stay-plan', request, { timeout: PLANNING_TIMEOUT })).data?.data;
  if (answer) return answer;
  // The planner's sheet says this itself, above the general words for a failure.
  throw new Error('The stay could not be planned.');
}

/** Request and answer pass through unread: the planner's own rules know their form. */
export const usePlanStay = <StayPlanRequest extends object, StayPlanAnswer>() =>
  useMutation({ mutationFn: (request: StayPlanRequest) => planStay<StayPlanAnswer>(request) });

/** What the user did with a plan, for the planner to learn from. */
export type PlannerEvent = {
  runId: string;
  section: 'stay';
  type: 'discarded' | 'answered' | 'accepted' | 'swapped' | 'pinned';
  planKey?: string | null;
  slot?: string | number;
  rank?: number;
  fromRank?: number;
  candidateId?: string | null;
  kind?: string;
  payload?: unknown;
};

/** Nobody waits for these, or needs to know that they were lost. */
export function sendPlannerEvents(events: readonly PlannerEvent[]): void {
  if (events.length > 0) api.post('/quotations/planner-events', { events }).catch(() => {});
}
