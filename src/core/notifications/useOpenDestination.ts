import { openBrowserAsync } from 'expo-web-browser';

import { WEB_URL } from '@/core/config/config';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { snackbar } from '@/core/snackbar/snackbar';
import { useTheme } from '@/core/theme/useTheme';

import { destinationFor } from './destinationFor';
import type { NotificationItem, PushPayload } from './NotificationItem';

/** Opens what a notification leads to, if anything: a screen of the app, or a page in the in-app browser. */
export function useOpenDestination(from?: {
  fromOutside: boolean;
}): (notification: PushPayload | NotificationItem) => void {
  const openRoute = useOpenRoute(from);
  const { primaryStrong, background } = useTheme();
  return (notification) => {
    const destination = destinationFor(notification);
    if (!destination) return;
    if (destination.kind === 'app') return openRoute(destination.href);
    openBrowserAsync(WEB_URL + destination.path, { controlsColor: primaryStrong, toolbarColor: background }).catch(() =>
      snackbar('Could not open this on the web'),
    );
  };
}
