import { type Href, router } from 'expo-router';
import { openBrowserAsync } from 'expo-web-browser';

import { WEB_URL } from '@/core/config/config';
import { snackbar } from '@/core/snackbar/snackbar';
import { destinationFor } from './destinationFor';
import type { NotificationItem, PushPayload } from './NotificationItem';

/** Opens what a notification leads to, if anything; the colours are those of the in-app browser. */
export async function openDestination(
  notification: PushPayload | NotificationItem,
  { tint, bar }: { tint?: string; bar?: string } = {},
): Promise<void> {
  const destination = destinationFor(notification);
  if (!destination) return;
  if (destination.kind === 'app') {
    // With the record's list behind it, whatever was open before.
    router.push(destination.href as Href, { withAnchor: true });
    return;
  }
  try {
    await openBrowserAsync(WEB_URL + destination.path, { controlsColor: tint, toolbarColor: bar });
  } catch {
    snackbar('Could not open this on the web');
  }
}
