import { Platform } from 'react-native';

/** Tells a screen reader that a button is the chosen one. Android knows no "pressed", and a browser no selected button. */
export const selectedState = (selected: boolean | undefined) =>
  Platform.OS === 'web' ? { 'aria-pressed': selected } : { 'aria-selected': selected };
