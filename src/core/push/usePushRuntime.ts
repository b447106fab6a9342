/*
 * Ties push messages to the app's state: it registers the phone after a short delay, keeps the
 * badge at the unread count, and handles messages that arrive or are tapped. Both kinds of message
 * end in `readAndRefresh`, which marks the notification as read where it has been seen and then
 * reloads the notification queries. Subscriptions are made once per mount, and their handlers are
 * effect events, so they still see the latest render.
 */
import { useQueryClient } from '@tanstack/react-query';
import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import type { PushPayload } from '@/core/notifications/NotificationItem';
import { badgeCount, markRead, notificationKeys, useUnreadSummary } from '@/core/notifications/notificationQueries';
import { isOnScreen, queriesToRefresh, setViewingPath } from '@/core/notifications/notificationRefresh';
import { useOpenDestination } from '@/core/notifications/useOpenDestination';
import { onReturn } from '@/platform/onReturn';
import { type PushMessage, push } from '@/platform/push';

import {
  askPushPermission,
  getPushPermission,
  hasAskedForPush,
  registerForPush,
  setAppBadge,
} from './pushRegistration';

/** The first screen comes first. */
const FIRST_ASK_MS = 1_200;

/** Keeps push notifications live while the signed-in tabs are mounted. */
export function usePushRuntime(): void {
  const client = useQueryClient();
  const path = usePathname();
  const openDestination = useOpenDestination({ fromOutside: true });
  const { data: summary } = useUnreadSummary();
  const count = badgeCount(summary);

  useEffect(() => setViewingPath(path), [path]);

  useEffect(() => {
    // Until the summary has loaded, the badge keeps its old number instead of dropping to zero.
    if (summary) setAppBadge(count);
  }, [summary, count]);

  useEffect(() => {
    // `clearTimeout` can't stop a `start` that is already waiting for the permission or the
    // prompt; this flag keeps it from registering after unmount.
    let closed = false;
    const start = async () => {
      const permission = await getPushPermission();
      if (closed) return;
      if (permission.status !== 'granted' && permission.canAskAgain && !hasAskedForPush()) {
        await askPushPermission().catch(() => {});
      }
      if (!closed) await registerForPush();
    };
    const timer = setTimeout(() => start().catch(() => {}), FIRST_ASK_MS);
    return () => {
      closed = true;
      clearTimeout(timer);
    };
  }, []);

  const refresh = (queryKey: string[]) => client.invalidateQueries({ queryKey });

  const readAndRefresh = async (id: string | undefined) => {
    // Marking comes before the refresh so that the reloaded list can already show it as read. If
    // marking fails, the refresh still runs.
    if (id) await markRead([id]).catch(() => {});
    await refresh(notificationKeys.all);
  };

  const receive = useEffectEvent(({ id, data }: PushMessage) => {
    const payload: PushPayload = data;
    for (const key of queriesToRefresh(payload)) refresh(key);
    // Only a notification about the record on screen counts as seen; for others the id is
    // undefined and they are merely refreshed.
    const seen = isOnScreen(payload) ? payload.notificationId : undefined;
    if (seen) push.dismiss(id).catch(() => {});
    readAndRefresh(seen);
  });

  const open = useEffectEvent(({ data }: PushMessage) => {
    const payload: PushPayload = data;
    // Not awaited, so a slow service doesn't hold up the navigation.
    if (payload.notificationId) readAndRefresh(payload.notificationId);
    openDestination(payload);
  });

  const comeBack = useEffectEvent(() => {
    refresh(notificationKeys.summary);
    registerForPush();
  });

  useEffect(() => {
    const stopReturns = onReturn(comeBack);
    const stopReceiving = push.onReceived(receive);
    const stopTaps = push.onTap(open);
    return () => {
      stopReturns();
      stopReceiving();
      stopTaps();
    };
  }, []);
}
