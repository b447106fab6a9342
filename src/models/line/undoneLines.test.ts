/*
 * Checks the undoing of one list step after later edits. Each row gives the list before the step,
 * after it, as it is now, and as it should become.
 */
import { undoneLines } from './undoneLines';

/**
 * The first letter is the key, so "a1" is line "a" after an edit.
 */
const lines = (text: string) => text.split(' ').map((word) => ({ key: word.charAt(0), text: word }));
const texts = (list: { text: string }[]) => list.map(({ text }) => text).join(' ');

test.each([
  ['a removed line returns beside an edited one', 'a b c', 'a c', 'a1 c', 'a1 b c'],
  ['all removed lines return before one added since', 'a b', 'x', 'n', 'a b n'],
  ['a copy goes, also when it was edited', 'a b', 'a c b', 'a1 c1 b', 'a1 b'],
  ['nothing changed since', 'a b c', 'b', 'b', 'a b c'],
])('%s', (_case, before, after, now, undone) => {
  expect(texts(undoneLines(lines(now), lines(before), lines(after)))).toBe(undone);
});

test('lines without keys are told apart as objects', () => {
  const [first, second] = [{ pnr: 'A' }, { pnr: 'B' }];
  const edited = { pnr: 'NEW' };
  // The edited object is in neither older list, so it counts as added since and stays.
  expect(undoneLines([edited], [first, second], [first])).toEqual([edited, second]);
});
