import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface FactChipProps {
  icon: IconName;
  label: string;
  /** The label says that the fact is not known. */
  missing?: boolean;
}

/** A fact to read, not to press. */
export function FactChip({ icon, label, missing = false }: FactChipProps) {
  const { primaryStrong, placeholder } = useTheme();
  return (
    <View className="max-w-full flex-row items-center gap-1.5 rounded-lg bg-surface-container px-2.5 py-1.5">
      <Icon name={icon} size={14} color={missing ? placeholder : primaryStrong} />
      <Text className={`type-label-md shrink ${missing ? 'text-caption' : 'text-on-surface'}`}>{label}</Text>
    </View>
  );
}
