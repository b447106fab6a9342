const editors = new Set<() => void>();

/** Registers an editor that holds text back for a moment; gives the way out. */
export function onLastWords(report: () => void): () => void {
  editors.add(report);
  return () => {
    editors.delete(report);
  };
}

/**
 * Makes every editor hand over what it still holds back. Run when a touch begins, so that the owner has drawn with the
 * last words by the time the finger lifts from "Save".
 */
export const reportLastWords = () => {
  for (const report of editors) report();
};
