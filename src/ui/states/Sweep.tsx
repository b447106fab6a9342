/*
 * Draws an endless progress bar from one shared value that runs from 0 to 1. The track's width is
 * measured first; only then does the effect start the animation, and the style turns its value
 * into a shift.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  type WithTimingConfig,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

const BAR_SHARE = 0.4;

interface SweepProps {
  /** The track's height and corners. */
  className: string;
  /** Of one pass. */
  timing: WithTimingConfig;
  running?: boolean;
}

/** A bar that crosses its track again and again; with reduced motion it rests at the start. */
export function Sweep({ className, timing, running = true }: SweepProps) {
  const reduced = useReducedMotion();
  const [width, setWidth] = useState(0);
  const sweep = useSharedValue(0);

  useEffect(() => {
    if (reduced || !running || width === 0) return;
    // A pass repeats from the value it began at, so a sweep stopped halfway must go back to 0
    // first.
    sweep.set(0);
    sweep.set(withRepeat(withTiming(1, timing), -1));
    return () => cancelAnimation(sweep);
  }, [reduced, running, width, timing, sweep]);

  // On a track of 200 the bar is 80 wide and runs from -80 to 200, out of sight at both ends,
  // which hides the jump back.
  const barStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: reduced ? 0 : width * (sweep.get() * (1 + BAR_SHARE) - BAR_SHARE) }],
  }));

  return (
    <View
      className={`overflow-hidden bg-primary-container ${className}`}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Animated.View
        className="h-full rounded-full bg-primary-strong"
        style={[{ width: width * BAR_SHARE }, barStyle]}
      />
    </View>
  );
}
