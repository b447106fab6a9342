/** A browser has no windows whose focus a field must wait for. */
export const RaiseKeyboard = (): null => null;
