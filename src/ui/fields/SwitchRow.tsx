import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { SwitchTrack } from '@/ui/rows/SwitchTrack';
import { useLargeText } from '@/ui/rows/useLargeText';

export interface SwitchRowProps {
  icon?: IconName;
  label: string;
  hint?: string | null;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
}

export function SwitchRow({ icon, label, hint, value, onChange, disabled = false }: SwitchRowProps) {
  const { onSurfaceVariant } = useTheme();
  // Large letters need the icon's room more than the icon does.
  const isLarge = useLargeText();
  // The hint stays: why the switch can't be moved has to be read.
  const faded = disabled ? 'opacity-50' : '';
  return (
    <Pressable
      role="switch"
      aria-label={label}
      accessibilityHint={hint || undefined}
      aria-checked={value}
      aria-disabled={disabled}
      disabled={disabled}
      className="min-h-14 flex-row items-center gap-4 rounded-xl py-1.5 active:bg-surface-container"
      onPress={() => onChange(!value)}
    >
      {icon && !isLarge && (
        <View className={faded}>
          <Icon name={icon} size={22} color={onSurfaceVariant} />
        </View>
      )}
      <View className="flex-1">
        <Text className={`type-body-lg text-on-surface ${faded}`}>{label}</Text>
        {!!hint && <Text className="type-body-md text-caption">{hint}</Text>}
      </View>
      <View className={faded}>
        <SwitchTrack on={value} />
      </View>
    </Pressable>
  );
}
