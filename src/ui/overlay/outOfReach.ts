/** For what is covered or out of sight: no screen reader enters it, nor, in a browser, the keyboard. */
export const outOfReach = (isOut: boolean) =>
  ({
    'aria-hidden': isOut,
    importantForAccessibility: isOut ? 'no-hide-descendants' : 'auto',
    inert: isOut,
  }) as const;
