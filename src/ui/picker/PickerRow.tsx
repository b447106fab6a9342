import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { selectedState } from '@/ui/buttons/selectedState';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { useTextLines } from '@/ui/rows/useTextLines';

export interface PickerRowProps {
  /** In a round badge; `leading` is for a photo or an avatar. */
  icon?: IconName;
  leading?: ReactNode;
  title: string;
  titleLines?: number;
  /** A badge right after the title. */
  titleTag?: ReactNode;
  detail?: string | null;
  detailLines?: number;
  /** Further lines under the detail. */
  children?: ReactNode;
  trailing?: ReactNode;
  /** Spoken in place of the title. */
  a11yLabel?: string;
  hint?: string;
  role?: 'button' | 'checkbox' | 'radio';
  selected?: boolean;
  disabled?: boolean;
  /** Takes no presses, but is not dimmed. */
  busy?: boolean;
  onPress: () => void;
}

/** One thing to pick. Its text lines up with the search field; the highlight reaches a little beyond. */
export function PickerRow({
  icon,
  leading,
  title,
  titleLines = 1,
  titleTag,
  detail,
  detailLines = 1,
  children,
  trailing,
  a11yLabel = title,
  hint,
  role = 'button',
  selected = false,
  disabled = false,
  busy = false,
  onPress,
}: PickerRowProps) {
  const { onPrimaryContainer } = useTheme();
  const lines = useTextLines(1);
  const look = selected ? 'bg-primary/10' : 'active:bg-on-surface/10';
  // The detail stays: why the row can't be picked has to be read.
  const faded = disabled && !busy ? 'opacity-40' : '';
  return (
    <Pressable
      role={role}
      aria-label={a11yLabel}
      accessibilityHint={hint}
      {...(role === 'button' ? selectedState(selected) : { 'aria-checked': selected })}
      aria-busy={busy}
      aria-disabled={disabled || busy}
      disabled={disabled || busy}
      className={`-mx-2 min-h-14 flex-row items-center gap-3 rounded-2xl p-2 ${look}`}
      onPress={() => onPress()}
    >
      {icon && (
        <View className={`size-10 items-center justify-center rounded-full bg-primary-container ${faded}`}>
          <Icon name={icon} size={20} color={onPrimaryContainer} />
        </View>
      )}
      {!!leading && <View className={faded}>{leading}</View>}
      <View className="min-w-0 flex-1 gap-0.5">
        <View className="flex-row items-center gap-2">
          <Text
            numberOfLines={titleLines * lines}
            className={`type-body-lg shrink text-on-surface ${selected ? 'font-bold' : 'font-medium'} ${faded}`}
          >
            {typeset(title)}
          </Text>
          {!!titleTag && <View className={faded}>{titleTag}</View>}
        </View>
        {!!detail && (
          <Text numberOfLines={detailLines * lines} className="type-body-md text-caption">
            {typeset(detail)}
          </Text>
        )}
        {children}
      </View>
      {!!trailing && <View className={faded}>{trailing}</View>}
    </Pressable>
  );
}
