import { reloadAppAsync } from 'expo';
import { useEffect } from 'react';

import { useAppLock } from '@/core/lock/useAppLock';
import { snackbar } from '@/core/snackbar/snackbar';
import { onReturn } from '@/platform/onReturn';
import { dialog } from '@/ui/dialog/dialog';

import { deviceTimeZone } from './settings/settingsOptions';

const zoneAtStart = deviceTimeZone();

/** The engine keeps the time zone that the app started with: after a flight "today" can be the wrong day until then. */
export function useZoneNotice(): void {
  const isLocked = useAppLock((state) => state.locked);

  useEffect(() => {
    // Behind the lock nobody would read it.
    if (isLocked) return;
    const check = () => {
      if (deviceTimeZone() === zoneAtStart) return;
      snackbar('Your phone’s time zone has changed. Save your work, then restart Kesmora.', {
        label: 'Restart',
        // Never by itself: what is typed would go, and with it what is known of a write without an answer.
        onPress: () =>
          dialog.alert('Restart Kesmora?', 'What you have typed and not saved may be lost.', [
            { text: 'Cancel', style: 'cancel' },
            { text: 'Restart', onPress: () => void reloadAppAsync() },
          ]),
      });
    };
    check();
    return onReturn(check);
  }, [isLocked]);
}
