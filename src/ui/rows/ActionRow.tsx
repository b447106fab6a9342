import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { RowGlyph, type RowGlyphName } from '@/ui/icons/RowGlyph';

import { ROW_FRAME } from './rowFrame';
import { useRowSurface } from './useRowSurface';

export interface ActionRowProps {
  icon?: RowGlyphName;
  label: string;
  onPress: () => void;
  /** For a secondary command, such as moving or duplicating. */
  neutral?: boolean;
  /** For a command that refuses, withdraws or deletes. */
  danger?: boolean;
  disabled?: boolean;
}

export function ActionRow({ icon, label, onPress, neutral = false, danger = false, disabled = false }: ActionRowProps) {
  const surface = useRowSurface();
  const { error, onSurfaceVariant, primaryStrong } = useTheme();
  const [colour, text] = danger
    ? [error, 'type-body-lg text-error']
    : neutral
      ? [onSurfaceVariant, 'type-body-lg text-on-surface']
      : [primaryStrong, 'type-label-lg text-primary-strong'];
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      className={`${ROW_FRAME} min-h-14 py-3 active:bg-surface-container-high ${surface} ${disabled ? 'opacity-50' : ''}`}
      onPress={onPress}
    >
      {icon ? <RowGlyph icon={icon} color={colour} /> : <View className="w-6" />}
      <Text className={`flex-1 ${text}`}>{label}</Text>
    </Pressable>
  );
}
