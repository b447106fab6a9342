import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import type { Ref } from 'react';
import { RefreshControl } from 'react-native';

import { useRefreshStyle } from '@/ui/states/useRefreshStyle';

export type LongListRef = LegendListRef;

export interface LongListProps<Item>
  extends Omit<
    LegendListProps<Item>,
    'children' | 'data' | 'renderItem' | 'keyExtractor' | 'recycleItems' | 'refreshControl' | 'progressViewOffset'
  > {
  ref?: Ref<LongListRef>;
  data: readonly Item[];
  keyExtractor: (item: Item, index: number) => string;
  renderItem: (row: { item: Item; index: number }) => React.ReactNode;
  /** Between two rows. */
  gap?: number;
  /** Where the spinner of pull-to-refresh starts, for a list that begins under the status bar. */
  refreshOffset?: number;
}

/** A list of any length with rows of any height: only those near the window are drawn. */
export function LongList<Item>({
  gap,
  refreshing = false,
  onRefresh,
  refreshOffset,
  contentContainerStyle,
  ...list
}: LongListProps<Item>) {
  const refreshStyle = useRefreshStyle();
  return (
    <LegendList<Item>
      // A row may hold what the user did to it: an open text, a playing film. It must not pass to another record.
      recycleItems={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={[{ gap }, contentContainerStyle]}
      refreshControl={
        onRefresh && (
          <RefreshControl
            {...refreshStyle}
            refreshing={refreshing}
            onRefresh={onRefresh}
            progressViewOffset={refreshOffset}
          />
        )
      }
      {...list}
    />
  );
}
