/*
 * Shows the inbox as one long list of sections and entries, with a menu for the whole feed. The
 * feed's pages are flattened into items, feedRows puts headers between them, and drawRow draws
 * each kind. The same feed and summary also serve pull to refresh and the seen mark, so these act
 * on one set of data. Actions on single entries come from useEntryActions, while the clearing is
 * held by the screen and handed to FeedMenu, since reading on has to wait for it.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { useNow } from '@/core/dates/useNow';
import type { NotificationItem } from '@/core/notifications/NotificationItem';
import {
  useClearRead,
  useMarkAllRead,
  useNotificationFeed,
  useUnreadSummary,
} from '@/core/notifications/notificationQueries';
import { snackbar } from '@/core/snackbar/snackbar';
import { useTheme } from '@/core/theme/useTheme';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { Icon } from '@/ui/icons/Icon';
import { LongList } from '@/ui/list/LongList';
import { usePaging } from '@/ui/list/usePaging';
import { OverflowMenu } from '@/ui/menu/OverflowMenu';
import { PlainScreen } from '@/ui/screen/PlainScreen';
import { ErrorState } from '@/ui/states/ErrorState';
import { ListFooterLoader } from '@/ui/states/ListFooterLoader';
import { PageLoader } from '@/ui/states/PageLoader';
import { usePull } from '@/ui/states/usePull';

import { type FeedRow, feedRows } from './feedRows';
import { NotificationRow } from './NotificationRow';
import { PushCard } from './PushCard';
import { useEntryActions } from './useEntryActions';
import { useSeenOnFocus } from './useSeenOnFocus';

export function NotificationsScreen() {
  const { bottom } = useSafeAreaInsets();
  const now = useNow();
  // useSeenOnFocus refetches this very feed before it marks, so what has just arrived can be drawn
  // here first.
  const feed = useNotificationFeed();
  const summary = useUnreadSummary();
  const { loadingMore, onEndReached } = usePaging(feed);
  const { mutateAsync: clearRead, isPending: isClearing } = useClearRead();
  const actions = useEntryActions();
  useSeenOnFocus(summary, feed);

  const { data, error, isPending, refetch } = feed;
  // Empty before the first page and also when the loaded pages hold nothing; hasMoreOnly picks out
  // the second case where another page is to come.
  const items = data?.pages.flatMap((page) => page.items) ?? [];
  const hasMoreOnly = items.length === 0 && feed.hasNextPage;

  // An empty list reports no end reached, and the next page may be as empty.
  const pages = data?.pages.length;
  // An effect event sees the latest onEndReached without being a dependency, so a new function
  // identity alone does not ask for another page.
  const readOn = useEffectEvent(() => void onEndReached());
  // biome-ignore lint/correctness/useExhaustiveDependencies: again after each page
  useEffect(() => {
    // Waiting for the clearing avoids reading on while entries are being removed, and stopping at
    // an error avoids asking again without end. The page count is a dependency because a second
    // empty page can leave the other three values as they were: going from 1 to 2 empty pages,
    // only the count differs.
    if (hasMoreOnly && !isClearing && !error) readOn();
  }, [hasMoreOnly, isClearing, error, pages]);

  // Both are fetched, so that the list and the unread summary stay in step.
  const { refreshing, onRefresh } = usePull(() => Promise.all([refetch(), summary.refetch()]));

  const drawRow = ({ item: row }: { item: FeedRow }) =>
    row.kind === 'item' ? (
      <Entry n={row.item} actions={actions} />
    ) : (
      <Text role="heading" className="type-title-sm px-5 pt-4 pb-1 font-semibold text-on-surface-variant">
        {row.title}
      </Text>
    );

  // Used only when the list is empty; entries already on screen are not replaced by a failed
  // fetch.
  const noRows = error ? (
    <ErrorState message={apiErrorMessage(error, 'Could not load your notifications.')} onRetry={() => void refetch()} />
  ) : (
    <NothingYet />
  );

  // While the list is empty but more pages may follow, the loader stays, so the empty state does
  // not flash between pages. The footer loader needs entries above it, as an empty list already
  // has a loader of its own.
  return (
    <PlainScreen title="Notifications" parent="/" trailing={<FeedMenu items={items} clearRead={clearRead} />}>
      <LongList
        data={feedRows(items, now)}
        keyExtractor={({ key }) => key}
        getItemType={({ kind }) => kind}
        renderItem={drawRow}
        estimatedItemSize={88}
        ListHeaderComponent={PushCard}
        ListEmptyComponent={isPending || (hasMoreOnly && !error) ? <PageLoader /> : noRows}
        ListFooterComponent={loadingMore && items.length > 0 ? <ListFooterLoader /> : null}
        contentContainerStyle={{ paddingBottom: bottom + 16 }}
        refreshing={refreshing}
        onRefresh={onRefresh}
        onEndReached={onEndReached}
        onEndReachedThreshold={0.5}
      />
    </PlainScreen>
  );
}

/** Makes the menu here, so that a row is drawn again only when its own entry changes. */
const Entry = ({ n, actions }: { n: NotificationItem; actions: ReturnType<typeof useEntryActions> }) => (
  <NotificationRow n={n} onOpen={actions.open} menu={actions.menuOf(n)} />
);

/**
 * With no entries both actions are disabled: some() is false for an empty list and every() is
 * true. Otherwise marking needs an unread entry and clearing a read one.
 */
function FeedMenu({ items, clearRead }: { items: readonly NotificationItem[]; clearRead: () => Promise<unknown> }) {
  const router = useRouter();
  const { mutate: markAllRead } = useMarkAllRead();
  return (
    <OverflowMenu
      accessibilityLabel="Notification options"
      className="mr-1"
      items={[
        {
          icon: 'checkmark-done-outline',
          label: 'Mark all as read',
          disabled: !items.some(({ isUnread }) => isUnread),
          onPress: () => markAllRead(),
        },
        {
          icon: DELETE_ICON,
          label: 'Clear read',
          disabled: items.every(({ isUnread }) => isUnread),
          // The success text waits for the write to end; a failure gets its own text and goes no
          // further as a rejection.
          onPress: () =>
            clearRead().then(
              () => snackbar('Read notifications cleared'),
              (failure) => snackbar(apiErrorMessage(failure, 'Could not clear them. Try again.')),
            ),
        },
        {
          icon: 'settings-outline',
          label: 'Settings',
          groupStart: true,
          onPress: () => router.push('/notifications/settings'),
        },
      ]}
    />
  );
}

/**
 * Comes up only once loading has ended without an error, with no entries and no next page.
 */
function NothingYet() {
  const { onPrimaryContainer } = useTheme();
  return (
    <View className="items-center gap-2 px-10 py-20">
      <View className="mb-3 size-24 items-center justify-center rounded-full bg-primary-container">
        <Icon name="notifications-outline" size={44} color={onPrimaryContainer} />
      </View>
      <Text className="type-title-md text-center font-semibold text-on-surface">Your notifications live here</Text>
      <Text className="type-body-md text-center text-caption">
        New enquiries, approvals, payments and trip updates for you and your team show up here.
      </Text>
    </View>
  );
}
