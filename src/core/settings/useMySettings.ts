import { type UseQueryResult, useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import type { MySettings } from './MySettings';

export const MY_SETTINGS_KEY = ['me', 'settings'] as const;

const HALF_AN_HOUR = 1_800_000;

export function useMySettings(): UseQueryResult<MySettings> {
  return useQuery({
    queryKey: MY_SETTINGS_KEY,
    queryFn: async ({ signal }): Promise<MySettings> => (await api.get('/me/settings', { signal })).data.data,
    staleTime: HALF_AN_HOUR,
  });
}

/** The agency's own currency; the rupee until the settings are known. */
export function useBaseCurrency(): string {
  return useMySettings().data?.currency || 'INR';
}
