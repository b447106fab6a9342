/*
 * Lays emoji out as rows that carry their own position, and supplies what goes around them: labels
 * and icons, a lookup by emoji, the recently used entries and the place of the tone popup. The
 * width sets the number of columns, that sets the side of a square cell, and a running sum of
 * heights gives each row its top.
 */
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import type { EmojiCategory, EmojiEntry } from './EmojiEntry';
import { withoutTones } from './skinTones';

type Group = { icon: MaterialIconName; label: string };

const EMOJI_CATEGORIES: Readonly<Record<string, Group>> = {
  recent: { icon: 'history', label: 'Recently used' },
  search: { icon: 'search', label: 'Results' },
  smileys_emotion: { icon: 'emoji-emotions', label: 'Smileys & emotion' },
  people_body: { icon: 'emoji-people', label: 'People' },
  animals_nature: { icon: 'emoji-nature', label: 'Animals & nature' },
  food_drink: { icon: 'emoji-food-beverage', label: 'Food & drink' },
  travel_places: { icon: 'emoji-transportation', label: 'Travel & places' },
  activities: { icon: 'emoji-events', label: 'Activities' },
  objects: { icon: 'emoji-objects', label: 'Objects' },
  symbols: { icon: 'emoji-symbols', label: 'Symbols' },
  flags: { icon: 'emoji-flags', label: 'Flags' },
};

/**
 * A title without a group of its own still gets a header, with the title itself as label.
 */
export const groupOf = (key: string): Group => EMOJI_CATEGORIES[key] ?? { icon: 'emoji-symbols', label: key };

const HEADER_HEIGHT = 32;

export type GridRow = { key: string; group: string; top: number; height: number } & (
  | { label: string }
  | { entries: readonly EmojiEntry[] }
);

/**
 * A width of 360 gives 8 columns of 45. A width of 300 has room for 6 at 44, so the minimum of 7
 * applies and the cells shrink to about 43.
 */
export const columnsIn = (width: number): number => Math.max(7, Math.floor(width / 44));

/** Every row knows where it lies, so that nothing has to be measured. */
export function gridRows(groups: readonly EmojiCategory[], width: number): GridRow[] {
  const columns = columnsIn(width);
  const side = width / columns;
  const rows: GridRow[] = [];
  let top = 0;
  for (const { title: group, data } of groups) {
    // An empty category gets no header either.
    if (data.length === 0) continue;
    rows.push({ key: `h-${group}`, group, top, height: HEADER_HEIGHT, label: groupOf(group).label });
    top += HEADER_HEIGHT;
    // With 8 columns, 20 entries make rows starting at 0, 8 and 16, the last holding four.
    for (let first = 0; first < data.length; first += columns) {
      rows.push({ key: `${group}-${first}`, group, top, height: side, entries: data.slice(first, first + columns) });
      top += side;
    }
  }
  return rows.length > 0
    ? rows
    : [{ key: 'h-none', group: 'search', top, height: HEADER_HEIGHT, label: 'No emoji found' }];
}

export const entriesByEmoji = (categories: readonly EmojiCategory[]) =>
  new Map(categories.flatMap(({ data }) => data).map((entry) => [entry.emoji, entry]));

/** Each once, whatever tones it was used in. A tone stands where the plain form may have a variation selector. */
export function recentEntries(recent: readonly string[], known: ReadonlyMap<string, EmojiEntry>): EmojiEntry[] {
  // A text is looked up as stored, then without tones, then with the selector put back after its
  // first code point, because withTone drops it there. A text that fits nothing yields an empty
  // array, which flatMap removes.
  const entries = recent.flatMap((text) => {
    const [first, ...rest] = withoutTones(text);
    return known.get(text) ?? known.get(withoutTones(text)) ?? known.get(`${first}\uFE0F${rest.join('')}`) ?? [];
  });
  // The set compares by identity, which works because the map hands out the same object for the
  // plain and the toned form. The first, and so most recent, place is kept.
  return [...new Set(entries)];
}

/** Above the finger, and inside the panel. */
export const tonePopupPlace = (press: { x: number; y: number }, side: number, width: number) => ({
  top: Math.max(4, press.y - side - 24),
  left: Math.max(4, Math.min(press.x - 3 * side, width - 6 * side - 8)),
});
