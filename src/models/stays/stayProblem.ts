import { analyseStayCoverage, nightsText } from './analyseStayCoverage';
import type { StayDraft } from './StayDraft';
import { stayNightsOf } from './stayNights';

export type StayProblem = {
  tone: 'warning' | 'info';
  title: string;
  detail: string;
  /** Whether planning the hotels would mend it. */
  plan: boolean;
};

/** The gravest thing wrong with how a package's stays lie on the trip's nights. */
export function stayProblem(draft: Pick<StayDraft, 'hotels' | 'nights'>): StayProblem | null {
  if (draft.hotels.length === 0) return null;
  const spans = draft.hotels.map((stay) => ({ nights: stayNightsOf(stay) }));
  const { gapNights, outsideNights, overlapNights } = analyseStayCoverage(spans, draft.nights);

  if (gapNights.length > 0) {
    return {
      tone: 'warning',
      title: `No hotel on ${nightsText('night', gapNights)}.`,
      detail: 'Add a hotel for those nights, extend a stay, or plan the hotels to fill them.',
      plan: true,
    };
  }
  if (outsideNights.length > 0) {
    return {
      tone: 'warning',
      title: `${nightsText('Night', outsideNights)} fall outside the trip.`,
      detail: 'The trip was probably shortened after these hotels were added. Shorten their stay.',
      plan: false,
    };
  }
  if (overlapNights.length > 0) {
    return {
      tone: 'info',
      title: `Two hotels are booked on ${nightsText('night', overlapNights)}.`,
      detail: 'Fine for a split stay or a day-use room; otherwise the customer is paying twice.',
      plan: false,
    };
  }
  return null;
}
