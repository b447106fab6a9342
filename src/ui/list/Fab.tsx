/*
 * A round button over the lower right corner that slides away and back as `shown` changes. Two
 * nested views share the motion: the outer one follows `shown` and the press, the inner one plays
 * the entrance zoom once, so the two transforms don't compete.
 */
import { Pressable, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withSpring,
  ZoomIn,
} from 'react-native-reanimated';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

/** Far enough down to be off the screen. */
const TRAVEL = 96;
const PRESS = { damping: 18, stiffness: 400 };

export interface FabProps {
  /** From 0 to 1, as `useQuickReturn` drives it. */
  shown: SharedValue<number>;
  /** Spoken: the button shows a plus alone. */
  label: string;
  onPress: () => void;
}

/** Adds a record to the list underneath. */
export function Fab({ shown, label, onPress }: FabProps) {
  const { onPrimaryContainer } = useTheme();
  const reducedMotion = useReducedMotion();
  const scale = useSharedValue(1);
  // With reduced motion the scale stays at 1, and the tint under the plus is what marks a press.
  const scaleTo = (value: number) => {
    if (!reducedMotion) scale.set(withSpring(value, PRESS));
  };
  // At `shown` 1 the button rests in place; at 0.5 it is 48 lower, at 0 the full 96.
  const move = useAnimatedStyle(() => ({
    transform: [{ translateY: (1 - shown.get()) * TRAVEL }, { scale: scale.get() }],
  }));

  return (
    <Animated.View className="absolute right-4 bottom-4" style={move}>
      <Animated.View entering={ZoomIn.springify().damping(16).stiffness(220)}>
        <Pressable
          role="button"
          aria-label={label}
          className="size-14 items-center justify-center overflow-hidden rounded-full bg-primary-container shadow-lg"
          onPressIn={() => scaleTo(0.92)}
          onPressOut={() => scaleTo(1)}
          onPress={onPress}
        >
          {({ pressed }) => (
            <>
              {pressed && <View className="absolute inset-0 bg-on-primary-container/10" />}
              <MaterialIcon name="add" color={onPrimaryContainer} />
            </>
          )}
        </Pressable>
      </Animated.View>
    </Animated.View>
  );
}
