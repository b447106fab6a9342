import type { ViewProps } from 'react-native';

/** For the buttons of a text: in a browser a press would take the focus from it and close the keyboard. */
export const KEEP_FOCUS = {
  onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault(),
} as ViewProps;
