import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import type { PushPermissionState } from '@/platform/push';

import { getPushPermission } from './pushRegistration';

/** The notification permission, read again whenever the user comes back from the phone's settings. */
export function usePushPermission() {
  const [permission, setPermission] = useState<PushPermissionState>();

  useEffect(() => {
    const read = () => {
      getPushPermission().then(setPermission, () => {});
    };
    read();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') read();
    });
    return () => subscription.remove();
  }, []);

  return [permission, setPermission] as const;
}
