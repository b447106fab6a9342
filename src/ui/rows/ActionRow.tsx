import { Pressable, Text } from 'react-native';

import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import { RowLeadingIcon } from './RowLeadingIcon';
import { ROW_FRAME } from './rowFrame';
import { useRowSurface } from './useRowSurface';

export interface ActionRowProps {
  icon?: MaterialIconName;
  label: string;
  onPress: () => void;
  /** For a secondary command, such as moving or duplicating. */
  neutral?: boolean;
}

export function ActionRow({ icon, label, onPress, neutral = false }: ActionRowProps) {
  const surface = useRowSurface();
  return (
    <Pressable
      role="button"
      aria-label={label}
      className={`${ROW_FRAME} min-h-14 py-3 active:bg-surface-container-high ${surface}`}
      onPress={onPress}
    >
      <RowLeadingIcon icon={icon} tone={neutral ? undefined : 'brand'} />
      <Text className={`flex-1 ${neutral ? 'type-body-lg text-on-surface' : 'type-label-lg text-primary-strong'}`}>
        {label}
      </Text>
    </Pressable>
  );
}
