import { Keyboard, Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { useTextLines } from '@/ui/rows/useTextLines';

import { Helper, type HelperTone } from './Helper';

export interface FieldButtonProps {
  label: string;
  value?: string | null;
  placeholder?: string;
  icon?: IconName;
  /** The glyph at the end of a pressable field; null for none. */
  action?: IconName | null;
  /** Opens the picker. Left out: the field is only read. */
  onPress?: () => void;
  /** Takes the place of the helper line. */
  error?: string | null;
  helper?: string | null;
  helperTone?: HelperTone;
  accessibilityLabel?: string;
}

/** Drawn like a text field: shows a chosen value and opens its picker. */
export function FieldButton({
  label,
  value,
  placeholder,
  icon,
  action = 'chevron-down',
  onPress,
  error,
  helper,
  helperTone = 'muted',
  accessibilityLabel: spoken,
}: FieldButtonProps) {
  const accessibilityLabel = spoken ?? `${label}, ${value || placeholder || 'not set'}`;
  const colours = useTheme();
  const lines = useTextLines(1);
  const box = `min-h-14 flex-row items-center gap-3 rounded-[10px] border px-4 py-2 ${error ? 'border-error' : 'border-outline'}`;

  const content = (
    <>
      {icon && <Icon name={icon} size={20} color={error ? colours.error : colours.onSurfaceVariant} />}
      <View className="flex-1">
        <Text className={`type-body-sm ${error ? 'text-error' : 'text-on-surface-variant'}`}>{label}</Text>
        <Text className={`type-body-lg ${value ? 'text-on-surface' : 'text-placeholder'}`} numberOfLines={lines}>
          {value || placeholder || '—'}
        </Text>
      </View>
      {onPress && action && <Icon name={action} size={20} color={colours.onSurfaceVariant} />}
    </>
  );

  return (
    <View className="gap-1">
      {onPress ? (
        <Pressable
          role="button"
          aria-label={accessibilityLabel}
          accessibilityHint={error || helper || undefined}
          className={`${box} active:bg-surface-container`}
          onPress={() => {
            // The field that was typed in is left: else its keyboard comes back when the picker closes.
            Keyboard.dismiss();
            onPress();
          }}
        >
          {content}
        </Pressable>
      ) : (
        <View
          accessible
          aria-label={`${label}, ${value || 'not set'}`}
          accessibilityHint={helper || undefined}
          className={`${box} bg-surface-container`}
        >
          {content}
        </View>
      )}
      {error ? <Helper text={error} tone="error" /> : !!helper && <Helper text={helper} tone={helperTone} />}
    </View>
  );
}
