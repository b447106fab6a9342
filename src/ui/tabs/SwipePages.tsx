import { memo, type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, type ScrollView, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import {
  type AnimatedRef,
  cancelAnimation,
  type SharedValue,
  scrollTo,
  useDerivedValue,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { FADE_CURVE, STANDARD_CURVE } from '@/ui/motion/curves';

import { PagerPage } from './PagerPage';
import { AT_REST, draggedPages, type KeepPages, keptPages, landingPage } from './pageSwipe';

export interface SwipePagesProps<Key extends string = string, Scroller extends ScrollView = ScrollView> {
  pages: readonly Key[];
  value: Key;
  /** A swipe came to rest on another page. A `value` changed by the screen itself is not reported back. */
  onChange: (key: Key) => void;
  /** Created by the screen with the index of `value`. The pager moves it, a tab bar follows it. */
  position: SharedValue<number>;
  width: number;
  renderPage: (key: Key, focused: boolean) => ReactNode;
  /** Pages other than the current one are drawn again only when this changes. */
  version?: unknown;
  /** The vertical scroll view around the pager, its offset, and the offset from which the tab bar is pinned. */
  scroll?: { ref: AnimatedRef<Scroller>; y: SharedValue<number>; pinAt?: number };
  minHeight?: number;
  keep?: KeepPages;
  onSwipeStart?: () => void;
  enabled?: boolean;
}

/** The first page shows before its neighbours are built. */
const NEIGHBOUR_DELAY = 350;
const SWITCH = { duration: 300, easing: STANDARD_CURVE };
const FADE = { duration: 210, easing: FADE_CURVE };
// The page answers touches once it rests, so the spring ends with the last half pixel.
const SETTLE = { mass: 1, stiffness: 400, damping: 40, overshootClamping: true, energyThreshold: 1e-5 };

/** Keyed pages side by side: a swipe moves to the next one, a new `value` slides or jumps there. */
export function SwipePages<Key extends string, Scroller extends ScrollView>({
  pages,
  value,
  onChange,
  position,
  width,
  renderPage,
  version,
  scroll,
  minHeight,
  keep = 'visited',
  onSwipeStart,
  enabled = true,
}: SwipePagesProps<Key, Scroller>) {
  const count = pages.length;
  const current = Math.max(0, pages.indexOf(value));
  const currentKey = pages[current];

  const [kept, setKept] = useState<readonly string[]>([]);
  /** The page whose neighbours are ready: the current one, or the one that a swipe set out from. */
  const [around, setAround] = useState(current);
  if (currentKey !== undefined && !kept.includes(currentKey)) setKept([...kept, currentKey]);

  const at = useSharedValue(current);
  const fade = useSharedValue(1);
  const settled = useSharedValue(current);
  const start = useSharedValue(current);
  const from = useSharedValue(current);
  /** The page that a swipe landed on, until the screen takes it up. */
  const reported = useSharedValue(-1);

  const prepare = (index: number) => {
    setAround(index);
    setKept((keys) => keptPages(keys, pages, index, keep));
  };

  const showCurrent = useEffectEvent(() => {
    settled.set(current);
    const isTakenUp = reported.get() === current;
    reported.set(-1);
    if (isTakenUp || Math.abs(at.get() - current) <= AT_REST) return;
    position.set(withTiming(current, SWITCH));
    if (Math.abs(Math.round(at.get()) - current) <= 1) {
      at.set(withTiming(current, SWITCH));
    } else {
      at.set(current);
      fade.set(0);
      fade.set(withTiming(1, FADE));
    }
  });
  const prepareCurrent = useEffectEvent(() => prepare(current));

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever another page becomes current
  useEffect(() => {
    showCurrent();
    const timer = setTimeout(() => prepareCurrent(), NEIGHBOUR_DELAY);
    return () => clearTimeout(timer);
  }, [current]);

  const began = (index: number) => {
    Keyboard.dismiss();
    prepare(index);
    onSwipeStart?.();
  };

  const landed = (index: number) => {
    const key = pages[index];
    const isNew = key !== undefined && key !== value;
    reported.set(isNew ? index : -1);
    if (isNew) onChange(key);
  };

  const { ref: scrollRef, y: scrollY, pinAt = 0 } = scroll ?? {};
  /** While the view around is scrolled, a neighbour shows its top right under the pinned tab bar. */
  const drop = useDerivedValue(() => Math.max(0, (scrollY?.get() ?? 0) - pinAt));

  const land = (index: number) => {
    'worklet';
    if (index === settled.get()) return;
    settled.set(index);
    if (scrollRef && scrollY && scrollY.get() > pinAt) {
      scrollTo(scrollRef, 0, pinAt, false);
      scrollY.set(pinAt);
    }
    scheduleOnRN(landed, index);
  };

  const drag = Gesture.Pan()
    .enabled(enabled && count > 1)
    .activeOffsetX([-20, 20])
    .failOffsetY([-12, 12])
    // The edge belongs to the phone's back gesture.
    .hitSlop({ left: -20 })
    .onStart(() => {
      cancelAnimation(at);
      cancelAnimation(position);
      start.set(at.get());
      from.set(Math.round(at.get()));
      scheduleOnRN(began, from.get());
    })
    .onUpdate(({ translationX }) => {
      const dragged = draggedPages({ start: start.get(), from: from.get(), translation: translationX, width, count });
      at.set(dragged);
      position.set(dragged);
    })
    .onEnd(({ velocityX }, success) => {
      const release = { position: at.get(), from: from.get(), velocity: velocityX, cancelled: !success, count };
      const page = landingPage(release);
      const spring = { ...SETTLE, velocity: -velocityX / width };
      position.set(withSpring(page, spring));
      at.set(
        withSpring(page, spring, (finished) => {
          if (finished) land(page);
        }),
      );
    });

  return (
    <GestureDetector gesture={drag} touchAction="pan-y">
      {/* A browser scrolls a box that merely hides its overflow, to bring a focused control into sight. */}
      <View className="overflow-hidden web:overflow-clip" style={{ width, minHeight }}>
        {pages.map((key, index) => {
          if (!kept.includes(key)) return null;
          const isFocused = index === current;
          return (
            <PagerPage
              key={key}
              index={index}
              width={width}
              position={at}
              fade={fade}
              isFocused={isFocused}
              // After a leap the page is laid out alone, and its neighbours when it stands.
              isVisible={isFocused || Math.abs(index - around) <= 1}
              drop={isFocused ? undefined : drop}
              // The focused page gives the pager its height; the others lie over it.
              className={isFocused ? '' : 'absolute top-0 left-0'}
            >
              <PageContent focused={isFocused} version={version} draw={() => renderPage(key, isFocused)} />
            </PagerPage>
          );
        })}
      </View>
    </GestureDetector>
  );
}

interface PageContentProps {
  focused: boolean;
  version: unknown;
  draw: () => ReactNode;
}

/** A page beside the current one keeps its last drawing until `version` changes, whatever the screen does meanwhile. */
const PageContent = memo(
  ({ draw }: PageContentProps) => draw(),
  (before, after) => !before.focused && !after.focused && before.version === after.version,
);
