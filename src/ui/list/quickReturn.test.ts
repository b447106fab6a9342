import { AT_TOP, followScroll } from './quickReturn';

/** The verdicts on a list of 5000 px in a window of 800 px, scrolled to each offset in turn. */
function verdicts(offsets: number[], restOffset = 100) {
  let track = AT_TOP;
  return offsets.map((offset) => {
    const [next, verdict] = followScroll(track, { offset, contentHeight: 5000, visibleHeight: 800 }, restOffset);
    track = next;
    return verdict;
  });
}

test.each([
  ['small moves add up', [1000, 1005, 1010], ['hide', 'hide', 'hide']],
  ['exactly 8 px up, then more', [1000, 992, 991], ['hide', null, 'show']],
  ['a reversal starts the distance anew', [1000, 994, 997, 991, 986], ['hide', null, null, null, 'show']],
  ['the top and what little lies above it', [1000, 100, 101, 0], ['hide', 'rest', null, 'rest']],
  ['a stretch past the top', [-60, -20, 0], [null, null, null]],
  ['a bounce at the end', [4200, 4260, 4200], ['hide', null, null]],
])('%s', (_, offsets, expected) => expect(verdicts(offsets)).toEqual(expected));
