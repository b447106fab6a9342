import { useTabTrigger } from 'expo-router/ui';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useReducedMotion, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { STANDARD_CURVE } from '@/ui/motion/curves';

import { APP_TABS, type AppTab } from './appTabTable';
import { useTabPress } from './useTabPress';

const INDICATOR = { duration: 250, easing: STANDARD_CURVE };

export function NavigationBar({ isHome }: { isHome: boolean }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      role="tablist"
      className="flex-row border-outline-variant bg-surface"
      style={{ minHeight: 64 + bottom, paddingBottom: bottom, borderTopWidth: StyleSheet.hairlineWidth }}
    >
      {APP_TABS.map((tab) => (
        <TabButton key={tab.name} tab={tab} isHome={isHome} />
      ))}
    </View>
  );
}

function TabButton({ tab, isHome }: { tab: AppTab; isHome: boolean }) {
  const { triggerProps } = useTabTrigger({ name: tab.name });
  const { isFocused, onPress } = triggerProps;
  const pressTab = useTabPress();
  const { primaryStrong, onSurfaceVariant } = useTheme();
  const reducedMotion = useReducedMotion();
  const shown = useSharedValue(isFocused ? 1 : 0);

  useEffect(() => {
    const target = isFocused ? 1 : 0;
    shown.set(reducedMotion ? target : withTiming(target, INDICATOR));
  }, [isFocused, reducedMotion, shown]);

  const indicator = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ scaleX: 0.5 + 0.5 * shown.get() }],
  }));
  const colour = isFocused ? primaryStrong : onSurfaceVariant;

  return (
    <Pressable
      role="tab"
      aria-selected={isFocused}
      aria-label={tab.title}
      onPress={(event) => {
        // Also takes the stack in front to its list, and a list to its top.
        if (isHome) onPress?.(event);
        pressTab(tab.name, isFocused);
      }}
      className="flex-1 items-center justify-center"
    >
      {({ pressed }) => (
        <>
          <View className="h-8 w-14 items-center justify-center overflow-hidden rounded-2xl">
            <Animated.View className="absolute inset-0 rounded-2xl bg-primary-container" style={indicator} />
            {pressed && <View className="absolute inset-0 bg-on-surface/10" />}
            <Icon name={isFocused ? tab.focusedIcon : tab.icon} color={colour} />
          </View>
          <Text
            numberOfLines={1}
            // Larger, five names no longer fit beside one another.
            maxFontSizeMultiplier={1.3}
            adjustsFontSizeToFit
            className={`type-label-sm mt-0.5 max-w-full px-0.5 ${isFocused ? 'font-semibold' : ''}`}
            style={{ color: colour }}
          >
            {tab.title}
          </Text>
        </>
      )}
    </Pressable>
  );
}
