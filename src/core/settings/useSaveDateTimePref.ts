import { useMutation, useQueryClient } from '@tanstack/react-query';
import { api } from '@/core/api/api';
import { refresh } from '@/core/api/refresh';
import { isAnswerLost } from '@/core/api/rereadIfLost';
import { applyDisplayPrefs } from './displayPrefs';
import type { MySettings } from './MySettings';
import { MY_SETTINGS_KEY } from './useMySettings';

export type DateTimePref = Pick<MySettings, 'dateFormat' | 'timeFormat' | 'timezone'>;

/** Saves a date or time preference. Screens show it at once and go back when the service refuses it. */
export function useSaveDateTimePref() {
  const cache = useQueryClient();
  // A record that holds the change alone must not stay: it has no currency and no tax rules.
  const readAgain = () => void cache.resetQueries({ queryKey: MY_SETTINGS_KEY });
  return useMutation({
    mutationFn: async (change: DateTimePref): Promise<MySettings | undefined> =>
      (await api.patch('/me/settings', change)).data.data,
    onMutate: async (change) => {
      await cache.cancelQueries({ queryKey: MY_SETTINGS_KEY });
      const before = cache.getQueryData<MySettings>(MY_SETTINGS_KEY);
      cache.setQueryData<MySettings>(MY_SETTINGS_KEY, { ...before, ...change });
      return { before };
    },
    onSuccess: (saved, _change, { before }) => {
      if (saved) cache.setQueryData(MY_SETTINGS_KEY, saved);
      else if (!before) readAgain();
    },
    onError: (error, _change, context) => {
      if (context?.before) cache.setQueryData(MY_SETTINGS_KEY, context.before);
      else readAgain();
      applyDisplayPrefs(context?.before);
      if (context?.before && isAnswerLost(error)) refresh(cache, MY_SETTINGS_KEY);
    },
  });
}
