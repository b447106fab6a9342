/*
 * Draws a card above the inbox that asks for the push permission and disappears once it is granted
 * or the user declines. The permission comes from usePushPermission, and the outcome of turnOnPush
 * is written back into it, which is what removes the card.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { turnOnPush } from '@/core/push/pushRegistration';
import { usePushPermission } from '@/core/push/usePushPermission';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/ui/buttons/Button';
import { Icon } from '@/ui/icons/Icon';

/** Invites to turn on push notifications, for as long as they are off. */
export function PushCard() {
  const { primaryStrong } = useTheme();
  const [permission, setPermission] = usePushPermission();
  // Kept in component state only, so the card can return when it is mounted anew.
  const [dismissed, setDismissed] = useState(false);
  // An unknown permission hides the card too, so it does not flash up where push is already on.
  if (!permission || permission.status === 'granted' || dismissed) return null;
  // canAskAgain changes only the label; a rejected turnOnPush leaves the card standing.
  return (
    <View className="px-4 pt-2 pb-1">
      <View className="gap-3 rounded-[20px] border border-outline-variant bg-surface p-4">
        <View className="flex-row gap-4">
          <Icon name="notifications-outline" color={primaryStrong} />
          <View className="flex-1 gap-0.5">
            <Text className="type-title-md font-semibold text-on-surface">Get notified on this phone</Text>
            <Text className="type-body-md text-on-surface-variant">
              New enquiries, payments and booking updates the moment they happen, even when Kesmora is closed.
            </Text>
          </View>
        </View>
        <View className="flex-row flex-wrap items-center justify-end gap-2">
          <Button variant="text" label="Not now" onPress={() => setDismissed(true)} />
          <Button
            label={permission.canAskAgain ? 'Turn on' : 'Open settings'}
            onPress={() => turnOnPush().then(setPermission, () => {})}
          />
        </View>
      </View>
    </View>
  );
}
