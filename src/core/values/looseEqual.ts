import { isGiven } from './isGiven';
import { isRecord } from './isRecord';

/** 0, false, a space and an empty list are never blank. */
const comparing = (isBlank: (value: unknown) => boolean) =>
  function isEqual(a: unknown, b: unknown): boolean {
    if (a === b) return true;
    if (isBlank(a) || isBlank(b)) return isBlank(a) && isBlank(b);
    if (Array.isArray(a) && Array.isArray(b)) {
      return a.length === b.length && a.every((item, index) => isEqual(item, b[index]));
    }
    if (isRecord(a) && isRecord(b)) {
      return (
        Object.keys(a).every((key) => isEqual(a[key], b[key])) &&
        Object.keys(b).every((key) => key in a || isBlank(b[key]))
      );
    }
    if (typeof a === 'object' || typeof b === 'object' || a === '' || b === '') return false;
    return (typeof a === 'number' || typeof b === 'number') && Number.isFinite(Number(a)) && Number(a) === Number(b);
  };

/** Whether two values say the same: "10" is 10, and the empty text, null and a missing key are one. */
export const looseEqual = comparing((value) => !isGiven(value));

/** The same for choices, where the empty text is the choice of none and only a missing key is no choice. */
export const sameChoice = comparing((value) => value === undefined || value === null);
