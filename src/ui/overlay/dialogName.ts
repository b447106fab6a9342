import { Platform } from 'react-native';

/** Names a panel in a browser. On the phone a label would make it one thing to a screen reader, and hide its texts. */
export const dialogName = (title: string) =>
  Platform.OS === 'web' ? ({ role: 'dialog', 'aria-label': title } as const) : {};
