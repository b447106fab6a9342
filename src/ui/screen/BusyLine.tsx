import { useEffect } from 'react';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { Sweep } from '@/ui/states/Sweep';

const PASS = { duration: 1100, easing: Easing.inOut(Easing.cubic) };
const FADE = { duration: 150 };
/** A shorter wait is over before anyone would notice it. */
const PATIENCE = 150;

/** Shows that newer figures are on their way. It always takes its room, so nothing below it moves. */
export function BusyLine({ active }: { active: boolean }) {
  const shown = useSharedValue(0);
  useEffect(() => {
    shown.set(active ? withDelay(PATIENCE, withTiming(1, FADE)) : withTiming(0, FADE));
  }, [active, shown]);
  const fade = useAnimatedStyle(() => ({ opacity: shown.get() }));

  return (
    <Animated.View aria-hidden style={fade}>
      <Sweep className="h-[3px]" timing={PASS} running={active} />
    </Animated.View>
  );
}
