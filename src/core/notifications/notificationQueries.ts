import {
  type InfiniteData,
  type QueryClient,
  useInfiniteQuery,
  useMutation,
  useQuery,
  useQueryClient,
} from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { readData } from '@/core/api/readData';

import type {
  NotificationFeedPage,
  NotificationItem,
  NotificationPreferences,
  UnreadSummary,
} from './NotificationItem';

export const notificationKeys = {
  all: ['notifications'],
  summary: ['notifications', 'summary'],
  feed: ['notifications', 'feed'],
  preferences: ['notifications', 'preferences'],
};

const PAGE_SIZE = 20;

export const useUnreadSummary = (enabled = true) =>
  useQuery({
    queryKey: notificationKeys.summary,
    queryFn: () => readData<UnreadSummary>('/notifications/unread-count'),
    staleTime: 15_000,
    refetchInterval: 60_000,
    enabled,
  });

/** The number on the bell and on the app's icon. */
export const badgeCount = (summary: UnreadSummary | null | undefined): number => summary?.unseen ?? summary?.total ?? 0;

export const useNotificationFeed = () =>
  useInfiniteQuery({
    queryKey: notificationKeys.feed,
    queryFn: ({ pageParam }) =>
      readData<NotificationFeedPage>('/notifications', { filter: 'all', limit: PAGE_SIZE, cursor: pageParam }),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: (last) => (last.hasMore ? last.nextCursor : undefined),
    staleTime: 0,
  });

export const usePreferences = () =>
  useQuery({
    queryKey: notificationKeys.preferences,
    queryFn: () => readData<NotificationPreferences>('/notifications/preferences'),
  });

type Feed = InfiniteData<NotificationFeedPage, string | undefined>;

/** Not awaited: a refusal is told at once, not after a read that may have to wait for the network. */
function readCountsAgain(client: QueryClient): void {
  void client.invalidateQueries({ queryKey: notificationKeys.summary });
}

/**
 * A change of the inbox that shows at once. The feed keeps the changed copy and is not read again here, so that nothing
 * jumps under the thumb; only the counts are.
 */
function useInboxMutation<Argument>(
  send: (argument: Argument) => Promise<unknown>,
  change: (item: NotificationItem, argument: Argument) => NotificationItem | undefined,
) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: send,
    onMutate: async (argument: Argument) => {
      // A first read is left alone: cancelled, it would leave the screen waiting for good.
      if (!client.getQueryData(notificationKeys.feed)) return undefined;
      await client.cancelQueries({ queryKey: notificationKeys.feed });
      const before = client.getQueryData<Feed>(notificationKeys.feed);
      client.setQueryData<Feed>(
        notificationKeys.feed,
        (feed) =>
          feed && {
            ...feed,
            pages: feed.pages.map((page) => ({
              ...page,
              items: page.items.flatMap((item) => change(item, argument) ?? []),
            })),
          },
      );
      return before;
    },
    onError: (_error, _argument, before) => {
      if (before) client.setQueryData(notificationKeys.feed, before);
    },
    onSettled: () => readCountsAgain(client),
  });
}

const asRead = (item: NotificationItem): NotificationItem => ({ ...item, status: 'read', isUnread: false });

export const markRead = (ids: string[]) => api.post('/notifications/read', { ids });

export const useMarkRead = () =>
  useInboxMutation(markRead, (item, ids) => (ids.includes(item.id) ? asRead(item) : item));

export const useMarkUnread = () =>
  useInboxMutation(
    (id: string) => api.post(`/notifications/${encodeURIComponent(id)}/unread`),
    (item, id) => (item.id === id ? { ...item, status: 'unread', isUnread: true } : item),
  );

export const useHide = () =>
  useInboxMutation(
    (id: string) => api.post('/notifications/archive', { ids: [id] }),
    (item, id) => (item.id === id ? undefined : item),
  );

export const useMarkAllRead = () => useInboxMutation<void>(() => api.post('/notifications/read-all', {}), asRead);

export const useClearRead = () =>
  useInboxMutation<void>(
    () => api.post('/notifications/archive-read'),
    (item) => (item.isUnread ? item : undefined),
  );

/** The user has opened the inbox: nothing in it is new any more. */
export function useMarkSeen() {
  const client = useQueryClient();
  return useMutation<unknown, Error, void>({
    mutationFn: () => api.post('/notifications/seen'),
    onMutate: () => {
      client.setQueryData<UnreadSummary>(notificationKeys.summary, (summary) => summary && { ...summary, unseen: 0 });
    },
    onSettled: () => readCountsAgain(client),
  });
}

/** Takes the whole new list of categories that are turned off. */
export function useSaveMutedCategories() {
  const client = useQueryClient();
  const queryKey = notificationKeys.preferences;
  return useMutation({
    mutationKey: queryKey,
    // Each save sends the whole list: two at once could arrive in the wrong order.
    scope: { id: 'muted categories' },
    mutationFn: (mutedCategories: string[]) => api.patch('/notifications/preferences', { mutedCategories }),
    onMutate: async (mutedCategories) => {
      if (!client.getQueryData(queryKey)) return undefined;
      await client.cancelQueries({ queryKey });
      const before = client.getQueryData<NotificationPreferences>(queryKey);
      client.setQueryData<NotificationPreferences>(
        queryKey,
        (cached) =>
          cached && {
            ...cached,
            preferences: {
              emailEnabled: true,
              quietHours: { enabled: false },
              ...(cached.preferences as Partial<NotificationPreferences['preferences']> | undefined),
              mutedCategories,
            },
          },
      );
      return before;
    },
    onError: (_error, _muted, before) => {
      if (before) client.setQueryData(queryKey, before);
    },
    onSettled: () => {
      // While another save waits, a read would turn its switch back for a moment.
      if (client.isMutating({ mutationKey: queryKey }) === 1) void client.invalidateQueries({ queryKey });
    },
  });
}
