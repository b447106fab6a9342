import { useWindowDimensions } from 'react-native';

/** Whether the user reads such large letters that texts side by side would leave each other no room. */
export const useLargeText = (): boolean => useWindowDimensions().fontScale > 1.2;
