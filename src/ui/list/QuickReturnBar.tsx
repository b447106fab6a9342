/*
 * Slides its children in and out from a clipped box below the status bar. The position follows
 * `shown` on the UI thread, while the React state `hidden` takes the bar away from touch and
 * screen readers once it is fully out.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';

/** Slides down from under the status bar. `shown` runs from 0 to 1, as `useQuickReturn` drives it. */
export function QuickReturnBar({ shown, children }: { shown: SharedValue<number>; children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  const [hidden, setHidden] = useState(() => shown.get() === 0);
  // Tall enough to be out of sight until it has been measured.
  const height = useSharedValue(200);

  useAnimatedReaction(
    () => shown.get() === 0,
    (isHidden, wasHidden) => {
      // Setting state has to happen on the JS thread, so just the change between hidden and not
      // hidden crosses over, not every frame.
      if (isHidden !== wasHidden) scheduleOnRN(setHidden, isHidden);
    },
  );
  // With a height of 60, `shown` 0.25 gives (0.25 - 1) * 60 = -45: the lowest quarter is visible.
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: (shown.get() - 1) * height.get() }] }));

  return (
    <View pointerEvents="box-none" className="absolute inset-x-0 overflow-hidden" style={{ top }}>
      <Animated.View
        aria-hidden={hidden}
        importantForAccessibility={hidden ? 'no-hide-descendants' : 'auto'}
        pointerEvents={hidden ? 'none' : 'auto'}
        className="border-outline-variant border-b bg-canvas"
        style={slide}
        onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}
      >
        {children}
      </Animated.View>
    </View>
  );
}
