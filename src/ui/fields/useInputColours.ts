import { useTheme } from '@/core/theme/useTheme';

/** The colours that every text input takes from the theme. */
export function useInputColours() {
  const { primaryStrong, placeholder } = useTheme();
  return {
    cursorColor: primaryStrong,
    selectionHandleColor: primaryStrong,
    // The phone paints the selection solid behind the text: a tint keeps the text readable.
    selectionColor: `${primaryStrong}55`,
    placeholderTextColor: placeholder,
  };
}
