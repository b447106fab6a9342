/*
 * Draws a tab strip whose indicator, label colours and scroll offset all follow one shared
 * position, counted in tabs. That position is the pager's, or one that animates towards `value`.
 * Layout events fill a record of widths, from which the geometry is worked out once the bar and
 * all tabs are measured.
 */
import { type LayoutChangeEvent, Pressable, View } from 'react-native';
import Animated, {
  interpolateColor,
  type SharedValue,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedStyle,
} from 'react-native-reanimated';

import { useTheme } from '@/core/theme/useTheme';
import { CountBadge } from '@/ui/chips/CountBadge';
import { TabIndicator } from './TabIndicator';
import type { TabItem } from './TabItem';
import { stripGeometry, valueAt } from './tabGeometry';
import { useTabPosition } from './useTabPosition';
import { useWidths } from './useWidths';

export interface ScrollableTabsProps<Key extends string = string> {
  tabs: readonly (TabItem & { key: Key })[];
  value: Key;
  /** Also called for the tab that is selected already. */
  onChange: (key: Key) => void;
  /** The position of the pager below: indicator, colours and strip then follow its swipes. */
  position?: SharedValue<number>;
}

const MOVE = 300;
/**
 * Shares the record of widths with the tab keys, so no tab may use this key; the leading space
 * keeps it apart from ordinary ones.
 */
const BAR = ' bar';

/** A strip of tabs that scrolls sideways and keeps the selected one in the middle. */
export function ScrollableTabs<Key extends string>({
  tabs,
  value,
  onChange,
  position: pager,
}: ScrollableTabsProps<Key>) {
  const strip = useAnimatedRef<Animated.ScrollView>();
  // A `value` that matches no tab gives -1, which is raised to 0, the first tab.
  const position = useTabPosition(
    Math.max(
      0,
      tabs.findIndex(({ key }) => key === value),
    ),
    MOVE,
    pager,
  );
  const [widths, measure] = useWidths();
  const viewport = widths[BAR] ?? 0;
  // A tab without a width yet adds no entry, so the list stays shorter than `tabs` until the last
  // one is measured.
  const tabWidths = tabs.flatMap(({ key }) => widths[key] ?? []);
  const measured = viewport > 0 && tabWidths.length === tabs.length;
  // With an empty list `valueAt` returns 0, so the indicator has no width until then.
  const { scrolls, ...spans } = stripGeometry(measured ? tabWidths : [], viewport);

  useAnimatedReaction(
    () => position.get(),
    (current) => {
      // Not animated, because the position already moves smoothly. With scrolls of 98 and 156 for
      // tabs 2 and 3, position 2.5 scrolls to 127.
      if (scrolls.length > 1) scrollTo(strip, valueAt(scrolls, current), 0, false);
    },
    [scrolls, position, strip],
  );

  // The `px-2` here must equal `STRIP_INSET`, and the `px-4` of a tab `TAB_INSET`, or the
  // indicator drifts from the labels.
  return (
    <View role="tablist" className="border-outline-variant border-b bg-surface" onLayout={measure(BAR)}>
      <Animated.ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="px-2"
      >
        {tabs.map((tab, index) => (
          <Tab
            key={tab.key}
            tab={tab}
            index={index}
            position={position}
            selected={tab.key === value}
            onPress={() => onChange(tab.key)}
            onLayout={measure(tab.key)}
          />
        ))}
        <TabIndicator spans={spans} position={position} />
      </Animated.ScrollView>
    </View>
  );
}

interface TabProps {
  tab: TabItem;
  index: number;
  position: SharedValue<number>;
  selected: boolean;
  onPress: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
}

function Tab({ tab, index, position, selected, onPress, onLayout }: TabProps) {
  const { primaryStrong, onSurfaceVariant } = useTheme();
  const { label, badge, trailing } = tab;
  const a11yLabel = tab.a11yLabel ?? (badge ? `${label}, ${badge} unread` : label);
  // At position 1.25 tab 1 has gone a quarter of the way to the muted colour and tab 2 is three
  // quarters muted; tabs a whole step or more away are fully muted.
  const colour = useAnimatedStyle(() => ({
    color: interpolateColor(Math.abs(position.get() - index), [0, 1], [primaryStrong, onSurfaceVariant]),
  }));
  return (
    <Pressable
      role="tab"
      aria-selected={selected}
      aria-label={a11yLabel}
      className="min-h-12 min-w-12 flex-row items-center justify-center gap-1.5 px-4 active:bg-on-surface/10"
      onPress={onPress}
      onLayout={onLayout}
    >
      <Animated.Text numberOfLines={1} className="type-title-sm font-semibold" style={colour}>
        {label}
      </Animated.Text>
      {!!badge && <CountBadge label={badge > 99 ? '99+' : String(badge)} />}
      {trailing}
    </Pressable>
  );
}
