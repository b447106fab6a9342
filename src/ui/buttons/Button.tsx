/*
 * Draws a push button in three variants from one set of flags. `loading` and `disabled` both block
 * presses, but only `disabled` without `loading` greys the button. The text, the spinner and the
 * press overlay share a single colour worked out up front, and the filled variant lays its
 * background behind them as a separate layer.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, Pressable, type PressableProps, StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';

/**
 * What isn't named here goes to the `Pressable` after the button's own props, so a caller's
 * `hitSlop` or `accessibilityLabel` replaces the one set below.
 */
export interface ButtonProps extends Omit<PressableProps, 'children' | 'disabled' | 'style'> {
  /** Also what a screen reader says, whatever the button shows meanwhile. */
  label: string;
  variant?: 'filled' | 'outlined' | 'text';
  loading?: boolean;
  /**
   * Shown only while `loading`; an empty one falls back to `label`.
   */
  loadingLabel?: string;
  disabled?: boolean;
  className?: string;
}

/**
 * The lower variants are 40 points high and get a `hitSlop` of 4 above and below, which makes 48
 * to touch, as much as the filled one has by itself.
 */
const SHAPES = {
  filled: 'min-h-12 px-6',
  outlined: 'min-h-10 border border-outline px-6',
  text: 'min-h-10 px-3',
};

/** The app's one labelled push button. While `loading` it keeps its colours and ignores presses. */
export function Button({
  label,
  variant = 'filled',
  loading = false,
  loadingLabel,
  disabled = false,
  className = '',
  ...rest
}: ButtonProps) {
  const theme = useTheme();
  const filled = variant === 'filled';
  // Loading wins: with both flags set this is false, so the colours stay while presses are still
  // ignored.
  const dimmed = disabled && !loading;
  const colour = dimmed ? theme.disabledContent : filled ? theme.onPrimary : theme.primaryStrong;

  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      aria-disabled={disabled || loading}
      aria-busy={loading}
      disabled={disabled || loading}
      hitSlop={filled ? 0 : 4}
      className={`flex-row items-center justify-center overflow-hidden rounded-3xl py-2 ${SHAPES[variant]} ${className}`}
      {...rest}
    >
      {({ pressed }) => (
        <>
          {filled && dimmed && <View style={[StyleSheet.absoluteFill, { backgroundColor: theme.disabledContainer }]} />}
          {filled && !dimmed && <Fill />}
          {pressed && <View style={[StyleSheet.absoluteFill, { backgroundColor: colour, opacity: 0.12 }]} />}
          {loading && <ActivityIndicator size="small" color={colour} className="mr-2" />}
          <Text
            maxFontSizeMultiplier={BAR_TEXT_SCALE}
            className="type-label-lg shrink text-center font-semibold"
            style={{ color: colour, fontSize: filled ? 15 : 14 }}
          >
            {(loading && loadingLabel) || label}
          </Text>
        </>
      )}
    </Pressable>
  );
}

/** Apart, so that a new handler, which an editor's button gets with every keystroke, leaves the gradient alone. */
function Fill() {
  const { gradientFrom, gradientTo } = useTheme();
  return (
    <LinearGradient
      colors={[gradientFrom, gradientTo]}
      start={{ x: 0, y: 0.4 }}
      end={{ x: 1, y: 0.6 }}
      style={StyleSheet.absoluteFill}
    />
  );
}
