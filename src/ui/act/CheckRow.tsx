/*
 * Draws a checkbox row that holds no state of its own. A press hands the opposite of `checked` to
 * `onChange`, and the mark changes only once the parent passes the new value back. `disabled` and
 * `readOnly` both block the press, but only `disabled` fades the row.
 */
import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

export interface CheckRowProps {
  checked: boolean;
  /**
   * Gets the wanted value, not the present one: a press on a row with `checked` true calls it with
   * false.
   */
  onChange: (checked: boolean) => void;
  title: string;
  detail?: string;
  disabled?: boolean;
  /** Shown to somebody who may not change it: as legible as any other text. */
  readOnly?: boolean;
}

/** Something that the user confirms or adds. */
export function CheckRow({ checked, onChange, title, detail, disabled = false, readOnly = false }: CheckRowProps) {
  // A read-only tick takes the caption colour, so it doesn't look like one that can be changed.
  const { primaryStrong, caption } = useTheme();
  return (
    <Pressable
      role="checkbox"
      aria-label={title}
      accessibilityHint={detail}
      aria-checked={checked}
      aria-disabled={disabled || readOnly}
      disabled={disabled || readOnly}
      className={`-mx-2 min-h-12 flex-row items-center gap-3 rounded-lg px-2 py-2 active:bg-surface-container-high ${disabled ? 'opacity-40' : ''}`}
      onPress={() => onChange(!checked)}
    >
      <Icon
        name={checked ? 'checkbox' : 'square-outline'}
        size={22}
        color={checked && !readOnly ? primaryStrong : caption}
      />
      <View className="flex-1">
        <Text className="type-body-lg text-on-surface">{typeset(title)}</Text>
        {!!detail && <Text className="type-body-sm text-caption">{typeset(detail)}</Text>}
      </View>
    </Pressable>
  );
}
