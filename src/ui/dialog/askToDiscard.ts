import { dialog } from './dialog';

/** Asks before what was typed is thrown away. */
export function askToDiscard(
  discard: () => void,
  title = 'Discard what you wrote?',
  // Says nothing of what is stored: a lost answer can leave that open.
  message = 'The text is not kept once this closes.',
): void {
  dialog.alert(title, message, [
    { text: 'Keep editing', style: 'cancel' },
    { text: 'Discard', style: 'destructive', onPress: discard },
  ]);
}
