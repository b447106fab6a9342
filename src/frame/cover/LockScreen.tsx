import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';

import { authenticate, useAppLock } from '@/core/lock/useAppLock';
import { useAuth } from '@/core/session/useAuth';
import { onReturn } from '@/platform/onReturn';
import { Button } from '@/ui/buttons/Button';

import { CoverWindow } from './CoverWindow';

/** The phone's own prompt sends the app away and back: that return must not open the next prompt. */
const PROMPT_REST_MS = 1_500;

export function LockScreen() {
  const { locked, support, unlock } = useAppLock();
  const signOut = useAuth((state) => state.signOut);
  const [busy, setBusy] = useState(false);
  const asking = useRef(false);
  const lastPromptEnd = useRef(0);
  const isReady = support === 'ready';

  const prompt = async () => {
    // Asked in the background, Android shows nothing and never answers; the return asks again.
    if (asking.current || AppState.currentState === 'background') return;
    asking.current = true;
    setBusy(true);
    const confirmed = await authenticate();
    asking.current = false;
    lastPromptEnd.current = Date.now();
    setBusy(false);
    if (confirmed) unlock();
  };
  const promptAtOnce = useEffectEvent(() => void prompt());
  const promptOnReturn = useEffectEvent(() => {
    if (useAppLock.getState().locked && Date.now() - lastPromptEnd.current >= PROMPT_REST_MS) void prompt();
  });

  useEffect(() => {
    if (!locked || !isReady) return;
    promptAtOnce();
    return onReturn(promptOnReturn);
  }, [locked, isReady]);

  if (!locked) return null;
  return (
    <CoverWindow
      showsWordmark
      icon="lock-closed-outline"
      title="Kesmora is locked"
      text="Use your fingerprint, face or screen lock to continue."
    >
      <Button label="Unlock" loading={busy} loadingLabel="Waiting…" onPress={prompt} />
      <Button label="Sign out" variant="text" onPress={signOut} />
    </CoverWindow>
  );
}
