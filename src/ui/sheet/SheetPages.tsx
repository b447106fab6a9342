import { type ReactNode, useEffect, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated';

import { SwipePages } from '@/ui/tabs/SwipePages';

import { SHEET_BODY } from './SheetContent';

export interface SheetPagesProps<Key extends string> {
  /** The keys of the sheet's tabs. */
  pages: readonly Key[];
  value: Key;
  onChange: (key: Key) => void;
  /** Shared with the tab bar, which follows the swipes; created with the index of `value`. */
  position: SharedValue<number>;
  renderPage: (key: Key, focused: boolean) => ReactNode;
}

/** The body of a sheet with tabs, in a `bare` sheet: pages to swipe through, in one scroll view that starts at the top. */
export function SheetPages<Key extends string>({ renderPage, ...pager }: SheetPagesProps<Key>) {
  const window = useWindowDimensions();
  const [size, setSize] = useState({ width: window.width, height: 0 });
  const ref = useAnimatedRef<Animated.ScrollView>();
  const y = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => y.set(contentOffset.y));

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page chosen by its tab starts at its top too
  useEffect(() => {
    ref.current?.scrollTo({ y: 0, animated: false });
  }, [pager.value, ref]);

  return (
    <Animated.ScrollView
      ref={ref}
      className="flex-1"
      scrollEventThrottle={16}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="interactive"
      onScroll={onScroll}
      onLayout={({ nativeEvent: { layout } }) =>
        setSize((before) => ({ width: layout.width || before.width, height: layout.height || before.height }))
      }
    >
      <SwipePages
        {...pager}
        version={renderPage}
        width={size.width}
        minHeight={size.height || undefined}
        scroll={{ ref, y }}
        renderPage={(key, focused) => <View className={SHEET_BODY}>{renderPage(key, focused)}</View>}
      />
    </Animated.ScrollView>
  );
}
