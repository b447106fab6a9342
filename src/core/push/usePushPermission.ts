import { useEffect, useState } from 'react';

import { onReturn } from '@/platform/onReturn';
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
    return onReturn(read);
  }, []);

  return [permission, setPermission] as const;
}
