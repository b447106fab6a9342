import { isRecord } from '@/core/values/isRecord';

export function listIn<Item>(list: readonly Item[] | null | undefined): readonly Item[] {
  return Array.isArray(list) ? list : [];
}

/** The records of a stored list; anything else is no list. */
export function recordsIn<Item extends object>(list: readonly Item[] | null | undefined): readonly Item[] {
  return listIn(list).filter((item) => isRecord(item));
}

/** The id of a record that is stored by its id or whole. */
export function idOfStored<Id>(stored: Id | { _id?: Id | null } | null | undefined): Id | null {
  return (isRecord(stored) ? (stored._id as Id) : (stored as Id)) ?? null;
}
