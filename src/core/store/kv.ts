import { deleteKeyValueStore, type KeyValueStore, openKeyValueStore } from '@/platform/keyValueStore';
import { randomBytes } from '@/platform/randomBytes';
import { secureStore } from '@/platform/secureStore';

const STORE_ID = 'kesmora';
const KEY_NAME = 'kesmora.kvKey';
/** Reads "ok" when the store was written under the key in use. */
const MARKER = '__kv';

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';

/** 24 random bytes in URL-safe base64: 32 characters, the longest key the store takes. */
function newStoreKey(): string {
  const bytes = randomBytes(24);
  let key = '';
  for (let i = 0; i < 24; i += 3) {
    const group = ((bytes[i] ?? 0) << 16) | ((bytes[i + 1] ?? 0) << 8) | (bytes[i + 2] ?? 0);
    for (const shift of [18, 12, 6, 0]) key += ALPHABET[(group >> shift) & 63];
  }
  return key;
}

/** For a run in which the encrypted store can't be opened: nothing is ever written unencrypted. */
function memoryStore(): KeyValueStore {
  const values = new Map<string, string | boolean>();
  const read = <T>(key: string, type: string) => {
    const value = values.get(key);
    return typeof value === type ? (value as T) : undefined;
  };
  return {
    isEncrypted: true,
    getString: (key) => read(key, 'string'),
    getBoolean: (key) => read(key, 'boolean'),
    set: (key, value) => void values.set(key, value),
    remove: (key) => void values.delete(key),
    clearAll: () => values.clear(),
    encrypt: () => {},
  };
}

function openEncrypted(): KeyValueStore {
  const found = secureStore.getNow(KEY_NAME);
  if (found) {
    const store = openKeyValueStore(STORE_ID, found);
    if (store.getString(MARKER) !== 'ok') {
      store.clearAll();
      store.set(MARKER, 'ok');
    }
    return store;
  }
  const key = newStoreKey();
  secureStore.setNow(KEY_NAME, key);
  const store = openKeyValueStore(STORE_ID);
  if (!store.isEncrypted) store.encrypt(key, 'AES-256');
  store.set(MARKER, 'ok');
  return store;
}

export function openKv(): KeyValueStore {
  try {
    const store = openEncrypted();
    deleteKeyValueStore(`${STORE_ID}.fallback`);
    return store;
  } catch {
    const store = memoryStore();
    store.set(MARKER, 'ok');
    return store;
  }
}

/** Every small value that the app keeps on the phone. */
export const kv = openKv();

/** For a small habit or choice: on a phone without room it holds until the app is closed, and interrupts nobody. */
export function remember(key: string, value: string | boolean): void {
  try {
    kv.set(key, value);
  } catch {
    // Nothing else depends on it.
  }
}

/** Empties the store but for the text values under the given keys. */
export function clearStoreExcept(keys: readonly string[]): void {
  const kept = keys.map((key) => [key, kv.getString(key)] as const);
  kv.clearAll();
  for (const [key, value] of kept) if (value !== undefined) kv.set(key, value);
  kv.set(MARKER, 'ok');
}
