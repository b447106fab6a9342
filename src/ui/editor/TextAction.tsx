import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

export interface TextActionProps {
  icon: MaterialIconName;
  label: string;
  onPress: () => void;
}

/** A quiet action under a field. Its icon lines up with the field's edge. */
export function TextAction({ icon, label, onPress }: TextActionProps) {
  const { primaryStrong } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={4}
      className="-ml-3 min-h-10 flex-row items-center gap-2 self-start rounded-full px-3 py-1 active:bg-primary-container"
      onPress={onPress}
    >
      <MaterialIcon name={icon} size={18} color={primaryStrong} />
      <Text className="type-label-lg shrink text-primary-strong">{label}</Text>
    </Pressable>
  );
}
