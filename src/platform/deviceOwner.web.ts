/**
 * A browser can't tell its owner. A test plays the phone through this `localStorage` key: "accept" and "refuse" are the
 * owner's answers to the next prompts; without a value the phone has no screen lock.
 */
export const OWNER_ANSWER_KEY = 'deviceOwner.answer';

export const deviceOwner = {
  hasScreenLock: async (): Promise<boolean> => localStorage.getItem(OWNER_ANSWER_KEY) !== null,
  confirm: async (_prompt: string): Promise<boolean> => localStorage.getItem(OWNER_ANSWER_KEY) === 'accept',
};
