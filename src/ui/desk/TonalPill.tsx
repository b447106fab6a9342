import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface TonalPillProps {
  label: string;
  icon?: IconName;
  onPress: () => void;
  disabled?: boolean;
  /** Shows "…" and takes no press. */
  busy?: boolean;
  /** Without a fill, for an act that only shows something. */
  quiet?: boolean;
  accessibilityLabel?: string;
}

/** The small button with which a row of a desk is acted on. */
export function TonalPill({ label, icon, onPress, disabled, busy = false, quiet, accessibilityLabel }: TonalPillProps) {
  const { onPrimaryContainer, primaryStrong } = useTheme();
  const isOff = busy || !!disabled;
  const fill = quiet ? 'active:bg-primary/10' : 'bg-primary-container active:opacity-80';
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel ?? label}
      aria-disabled={isOff}
      aria-busy={busy}
      disabled={isOff}
      hitSlop={6}
      className={`min-h-9 min-w-16 flex-row items-center justify-center gap-1.5 rounded-full px-4 ${fill} ${isOff ? 'opacity-50' : ''}`}
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={16} color={quiet ? primaryStrong : onPrimaryContainer} />}
      <Text className={`type-label-lg font-semibold ${quiet ? 'text-primary-strong' : 'text-on-primary-container'}`}>
        {busy ? '…' : label}
      </Text>
    </Pressable>
  );
}
