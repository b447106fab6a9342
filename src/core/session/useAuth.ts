import { isAxiosError } from 'axios';
import { create } from 'zustand';

import { setSessionExpiredHandler } from '@/core/api/api';
import { queryClient } from '@/core/api/queryClient';
import { kv } from '@/core/store/kv';
import { tokenStore } from '@/core/store/tokenStore';

import { fetchCurrentUser, login, logout } from './authCalls';
import type { CurrentUser } from './CurrentUser';
import { clearNotifications, forgetPushDevice, welcomePushDevice } from './pushDevice';
import { wipeLocalData } from './wipeLocalData';

const LAST_EMAIL = 'auth.lastEmail';

export type AuthStatus = 'loading' | 'signedOut' | 'signedIn';

export interface AuthState {
  status: AuthStatus;
  /** Null while signed out, and after a start that could not reach the service. */
  user: CurrentUser | null;
  /** Restores the session when the app starts. */
  hydrate: () => Promise<void>;
  signIn: (email: string, password: string) => Promise<{ requiresOrganizationSetup?: boolean }>;
  refreshUser: () => Promise<void>;
  signOut: () => Promise<void>;
}

/** The e-mail of the last sign-in. */
export const rememberedEmail = (): string => kv.getString(LAST_EMAIL) ?? '';

/** Only these answers say that the sign-in itself is refused; an outage must not cost anybody their work. */
const isRefusal = (error: unknown) => isAxiosError(error) && [401, 403].includes(error.response?.status ?? 0);

export const useAuth = create<AuthState>((set) => {
  const signedIn = (user: CurrentUser | null) => {
    welcomePushDevice();
    set({ status: 'signedIn', user });
  };

  const signedOut = () => set({ status: 'signedOut', user: null });
  const leave = () => {
    void clearNotifications();
    wipeLocalData();
    signedOut();
  };
  const endSession = async () => {
    await tokenStore.clear().catch(() => {});
    leave();
  };

  setSessionExpiredHandler(leave);

  return {
    status: 'loading',
    user: null,
    hydrate: async () => {
      const token = await tokenStore.getAccess().catch(() => null);
      if (!token) return signedOut();
      const session = tokenStore.session();
      try {
        signedIn(await fetchCurrentUser());
      } catch (error) {
        // The client has ended the session already when it could not be renewed.
        if (session !== tokenStore.session()) return;
        if (!isRefusal(error)) return signedIn(null);
        await endSession();
      }
    },
    signIn: async (email, password) => {
      const { user, tokens, requiresOrganizationSetup } = await login(email, password);
      if (requiresOrganizationSetup) {
        await logout(tokens?.refreshToken);
        return { requiresOrganizationSetup };
      }
      // A save that failed with the last session has put its record back.
      queryClient.clear();
      await tokenStore.set(tokens);
      kv.set(LAST_EMAIL, email.trim().toLowerCase());
      signedIn(user);
      return { requiresOrganizationSetup };
    },
    refreshUser: async () => {
      const session = tokenStore.session();
      const user = await fetchCurrentUser().catch(() => null);
      if (user && session === tokenStore.session()) set({ user });
    },
    signOut: async () => {
      const session = tokenStore.session();
      await forgetPushDevice();
      const refreshToken = await tokenStore.getRefresh().catch(() => null);
      // A second press, or an expired session, may be faster: whoever has signed in since then stays.
      if (session !== tokenStore.session()) return;
      await logout(refreshToken);
      if (session === tokenStore.session()) await endSession();
    },
  };
});
