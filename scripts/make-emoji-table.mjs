// Cuts the npm package "emojibase-data" down to what the chat's emoji keyboard needs.
// Unpack the package anywhere, then: node scripts/make-emoji-table.mjs <its folder>
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const read = (file) => readFileSync(join(process.argv[2], file), 'utf8');

/** By the package's group numbers; group 2 holds the bare skin tones and hair styles. */
const GROUPS = {
  0: 'smileys_emotion',
  1: 'people_body',
  3: 'animals_nature',
  4: 'food_drink',
  5: 'travel_places',
  6: 'activities',
  7: 'objects',
  8: 'symbols',
  9: 'flags',
};

/** What the oldest supported phone draws. */
const OLDEST = 11;

function rowOf({ emoji, hexcode, type, label, version, skins, tags = [] }) {
  // The package adds a variation selector even where the sign is an emoji without one.
  const text = type === 1 ? String.fromCodePoint(...hexcode.split('-').map((hex) => Number.parseInt(hex, 16))) : emoji;
  // Tones that came later than their emoji would fall apart on the phones in between.
  const tone = skins?.[0].version <= Math.max(version, OLDEST) ? 'tone' : '';
  const words = label.toLowerCase().split(/[\s_:,-]+/);
  return [text, label, version, tone, ...tags.filter((tag) => !words.includes(tag) && !tag.includes('|'))].join('|');
}

const all = JSON.parse(read('en/data.json')).sort((a, b) => (a.order ?? 0) - (b.order ?? 0));
const { name, version } = JSON.parse(read('package.json'));
const table = {
  source: `${name} ${version}, by scripts/make-emoji-table.mjs`,
  licence: read('LICENSE').replace(/\s+/g, ' ').trim(),
  row: 'emoji|name|version|tone|keywords…',
  categories: Object.fromEntries(
    Object.entries(GROUPS).map(([group, title]) => [
      title,
      all.filter((one) => one.group === Number(group)).map(rowOf),
    ]),
  ),
};
writeFileSync(new URL('../src/chat/emoji/emojiTable.json', import.meta.url), `${JSON.stringify(table, null, 2)}\n`);
