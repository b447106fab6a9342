import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { apiErrorLines } from '@/core/api/apiErrors';
import type { StayPlanAnswer, StayPlanRequest } from '@/quotation/data/stays/StayPlan';
import { usePlanStay } from '@/quotation/data/stays/stayPlanner';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import type { StaySelection } from './buildStay';
import { carryStaySelection } from './carryStaySelection';
import { type PlanOverrides, stayPlanBody } from './stayPlanBody';

type Shown = { answer: StayPlanAnswer | null; selection: StaySelection };

/** `from` is a draft that an answer has just changed; `released` the first night of a stay that is chosen anew. */
type Replan = (extra?: PlanOverrides, options?: { from?: QuotationDraft | null; released?: number }) => void;

/** One sitting with the planner. It asks at once; a request that fails leaves the answer before it standing. */
export function useStayPlan(draft: QuotationDraft, baseCurrency: string) {
  const { mutateAsync, isIdle, isPending, error } = usePlanStay<StayPlanRequest, StayPlanAnswer>();
  const [{ answer, selection }, setShown] = useState<Shown>({ answer: null, selection: {} });
  const [overrides, setOverrides] = useState<PlanOverrides>({});
  const isOut = useRef(false);

  const ask = (asked: PlanOverrides, from: QuotationDraft, released?: number) => {
    if (isOut.current) return;
    isOut.current = true;
    mutateAsync(stayPlanBody(from, baseCurrency, asked, answer?.runId))
      .then((next) =>
        setShown((old) => ({ answer: next, selection: carryStaySelection(old.answer, old.selection, next, released) })),
      )
      // The request's own state shows a failure.
      .catch(() => {})
      .finally(() => {
        isOut.current = false;
      });
  };
  const plan: Replan = (extra, { from, released } = {}) => {
    const asked = { ...overrides, ...extra };
    setOverrides(asked);
    ask(asked, from ?? draft, released);
  };

  const onOpen = useEffectEvent(() => ask({}, draft));
  useEffect(() => onOpen(), []);

  return {
    ...{ answer, selection, overrides, plan },
    isPlanning: isIdle || isPending,
    failure: error && apiErrorLines(error).join(' '),
    choose: (index: number, rank: number) =>
      setShown((old) => ({ ...old, selection: { ...old.selection, [index]: rank } })),
    chooseMarkup: (markupPercent: number) => setOverrides((old) => ({ ...old, markupPercent })),
  };
}
