import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { RowGlyph, type RowGlyphName } from '@/ui/icons/RowGlyph';

import { ROW_FRAME } from './rowFrame';
import { useRowSurface } from './useRowSurface';

export interface LinkRowProps {
  icon: RowGlyphName;
  title: string;
  hint?: string | null;
  /** What a screen reader says in its place. */
  spokenHint?: string;
  onPress: () => void;
  /** The look of what the service drafts or proposes. */
  gold?: boolean;
  /** The hint then gives the reason. */
  disabled?: boolean;
  /** For a row that stands alone, and would read as a remark. */
  chevron?: boolean;
}

/** A row that leads somewhere: to another screen, a sheet or a share. */
export function LinkRow({
  icon,
  title,
  hint,
  spokenHint,
  onPress,
  gold = false,
  disabled = false,
  chevron,
}: LinkRowProps) {
  const { onSurfaceVariant, onSuggestContainer } = useTheme();
  const surface = useRowSurface();
  const look = gold ? 'bg-suggest-container active:opacity-90' : `${surface} active:bg-surface-container-high`;
  // The hint stays: why the row can't be pressed has to be read.
  const faded = disabled ? 'opacity-50' : '';
  return (
    <Pressable
      role="button"
      aria-label={title}
      accessibilityHint={spokenHint || hint || undefined}
      aria-disabled={disabled}
      disabled={disabled}
      className={`${ROW_FRAME} min-h-18 py-3 ${look}`}
      onPress={onPress}
    >
      <View className={faded}>
        <RowGlyph icon={icon} color={gold ? onSuggestContainer : onSurfaceVariant} />
      </View>
      <View className="flex-1">
        <Text className={`type-body-lg ${faded} ${gold ? 'text-on-suggest-container' : 'text-on-surface'}`}>
          {typeset(title)}
        </Text>
        {!!hint && (
          <Text className={`type-body-sm ${gold ? 'text-on-suggest-container' : 'text-on-surface-variant'}`}>
            {typeset(hint)}
          </Text>
        )}
      </View>
      {chevron && (
        <View className={faded}>
          <MaterialIcon name="chevron-right" color={onSurfaceVariant} />
        </View>
      )}
    </Pressable>
  );
}
