/*
 * Draws the bell that opens the notifications, with a badge while there is something unread. One
 * unread count feeds the badge text, the spoken label and a short pulse.
 */
import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { Pressable, Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withSequence,
  withSpring,
} from 'react-native-reanimated';

import { badgeLabel } from '@/core/notifications/notificationDisplay';
import { badgeCount, useUnreadSummary } from '@/core/notifications/notificationQueries';
import { Icon } from '@/ui/icons/Icon';

export function BellButton() {
  const router = useRouter();
  // The number drives the pulse and the spoken label, while the text made from it is drawn and
  // decides whether the badge shows.
  const count = badgeCount(useUnreadSummary().data);
  const label = badgeLabel(count);
  const reduced = useReducedMotion();
  const scale = useSharedValue(1);

  // Runs on mount and at each change of the count, a fall from 5 to 4 included, but not for 0 or
  // under reduced motion.
  useEffect(() => {
    if (count > 0 && !reduced) scale.set(withSequence(withSpring(1.25, { duration: 160 }), withSpring(1)));
  }, [count, reduced, scale]);
  // Follows the shared value without a React render for each frame.
  const pulse = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  return (
    <Pressable
      role="button"
      aria-label={label ? `Notifications, ${count} new` : 'Notifications'}
      hitSlop={4}
      className="size-12 items-center justify-center rounded-full active:bg-surface-container-high"
      onPress={() => router.navigate('/notifications')}
    >
      <Icon name={label ? 'notifications' : 'notifications-outline'} size={26} />
      {!!label && (
        <Animated.View style={[{ position: 'absolute', top: 5, right: label.length > 1 ? 1 : 4 }, pulse]}>
          <View className="min-h-5 min-w-5 items-center justify-center rounded-full border-2 border-canvas bg-error px-1">
            <Text maxFontSizeMultiplier={1.3} className="font-semibold text-[10px] text-surface leading-3">
              {label}
            </Text>
          </View>
        </Animated.View>
      )}
    </Pressable>
  );
}
