import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';

import type { UnreadSummary } from '@/core/notifications/NotificationItem';
import { badgeCount, useMarkSeen } from '@/core/notifications/notificationQueries';

/** Takes the badge off the bell while the inbox is looked at. */
export function useSeenOnFocus(summary: UnreadSummary | undefined): void {
  const isFocused = useIsFocused();
  const { mutateAsync: markSeen } = useMarkSeen();
  const count = badgeCount(summary);
  const countsUnseen = summary?.unseen !== undefined;
  /** A count that came back after the call must not send it again, and again. */
  const stuckAt = useRef(0);

  useEffect(() => {
    if (!isFocused) stuckAt.current = 0;
    if (!isFocused || count <= stuckAt.current) return;
    stuckAt.current = count;
    markSeen().then(
      () => {
        if (countsUnseen) stuckAt.current = 0;
      },
      () => {},
    );
  }, [isFocused, count, countsUnseen, markSeen]);
}
