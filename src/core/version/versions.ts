const numbers = (value: unknown) =>
  /^v?(\d+)\.(\d+)\.(\d+)/
    .exec(String(value ?? '').trim())
    ?.slice(1)
    .map(Number);

/** -1, 0 or 1; a text that is no version counts as equal, so that it never stops the app. */
export function compareVersions(first: unknown, second: unknown): -1 | 0 | 1 {
  const a = numbers(first);
  const b = numbers(second);
  if (!a || !b) return 0;
  for (const [i, x] of a.entries()) {
    const y = b[i] ?? 0;
    if (x !== y) return x < y ? -1 : 1;
  }
  return 0;
}

/** Only a plain https address may be opened as the way to the update. */
export const safeUpdateUrl = (value: unknown): string | null =>
  typeof value === 'string' && /^https:\/\/\S+$/i.test(value) ? value : null;
