/** Whether each word of a search stands somewhere in the texts; an empty search finds everything. */
export function matches(search: string | undefined, texts: readonly unknown[]): boolean {
  const text = texts.filter(Boolean).join(' ').toLowerCase();
  return (search ?? '')
    .toLowerCase()
    .split(/\s+/)
    .every((word) => text.includes(word));
}
