/** The parts that say something, as one text. */
export function joined(parts: readonly unknown[], separator = ', '): string {
  return parts
    .map((part) => (typeof part === 'string' ? part.trim() : ''))
    .filter(Boolean)
    .join(separator);
}

/** "Standard, Deluxe and Premium". */
export function joinLabels(labels: readonly string[] = []): string {
  const last = labels.at(-1) ?? '';
  return labels.length > 1 ? `${labels.slice(0, -1).join(', ')} and ${last}` : last;
}
