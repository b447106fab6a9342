import { groupDigits } from '@/core/money/formatNumber';
import type { ItineraryCapabilities } from '@/quotation/data/itinerary/itineraryAssistant';

export const formatCredits = (credits: number): string => groupDigits(credits, 'en-IN', 0, 3);

export type CreditEstimate = {
  credits: number;
  /** What the agency has left, only where that is too little. It warns, and stops nothing. */
  onlyLeft: number | null;
};

export function creditEstimate(capabilities: ItineraryCapabilities, picturedDays: number): CreditEstimate {
  const { estimate, imagesAvailable, creditsPerImage } = capabilities;
  const credits = (estimate?.textCredits ?? 0) + (imagesAvailable ? (creditsPerImage ?? 0) * picturedDays : 0);
  const remaining = capabilities.credits?.remaining;
  return { credits, onlyLeft: typeof remaining === 'number' && credits > remaining ? remaining : null };
}
