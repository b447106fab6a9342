/*
 * Lays out one vertically scrolling screen with a header, a tab bar that pins once the header has
 * scrolled off, and a set of swipeable pages. The selected tab lives in React state, and both the
 * bar and the pages can change it. Two shared values sit beside it: `position`, handed to both the
 * bar and the pages, and `y`, the scroll offset that drives the pinning.
 */
import { useDeferredValue, useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import Animated, {
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';

import { Button } from '@/ui/buttons/Button';
import { Icon } from '@/ui/icons/Icon';
import { FixedTabs } from '@/ui/tabs/FixedTabs';
import { ScrollableTabs } from '@/ui/tabs/ScrollableTabs';
import { SwipePages } from '@/ui/tabs/SwipePages';

const VIEWS = [
  { key: 'todo', label: 'To do', badge: 250 },
  { key: 'changes', label: 'All changes' },
] as const;

const TABS = [
  { key: 'overview', label: 'Overview' },
  { key: 'itinerary', label: 'Itinerary', badge: 3 },
  { key: 'hotels', label: 'Hotels and rooms' },
  { key: 'pricing', label: 'Pricing', trailing: <Icon name="lock-closed-outline" size={14} /> },
  { key: 'messages', label: 'Messages', badge: 120 },
  { key: 'documents', label: 'Documents' },
] as const;

type Panel = (typeof VIEWS)[number]['key'];
type Tab = (typeof TABS)[number]['key'];

/**
 * Sets the header's height, the offset where the bar starts to pin and the `pinAt` given to the
 * pages, so these three stay in step.
 */
const HEADER = 160;

/** A detail screen in small: the header scrolls away, the tabs stay, the pages are swiped. */
export default function Tabs() {
  const { width, height } = useWindowDimensions();
  const [view, setView] = useState<Panel>('todo');
  const [tab, setTab] = useState<Tab>('overview');
  const [taps, setTaps] = useState(0);
  // After a tap React first renders with the new `taps` and the old `version`, then again with
  // both equal, so the button's own update isn't held up by work that depends on `version`.
  const version = useDeferredValue(taps);
  const position = useSharedValue(0);
  const ref = useAnimatedRef<Animated.ScrollView>();
  const y = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => y.set(contentOffset.y));
  // At an offset of 100 the result is 0 and the bar moves with the content; at 200 it is 40, which
  // cancels the extra scroll. The clamp also covers negative offsets from overscroll.
  const pinned = useAnimatedStyle(() => ({ transform: [{ translateY: Math.max(0, y.get() - HEADER) }] }));

  return (
    <Animated.ScrollView ref={ref} onScroll={onScroll} scrollEventThrottle={16}>
      <View style={{ height: HEADER }} className="justify-end gap-4">
        <Text className="type-title-lg px-4 text-on-surface">Tabs</Text>
        <FixedTabs tabs={VIEWS} value={view} onChange={setView} />
      </View>
      <Animated.View className="z-10" style={pinned}>
        <ScrollableTabs tabs={TABS} value={tab} onChange={setTab} position={position} />
      </Animated.View>
      <SwipePages
        pages={TABS.map(({ key }) => key)}
        value={tab}
        onChange={setTab}
        position={position}
        width={width}
        minHeight={height - 48}
        scroll={{ ref, y, pinAt: HEADER }}
        version={version}
        renderPage={(key) => (
          <View className="gap-4 p-4">
            <Button label={`Add a note to ${key}`} onPress={() => setTaps((count) => count + 1)} />
            {Array.from({ length: key === 'hotels' ? 2 : 24 }, (_, index) => `Line ${index + 1} of ${key}`).map(
              (line) => (
                <Text key={line} className="type-body-lg text-on-surface">
                  {line}
                </Text>
              ),
            )}
            <Text className="type-body-sm text-caption">{`${taps} notes`}</Text>
          </View>
        )}
      />
    </Animated.ScrollView>
  );
}
