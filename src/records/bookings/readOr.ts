/** What `read` makes of a stored record, or the fallback for one that isn't in the shape it expects. */
export function readOr<Value>(
  fallback: Value,
  message: string,
  record: { _id?: string | null } | null | undefined,
  read: () => Value,
): Value {
  try {
    return read();
  } catch (error) {
    // The id finds the record; the rest of it, with names and passports, stays out of the log.
    console.error(message, error, record?._id);
    return fallback;
  }
}
