import { Pressable } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { ActionGlyph, type Glyph } from '@/ui/menu/ActionGlyph';

export interface HeadButtonProps {
  icon: Glyph;
  label: string;
  onPress: () => void;
  expanded?: boolean;
  /** On a dark disc, legible over any photo. */
  onHero: boolean;
}

/** Back, edit or the menu, at the top of a record. */
export function HeadButton({ icon, label, onPress, expanded, onHero }: HeadButtonProps) {
  const { onPrimary, onSurface } = useTheme();
  const look = onHero ? 'size-10 bg-scrim/35 active:bg-scrim/60' : 'size-12 active:bg-surface-container-high';
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-expanded={expanded}
      hitSlop={onHero ? 8 : 0}
      className={`items-center justify-center rounded-full ${look}`}
      onPress={onPress}
    >
      <ActionGlyph icon={icon} color={onHero ? onPrimary : onSurface} />
    </Pressable>
  );
}
