/*
 * Turns theme colours into props for the refresh spinner: `tintColor` is read on iOS, the other
 * three on Android. It calls hooks, so call it while rendering.
 */
import type { RefreshControlProps } from 'react-native';

import { useScheme, useTheme } from '@/core/theme/useTheme';

/** The look of pull-to-refresh: `<RefreshControl {...useRefreshStyle()} refreshing={…} onRefresh={…} />`. */
export function useRefreshStyle() {
  const { primaryStrong, surface, surfaceContainerHigh } = useTheme();
  return {
    tintColor: primaryStrong,
    colors: [primaryStrong],
    progressBackgroundColor: useScheme() === 'dark' ? surfaceContainerHigh : surface,
    size: 'default',
  } satisfies Partial<RefreshControlProps>;
}
