import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTouchPause } from './touchPause';

/** The pause that the phone allows within a double tap. Nobody sees something new and aims at it in less. */
const MOMENT = 300;

/**
 * Goes last in every window. After something has come up or gone it takes all touches for a moment: the second tap of a
 * double tap was meant for the button that has gone out of sight.
 */
export function TouchGuard() {
  const count = useTouchPause((state) => state.count);
  const [past, setPast] = useState(-1);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    // Counted from when it can be seen: a large screen takes its time to draw.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setPast(count), MOMENT);
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [count]);
  return past !== count && <View testID="touch-guard" collapsable={false} style={StyleSheet.absoluteFill} />;
}
