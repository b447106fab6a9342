import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import { RowLeadingIcon } from './RowLeadingIcon';
import { ROW_FRAME } from './rowFrame';
import { SwitchTrack } from './SwitchTrack';
import { useRowSurface } from './useRowSurface';

export interface ToggleRowProps {
  icon?: MaterialIconName;
  label: string;
  supporting?: string | null;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
}

export function ToggleRow({ icon, label, supporting, value, onChange, disabled = false }: ToggleRowProps) {
  const surface = useRowSurface();
  return (
    <Pressable
      role="switch"
      aria-label={label}
      accessibilityHint={supporting || undefined}
      aria-checked={value}
      aria-disabled={disabled}
      disabled={disabled}
      className={`${ROW_FRAME} min-h-18 py-3 active:bg-surface-container-high ${surface} ${disabled ? 'opacity-50' : ''}`}
      onPress={() => onChange(!value)}
    >
      <RowLeadingIcon icon={icon} />
      <View className="flex-1">
        <Text className="type-body-lg text-on-surface">{typeset(label)}</Text>
        {!!supporting && <Text className="type-body-sm text-on-surface-variant">{typeset(supporting)}</Text>}
      </View>
      <SwitchTrack on={value} />
    </Pressable>
  );
}
