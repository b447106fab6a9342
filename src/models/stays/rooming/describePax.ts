// The app does not use it yet: who sleeps in a room.
import { plural } from '@/core/text/plural';

/** "2 Adults + 1 Child" */
export function describePax(adults: number, children: number, infants: number): string {
  const parts = [
    adults > 0 && plural(adults, 'Adult'),
    children > 0 && plural(children, 'Child', 'Children'),
    infants > 0 && plural(infants, 'Infant'),
  ];
  return parts.filter(Boolean).join(' + ');
}
