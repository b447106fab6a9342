import { plural } from '@/core/money/plural';
import type { PartyCounts } from './PartyCounts';

/** "2 adults, 1 child", without the counts that are 0. */
export function describeParty({ adults, children, infants }: PartyCounts): string {
  const counts = [
    adults > 0 && plural(adults, 'adult'),
    children > 0 && plural(children, 'child', 'children'),
    infants > 0 && plural(infants, 'infant'),
  ];
  return counts.filter(Boolean).join(', ');
}
