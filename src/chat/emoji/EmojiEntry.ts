export type EmojiEntry = {
  /** Without a skin tone. */
  emoji: string;
  name: string;
  /** The emoji version that brought it. */
  v: number | string;
  toneEnabled: boolean;
  keywords?: readonly string[];
};

export type EmojiCategory = { title: string; data: readonly EmojiEntry[] };
