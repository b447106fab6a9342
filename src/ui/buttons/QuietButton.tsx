import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

export interface QuietButtonProps {
  /** Also what a screen reader says, whatever the button shows meanwhile. */
  label: string;
  icon?: IconName;
  material?: MaterialIconName;
  disabled?: boolean;
  /** Shown in place of the label while the button's work runs. */
  busyLabel?: string;
  /** Spoken in place of a label that says too little by itself. */
  accessibilityLabel?: string;
  accessibilityHint?: string;
  onPress?: () => void;
}

/** A side action under a field or a block. Its icon and text line up with their edge. */
export function QuietButton(props: QuietButtonProps) {
  const { label, icon, material, disabled = false, busyLabel, accessibilityHint, onPress } = props;
  const { primaryStrong: colour } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={props.accessibilityLabel ?? label}
      accessibilityHint={accessibilityHint}
      aria-disabled={disabled}
      aria-busy={!!busyLabel}
      disabled={disabled}
      hitSlop={4}
      className={`-ml-3 min-h-10 flex-row items-center gap-2 self-start rounded-full px-3 py-1 active:bg-on-surface/10 ${disabled ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={18} color={colour} />}
      {material && <MaterialIcon name={material} size={18} color={colour} />}
      <Text className="type-label-lg shrink" style={{ color: colour }}>
        {busyLabel || label}
      </Text>
    </Pressable>
  );
}
