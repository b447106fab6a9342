import { useEffect } from 'react';
import { AccessibilityInfo, Pressable, Text, View } from 'react-native';
import { useKeyboardState } from 'react-native-keyboard-controller';
import Animated, { FadeInDown, FadeOutDown } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useSnackbar } from './snackbar';

const SHOWN_MS = 4_000;
const SHOWN_WITH_ACTION_MS = 6_000;
const MARGIN = 16;
const ABOVE_TABS = 72;

/** Draws the current report over all screens. */
export function SnackbarHost() {
  const { message, action, id, hide } = useSnackbar();
  const { bottom } = useSafeAreaInsets();
  const keyboard = useKeyboardState((state) => state.height);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a repeated text is a new report, known by its id
  useEffect(() => {
    if (message === null) return;
    AccessibilityInfo.announceForAccessibility(action ? `${message}. ${action.label} available` : message);
    const timer = setTimeout(hide, action ? SHOWN_WITH_ACTION_MS : SHOWN_MS);
    return () => clearTimeout(timer);
  }, [message, action, id, hide]);

  if (message === null) return null;

  const act = () => {
    // A second tap can arrive while the bar is on its way out.
    if (!action || useSnackbar.getState().id !== id || useSnackbar.getState().message === null) return;
    hide();
    action.onPress();
  };

  return (
    <Animated.View
      key={id}
      entering={FadeInDown.duration(200)}
      exiting={FadeOutDown.duration(150)}
      pointerEvents={action ? 'auto' : 'none'}
      style={{
        position: 'absolute',
        left: MARGIN,
        right: MARGIN,
        bottom: Math.max(bottom + ABOVE_TABS, keyboard + MARGIN),
      }}
    >
      <View
        role="status"
        className="min-h-12 flex-row items-center gap-2 rounded-xl bg-on-surface py-1 pr-2 pl-4 shadow-lg"
      >
        <Text className="type-body-md flex-1 py-2 text-background">{message}</Text>
        {action && (
          <Pressable
            role="button"
            className="min-h-11 justify-center rounded-full px-3 active:opacity-60"
            onPress={act}
          >
            <Text className="type-label-lg font-semibold text-primary-container">{action.label}</Text>
          </Pressable>
        )}
      </View>
    </Animated.View>
  );
}
