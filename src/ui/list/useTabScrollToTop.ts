import { useScrollToTop } from 'expo-router';

/** A press on the tab that shows already takes its first screen back to the top. Takes a scroll view or a list. */
export function useTabScrollToTop(scrollable: Parameters<typeof useScrollToTop>[0]): void {
  useScrollToTop(scrollable);
}
