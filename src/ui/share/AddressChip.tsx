/*
 * Draws an address as a pill that is either a switch, showing its state by fill and leading icon,
 * or a button with a cross that removes it. It keeps no state: the owner acts on `onPress` and
 * passes new props.
 */
import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

export interface AddressChipProps {
  address: string;
  /** Makes it a switch, for an address on file; without it a press removes the chip. */
  included?: boolean;
  hint?: string;
  disabled?: boolean;
  onPress: () => void;
}

export function AddressChip({ address, included, hint, disabled = false, onPress }: AddressChipProps) {
  const { onPrimaryContainer, onSurfaceVariant } = useTheme();
  // Tests for undefined, not for truth: `included={false}` is still a switch, one that is off.
  const isSwitch = included !== undefined;
  // A removable chip is filled too: undefined and true give true, only false gives the outline.
  const filled = included !== false;
  const colour = filled ? onPrimaryContainer : onSurfaceVariant;
  return (
    <Pressable
      role={isSwitch ? 'switch' : 'button'}
      aria-label={isSwitch ? address : `Remove ${address}`}
      accessibilityHint={hint}
      aria-checked={included}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={4}
      className={`my-1 min-h-8 max-w-full flex-row items-center gap-1.5 rounded-full border px-3 active:opacity-70 ${filled ? 'border-primary-container bg-primary-container' : 'border-outline'}`}
      onPress={onPress}
    >
      {isSwitch && <Icon name={included ? 'checkmark' : 'person-outline'} size={16} color={colour} />}
      <Text numberOfLines={1} className="type-label-lg shrink" style={{ color: colour }}>
        {address}
      </Text>
      {!isSwitch && <Icon name="close" size={16} color={colour} />}
    </Pressable>
  );
}
