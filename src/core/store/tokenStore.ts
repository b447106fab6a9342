import { secureStore } from '@/platform/secureStore';

export interface AuthTokens {
  accessToken: string;
  refreshToken?: string;
}

const ACCESS = 'kesmora.accessToken';
const REFRESH = 'kesmora.refreshToken';

export const tokenStore = {
  getAccess: () => secureStore.get(ACCESS),
  getRefresh: () => secureStore.get(REFRESH),
  /** A renewal may come without a new refresh token: the stored one stays. */
  set: async ({ accessToken, refreshToken }: AuthTokens) => {
    await secureStore.set(ACCESS, accessToken);
    if (refreshToken) await secureStore.set(REFRESH, refreshToken);
  },
  clear: async () => {
    await Promise.all([secureStore.remove(ACCESS), secureStore.remove(REFRESH)]);
  },
};
