import { secureStore } from '@/platform/secureStore';

export interface AuthTokens {
  accessToken: string;
  refreshToken?: string;
}

const ACCESS = 'kesmora.accessToken';
const REFRESH = 'kesmora.refreshToken';

let session = 0;
let lastWrite: Promise<unknown> = Promise.resolve();

/** Writes one after the other: tokens being stored while the user signs out must not outlive the clearing. */
function inTurn<T>(write: () => Promise<T>): Promise<T> {
  const result = lastWrite.then(write, write);
  lastWrite = result.catch(() => {});
  return result;
}

export const tokenStore = {
  /** Tells one sign-in from the next: an answer asked for in an earlier session is nobody's any more. */
  session: () => session,
  getAccess: () => secureStore.get(ACCESS),
  getRefresh: () => secureStore.get(REFRESH),
  /** False when the given session has ended meanwhile. Without a new refresh token the stored one stays. */
  set: ({ accessToken, refreshToken }: AuthTokens, askedIn = session) =>
    inTurn(async () => {
      if (askedIn !== session) return false;
      await secureStore.set(ACCESS, accessToken);
      if (refreshToken) await secureStore.set(REFRESH, refreshToken);
      return true;
    }),
  clear: () => {
    session += 1;
    return inTurn(async () => {
      await Promise.all([secureStore.remove(ACCESS), secureStore.remove(REFRESH)]);
    });
  },
};
