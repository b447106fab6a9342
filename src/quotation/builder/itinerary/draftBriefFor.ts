import { joined } from '@/core/text/joined';
import type { PartyCounts } from '@/models/line/PartyCounts';

const PACE =
  'Balanced pace — the highlights in the cooler morning hours, afternoons kept lighter, and one half-day left completely free.';

function partyWishes({
  adults = 0,
  children = 0,
  infants = 0,
}: Partial<PartyCounts>): [lead: string, constraint: string] {
  if (infants > 0) {
    return [
      'A family trip with a little one.',
      'Keep drives short, leave the early afternoons free for naps, and nothing before nine.',
    ];
  }
  if (children > 0) {
    return [
      'A family trip with children.',
      'Short drives only, at least one hands-on activity the children will love, and one easy day where nobody has to be anywhere.',
    ];
  }
  if (adults === 1)
    return ['A solo trip.', 'Mix guided highlights with time to explore on foot, and keep evenings open.'];
  if (adults >= 6) {
    return [
      'A group trip.',
      'Keep transfers simple for a large party, and leave the evenings open for them to make their own plans.',
    ];
  }
  return ['', 'Keep any single day’s driving under four hours, and no early starts.'];
}

/** A brief to start from, for this party and for the nights that have a hotel. */
export function draftBriefFor(travellers: Partial<PartyCounts> = {}, stayPlanCount = 0): string {
  const [lead, constraint] = partyWishes(travellers);
  const hotels = stayPlanCount > 0 && 'Plan each day around the hotels already chosen.';
  return joined([lead, PACE, 'Keep the arrival and departure days light.', constraint, hotels], ' ');
}
