import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { useTheme } from '@/core/theme/useTheme';
import { DialogLayer } from '@/ui/dialog/DialogLayer';
import { ENTER_CURVE, EXIT_CURVE } from '@/ui/motion/curves';
import { dialogName } from '@/ui/overlay/dialogName';
import { Overlay } from '@/ui/overlay/Overlay';
import { onBackButton } from '@/ui/overlay/onBackButton';
import { usePausesTouches } from '@/ui/overlay/touchPause';
import { useAnnounce } from '@/ui/overlay/useAnnounce';

import { CloseButton } from './CloseButton';
import { leavesPanel, panelShift, panelTop } from './panelMotion';
import { SheetContent, type SheetContentProps } from './SheetContent';
import { SheetTitle } from './SheetTitle';

export interface PanelSheetProps extends SheetContentProps {
  visible: boolean;
  title: string;
  subtitle?: string;
  onClose: () => void;
  closeLabel?: string;
  locked?: boolean;
  header?: ReactNode;
  /** The wanted distance of the panel's top edge from the top of the window. */
  panel: { top: number };
  /** Its owner will ask before it closes, and the panel stays where it is meanwhile. */
  asksFirst?: boolean;
  titleContent?: ReactNode;
  titleActions?: ReactNode;
}

const ENTER = { duration: 400, easing: ENTER_CURVE };
// A drag goes on under reduced motion: stopping dead under the finger would be the odder sight.
const EXIT = { duration: 200, easing: EXIT_CURVE, reduceMotion: ReduceMotion.Never };
const SPRING = { damping: 28, stiffness: 320, mass: 0.9, reduceMotion: ReduceMotion.Never };

/** A sheet that leaves the top of the screen visible and can be pulled down by its title. */
export const PanelSheet = ({ visible, ...panel }: PanelSheetProps) => (visible ? <OpenPanel {...panel} /> : null);

function OpenPanel({
  title,
  subtitle,
  onClose,
  closeLabel = 'Close',
  locked = false,
  header,
  panel,
  asksFirst = false,
  titleContent,
  titleActions,
  ...content
}: Omit<PanelSheetProps, 'visible'>) {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const { scrim } = useTheme();
  const reduced = useReducedMotion();
  const top = panelTop(panel.top, window.height, insets.top);
  const height = window.height - top;

  /** How far down the panel is: 0 open, its own height out of sight. */
  const offset = useSharedValue(reduced ? 0 : height);
  const grabbedAt = useSharedValue(0);
  const leaving = useSharedValue(false);
  const [timesAsked, setTimesAsked] = useState(0);
  usePausesTouches(true);
  useAnnounce(title);

  // Runs again only if the owner was asked to close and kept the panel, say to ask "Discard?" first.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    leaving.set(false);
    offset.set(reduced ? 0 : withTiming(0, ENTER));
  }, [timesAsked, reduced, leaving, offset]);

  const askToClose = () => {
    if (!locked) onClose();
    setTimesAsked((times) => times + 1);
  };

  const leave = () => {
    'worklet';
    if (leaving.get()) return;
    if (asksFirst) {
      scheduleOnRN(askToClose);
      return;
    }
    leaving.set(true);
    offset.set(
      withTiming(height, EXIT, (finished) => {
        if (finished) scheduleOnRN(askToClose);
        else leaving.set(false);
      }),
    );
  };

  const close = () => {
    if (locked) return;
    if (reduced) askToClose();
    else scheduleOnUI(leave);
  };

  const onBack = useEffectEvent(() => {
    close();
    return true;
  });
  useEffect(() => onBackButton(() => onBack()), []);

  const drag = Gesture.Pan()
    .activeOffsetY([-8, 8])
    .failOffsetX([-24, 24])
    .onStart(() => grabbedAt.set(offset.get()))
    .onUpdate(({ translationY }) => offset.set(panelShift(grabbedAt.get() + translationY)))
    .onEnd(({ translationY, velocityY }, success) => {
      if (success && !locked && leavesPanel(translationY, velocityY, height)) leave();
      else offset.set(withSpring(0, SPRING));
    });

  const panelStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));

  return (
    <Overlay>
      <DialogLayer>
        <Pressable role="button" aria-label={closeLabel} style={StyleSheet.absoluteFill} onPress={close} />
        <Animated.View
          aria-modal
          {...dialogName(title)}
          className="absolute inset-x-0 bottom-0"
          style={[{ top }, panelStyle]}
        >
          {/* Shows when the panel is pulled up a little. */}
          <View className="absolute inset-x-0 top-full h-32 bg-background" />
          <View
            className="flex-1 overflow-hidden rounded-t-3xl border-outline-variant border-t bg-background"
            style={{ paddingBottom: insets.bottom, boxShadow: `0 -2px 12px ${scrim}2e` }}
          >
            <GestureDetector gesture={drag}>
              <View className="bg-surface pt-2">
                <View className="h-1 w-8 self-center rounded-full bg-on-surface-variant/40" />
                <View className="min-h-12 flex-row items-center gap-1 py-1 pr-1 pl-4">
                  <View className="min-w-0 flex-1">
                    {titleContent ?? <SheetTitle title={title} subtitle={subtitle} />}
                  </View>
                  {titleActions}
                  <CloseButton label={closeLabel} onPress={close} />
                </View>
              </View>
            </GestureDetector>
            {header ?? <View className="h-px bg-outline-variant" />}
            <SheetContent {...content} />
          </View>
        </Animated.View>
      </DialogLayer>
    </Overlay>
  );
}
