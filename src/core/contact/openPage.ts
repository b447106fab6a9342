import { openBrowserAsync, WebBrowserPresentationStyle } from 'expo-web-browser';

import { dark, light } from '@/core/theme/palette';
import type { Scheme } from '@/core/theme/useTheme';

/** Shows a web page inside the app. A browser that doesn't open is nobody's error. */
export function openPage(url: string, scheme: Scheme, options: { asSheet?: boolean } = {}): void {
  const { primaryStrong, background } = scheme === 'dark' ? dark : light;
  openBrowserAsync(url, {
    controlsColor: primaryStrong,
    toolbarColor: background,
    presentationStyle: options.asSheet ? WebBrowserPresentationStyle.PAGE_SHEET : undefined,
  }).catch(() => {});
}
