import { useWindowDimensions } from 'react-native';

/** How many lines a text may take: large letters need more of them to say as much. */
export function useTextLines(lines: number): number {
  const { fontScale } = useWindowDimensions();
  return Math.ceil(lines * Math.max(1, fontScale));
}
