import * as SecureStore from 'expo-secure-store';

/** The phone's credential store. The two `…Now` calls do not wait: the local store needs its key while the app loads. */
export const secureStore = {
  getNow: (key: string): string | null => SecureStore.getItem(key),
  setNow: (key: string, value: string): void => SecureStore.setItem(key, value),
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  set: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
};
