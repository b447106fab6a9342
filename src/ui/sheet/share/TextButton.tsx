import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface TextButtonProps {
  label: string;
  icon?: IconName;
  onPress?: () => void;
  disabled?: boolean;
  accessibilityHint?: string;
  tone?: 'brand' | 'error';
}

/** A side action under a block of a share sheet. Its text lines up with the block. */
export function TextButton({ label, icon, onPress, disabled = false, accessibilityHint, tone }: TextButtonProps) {
  const { error, primaryStrong } = useTheme();
  const colour = tone === 'error' ? error : primaryStrong;
  return (
    <Pressable
      role="button"
      aria-label={label}
      accessibilityHint={accessibilityHint}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={4}
      className={`-ml-3 min-h-10 flex-row items-center gap-2 self-start rounded-full px-3 active:bg-on-surface/10 ${disabled ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={18} color={colour} />}
      <Text className="type-label-lg shrink" style={{ color: colour }}>
        {label}
      </Text>
    </Pressable>
  );
}
