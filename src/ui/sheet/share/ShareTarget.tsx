/*
 * Draws a round, coloured disc with a label under it, and the whole of it is one button. The owner
 * drives its states through `busy`, `done` and `disabled`; the only thing kept here is the scale
 * of a short pop that plays when `done` turns true.
 */
import { useEffect } from 'react';
import { ActivityIndicator, type ColorValue, Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { ENTER_CURVE } from '@/ui/motion/curves';

export interface ShareTargetProps {
  icon: IconName;
  label: string;
  /**
   * Spoken in place of `label`, also while `doneLabel` is on show.
   */
  accessibilityLabel?: string;
  onPress?: () => void;
  disabled?: boolean;
  /**
   * Shows the spinner, even over the check mark, but doesn't stop presses. To block them, set
   * `disabled` too; the target then isn't faded.
   */
  busy?: boolean;
  /** Shows a check mark. The owner sets it after a success and clears it a little later. */
  done?: boolean;
  doneLabel?: string;
  /** Colours of the channel, such as WhatsApp's. */
  color?: ColorValue;
  background?: ColorValue;
}

const POP = { duration: 250, easing: ENTER_CURVE };

/** One way to hand something on. */
export function ShareTarget({
  icon,
  label,
  accessibilityLabel = label,
  onPress,
  disabled = false,
  busy = false,
  done = false,
  doneLabel = label,
  color,
  background,
}: ShareTargetProps) {
  const { primaryContainer, onPrimaryContainer } = useTheme();
  // Colours the icon, the spinner and the tint of a press alike, so it has to stand out from
  // `background`.
  const content = color ?? onPrimaryContainer;
  const scale = useSharedValue(1);

  useEffect(() => {
    // Clearing `done` plays nothing; the icon and label just change back.
    if (!done) return;
    // The jump to 0.85 gives the animation a way to go: from a resting scale of 1 to 1 nothing
    // would move.
    scale.set(0.85);
    scale.set(withTiming(1, POP));
  }, [done, scale]);

  const pop = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      aria-disabled={disabled}
      aria-busy={busy}
      disabled={disabled}
      className={`w-19 shrink items-center gap-1.5 ${disabled && !busy ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      {({ pressed }) => (
        <>
          <Animated.View
            className="size-14 items-center justify-center overflow-hidden rounded-full"
            style={[{ backgroundColor: background ?? primaryContainer }, pop]}
          >
            {busy ? (
              <ActivityIndicator color={content} />
            ) : (
              <Icon name={done ? 'checkmark' : icon} size={24} color={content} />
            )}
            {pressed && <View style={[StyleSheet.absoluteFill, { backgroundColor: content, opacity: 0.12 }]} />}
          </Animated.View>
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1.2}
            adjustsFontSizeToFit
            minimumFontScale={0.5}
            className="type-label-md max-w-full text-center text-on-surface"
          >
            {done ? doneLabel : label}
          </Text>
        </>
      )}
    </Pressable>
  );
}
