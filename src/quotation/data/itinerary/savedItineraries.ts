import { useMutation, useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { AnswerError } from '@/core/api/apiErrors';
import { readList } from '@/core/api/readData';
import type { IncomingDay } from '@/models/itinerary/ItineraryDay';
import { builderKey, FIVE_MINUTES } from '../builder/builderKeys';

/** A programme that the agency uses again and again. */
export type SavedItinerary = {
  id?: string;
  _id?: string;
  name?: string;
  description?: string;
  destinations?: string[];
  tags?: string[];
  dayCount?: number;
  usageCount?: number;
  days?: { dayNumber?: number; title?: string; imageAssetId?: string }[];
};

export type AppliedItinerary = { days: IncomingDay[]; name?: string };

export const useItineraryTemplates = (enabled: boolean) =>
  useQuery({
    queryKey: builderKey('itinerary-templates'),
    queryFn: () => readList<SavedItinerary>('/itinerary-templates', { sort: 'popular', limit: 200 }),
    staleTime: FIVE_MINUTES,
    enabled,
  });

async function applyItinerary(id: string): Promise<AppliedItinerary> {
  const applied = (await api.post(`/itinerary-templates/${encodeURIComponent(id)}/apply`)).data?.data;
  if (Array.isArray(applied?.days) && applied.days.length > 0) return applied;
  throw new AnswerError('That saved itinerary has no days.');
}

/** Called with the id of a saved itinerary. */
export const useApplyItineraryTemplate = () => useMutation({ mutationFn: applyItinerary });
