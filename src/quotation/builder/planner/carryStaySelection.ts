import type { PlannedStay, StayPlanAnswer } from '@/quotation/data/stays/StayPlan';
import { candidatesOf, NO_HOTEL, planOf, type StaySelection } from './buildStay';

const identity = ({ city, startNight, nights }: PlannedStay) => [city?.trim().toLowerCase(), startNight, nights].join();
const hotelsOf = (stay: PlannedStay) => candidatesOf(stay).map(({ hotel }) => hotel?._id);

/**
 * The user's choices in a new answer: each follows its hotel to its new rank, while the stay is the same. The stay
 * that begins on the `released` night takes the planner's new pick.
 */
export function carryStaySelection(
  answer: StayPlanAnswer | null,
  selection: StaySelection,
  next: StayPlanAnswer,
  released?: number,
): StaySelection {
  const newStays = planOf(next)?.stays ?? [];
  const carried: Record<number, number> = {};
  for (const [index, stay] of (planOf(answer)?.stays ?? []).entries()) {
    const rank = selection[index];
    const place = newStays.findIndex((other) => identity(other) === identity(stay));
    const same = newStays[place];
    if (rank === undefined || !same || stay.startNight === released) continue;
    const hotelId = hotelsOf(stay)[rank];
    const newRank = hotelId ? hotelsOf(same).indexOf(hotelId) : NO_HOTEL;
    if (rank < 0 || newRank >= 0) carried[place] = newRank;
  }
  return carried;
}
