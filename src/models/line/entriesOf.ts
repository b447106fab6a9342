/** A stored list without its holes: the list may be missing, and so may any entry. */
export function entriesOf<Entry>(list: readonly (Entry | null | undefined)[] | null | undefined): Entry[] {
  return (Array.isArray(list) ? list : []).filter((entry): entry is Entry => entry !== null && entry !== undefined);
}
