import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

/** Says, under figures that only the agency's staff see, that they are. */
export function InternalNote({ text }: { text: string }) {
  const { caption } = useTheme();
  return (
    <View className="flex-row gap-1.5">
      <View className="pt-0.5">
        <Icon name="lock-closed-outline" size={14} color={caption} />
      </View>
      <Text className="type-body-sm flex-1 text-caption">{text}</Text>
    </View>
  );
}
