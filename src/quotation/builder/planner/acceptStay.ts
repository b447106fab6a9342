import { lineKey } from '@/models/line/lineKey';
import type { HotelStay } from '@/models/stays/HotelStay';
import { stayNightsOf } from '@/models/stays/stayNights';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { chosenStays, type PricedStayPlan, type StaySelection } from './buildStay';
import { coveredNightsOf, isBlankAccommodation } from './stayPlanBody';

export type StayAcceptance = { hotels: HotelStay[]; added: number; skipped: number };

/** In the order of their nights. A blank stay gives way to those that fill its place. */
function mergeStayIntoPackage(hotels: readonly HotelStay[], added: readonly HotelStay[]): HotelStay[] {
  const filled = new Set(added.flatMap(stayNightsOf));
  const kept = hotels.filter(
    (stay) => !isBlankAccommodation(stay) || stayNightsOf(stay).some((night) => !filled.has(night)),
  );
  return [...kept, ...added].sort((a, b) => a.fromNight - b.fromNight);
}

/** The package's hotels with the chosen ones. A night that has a hotel is never planned over. */
export function acceptStay(
  { hotels }: Pick<QuotationDraft, 'hotels'>,
  plan: PricedStayPlan,
  selection: StaySelection,
  runId: string | undefined,
): StayAcceptance {
  const covered = coveredNightsOf(hotels);
  const chosen = chosenStays(plan, selection);
  const added = chosen
    .filter(({ accommodation }) => !stayNightsOf(accommodation).some((night) => covered.includes(night)))
    .map(({ accommodation, rank }) => ({
      ...accommodation,
      key: `p${lineKey()}`,
      ...(runId && { plannerRef: { runId, markup: plan.markup, rank } }),
    }));
  return {
    hotels: added.length > 0 ? mergeStayIntoPackage(hotels, added) : hotels,
    added: added.length,
    skipped: chosen.length - added.length,
  };
}
