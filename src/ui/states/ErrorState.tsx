import { Text, View } from 'react-native';

import { Button } from '@/ui/buttons/Button';

/** Stands in for what could not be read, and offers to read it again. */
export function ErrorState({ message, onRetry }: { message: string; onRetry: () => void }) {
  return (
    <View className="items-center gap-4 px-8 py-16">
      {!!message && <Text className="type-body-lg text-center text-on-surface-variant">{message}</Text>}
      <Button variant="outlined" label="Try again" onPress={() => onRetry()} />
    </View>
  );
}
