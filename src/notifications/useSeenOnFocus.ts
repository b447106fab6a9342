import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';

import {
  badgeCount,
  useMarkSeen,
  type useNotificationFeed,
  type useUnreadSummary,
} from '@/core/notifications/notificationQueries';

/** Takes the badge off the bell while the inbox is looked at, once it shows what the badge counts. */
export function useSeenOnFocus(
  { data, isFetching }: ReturnType<typeof useUnreadSummary>,
  { isError, refetch }: ReturnType<typeof useNotificationFeed>,
): void {
  const isFocused = useIsFocused();
  const { mutateAsync: markSeen, isPending } = useMarkSeen();
  const count = badgeCount(data);
  /** While the inbox is being marked, the count is only the one hoped for. */
  const isRead = !isFetching && !isPending;
  /** A count that comes back after the call must not send it again, and again. */
  const handled = useRef(0);
  const isInFront = useRef(false);

  useEffect(() => {
    isInFront.current = isFocused;
    return () => {
      isInFront.current = false;
      handled.current = 0;
    };
  }, [isFocused]);

  const show = useEffectEvent(async () => {
    const feed = await refetch({ cancelRefetch: false });
    if (feed.isError) handled.current = 0;
    else if (isInFront.current) await markSeen().catch(() => {});
  });

  useEffect(() => {
    if (!isFocused || !isRead || isError) return;
    const hasRisen = count > handled.current;
    handled.current = count;
    if (hasRisen) void show();
  }, [isFocused, isRead, isError, count]);
}
