import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

export interface EmptyTabProps {
  icon: MaterialIconName;
  title: string;
  hint: string;
}

/** Stands in for a tab of a record that holds nothing yet. */
export function EmptyTab({ icon, title, hint }: EmptyTabProps) {
  const { caption } = useTheme();
  return (
    <View className="items-center gap-4 px-8 py-12">
      <View className="size-16 items-center justify-center rounded-full bg-surface-container-high">
        <MaterialIcon name={icon} size={28} color={caption} />
      </View>
      <View className="gap-1">
        <Text className="type-title-md text-center text-on-surface">{title}</Text>
        <Text className="type-body-md text-center text-caption">{hint}</Text>
      </View>
    </View>
  );
}
