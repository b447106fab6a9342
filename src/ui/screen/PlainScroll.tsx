/*
 * Scrolls a column of cards whose last one stays clear of the system's bottom inset, and offers
 * pull to refresh only to a caller that passes a handler.
 */
import type { PropsWithChildren } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useRefreshStyle } from '@/ui/states/useRefreshStyle';

export interface PlainScrollProps extends PropsWithChildren {
  /**
   * Steers the spinner of the refresh control, so it has no effect without `onRefresh`.
   */
  refreshing?: boolean;
  /** Left out: no pull to refresh. */
  onRefresh?: () => void;
}

/** The column of cards of a `PlainScreen`. */
export function PlainScroll({ refreshing = false, onRefresh, children }: PlainScrollProps) {
  // Added to a fixed 32: an inset of 34 gives 66 of padding.
  const { bottom } = useSafeAreaInsets();
  const refreshStyle = useRefreshStyle();
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      contentContainerClassName="gap-4 px-4 pt-2"
      contentContainerStyle={{ paddingBottom: bottom + 32 }}
      refreshControl={onRefresh && <RefreshControl {...refreshStyle} refreshing={refreshing} onRefresh={onRefresh} />}
    >
      {children}
    </ScrollView>
  );
}
