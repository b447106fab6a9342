/*
 * Steps back from the caret over trailing marks, flag pairs and joined parts until it reaches the
 * start of the sign, then cuts there.
 */
import { SKIN_TONES } from './skinTones';

const JOINER = '\u200D';

const between = (point: string | undefined, first: number, last: number) => {
  const code = point?.codePointAt(0) ?? 0;
  return code >= first && code <= last;
};

const isTrailing = (point = '') => point === '\uFE0F' || point === '\u20E3' || SKIN_TONES.includes(point);
const isTag = (point?: string) => between(point, 0xe0020, 0xe007f);
const isFlagLetter = (point?: string) => between(point, 0x1f1e6, 0x1f1ff);

/** Removes what reads as one sign before the caret, of however many code points it is made. */
export function deleteBefore(text: string, caret: number): { text: string; caret: number } {
  // Split by code points, so no surrogate pair is torn; `kept.length` turns the result back into
  // code units.
  const points = [...text.slice(0, caret)];
  if (points.length === 0) return { text, caret };
  let at = points.length - 1;
  while (at > 0 && (isTrailing(points[at]) || isTag(points[at]))) at -= 1;
  if (isFlagLetter(points[at]) && isFlagLetter(points[at - 1])) at -= 1;
  // For man, joiner, girl, `at` goes from 2 to 0 and all three are removed.
  while (at >= 2 && points[at - 1] === JOINER) {
    at -= 2;
    while (at > 0 && isTrailing(points[at])) at -= 1;
  }
  const kept = points.slice(0, at).join('');
  return { text: kept + text.slice(caret), caret: kept.length };
}
