import { isGiven } from '@/core/values/isGiven';
import { isRecord } from '@/core/values/isRecord';
import { amountText } from '@/models/line/storedValues';
import type { StoredAmount } from '@/models/line/toNum';

/** A part of a stored quotation of any age, before anything is known of it. */
export type Fields = Record<string, unknown>;

export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {});

export const recordsOf = (list: unknown): Fields[] => (Array.isArray(list) ? list.filter(isRecord) : []);

/** Exactly the keys of the defaults, each as stored unless that is empty, zero or false. */
export function storedOr(defaults: object, stored: unknown): Fields {
  const fields = fieldsOf(stored);
  return Object.fromEntries(Object.entries(defaults).map(([key, value]) => [key, fields[key] || value]));
}

export const decimalText = (amount: unknown): string => amountText((amount || '0') as StoredAmount) || '0';

const optionalDecimalText = (amount: unknown) => (isGiven(amount) ? decimalText(amount) : undefined);

/** Exactly the named keys of the stored record, each read by the same rule. */
export function readEach(stored: unknown, keys: readonly string[], read: (value: unknown) => unknown): Fields {
  const fields = fieldsOf(stored);
  return Object.fromEntries(keys.map((key) => [key, read(fields[key])]));
}

export const amountsOf = (stored: unknown, ...keys: string[]): Fields => readEach(stored, keys, decimalText);

export const optionalAmountsOf = (stored: unknown, ...keys: string[]): Fields =>
  readEach(stored, keys, optionalDecimalText);
