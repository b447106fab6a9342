type Named = { firstName?: string | null; lastName?: string | null };

export function personName(person: Named | null | undefined): string {
  return [person?.firstName, person?.lastName].filter(Boolean).join(' ');
}

/** One or two capitals for an avatar: of the first and the last word. */
export function initials(name: string | null | undefined): string {
  const words = (name ?? '').split(/\s+/).filter(Boolean);
  const ends = words.length > 1 ? [words[0], words.at(-1)] : words;
  // By code point, so that an emoji stays whole.
  return ends.map((word) => [...(word ?? '')][0]?.toUpperCase()).join('') || '?';
}
