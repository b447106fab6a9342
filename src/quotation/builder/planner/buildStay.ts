import { toNum } from '@/models/line/toNum';
import { costFxOf } from '@/models/stays/rates/costFxOf';
import { hotelTotals, type StayTotals } from '@/models/stays/stayStats';
import type { PlannedStay, StayPlanAnswer, StaySuggestion, TargetPlan } from '@/quotation/data/stays/StayPlan';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { buildStayAccommodation, type PricedCandidate } from './buildStayAccommodation';
import { markupFor, type PlannerMarkup } from './plannerMarkup';
import { PLAN_KEY } from './stayPlanBody';

/** A planned stay with its candidates, by rank. */
export type StayOption = { stay: PlannedStay; options: (PricedCandidate & { suggestion: StaySuggestion })[] };

export type PricedStayPlan = { stays: StayOption[]; markup: PlannerMarkup };

/** The chosen rank by the stay's place in the plan. A stay that is missing takes its first priced candidate. */
export type StaySelection = Readonly<Record<number, number>>;

export const NO_HOTEL = -1;

export function planOf(answer: StayPlanAnswer | null): TargetPlan | undefined {
  return answer?.plans?.find(({ key }) => String(key) === PLAN_KEY) ?? answer?.plans?.[0];
}

export function candidatesOf({ pick, alternatives }: PlannedStay): StaySuggestion[] {
  return [pick, ...(alternatives ?? [])].flatMap((candidate) => candidate ?? []);
}

/** The planner's answer with every candidate priced; null where it holds no plan. */
export function buildStay(
  answer: StayPlanAnswer | null,
  draft: Pick<QuotationDraft, 'startDate' | 'currency'>,
  baseCurrency: string,
  markupPercentage: number,
  chosenMarkup?: number,
): PricedStayPlan | null {
  const plan = planOf(answer);
  if (!plan) return null;
  const markup = markupFor(plan.markup, markupPercentage, chosenMarkup);
  const costFx = costFxOf(draft, baseCurrency);
  const pricing = { startDate: draft.startDate, markupPercent: markup.percent, baseCurrency, costFx };
  const stays = (plan.stays ?? []).map((stay) => ({
    stay,
    options: candidatesOf(stay).map((suggestion) => ({
      suggestion,
      ...buildStayAccommodation(suggestion, stay, pricing),
    })),
  }));
  return { stays, markup };
}

export function chosenOptionIndex(options: StayOption['options'], chosen: number | undefined): number {
  return chosen ?? options.findIndex(({ accommodation }) => accommodation);
}

/** The stays that have a priced hotel chosen, in the plan's order. */
export function chosenStays({ stays }: PricedStayPlan, selection: StaySelection) {
  return stays.flatMap(({ options }, index) => {
    const rank = chosenOptionIndex(options, selection[index]);
    const accommodation = options[rank]?.accommodation;
    return accommodation ? { rank, accommodation } : [];
  });
}

/** `empty` counts the nights that are left without a hotel. */
export type StayPlanTotals = StayTotals & { hotels: number; nights: number; empty: number };

export function stayTotals(plan: PricedStayPlan, selection: StaySelection): StayPlanTotals {
  const nightsOf = (stays: { nights: number }[]) => stays.reduce((sum, { nights }) => sum + toNum(nights), 0);
  const chosen = chosenStays(plan, selection).map(({ accommodation }) => accommodation);
  const nights = nightsOf(chosen);
  return {
    ...hotelTotals({ rooms: chosen.flatMap(({ rooms }) => rooms) }),
    hotels: chosen.length,
    nights,
    empty: nightsOf(plan.stays.map(({ stay }) => stay)) - nights,
  };
}
