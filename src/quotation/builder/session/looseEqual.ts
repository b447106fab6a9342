import { isGiven } from '@/models/line/storedValues';
import { isRecord } from '@/records/bookings/form/storedFields';

/** 0, false, a space and an empty list are all something. */
const isBlank = (value: unknown): boolean => !isGiven(value);

/** Whether two values say the same: "10" is 10, and the empty text, null and a missing key are one. */
export function looseEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (isBlank(a) || isBlank(b)) return isBlank(a) && isBlank(b);
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((item, index) => looseEqual(item, b[index]));
  }
  if (isRecord(a) && isRecord(b)) {
    return (
      Object.keys(a).every((key) => looseEqual(a[key], b[key])) &&
      Object.keys(b).every((key) => key in a || isBlank(b[key]))
    );
  }
  if (typeof a === 'object' || typeof b === 'object') return false;
  return (typeof a === 'number' || typeof b === 'number') && Number.isFinite(Number(a)) && Number(a) === Number(b);
}
