import { kv, remember } from '@/core/store/kv';

import { SKIN_TONES } from './skinTones';

const RECENT = 'emoji.recent';
const TONES = 'emoji.tone';
const MOST_RECENT = 32;

/** The skin tone chosen for an emoji, by its plain form. */
export type TonePicks = Record<string, string | undefined>;

function read(key: string): unknown {
  try {
    return JSON.parse(kv.getString(key) ?? '');
  } catch {
    return undefined;
  }
}

const write = (key: string, value: unknown): void => remember(key, JSON.stringify(value));

/** The newest first, each in the tone it was picked in. */
export function recentEmoji(): string[] {
  const stored = read(RECENT);
  return Array.isArray(stored) ? stored.filter((emoji) => typeof emoji === 'string') : [];
}

export function rememberEmoji(emoji: string): string[] {
  const recent = [emoji, ...recentEmoji().filter((other) => other !== emoji)].slice(0, MOST_RECENT);
  write(RECENT, recent);
  return recent;
}

export function tonePicks(): TonePicks {
  const stored = read(TONES);
  if (!stored || typeof stored !== 'object' || Array.isArray(stored)) return {};
  return Object.fromEntries(Object.entries(stored).filter(([, tone]) => SKIN_TONES.includes(tone)));
}

/** JSON leaves the entry out when there is no tone. */
export const rememberTone = (emoji: string, tone: string | undefined): void =>
  write(TONES, { ...tonePicks(), [emoji]: tone });
