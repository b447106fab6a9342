import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import { useIsFocused } from 'expo-router';
import { createContext, type ReactNode, type Ref, use, useLayoutEffect, useRef, useState } from 'react';
import { Platform, RefreshControl, View } from 'react-native';

import { useRefreshStyle } from '@/ui/states/useRefreshStyle';

export type LongListRef = LegendListRef;

type RenderRow<Item> = (row: { item: Item; index: number }) => ReactNode;

export interface LongListProps<Item>
  extends Omit<
    LegendListProps<Item>,
    | 'children'
    | 'data'
    | 'renderItem'
    | 'extraData'
    | 'keyExtractor'
    | 'recycleItems'
    | 'refreshControl'
    | 'progressViewOffset'
  > {
  ref?: Ref<LongListRef>;
  data: readonly Item[];
  keyExtractor: (item: Item, index: number) => string;
  /** May draw more than the record, say its photo: the rows follow when that changes. */
  renderItem: RenderRow<Item>;
  /** Between two rows. */
  gap?: number;
  /** Where the spinner of pull-to-refresh starts, for a list that begins under the status bar. */
  refreshOffset?: number;
}

/** A list of any length with rows of any height: only those near the window are drawn. */
export function LongList<Item>(list: LongListProps<Item>) {
  const isFocused = useIsFocused();
  const frame = useRef<View>(null);
  const [settled, setSettled] = useState(list);
  // Out of sight every row measures nothing, and a list that changed there would fall in on itself. A screen without
  // focus may be in sight, as the next tab is; on a tab further away the change waits for the list's return.
  const settle = () => {
    if (isFocused || frame.current?.offsetHeight !== 0) setSettled(list);
  };
  useLayoutEffect(settle);
  return (
    <>
      <View ref={frame} pointerEvents="none" className="absolute inset-0" onLayout={settle} />
      <Rows {...(isFocused ? list : settled)} />
    </>
  );
}

/** In the browser the list would hand these on to a plain element. */
const KEYBOARD =
  Platform.OS === 'web' ? {} : ({ keyboardShouldPersistTaps: 'handled', keyboardDismissMode: 'on-drag' } as const);

function Rows<Item>({
  gap,
  data,
  keyExtractor,
  renderItem,
  refreshing = false,
  onRefresh,
  refreshOffset,
  contentContainerStyle,
  ...list
}: LongListProps<Item>) {
  const refreshStyle = useRefreshStyle();
  return (
    <DrawRow value={renderItem as RenderRow<unknown>}>
      <LegendList<Item>
        // A row may hold what the user did to it: an open text, a playing film. It must not pass to another record.
        recycleItems={false}
        data={withoutRepeats(data, keyExtractor)}
        keyExtractor={keyExtractor}
        renderItem={({ item, index }) => <Row item={item} index={index} />}
        {...KEYBOARD}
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
    </DrawRow>
  );
}

const DrawRow = createContext<RenderRow<unknown>>(() => null);

const Row = (row: { item: unknown; index: number }) => use(DrawRow)(row);

/** A record that moves to the next page while the list is read comes twice. Of two rows with one key one stays empty. */
function withoutRepeats<Item>(data: readonly Item[], keyOf: LongListProps<Item>['keyExtractor']): Item[] {
  return [...new Map(data.map((item, index) => [keyOf(item, index), item])).values()];
}
