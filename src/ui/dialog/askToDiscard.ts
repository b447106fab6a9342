import { dialog } from './dialog';

/** Asks before what was typed is thrown away. */
export function askToDiscard(
  discard: () => void,
  title = 'Discard what you wrote?',
  message = 'It has not been saved.',
): void {
  dialog.alert(title, message, [
    { text: 'Keep editing', style: 'cancel' },
    { text: 'Discard', style: 'destructive', onPress: discard },
  ]);
}
