import { useState } from 'react';

/** A text that follows its record until somebody types another. */
export function useDraftText(draft: string): [text: string, setText: (text: string) => void] {
  const [typed, setTyped] = useState<string | null>(null);
  return [typed ?? draft, (text) => setTyped(text === draft ? null : text)];
}
