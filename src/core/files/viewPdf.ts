import { openBrowserAsync } from 'expo-web-browser';

import type { Palette } from '@/core/theme/palette';

/** Shows a PDF or a web page inside the app, in the theme's colours. Rejects when no browser opens. */
export const viewPdf = (url: string, theme: Pick<Palette, 'primaryStrong' | 'background'>) =>
  openBrowserAsync(url, { controlsColor: theme.primaryStrong, toolbarColor: theme.background });
