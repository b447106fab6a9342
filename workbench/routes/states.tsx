/*
 * Stacks the loading, empty, error and footer states in one scroll view, each on its own
 * background with a thin line between them. The pull-to-refresh control shows its style alone:
 * refreshing stays false and the handler does nothing.
 */
import { RefreshControl, ScrollView, View } from 'react-native';

import { EmptyState } from '@/ui/states/EmptyState';
import { ErrorState } from '@/ui/states/ErrorState';
import { ListFooterLoader } from '@/ui/states/ListFooterLoader';
import { LoadingState } from '@/ui/states/LoadingState';
import { PageLoader } from '@/ui/states/PageLoader';
import { useRefreshStyle } from '@/ui/states/useRefreshStyle';

const ignore = () => {};

/**
 * Each element needs a key of its own, because the map reads it back for the View around it.
 * useRefreshStyle is a hook, so its call must stay where it runs on every render.
 */
export default function States() {
  return (
    <ScrollView
      contentContainerClassName="gap-px bg-outline-variant"
      refreshControl={<RefreshControl {...useRefreshStyle()} refreshing={false} onRefresh={ignore} />}
    >
      {[
        <LoadingState key="loading" />,
        <PageLoader key="loader" inset="section" label="Writing the notice…" />,
        <EmptyState
          key="empty"
          title="No bookings match"
          description="Try another word, or clear the filter to see all of them."
        />,
        <EmptyState key="bare" title="No notes yet" />,
        <ErrorState
          key="error"
          message="Couldn’t reach the server. Check the connection and try again."
          onRetry={ignore}
        />,
        <ListFooterLoader key="footer" />,
      ].map((state) => (
        <View key={state.key} className="bg-canvas">
          {state}
        </View>
      ))}
    </ScrollView>
  );
}
