import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Where a tall panel over a record begins: just under the status bar. */
export const usePanelTop = (): number => useSafeAreaInsets().top + 12;
