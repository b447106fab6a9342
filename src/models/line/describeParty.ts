import { plural } from '@/core/text/plural';

import type { PartyCounts } from './PartyCounts';

/** "2 adults" and "1 child": what the party has of each kind, without the counts that are 0. */
export function partyParts({ adults = 0, children = 0, infants = 0 }: Partial<PartyCounts>): string[] {
  const counts = [
    adults > 0 && plural(adults, 'adult'),
    children > 0 && plural(children, 'child', 'children'),
    infants > 0 && plural(infants, 'infant'),
  ];
  return counts.filter((count) => count !== false);
}

/** "2 adults, 1 child". */
export function describeParty(pax: PartyCounts): string {
  return partyParts(pax).join(', ');
}
