import { useLayoutEffect } from 'react';

import { tick } from '../clock/onTick';
import { applyDisplayPrefs } from './displayPrefs';
import { useMySettings } from './useMySettings';

/** Applied while drawing, so that the screens inside the caller already write their dates the user's way. */
export function useApplyDisplayPrefs(): void {
  const { data } = useMySettings();
  applyDisplayPrefs(data);
  // biome-ignore lint/correctness/useExhaustiveDependencies: texts drawn before follow when a format changes
  useLayoutEffect(() => tick(), [data?.dateFormat, data?.timeFormat]);
}
