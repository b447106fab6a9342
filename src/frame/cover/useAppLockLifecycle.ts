import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';

import { RELOCK_AFTER_MS, useAppLock } from '@/core/lock/useAppLock';
import type { AuthStatus } from '@/core/session/useAuth';

/** Android can end the screen and draw it anew while the app lives on: that return counts too. */
let leftAt: number | null = null;

/** Locks a restored session, and one that comes back after a while; signing out unlocks. */
export function useAppLockLifecycle(status: AuthStatus): void {
  const lastStatus = useRef(status);

  useEffect(() => {
    void useAppLock.getState().checkSupport();
  }, []);

  useEffect(() => {
    const before = lastStatus.current;
    lastStatus.current = status;
    const { lock, unlock } = useAppLock.getState();
    // Whoever has just typed a password needs no second proof.
    if (status === 'signedIn' && before === 'loading') void lock();
    if (status === 'signedOut') unlock();
  }, [status]);

  useEffect(() => {
    const lockAfterLong = () => {
      const away = leftAt === null ? 0 : Date.now() - leftAt;
      leftAt = null;
      // Less than nothing: the phone's clock was put back meanwhile.
      const isLong = away >= RELOCK_AFTER_MS || away < 0;
      if (lastStatus.current === 'signedIn' && isLong) void useAppLock.getState().lock();
    };
    if (AppState.currentState === 'active') lockAfterLong();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background' && leftAt === null) leftAt = Date.now();
      if (state === 'active') lockAfterLong();
    });
    return () => subscription.remove();
  }, []);
}
