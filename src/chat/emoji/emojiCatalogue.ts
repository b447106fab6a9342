/*
 * Turns the packed emoji table into categories that the phone's font can draw, and searches them.
 * The system version is mapped to an emoji version, the rows are parsed into entries, and entries
 * newer than that version are dropped. The list for this phone is built at the first call and kept
 * in a module variable. Search works on whatever categories it is handed, so it knows nothing of
 * that kept list.
 */
import { appInfo } from '@/platform/appInfo';

import type { EmojiCategory, EmojiEntry } from './EmojiEntry';
import table from './emojiTable.json';

type Support = { since: readonly (readonly [system: number, emoji: number])[]; before: number };

const ANDROID: Support = {
  since: [
    [37, 17],
    [36, 16],
    [35, 15.1],
    [34, 15],
    [33, 14],
    [31, 13.1],
    [30, 13],
    [29, 12],
  ],
  before: 11,
};

const IOS: Support = {
  since: [
    [26.4, 17],
    [18.4, 16],
    [17.4, 15.1],
    [16.4, 15],
    [15.4, 14],
    [14.5, 13.1],
    [14.2, 13],
  ],
  before: 12,
};

/**
 * The pairs must run from the newest system down, because the first one reached wins. Android 32
 * misses 33 and stops at 31, which gives 13.1. Version 28 reaches none and gets `before`, as does
 * NaN, since comparing with it is false.
 */
const drawnBy = ({ since, before }: Support, system: number) => since.find(([from]) => system >= from)?.[1] ?? before;

/** The newest emoji version that the system's font holds; newer ones would show as empty boxes. */
export function maxEmojiVersion(platform: string, version: number | string | undefined): number {
  if (platform === 'android') return drawnBy(ANDROID, Number(version));
  if (platform !== 'ios') return Number.POSITIVE_INFINITY;
  const [major = 0, minor = 0] = String(version).split('.').map(Number);
  return drawnBy(IOS, major + minor / 10);
}

function entryOf(row: string): EmojiEntry {
  const [emoji = '', name = '', v = '', tone, ...keywords] = row.split('|');
  return { emoji, name, v, toneEnabled: tone === 'tone', keywords };
}

const dataset = (): EmojiCategory[] =>
  Object.entries(table.categories).map(([title, rows]) => ({ title, data: rows.map(entryOf) }));

/**
 * Versions are text in the table and are compared as numbers: with a limit of 15, "15.1" goes and
 * "14" stays. A category that loses all its entries stays in the list, empty.
 */
export const emojisUpTo = (version: number, categories: readonly EmojiCategory[] = dataset()): EmojiCategory[] =>
  categories.map(({ title, data }) => ({ title, data: data.filter(({ v }) => Number(v) <= version) }));

let drawable: EmojiCategory[] | undefined;

export function emojisForThisPhone(): readonly EmojiCategory[] {
  drawable ??= emojisUpTo(maxEmojiVersion('android', appInfo.apiLevel));
  return drawable;
}

/** Matches at the beginning of a word come first; from three letters on, those inside a word follow. */
export function searchEmoji(categories: readonly EmojiCategory[], query: string, limit = 120): EmojiEntry[] {
  const pieces = query.toLowerCase().split(/\s+/).filter(Boolean);
  if (pieces.length === 0) return [];
  const strong: EmojiEntry[] = [];
  const weak: EmojiEntry[] = [];
  for (const entry of categories.flatMap(({ data }) => data)) {
    // Names are split into words but keywords stay whole, so a later word of a keyword counts as
    // inside it, not as a beginning.
    const words = [...entry.name.split(/[\s_:,-]+/), ...(entry.keywords ?? [])].map((word) => word.toLowerCase());
    const begins = (piece: string) => words.some((word) => word.startsWith(piece));
    const isInside = (piece: string) => piece.length >= 3 && words.some((word) => word.includes(piece));
    if (pieces.every(begins)) strong.push(entry);
    else if (pieces.every((piece) => begins(piece) || isInside(piece))) weak.push(entry);
  }
  // The cut comes after joining, so matches inside words are the first to be lost.
  return [...strong, ...weak].slice(0, limit);
}
