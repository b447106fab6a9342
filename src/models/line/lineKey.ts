let made = 0;

/** Identity of a line while it is edited. It never leaves the phone. The counter tells keys of one millisecond apart. */
export function lineKey(): string {
  const key = Date.now().toString(36) + made.toString(36);
  made += 1;
  return key;
}
