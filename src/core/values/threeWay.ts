import { isRecord } from './isRecord';
import { looseEqual } from './looseEqual';

/**
 * The stored value with what the user changed from `initial` to `edited`. Records merge key by key, so that all the
 * phone doesn't know of stays as stored; a list that changed is replaced whole.
 */
export function threeWay(base: unknown, initial: unknown, edited: unknown, isSame = looseEqual): unknown {
  if (isSame(initial, edited)) return base;
  const before = initial === undefined ? {} : initial;
  if (!isRecord(edited) || !isRecord(before)) return edited;

  const merged = isRecord(base) ? { ...base } : {};
  for (const key of Object.keys({ ...before, ...edited })) {
    if (isSame(before[key], edited[key])) continue;
    if (key in edited) merged[key] = threeWay(merged[key], before[key], edited[key], isSame);
    else delete merged[key];
  }
  return merged;
}
