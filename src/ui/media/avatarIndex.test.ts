/*
 * Pins the hash to fixed results: 'abc' comes to 96354, and 96354 % 7 is 6.
 */
import { avatarIndex } from './avatarIndex';

test.each([
  ['', 0],
  ['abc', 6],
  ['abcdefgh', 2], // past 32 bits
])('%j keeps its colour', (text, index) => expect(avatarIndex(text, 7)).toBe(index));
