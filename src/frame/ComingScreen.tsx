import { useRouter } from 'expo-router';
import { Text, View } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { Icon } from '@/ui/icons/Icon';

/** Stands in for every screen that isn't built yet; it goes with the last of them. */
export function ComingScreen() {
  const router = useRouter();
  return (
    <View className="flex-1 items-center justify-center gap-2 bg-canvas p-8">
      <Icon name="construct-outline" size={32} />
      <Text role="heading" className="type-title-md text-center text-on-surface">
        This screen is on its way
      </Text>
      <Text className="type-body-md text-center text-caption">Until then you find it in Kesmora on the web.</Text>
      {router.canGoBack() && <Button label="Back" variant="text" onPress={() => router.back()} />}
    </View>
  );
}
