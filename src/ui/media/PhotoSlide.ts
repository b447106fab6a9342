/** One photo of a set. */
export interface PhotoSlide {
  /** Unique within the set. */
  key: string;
  /** A loadable address; empty when there is none. */
  uri: string;
  caption?: string;
}

/** What a screen reader says of the photo at `index`; `subject` is what the photos show. */
export function photoLabel({ caption }: PhotoSlide, index: number, count: number, subject?: string): string {
  const position = `Photo ${index + 1} of ${count}`;
  return caption || (subject ? `${position}, ${subject}` : position);
}
