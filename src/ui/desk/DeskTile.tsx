import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { RowGlyph, type RowGlyphName } from '@/ui/icons/RowGlyph';

export interface DeskTileProps {
  icon: RowGlyphName;
  /** For what is cancelled or left out. */
  muted?: boolean;
}

/** The kind of a desk's record, at the start of its row. */
export function DeskTile({ icon, muted = false }: DeskTileProps) {
  const { caption, onPrimaryContainer } = useTheme();
  return (
    <View
      className={`size-10 items-center justify-center rounded-xl ${muted ? 'bg-surface-container-high' : 'bg-primary-container'}`}
    >
      <RowGlyph icon={icon} size={20} color={muted ? caption : onPrimaryContainer} />
    </View>
  );
}
