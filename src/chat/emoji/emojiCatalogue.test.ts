/*
 * Checks the emoji modules and the reply box edits together, mostly against the full emoji table
 * and not a few samples. The table is loaded once without a version limit and shared by the tests,
 * which only read it.
 */
import { kv } from '@/core/store/kv';

import { backspaceAt, insertAt } from '../composer/replyText';
import { emojisUpTo, maxEmojiVersion, searchEmoji } from './emojiCatalogue';
import { entriesByEmoji, gridRows, recentEntries } from './emojiGrid';
import { recentEmoji, rememberEmoji, rememberTone, tonePicks } from './emojiMemory';
import { SKIN_TONES, toneable, withTone } from './skinTones';

const all = emojisUpTo(Number.POSITIVE_INFINITY);
const known = entriesByEmoji(all);
const tone = SKIN_TONES[2];

it('offers only what the phone can draw', () => {
  // An unknown level gets the same answer as the lowest one here, 11.
  expect([27, 32, 40, undefined].map((level) => maxEmojiVersion('android', level))).toEqual([11, 13.1, 17, 11]);
  expect(['14.1', '15', '15.4'].map((version) => maxEmojiVersion('ios', version))).toEqual([12, 13.1, 14]);
  expect(all.filter(({ data }) => data.length > 0)).toHaveLength(9);
  // This emoji came with version 14, so a limit of 13.1 must leave it out.
  expect([known.has('🫠'), entriesByEmoji(emojisUpTo(13.1)).has('🫠')]).toEqual([true, false]);
});

it('finds beginnings of words first, and insides only from three letters on', () => {
  const entry = (name: string, keywords?: string[]) => ({ emoji: name, name, v: 1, toneEnabled: false, keywords });
  // One entry for each kind of match: inside a word, at the start of the name, at the start of a
  // keyword.
  const few = [{ title: 'x', data: [entry('train'), entry('rain-cloud'), entry('umbrella', ['Rainy day'])] }];
  const found = (query: string) => searchEmoji(few, query).map(({ name }) => name);
  // "train" stands first in the list but comes last, as it matches only on the inside.
  expect(found('RAIN')).toEqual(['rain-cloud', 'umbrella', 'train']);
  expect(found('ra')).toEqual(['rain-cloud', 'umbrella']);
  // Both words must match, in any order, and "cl" finds "cloud" because the hyphen starts a new
  // word.
  expect([found('cl rain'), found('  ')]).toEqual([['rain-cloud'], []]);
});

it('tones one person, and finds every toned emoji again among the recent ones', () => {
  const tonable = [...known.values()].filter(toneable);
  expect(['👍', '🤝', '👩‍❤️‍👨'].map((emoji) => tonable.some((entry) => entry.emoji === emoji))).toEqual([
    true,
    false,
    false,
  ]);
  // The tone takes the place of the variation selector and does not follow it.
  expect(withTone('✌️', tone)).toBe('✌🏽');
  // The plain thumb repeats an entry already found by its toned form, and "x" is not in the table,
  // so neither adds anything.
  expect(recentEntries([...tonable.map(({ emoji }) => withTone(emoji, tone)), '👍', 'x'], known)).toEqual(tonable);
});

it('deletes every emoji of the table in one step, in any tone', () => {
  const texts = [...known.values()].map((entry) => (toneable(entry) ? withTone(entry.emoji, tone) : entry.emoji));
  const broken = texts.filter((emoji) => {
    // The emoji replaces both dashes, so deleting too little or too much shows up against "ab".
    const { text, caret } = insertAt('a--b', { start: 1, end: 3 }, emoji);
    return backspaceAt(text, { start: caret, end: caret }).text !== 'ab';
  });
  expect(broken).toEqual([]);
  expect(backspaceAt('ab', { start: 0, end: 0 })).toEqual({ text: 'ab', caret: 0 });
  // The end of 9 is cut to the text's length of 3, so "bc" goes.
  expect(backspaceAt('abc', { start: 1, end: 9 })).toEqual({ text: 'a', caret: 1 });
});

it('knows where each row of the grid lies', () => {
  const data = [...known.values()].slice(0, 9);
  const rows = gridRows(
    [
      { title: 'recent', data: [] },
      { title: 'flags', data },
      { title: 'objects', data },
    ],
    360,
  );
  // Nine emoji at this width take two rows of 45 below a header of 32, so the second group starts
  // at 32 + 45 + 45 = 122. The empty group has no row.
  expect(rows.map(({ top }) => top)).toEqual([0, 32, 77, 122, 154, 199]);
  expect(gridRows([{ title: 'search', data: [] }], 360)).toMatchObject([{ label: 'No emoji found' }]);
});

// Broken JSON as well as valid JSON of the wrong shape, each tried under both keys.
it.each(['{', '"text"', 'null', '[1]', '{"👍":5}'])('reads a stored %s as empty, and mends it', (stored) => {
  kv.set('emoji.recent', stored);
  kv.set('emoji.tone', stored);
  expect([recentEmoji(), tonePicks()]).toEqual([[], {}]);
  for (const emoji of ['a', 'b', 'a']) rememberEmoji(emoji);
  rememberTone('👍', tone);
  rememberTone('👋', tone);
  rememberTone('👍', undefined);
  // The repeated "a" moves to the front. The strict comparison would also notice a key left behind
  // with an undefined tone.
  expect([recentEmoji(), tonePicks()]).toStrictEqual([['a', 'b'], { '👋': tone }]);
});
