/** One space at a time, and no separator at either end: the number brings its own. */
export function tidyPrefix(typed: string): string {
  return typed.replace(/\s+/g, ' ').replace(/^[/\-._ ]+|[/\-._ ]+$/g, '');
}

export function prefixProblem(typed: string): string | null {
  if (/[^A-Za-z0-9 /\-._#&]/.test(typed)) return 'Use letters, numbers, spaces and / - . _ # & only.';
  return tidyPrefix(typed) ? null : 'A number needs a prefix.';
}
