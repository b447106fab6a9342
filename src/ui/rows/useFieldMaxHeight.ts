import { useWindowDimensions } from 'react-native';

const WINDOW_SHARE = 0.4;

/** How tall a growing input may become before it scrolls within itself. */
export function useFieldMaxHeight(minimum = 0): number {
  const { height } = useWindowDimensions();
  return Math.max(minimum, Math.round(height * WINDOW_SHARE));
}
