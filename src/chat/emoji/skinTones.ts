/*
 * Puts skin tones on emoji and takes them off again. Strings are spread into code points, since a
 * tone is two UTF-16 units that must stay together.
 */
import type { EmojiEntry } from './EmojiEntry';

/** From the lightest to the darkest. */
export const SKIN_TONES: readonly string[] = ['\u{1F3FB}', '\u{1F3FC}', '\u{1F3FD}', '\u{1F3FE}', '\u{1F3FF}'];

const PERSONS = ['\u{1F468}', '\u{1F469}', '\u{1F9D1}', '\u{1F466}', '\u{1F467}', '\u{1F9D2}'];
const HANDSHAKE = '\u{1F91D}';

/** Several people would each need a tone of their own. */
export const toneable = ({ emoji, toneEnabled }: EmojiEntry): boolean =>
  toneEnabled && !emoji.includes(HANDSHAKE) && [...emoji].filter((point) => PERSONS.includes(point)).length <= 1;

/**
 * The tone goes right after the first code point and replaces a selector there: U+261D U+FE0F
 * becomes U+261D plus the tone.
 */
export function withTone(emoji: string, tone: string | undefined): string {
  if (!tone) return emoji;
  const [first, ...rest] = emoji;
  return `${first}${tone}${rest.slice(rest[0] === '\uFE0F' ? 1 : 0).join('')}`;
}

export const withoutTones = (emoji: string): string =>
  [...emoji].filter((point) => !SKIN_TONES.includes(point)).join('');
