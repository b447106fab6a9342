import { useWindowDimensions } from 'react-native';

/** Below it, texts side by side have no room to spare. */
const NARROW = 375;

/** Whether the user reads such large letters that texts side by side would leave each other no room. */
export function useLargeText(): boolean {
  const { width, fontScale } = useWindowDimensions();
  return fontScale > (width < NARROW ? 1.05 : 1.2);
}
