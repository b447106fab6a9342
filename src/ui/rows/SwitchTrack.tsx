import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

/** The switch as it is drawn. The row around it is what a finger and a screen reader meet. */
export function SwitchTrack({ on }: { on: boolean }) {
  const { primary } = useTheme();
  return (
    <View
      className={`h-8 w-13 flex-row items-center rounded-full border-2 px-0.5 ${on ? 'justify-end border-primary bg-primary' : 'border-outline bg-surface-container-high'}`}
    >
      <View className={`size-6 items-center justify-center rounded-full ${on ? 'bg-on-primary' : 'bg-outline'}`}>
        {on && <MaterialIcon name="check" size={14} color={primary} />}
      </View>
    </View>
  );
}
