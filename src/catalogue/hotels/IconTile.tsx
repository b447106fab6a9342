import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

/** Leads the row of a meal plan or a season. */
export function IconTile({ icon }: { icon: MaterialIconName }) {
  const { onPrimaryContainer } = useTheme();
  return (
    <View className="size-9 items-center justify-center rounded-full bg-primary-container">
      <MaterialIcon name={icon} size={18} color={onPrimaryContainer} />
    </View>
  );
}
