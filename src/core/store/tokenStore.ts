import { secureStore } from '@/platform/secureStore';

export interface AuthTokens {
  accessToken: string;
  refreshToken?: string;
}

const ACCESS = 'kesmora.accessToken';
const REFRESH = 'kesmora.refreshToken';

let session = 0;
let lastWrite: Promise<unknown> = Promise.resolve();

/** Not stored yet: the phone's credential store can refuse, and the tokens before these are spent. */
let unsaved: AuthTokens | null = null;

/**
 * Every call needs it, and the phone's credential store answers only after whatever else the phone is busy with, such as
 * photos being made smaller. Undefined until it is known.
 */
let access: string | null | undefined;

/** Writes one after the other: tokens being stored while the user signs out must not outlive the clearing. */
function inTurn<T>(write: () => Promise<T>): Promise<T> {
  const result = lastWrite.then(write, write);
  lastWrite = result.catch(() => {});
  return result;
}

async function save(): Promise<void> {
  const tokens = unsaved;
  if (!tokens) return;
  try {
    // This one first: by itself it still renews the session.
    if (tokens.refreshToken) await secureStore.set(REFRESH, tokens.refreshToken);
    await secureStore.set(ACCESS, tokens.accessToken);
    if (unsaved === tokens) unsaved = null;
  } catch {
    // The next call tries again.
  }
}

export const tokenStore = {
  /** Tells one sign-in from the next: an answer asked for in an earlier session is nobody's any more. */
  session: () => session,
  getAccess: async (): Promise<string | null> => {
    if (unsaved) void inTurn(save);
    if (access !== undefined) return access;
    const stored = await secureStore.get(ACCESS);
    // A sign-in or a sign-out may have been faster.
    if (access === undefined) access = stored;
    return stored;
  },
  getRefresh: async (): Promise<string | null> => unsaved?.refreshToken ?? secureStore.get(REFRESH),
  /** False when the given session has ended meanwhile. Without a new refresh token the one before stays. */
  set: ({ accessToken, refreshToken = unsaved?.refreshToken }: AuthTokens, askedIn = session) =>
    inTurn(async () => {
      if (askedIn !== session) return false;
      unsaved = { accessToken, refreshToken };
      access = accessToken;
      await save();
      return askedIn === session;
    }),
  clear: () => {
    session += 1;
    unsaved = null;
    access = null;
    return inTurn(async () => {
      await Promise.all([secureStore.remove(ACCESS), secureStore.remove(REFRESH)]);
    });
  },
};
