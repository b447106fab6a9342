import { ActivityIndicator, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';

/** Keeps the place of a field or a card while its record is read. */
export function SpinnerRow({ label }: { label: string }) {
  const { primaryStrong } = useTheme();
  return (
    <View aria-live="polite" className="min-h-14 flex-row items-center gap-3 rounded-xl bg-surface-container px-4">
      <ActivityIndicator color={primaryStrong} />
      <Text className="type-body-md flex-1 text-on-surface-variant">{label}</Text>
    </View>
  );
}
