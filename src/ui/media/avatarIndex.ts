/** Picks one of `count` colours by a text, the same one on every phone and at every start. */
export function avatarIndex(text: string, count: number): number {
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(hash, 31) + text.charCodeAt(i)) >>> 0;
  return hash % count;
}
