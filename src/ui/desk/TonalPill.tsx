import { Pressable, Text } from 'react-native';

export interface TonalPillProps {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /** Shows "…" and takes no press. */
  busy?: boolean;
  /** Without a fill, for an act that only shows something. */
  quiet?: boolean;
  accessibilityLabel?: string;
}

/** The small button with which a row of a desk is acted on. */
export function TonalPill({ label, onPress, disabled, busy = false, quiet, accessibilityLabel }: TonalPillProps) {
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
      className={`min-h-9 min-w-16 flex-row items-center justify-center rounded-full px-4 ${fill} ${isOff ? 'opacity-50' : ''}`}
      onPress={onPress}
    >
      <Text className={`type-label-lg font-semibold ${quiet ? 'text-primary-strong' : 'text-on-primary-container'}`}>
        {busy ? '…' : label}
      </Text>
    </Pressable>
  );
}
