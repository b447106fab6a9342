import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

import { ROW_FRAME } from './rowFrame';
import { useRowSurface } from './useRowSurface';

export interface LinkRowProps {
  icon: MaterialIconName;
  title: string;
  hint?: string | null;
  onPress: () => void;
  /** The look of what the service drafts or proposes. */
  gold?: boolean;
  /** The hint then gives the reason. */
  disabled?: boolean;
}

/** A row that leads somewhere: to another screen, a sheet or a share. */
export function LinkRow({ icon, title, hint, onPress, gold = false, disabled = false }: LinkRowProps) {
  const { onSurfaceVariant, onSuggestContainer } = useTheme();
  const surface = useRowSurface();
  const look = gold ? 'bg-suggest-container active:opacity-90' : `${surface} active:bg-surface-container-high`;
  return (
    <Pressable
      role="button"
      aria-label={title}
      accessibilityHint={hint || undefined}
      aria-disabled={disabled}
      disabled={disabled}
      className={`${ROW_FRAME} min-h-18 py-3 ${look} ${disabled ? 'opacity-50' : ''}`}
      onPress={onPress}
    >
      <MaterialIcon name={icon} color={gold ? onSuggestContainer : onSurfaceVariant} />
      <View className="flex-1">
        <Text className={`type-body-lg ${gold ? 'text-on-suggest-container' : 'text-on-surface'}`}>{title}</Text>
        {!!hint && (
          <Text className={`type-body-sm ${gold ? 'text-on-suggest-container' : 'text-on-surface-variant'}`}>
            {hint}
          </Text>
        )}
      </View>
    </Pressable>
  );
}
