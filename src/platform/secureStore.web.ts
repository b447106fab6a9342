const PREFIX = 'secure.';

/** A browser has no credential store: development and tests keep these values beside the others. */
export const secureStore = {
  getNow: (key: string): string | null => localStorage.getItem(PREFIX + key),
  setNow: (key: string, value: string): void => localStorage.setItem(PREFIX + key, value),
  get: async (key: string): Promise<string | null> => localStorage.getItem(PREFIX + key),
  set: async (key: string, value: string): Promise<void> => localStorage.setItem(PREFIX + key, value),
  remove: async (key: string): Promise<void> => localStorage.removeItem(PREFIX + key),
};
