/*
 * Lays the tab routes side by side and moves them by one shared `position`, counted in pages. A
 * drag writes `position` directly; its release starts the settling animation and then asks
 * navigation to jump, while a focus change from elsewhere sets `position` at once and fades the
 * page in. `swipedTo` tells these two apart, so it has to be set before the jump. A page gets its
 * content when first focused or when it neighbours the focused tab, and keeps it from then on.
 */
import type { TabsContextValue } from 'expo-router/ui';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { cancelAnimation, useReducedMotion, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { FADE_CURVE, STANDARD_CURVE } from '@/ui/motion/curves';
import { PagerPage } from '@/ui/tabs/PagerPage';

import { APP_TABS } from './appTabTable';
import { draggedPosition, settle } from './tabSwipe';

const JUMP = { duration: 210, easing: FADE_CURVE };
/** The focused tab comes first; its neighbours are made ready once it stands. */
const NEIGHBOUR_DELAY = 400;

type TabPagerProps = Pick<TabsContextValue, 'state' | 'descriptors' | 'navigation'>;

/** The tabs side by side: a swipe moves to the next, a press on the bar jumps. */
export function TabPager({ state, descriptors, navigation }: TabPagerProps) {
  const { width } = useWindowDimensions();
  const reducedMotion = useReducedMotion();
  // Ordered by the table, not by the navigation state, so an index here can differ from
  // `state.index`. A route that the table lacks gets no page.
  const routes = APP_TABS.flatMap(({ name }) => state.routes.filter((route) => route.name === name));
  const focusedRoute = state.routes[state.index];
  const focused = routes.findIndex((route) => route.key === focusedRoute?.key);
  const count = routes.length;

  const [mounted, setMounted] = useState<readonly string[]>([]);
  // Set while rendering, so the newly focused page has its content without waiting for an effect.
  // The `includes` check ends the repeat.
  if (focusedRoute && !mounted.includes(focusedRoute.key)) setMounted([...mounted, focusedRoute.key]);

  const position = useSharedValue(focused);
  const current = useSharedValue(focused);
  const start = useSharedValue(focused);
  const fade = useSharedValue(1);
  // -1 means that no swipe is waiting for its focus change.
  const swipedTo = useSharedValue(-1);
  const isFirst = useRef(true);

  const showFocused = useEffectEvent(() => {
    current.set(focused);
    if (swipedTo.get() === focused) {
      // The pages are settling on it already.
      swipedTo.set(-1);
    } else {
      cancelAnimation(position);
      position.set(focused);
      // The first showing does not fade, and neither does any under reduced motion.
      if (!isFirst.current && !reducedMotion) {
        fade.set(0);
        fade.set(withTiming(1, JUMP));
      }
    }
    isFirst.current = false;
  });
  const mountNeighbours = useEffectEvent(() => {
    const neighbours = [routes[focused - 1], routes[focused + 1]].flatMap((route) => route?.key ?? []);
    setMounted((keys) =>
      neighbours.every((key) => keys.includes(key)) ? keys : [...new Set([...keys, ...neighbours])],
    );
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever another tab comes into focus
  useEffect(() => {
    showFocused();
    const timer = setTimeout(() => mountNeighbours(), NEIGHBOUR_DELAY);
    return () => clearTimeout(timer);
  }, [focused]);

  const moveTo = (target: number) => {
    const route = routes[target];
    if (!route) return;
    swipedTo.set(target);
    Keyboard.dismiss();
    navigation.jumpTo(route.name);
  };

  const drag = Gesture.Pan()
    // On a detail screen a sideways drag belongs to the screen.
    .enabled(count > 1 && !focusedRoute?.state?.index)
    .activeOffsetX([-24, 24])
    .failOffsetY([-14, 14])
    .onStart(() => {
      // Pages caught while still settling are dragged on from where they lie, say 1.4, not from a
      // whole page.
      cancelAnimation(position);
      start.set(position.get());
    })
    .onUpdate(({ translationX }) => {
      position.set(
        draggedPosition({ start: start.get(), translation: translationX, width, current: current.get(), count }),
      );
    })
    .onEnd(({ velocityX }, success) => {
      const from = current.get();
      const release = {
        position: position.get(),
        velocity: velocityX,
        cancelled: !success,
        width,
        current: from,
        count,
      };
      const { target, duration } = settle(release);
      position.set(withTiming(target, { duration, easing: STANDARD_CURVE }));
      // Falling back to the same tab must not jump: focus would not change, `swipedTo` would stay
      // set, and a later press on that tab would pass for a swipe.
      if (target !== from) scheduleOnRN(moveTo, target);
    });

  return (
    <GestureDetector gesture={drag}>
      <View className="flex-1 overflow-hidden bg-canvas">
        {routes.map((route, index) => (
          <PagerPage
            key={route.key}
            index={index}
            width={width}
            position={position}
            fade={fade}
            isFocused={index === focused}
            isVisible={Math.abs(index - focused) <= 1}
            className="absolute inset-0"
          >
            {mounted.includes(route.key) && descriptors[route.key]?.render()}
          </PagerPage>
        ))}
      </View>
    </GestureDetector>
  );
}
