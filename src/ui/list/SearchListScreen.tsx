import { focusManager } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { createContext, type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/ui/buttons/Button';
import { ListFooterLoader } from '@/ui/states/ListFooterLoader';

import { ChipRow, type ChipRowProps } from './ChipRow';
import { Fab, type FabProps } from './Fab';
import { LongList, type LongListProps, type LongListRef } from './LongList';
import { QuickReturnBar } from './QuickReturnBar';
import { SearchBar, type SearchBarProps } from './SearchBar';
import { StatusBarScrim } from './StatusBarScrim';
import { useQuickReturn } from './useQuickReturn';
import { useTabScrollToTop } from './useTabScrollToTop';

export interface SearchListScreenProps<Item, Filter extends string>
  extends Omit<
    LongListProps<Item>,
    'ref' | 'onScroll' | 'onEndReached' | 'ListHeaderComponent' | 'ListFooterComponent' | 'ListEmptyComponent'
  > {
  search: Omit<SearchBarProps, 'onBack'>;
  onBack?: () => void;
  chips?: ChipRowProps<Filter>;
  /** How many records there are, in words. */
  count?: string;
  /** Stands in for the rows when there are none: a loading, an error or an empty state. */
  empty: ReactNode;
  loadingMore: boolean;
  /** The next page could not be read: the end of the list says so and offers to try again. */
  loadMoreFailed?: boolean;
  onEndReached: () => void;
  /** The user has left the screen, or the app, and comes back to the top of the list. */
  onLeftAtTop?: () => void;
  /** The button that adds a record, for those who may. */
  fab?: Omit<FabProps, 'shown'>;
}

/** What changes with every keystroke goes past the list, so that only the search bar is drawn again. */
const Head = createContext<{ search: SearchBarProps; empty: ReactNode } | null>(null);

function HeadSearchBar() {
  const head = use(Head);
  return head && <SearchBar {...head.search} />;
}

const EmptyList = () => use(Head)?.empty;

/**
 * A searchable, filtered list of records that is read page by page. The screen owns the data; what it shows for no
 * records stands under the search bar and the filters, which stay in reach.
 */
export function SearchListScreen<Item, Filter extends string>({
  search,
  onBack,
  chips,
  count,
  empty,
  loadingMore,
  loadMoreFailed = false,
  onEndReached,
  onLeftAtTop,
  fab,
  ...list
}: SearchListScreenProps<Item, Filter>) {
  const { top } = useSafeAreaInsets();
  const listRef = useRef<LongListRef>(null);
  const [chipsTop, setChipsTop] = useState(0);
  // There the filters that scroll with the list reach the status bar, and the floating ones take their place.
  const quickReturn = useQuickReturn(chips ? Math.max(0, chipsTop - top) : 0);
  useTabScrollToTop(listRef);

  const isFocused = useIsFocused();
  const leave = useEffectEvent(() => {
    // A list that is taken down starts at its top the next time.
    if (!listRef.current || quickReturn.isAtTop()) onLeftAtTop?.();
  });
  useEffect(() => {
    if (!isFocused) return;
    const stop = focusManager.subscribe((isAppInFront) => !isAppInFront && leave());
    return () => {
      stop();
      leave();
    };
  }, [isFocused]);

  const filters = chips && (
    <ChipRow
      {...chips}
      onChange={(value) => {
        chips.onChange(value);
        void listRef.current?.scrollToOffset({ offset: 0, animated: false });
        quickReturn.reset();
      }}
    />
  );

  return (
    <View className="flex-1 bg-canvas">
      <Head value={{ search: { ...search, onBack }, empty }}>
        <LongList
          {...list}
          ref={listRef}
          refreshOffset={top}
          onEndReached={onEndReached}
          onScroll={quickReturn.onScroll}
          ListHeaderComponent={
            <View className="bg-canvas pb-3" style={{ paddingTop: top + 8 }}>
              <View className="px-4">
                <HeadSearchBar />
              </View>
              <View className="pt-2" onLayout={({ nativeEvent }) => setChipsTop(nativeEvent.layout.y + 8)}>
                {filters}
              </View>
              {!!count && <Text className="type-body-sm px-4 text-caption">{count}</Text>}
            </View>
          }
          ListEmptyComponent={EmptyList}
          ListFooterComponent={
            loadingMore ? (
              <ListFooterLoader />
            ) : (
              // The last row can be scrolled clear of the button.
              <View className={fab ? 'pb-24' : 'pb-6'}>
                {loadMoreFailed && (
                  <Button variant="text" label="Couldn’t load more. Try again" onPress={onEndReached} />
                )}
              </View>
            )
          }
        />
      </Head>
      {filters && <QuickReturnBar shown={quickReturn.bar}>{filters}</QuickReturnBar>}
      <StatusBarScrim />
      {fab && <Fab {...fab} shown={quickReturn.fab} />}
    </View>
  );
}
