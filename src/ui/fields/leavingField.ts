import { Keyboard } from 'react-native';

/** For a chip that sets an amount: a field that kept the focus would go on showing what was typed into it. */
export const leavingField =
  <Value>(choose: (value: Value) => void) =>
  (value: Value): void => {
    Keyboard.dismiss();
    choose(value);
  };
