/*
 * Draws one alert: a scrim over the window, a card with the text, and its buttons. Nothing is
 * decided here: presses go to `dialog.ts`, which marks the request as answered in the store, and
 * that mark comes back as `closing` and starts the fade out. One shared value, `progress`, drives
 * both scrim and card. The view counts on being mounted afresh for each request, which its hosts
 * ensure with `key={request.key}`; otherwise the next alert would inherit the progress of the
 * last.
 */
import { useEffect, useRef } from 'react';
import { Platform, Pressable, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { ENTER_CURVE, EXIT_CURVE } from '@/ui/motion/curves';
import { onBackButton } from '@/ui/overlay/onBackButton';
import { usePausesTouches } from '@/ui/overlay/touchPause';
import { useAnnounce } from '@/ui/overlay/useAnnounce';

import { pressDialogButton, pressDialogWayOut } from './dialog';
import { type DialogButton, type DialogRequest, useDialogStore } from './dialogStore';

/**
 * The opacity of the scrim once the alert is fully in.
 */
const SCRIM = 0.32;
/**
 * Used twice, as padding around the card and in the sum for its width; the two must agree.
 */
const MARGIN = 24;
/** A title and a long message. */
const TEXT_HEIGHT = 368;

/**
 * Two buttons share a row up to 30 letters in total: 15 + 15 stays in a row, 15 + 16 is stacked.
 * Three or more are stacked however short they are.
 */
const areStacked = (buttons: readonly DialogButton[]) =>
  buttons.length > 2 || buttons.reduce((length, { text }) => length + text.length, 0) > 30;

export function DialogView({ request }: { request: DialogRequest }) {
  const { title, message, buttons, icon } = request;
  // Compares inside the selector, so the view is drawn again when its own answer comes in and not
  // for other changes in the store.
  const closing = useDialogStore(({ answered }) => answered === request.key);
  const reduced = useReducedMotion();
  const { scrim, primaryStrong } = useTheme();
  const { width, fontScale } = useWindowDimensions();
  const progress = useSharedValue(0);
  const card = useRef<View>(null);
  // While it fades, touches reach what lies under it.
  usePausesTouches(!closing);

  // Runs on mounting and again once answered. An answer during the entrance fades out from the
  // progress reached so far, without a jump to 1.
  useEffect(() => {
    // The fade stays under reduced motion: only the growing is left out.
    const enter = { duration: reduced ? 150 : 300, easing: ENTER_CURVE, reduceMotion: ReduceMotion.Never };
    // As long as `SETTLE_MS` in `dialog.ts`, after which the alert gives way to the next. A longer
    // fade would be cut off.
    const exit = { duration: 150, easing: EXIT_CURVE, reduceMotion: ReduceMotion.Never };
    progress.set(closing ? withTiming(0, exit) : withTiming(1, enter));
  }, [closing, reduced, progress]);

  // Without a message the title stands alone, with no stray full stop after it.
  useAnnounce([title, message].filter(Boolean).join('. '));

  useEffect(() => {
    // From here the browser's Tab key leads to the buttons. The phone has no such focus for a view.
    if (Platform.OS === 'web') card.current?.focus();
  }, []);

  // After every drawing, so that no screen underneath gets the press first.
  useEffect(() =>
    onBackButton(() => {
      // Does nothing when there are several buttons and none is a cancel button. The press still
      // counts as taken, so the alert stays and has to be answered.
      pressDialogWayOut(request);
      return true;
    }),
  );

  const scrimStyle = useAnimatedStyle(() => ({ opacity: SCRIM * progress.get() }));
  // The card grows from 0.92 to full size, at half progress 0.96. Under reduced motion it keeps
  // its size and just fades.
  const cardStyle = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ scale: reduced ? 1 : 0.92 + 0.08 * progress.get() }],
  }));

  const stacked = areStacked(buttons);
  const centred = icon ? 'text-center' : '';

  // The order of the layers matters: the pressable lies over the scrim and under the card, and
  // `box-none` lets a touch beside the card fall through to it. The card is 312 wide in a window
  // of 360; one of 320 would give 272, which is raised to 280, and wide windows stop at 560.
  // Stacked buttons are drawn last to first, from a copy, since the list belongs to the request.
  // Their texts serve as keys, so they must differ within an alert.
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents={closing ? 'none' : 'auto'}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: scrim }, scrimStyle]} />
      <Pressable aria-hidden style={StyleSheet.absoluteFill} onPress={() => pressDialogWayOut(request)} />
      <View className="flex-1 items-center justify-center" style={{ padding: MARGIN }} pointerEvents="box-none">
        <Animated.View
          ref={card}
          role="alert"
          aria-modal
          tabIndex={-1}
          className="max-h-full rounded-[28px] bg-surface-container-high p-6"
          style={[
            { width: Math.min(560, Math.max(280, width - 2 * MARGIN)), boxShadow: `0 4px 12px ${scrim}26` },
            cardStyle,
          ]}
        >
          {/* All of it scrolls: in large letters the title alone may leave the buttons no room. */}
          <ScrollView
            className="shrink grow-0"
            style={{ maxHeight: TEXT_HEIGHT * fontScale }}
            bounces={false}
            overScrollMode="never"
            showsVerticalScrollIndicator={false}
          >
            {icon && (
              <View className="items-center pb-4">
                <Icon name={icon} size={24} color={primaryStrong} />
              </View>
            )}
            <Text role="heading" className={`type-headline-sm text-on-surface ${centred}`}>
              {title}
            </Text>
            {!!message && <Text className={`type-body-md pt-4 text-on-surface-variant ${centred}`}>{message}</Text>}
          </ScrollView>
          <View className={`mt-6 ${stacked ? 'items-end gap-1' : 'flex-row flex-wrap justify-end gap-2'}`}>
            {(stacked ? [...buttons].reverse() : buttons).map((button) => (
              <DialogAction key={button.text} button={button} onPress={() => pressDialogButton(request, button)} />
            ))}
          </View>
        </Animated.View>
      </View>
    </View>
  );
}

/**
 * A cancel button looks like an ordinary one; just the destructive style has colours of its own.
 */
function DialogAction({ button, onPress }: { button: DialogButton; onPress: () => void }) {
  const [tint, colour] =
    button.style === 'destructive'
      ? ['active:bg-error/10', 'text-error']
      : ['active:bg-primary/10', 'text-primary-strong'];
  return (
    <Pressable
      role="button"
      hitSlop={4}
      className={`min-h-10 min-w-12 items-center justify-center rounded-full px-3 py-2 ${tint}`}
      onPress={onPress}
    >
      <Text className={`type-label-lg text-center font-semibold ${colour}`}>{button.text}</Text>
    </Pressable>
  );
}
