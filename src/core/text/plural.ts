/** "1 night", "3 nights", "2 children". */
export function plural(count: number, noun: string, pluralForm = `${noun}s`): string {
  // Only exactly 1 is singular; 0 and -1 take `pluralForm`.
  return `${count} ${count === 1 ? noun : pluralForm}`;
}
