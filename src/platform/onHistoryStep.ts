/** The phone has no history beside the navigator's own, whose guards hear the back button. */
export const onHistoryStep =
  (_holds: () => boolean): (() => void) =>
  () => {};
