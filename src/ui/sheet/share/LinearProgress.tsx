import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

const BAR_SHARE = 0.4;
const SWEEP = { duration: 1400, easing: Easing.bezier(0.4, 0, 0.2, 1) };

/** Says that something is on its way without saying how far: the bar sweeps over the track again and again. */
export function LinearProgress({ label }: { label?: string }) {
  const reduced = useReducedMotion();
  const [width, setWidth] = useState(0);
  const sweep = useSharedValue(0);

  useEffect(() => {
    if (reduced || width === 0) return;
    sweep.set(0);
    sweep.set(withRepeat(withTiming(1, SWEEP), -1));
    return () => cancelAnimation(sweep);
  }, [reduced, width, sweep]);

  const barStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: reduced ? 0 : width * (sweep.get() * (1 + BAR_SHARE) - BAR_SHARE) }],
  }));

  return (
    <View role="progressbar" accessible aria-label={label} className="gap-2">
      <View
        className="h-1 overflow-hidden rounded-full bg-primary-container"
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        <Animated.View
          className="h-1 rounded-full bg-primary-strong"
          style={[{ width: width * BAR_SHARE }, barStyle]}
        />
      </View>
      {!!label && <Text className="type-body-sm text-caption">{label}</Text>}
    </View>
  );
}
