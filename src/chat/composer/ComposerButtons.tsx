import { ActivityIndicator, Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { KEEP_FOCUS } from '@/ui/fields/keepFocus';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

interface PillIconProps {
  icon: MaterialIconName;
  label: string;
  disabled?: boolean;
  turned?: boolean;
  onPress: () => void;
}

export function PillIcon({ icon, label, disabled = false, turned = false, onPress }: PillIconProps) {
  const { onSurfaceVariant } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      className={`h-12 w-11 items-center justify-center rounded-full active:bg-on-surface/10 ${disabled ? 'opacity-40' : ''}`}
      onPress={onPress}
      {...KEEP_FOCUS}
    >
      <View className={turned ? 'rotate-45' : ''}>
        <MaterialIcon name={icon} color={onSurfaceVariant} />
      </View>
    </Pressable>
  );
}

interface SendButtonProps {
  isEdit: boolean;
  enabled: boolean;
  busy: boolean;
  /** Of the upload. */
  percent: number | null;
  onPress: () => void;
}

export function SendButton({ isEdit, enabled, busy, percent, onPress }: SendButtonProps) {
  const { primary, onPrimary, disabledContainer, disabledContent } = useTheme();
  const progress =
    percent !== null && percent < 100 ? (
      <Text allowFontScaling={false} className="type-label-md font-semibold text-on-primary">
        {percent}%
      </Text>
    ) : (
      <ActivityIndicator color={onPrimary} />
    );
  return (
    <Pressable
      role="button"
      aria-label={isEdit ? 'Save edit' : 'Send'}
      aria-disabled={!enabled}
      aria-busy={busy}
      disabled={!enabled}
      className="size-12 items-center justify-center rounded-full active:opacity-80"
      style={{ backgroundColor: enabled || busy ? primary : disabledContainer }}
      onPress={onPress}
      {...KEEP_FOCUS}
    >
      {busy ? (
        progress
      ) : (
        <MaterialIcon name={isEdit ? 'check' : 'send'} size={22} color={enabled ? onPrimary : disabledContent} />
      )}
    </Pressable>
  );
}
