import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

/** Ends a row that does something when it is pressed, and shows what. */
export function RowAct({ icon }: { icon: MaterialIconName }) {
  const { onPrimaryContainer } = useTheme();
  return (
    <View className="size-10 items-center justify-center rounded-full bg-primary-container">
      <MaterialIcon name={icon} size={20} color={onPrimaryContainer} />
    </View>
  );
}
