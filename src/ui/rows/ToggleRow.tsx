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
  // The text below stays: why the switch can't be moved has to be read.
  const faded = disabled ? 'opacity-50' : '';
  return (
    <Pressable
      role="switch"
      aria-label={label}
      accessibilityHint={supporting || undefined}
      aria-checked={value}
      aria-disabled={disabled}
      disabled={disabled}
      className={`${ROW_FRAME} min-h-18 py-3 active:bg-surface-container-high ${surface}`}
      onPress={() => onChange(!value)}
    >
      <View className={faded}>
        <RowLeadingIcon icon={icon} />
      </View>
      <View className="flex-1">
        <Text className={`type-body-lg text-on-surface ${faded}`}>{typeset(label)}</Text>
        {!!supporting && <Text className="type-body-sm text-on-surface-variant">{typeset(supporting)}</Text>}
      </View>
      <View className={faded}>
        <SwitchTrack on={value} />
      </View>
    </Pressable>
  );
}
