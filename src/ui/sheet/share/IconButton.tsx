/*
 * Draws a round button with just a glyph, or a spinner in its place while busy. Its state comes
 * wholly from the props.
 */
import { ActivityIndicator, Pressable } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { ActionGlyph } from '@/ui/menu/ActionGlyph';
import type { ActionItem } from '@/ui/menu/ActionItem';

export interface IconButtonProps {
  icon: ActionItem['icon'];
  /** Its only text, for screen readers. */
  label: string;
  onPress?: () => void;
  disabled?: boolean;
  /**
   * Blocks presses just as `disabled` does, but the button isn't faded, so that the spinner shows
   * at full strength. That holds when both are set, too.
   */
  busy?: boolean;
}

export function IconButton({ icon, label, onPress, disabled = false, busy = false }: IconButtonProps) {
  const { onSurfaceVariant, primaryStrong } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled || busy}
      aria-busy={busy}
      disabled={disabled || busy}
      className={`size-12 items-center justify-center rounded-full active:bg-on-surface/10 ${disabled && !busy ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      {busy ? <ActivityIndicator color={primaryStrong} /> : <ActionGlyph icon={icon} color={onSurfaceVariant} />}
    </Pressable>
  );
}
