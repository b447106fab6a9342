import { type ReactNode, useEffect } from 'react';
import { Pressable, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ModalWindow } from '@/ui/overlay/ModalWindow';

export interface BottomPanelProps {
  visible: boolean;
  title: string;
  onClose: () => void;
  children: ReactNode;
}

const SLIDE = 320;
const SMALLEST_INSET = 12;

/** A panel as tall as its content, at the bottom of the dimmed screen. A tap beside it and the back button close it. */
export const BottomPanel = ({ visible, title, onClose, children }: BottomPanelProps) => (
  <ModalWindow visible={visible} title={title} animation="fade" transparent onRequestClose={onClose}>
    <Pressable role="button" aria-label="Close" className="absolute inset-0 bg-scrim/30" onPress={onClose} />
    <SlidingPanel>{children}</SlidingPanel>
  </ModalWindow>
);

/** Mounted anew with each opening, so each one slides in. */
function SlidingPanel({ children }: { children: ReactNode }) {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const offset = useSharedValue(SLIDE);

  useEffect(() => {
    offset.set(withTiming(0, { duration: 260, easing: Easing.out(Easing.cubic) }));
  }, [offset]);

  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));

  return (
    <Animated.View
      className="mt-auto rounded-t-[28px] bg-surface pt-3"
      style={[{ maxHeight: height - top, paddingBottom: Math.max(bottom, SMALLEST_INSET) }, slide]}
    >
      <View className="h-1 w-8 self-center rounded-full bg-outline-variant" />
      {children}
    </Animated.View>
  );
}
