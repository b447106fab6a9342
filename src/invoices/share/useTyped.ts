import { useState } from 'react';

/** Follows what is suggested until something is typed. */
export function useTyped(suggested: string): [string, (text: string) => void] {
  const [typed, setTyped] = useState<string>();
  return [typed ?? suggested, setTyped];
}
