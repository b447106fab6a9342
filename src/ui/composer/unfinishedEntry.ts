import { createContext, use, useEffect } from 'react';
import { createStore } from 'zustand';

/** Holds what would enter a text that is typed, but not entered yet. */
export const createUnfinishedEntry = () => createStore<{ finish: (() => void) | null }>(() => ({ finish: null }));

/** Each editor has its own. */
export const UnfinishedEntry = createContext(createUnfinishedEntry());

/** For a field that makes chips. A press on the editor's save button leaves it the focus, so the button enters it. */
export function useFinishOnSave(typed: string, finish: () => void): void {
  const entry = use(UnfinishedEntry);
  useEffect(() => {
    if (!typed.trim()) return;
    entry.setState({ finish });
    return () => entry.setState({ finish: null });
  }, [entry, typed, finish]);
}
