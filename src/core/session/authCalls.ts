import { api } from '@/core/api/api';
import type { AuthTokens } from '@/core/store/tokenStore';
import { appInfo } from '@/platform/appInfo';

import type { CurrentUser } from './CurrentUser';

export interface SignInAnswer {
  user: CurrentUser;
  tokens: AuthTokens;
  requiresOrganizationSetup?: boolean;
}

export async function login(email: string, password: string): Promise<SignInAnswer> {
  const answer = await api.post('/auth/login', { email, password, deviceName: appInfo.deviceModel });
  return answer.data.data;
}

export async function fetchCurrentUser(): Promise<CurrentUser> {
  const answer = await api.get('/users/me');
  return answer.data.data;
}

/** How long the service may take over each call of a sign-out: the next sign-in waits for both. */
export const FAREWELL_MS = 1_500;

/** Never fails: the phone signs out whether or not the service hears of it. */
export async function logout(refreshToken?: string | null, headers = {}): Promise<void> {
  const body = refreshToken ? { refreshToken } : {};
  await api.post('/auth/logout', body, { headers, timeout: FAREWELL_MS }).catch(() => {});
}
