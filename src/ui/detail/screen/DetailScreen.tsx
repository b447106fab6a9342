import { type ReactNode, useState } from 'react';
import { RefreshControl, useWindowDimensions, View } from 'react-native';
import Animated, {
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shallow } from 'zustand/shallow';

import type { ActionItem } from '@/ui/menu/ActionItem';
import { ActionSheet } from '@/ui/menu/ActionSheet';
import { outOfReach } from '@/ui/overlay/outOfReach';
import { leave } from '@/ui/screen/useLeave';
import { useRefreshStyle } from '@/ui/states/useRefreshStyle';
import { ScrollableTabs } from '@/ui/tabs/ScrollableTabs';
import { SwipePages } from '@/ui/tabs/SwipePages';
import type { TabItem } from '@/ui/tabs/TabItem';

import { BAR_HEIGHT, DetailBar } from './DetailBar';
import { useReading } from './DetailGate';
import { DetailHero } from './DetailHero';
import { type DetailHead, heroHeight, PIN_LEAD } from './detailHead';
import { FadeIn } from './FadeIn';
import { HeadButton } from './HeadButton';

export interface DetailScreenProps<Key extends string> {
  head: DetailHead;
  /** A `HeroHeading`; under a fixed bar, the block that scrolls away. */
  heading: ReactNode;
  /** In the top row of a hero. */
  badges?: ReactNode;
  edit?: { label: string; onPress: () => void };
  /** Without entries there is no button. */
  menu: { items: readonly ActionItem[]; title?: string; subtitle?: string };
  tabs: readonly (TabItem & { key: Key })[];
  tab: Key;
  onTabChange: (key: Key) => void;
  /** `jump` brings what lies so far below the page's top to just under the tabs. */
  renderPage: (key: Key, jump: (offset: number) => void) => ReactNode;
  /** What the pages are drawn from: those not in front are drawn again only when one of these changes. */
  version: readonly unknown[];
  /** What a pull reads besides the record. */
  onRefresh?: () => void;
  /** Holds the photos still while a sheet of the screen is open. */
  paused?: boolean;
  /** The screen's sheets. They stay open when a read fails behind them. */
  children?: ReactNode;
}

const TABS_HEIGHT = 48;
const END_SPACE = 48;
const GAP = 8;
/** Until the heading under a fixed bar has been measured. */
const LIKELY_HEADING = 160;

/** One record: its head, tabs that stay at the top once the head has scrolled away, and their pages side by side. */
export function DetailScreen<Key extends string>({
  head,
  heading,
  badges,
  edit,
  menu,
  tabs,
  tab,
  onTabChange,
  renderPage,
  version,
  onRefresh,
  paused = false,
  children,
}: DetailScreenProps<Key>) {
  const { parent, failure, refreshing, refetch } = useReading();
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const refreshStyle = useRefreshStyle();
  const reducedMotion = useReducedMotion();
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [headingHeight, setHeadingHeight] = useState(LIKELY_HEADING);

  const hasBar = 'barTitle' in head;
  const stickAt = hasBar ? headingHeight : heroHeight(head, width);
  const keys = tabs.map(({ key }) => key);
  const pageVersion = useSameList(version);

  const scroller = useAnimatedRef<Animated.ScrollView>();
  const y = useSharedValue(0);
  const position = useSharedValue(Math.max(0, keys.indexOf(tab)));
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => y.set(contentOffset.y));
  const pinned = useAnimatedStyle(() => ({ transform: [{ translateY: Math.max(0, y.get() - stickAt) }] }));

  const changeTab = (key: Key) => {
    if (key === tab) return;
    onTabChange(key);
    if (y.get() > stickAt) scroller.current?.scrollTo({ y: stickAt, animated: false });
  };
  const jump = (offset: number) =>
    scroller.current?.scrollTo({ y: Math.max(0, stickAt + offset - GAP), animated: !reducedMotion });
  const pull = () => {
    refetch();
    onRefresh?.();
  };

  const back = <HeadButton icon="arrow-back" label="Back" onHero={!hasBar} onPress={() => leave(parent)} />;
  const buttons = (
    <>
      {edit && <HeadButton icon={{ material: 'edit' }} onHero={!hasBar} {...edit} />}
      {menu.items.length > 0 && (
        <HeadButton
          icon="ellipsis-vertical"
          label="More actions"
          expanded={isMenuOpen}
          onHero={!hasBar}
          onPress={() => setMenuOpen(true)}
        />
      )}
    </>
  );

  return (
    <View className="flex-1 bg-canvas">
      {/* Behind the error state the pages keep their place and whatever was ticked on them. */}
      <View {...outOfReach(!!failure)} collapsable={false} className="flex-1">
        {hasBar && <DetailBar title={head.barTitle} y={y} stickAt={stickAt} back={back} buttons={buttons} />}
        <Animated.ScrollView
          ref={scroller}
          onScroll={onScroll}
          scrollEventThrottle={16}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: END_SPACE + (hasBar ? insets.bottom : 0) }}
          refreshControl={
            <RefreshControl
              {...refreshStyle}
              refreshing={refreshing}
              onRefresh={pull}
              progressViewOffset={hasBar ? 0 : insets.top + GAP}
            />
          }
        >
          {hasBar ? (
            <View onLayout={({ nativeEvent }) => setHeadingHeight(nativeEvent.layout.height)}>{heading}</View>
          ) : (
            <DetailHero
              hero={head}
              y={y}
              stickAt={stickAt}
              paused={paused || isMenuOpen}
              hidden={!!failure}
              back={back}
              badges={badges}
              buttons={buttons}
            >
              {heading}
            </DetailHero>
          )}
          <Animated.View className="z-10" style={pinned}>
            <ScrollableTabs tabs={tabs} value={tab} onChange={changeTab} position={position} />
          </Animated.View>
          <SwipePages
            pages={keys}
            value={tab}
            onChange={changeTab}
            position={position}
            width={width}
            minHeight={height - insets.top - TABS_HEIGHT - (hasBar ? BAR_HEIGHT : 0)}
            scroll={{ ref: scroller, y, pinAt: stickAt }}
            version={pageVersion}
            renderPage={(key) => renderPage(key, jump)}
          />
        </Animated.ScrollView>
        {!hasBar && (
          <FadeIn
            y={y}
            from={stickAt - PIN_LEAD}
            to={stickAt}
            className="absolute inset-x-0 top-0 bg-surface"
            style={{ height: insets.top }}
          />
        )}
      </View>
      {!!failure && <View className="absolute inset-0">{failure}</View>}
      <ActionSheet
        visible={isMenuOpen}
        title={menu.title}
        subtitle={menu.subtitle}
        actions={menu.items}
        onClose={() => setMenuOpen(false)}
      />
      {children}
    </View>
  );
}

/** The list as it was first given, for as long as its members stay the same. */
function useSameList(list: readonly unknown[]): readonly unknown[] {
  const [kept, setKept] = useState(list);
  if (!shallow(kept, list)) setKept(list);
  return kept;
}
