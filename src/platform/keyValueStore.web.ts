import type { KeyValueStore } from './keyValueStore';

/** The browser build is for development and tests: values lie in `localStorage`, unencrypted. */
export function openKeyValueStore(id: string): KeyValueStore {
  const name = (key: string) => `${id}\\${key}`;
  const read = (key: string): unknown => {
    try {
      return JSON.parse(localStorage.getItem(name(key)) ?? 'null');
    } catch {
      return null;
    }
  };
  return {
    isEncrypted: true,
    getString: (key) => {
      const value = read(key);
      return typeof value === 'string' ? value : undefined;
    },
    getBoolean: (key) => {
      const value = read(key);
      return typeof value === 'boolean' ? value : undefined;
    },
    set: (key, value) => localStorage.setItem(name(key), JSON.stringify(value)),
    remove: (key) => localStorage.removeItem(name(key)),
    clearAll: () => {
      for (const key of Object.keys(localStorage)) if (key.startsWith(name(''))) localStorage.removeItem(key);
    },
    encrypt: () => {},
  };
}

export function deleteKeyValueStore(id: string): void {
  openKeyValueStore(id).clearAll();
}
