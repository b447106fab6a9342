import { Pressable } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { RowGlyph, type RowGlyphName } from '@/ui/icons/RowGlyph';

export interface RowIconButtonProps {
  icon: RowGlyphName;
  /** Its only text, for screen readers. */
  label: string;
  onPress: () => void;
  /** Given, on or off, it makes the button a switch. */
  selected?: boolean;
  danger?: boolean;
  disabled?: boolean;
}

/** The small round button at the end of a row. */
export function RowIconButton({
  icon,
  label,
  onPress,
  selected,
  danger = false,
  disabled = false,
}: RowIconButtonProps) {
  const { onPrimaryContainer, error, onSurfaceVariant } = useTheme();
  const colour = selected ? onPrimaryContainer : danger ? error : onSurfaceVariant;
  const look = selected
    ? 'bg-primary-container active:opacity-80'
    : danger
      ? 'active:bg-error-container'
      : 'active:bg-surface-container-high';
  return (
    <Pressable
      role={selected === undefined ? 'button' : 'switch'}
      aria-label={label}
      aria-checked={selected}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={4}
      className={`size-10 items-center justify-center rounded-full ${look} ${disabled ? 'opacity-35' : ''}`}
      onPress={onPress}
    >
      <RowGlyph icon={icon} size={22} color={colour} />
    </Pressable>
  );
}
