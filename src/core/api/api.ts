import axios, { type InternalAxiosRequestConfig, isAxiosError } from 'axios';

import { API_BASE_URL, CLIENT_HEADERS } from '@/core/config/config';
import { tokenStore } from '@/core/store/tokenStore';
import { useAppGate } from '@/core/version/useAppGate';
import { safeUpdateUrl } from '@/core/version/versions';

import { refusePage } from './refusePage';

const EVERY_CALL = {
  timeout: 20_000,
  headers: CLIENT_HEADERS,
  transformResponse: [refusePage, axios.defaults.transformResponse ?? []].flat(),
};

/** A call belongs to the sign-in in which it was made: the next user must not send it again. */
type SentRequest = InternalAxiosRequestConfig & { _retried?: boolean; _session?: number };

/** The one client for every call to the service. */
export const api = axios.create({ baseURL: API_BASE_URL, ...EVERY_CALL });

let sessionExpired: (() => void) | undefined;

export function setSessionExpiredHandler(handler: () => void): void {
  sessionExpired = handler;
}

let pendingRefresh: Promise<string | undefined> | undefined;

/** Renews the session once for everybody who is waiting; yields nothing when it can't be renewed. */
function refreshSession(): Promise<string | undefined> {
  pendingRefresh ??= renew().finally(() => {
    pendingRefresh = undefined;
  });
  return pendingRefresh;
}

async function renew(): Promise<string | undefined> {
  const session = tokenStore.session();
  const refreshToken = await tokenStore.getRefresh();
  if (!refreshToken) return expire(session);
  try {
    const answer = await axios.post(`${API_BASE_URL}/auth/refresh`, { refreshToken }, EVERY_CALL);
    const tokens = answer.data?.data;
    if (!tokens?.accessToken) return expire(session);
    const { accessToken, refreshToken: next } = tokens;
    return (await tokenStore.set({ accessToken, refreshToken: next }, session)) ? accessToken : undefined;
  } catch (error) {
    const status = isAxiosError(error) ? error.response?.status : undefined;
    if (status === 401 || status === 403) return expire(session);
    throw error;
  }
}

/** Part of the shared renewal, so that ten waiting calls end the session once, and only their own. */
async function expire(session: number): Promise<undefined> {
  if (session !== tokenStore.session()) return;
  await tokenStore.clear().catch(() => {});
  sessionExpired?.();
}

api.interceptors.request.use(async (request: SentRequest) => {
  request._session ??= tokenStore.session();
  const token = await tokenStore.getAccess().catch(() => null);
  if (token) request.headers.set('Authorization', `Bearer ${token}`);
  return request;
});

api.interceptors.response.use(undefined, async (error) => {
  const status = isAxiosError(error) ? error.response?.status : undefined;
  if (status === 426 && error.response.data?.code === 'MOBILE_APP_OUTDATED') {
    const { minVersion, updateUrl } = error.response.data.data ?? {};
    useAppGate.getState().setOutdated({ minVersion: minVersion ?? '', updateUrl: safeUpdateUrl(updateUrl) });
  }
  const request: SentRequest | undefined = error?.config;
  if (status !== 401 || !request || request._retried || request.url?.startsWith('/auth/')) throw error;
  if (request._session !== tokenStore.session()) throw error;

  const token = await refreshSession();
  if (!token) throw error;
  request._retried = true;
  request.headers.set('Authorization', `Bearer ${token}`);
  return api(request);
});
