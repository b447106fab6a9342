import type { TextStyle } from 'react-native';

/** Centres a single line of text in its line height, without the room that Android leaves for accents. */
export const centredLine = (lineHeight: number): TextStyle => ({
  lineHeight,
  includeFontPadding: false,
  textAlignVertical: 'center',
});
