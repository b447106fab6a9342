/*
 * Sets an information icon beside a small text, both in the caption colour, the text taking the
 * rest of the row.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

/** Small print that explains what stands above it. */
export function InfoLine({ text }: { text: string }) {
  const { caption } = useTheme();
  return (
    <View className="flex-row gap-1.5">
      <Icon name="information-circle-outline" size={15} color={caption} />
      <Text className="type-body-sm flex-1 text-caption">{text}</Text>
    </View>
  );
}
