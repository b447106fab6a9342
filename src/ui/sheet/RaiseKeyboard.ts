import { useEffect, useState } from 'react';
import { TextInput } from 'react-native';
import { KeyboardController } from 'react-native-keyboard-controller';

/** By then the window has slid in, and nobody could tap a field yet. */
const OPENING = 300;

/**
 * Goes into a window of its own. A field with `autoFocus` asks for the keyboard before Android has given that window
 * the focus, and gets none: this asks again.
 */
export function RaiseKeyboard(): null {
  const [underneath] = useState(() => TextInput.State.currentlyFocusedInput());
  useEffect(() => {
    const timer = setTimeout(() => {
      const field = TextInput.State.currentlyFocusedInput();
      if (!field || field === underneath || KeyboardController.isVisible()) return;
      field.blur();
      field.focus();
    }, OPENING);
    return () => clearTimeout(timer);
  }, [underneath]);
  return null;
}
