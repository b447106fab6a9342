import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { RowBody } from '@/ui/rows/RowBody';

export interface FactRowProps {
  icon: IconName;
  label: string;
  /** Without one there is no row; 0 is one. */
  value?: ReactNode;
  /** Keeps the row where there is no value, and says so in the caption's colour. */
  placeholder?: string;
  hint?: ReactNode;
  onPress?: () => void;
  trailing?: ReactNode;
}

/** The content as it is drawn, if it is a text. */
const textOf = (content: ReactNode) =>
  typeof content === 'string' || typeof content === 'number' ? typeset(`${content}`) : null;

/** One thing known of a record, the value before its label. */
export function FactRow({ icon, label, value, placeholder, hint, onPress, trailing }: FactRowProps) {
  const { onSurfaceVariant } = useTheme();
  const isMissing = value === undefined || value === null || value === '';
  if (isMissing && !placeholder) return null;
  const shown = isMissing ? placeholder : value;
  const text = textOf(shown);
  const note = textOf(hint);

  const content = (
    <>
      <View className="pt-px">
        <Icon name={icon} size={22} color={onSurfaceVariant} />
      </View>
      <RowBody trailing={trailing}>
        {text === null ? (
          shown
        ) : (
          <Text className={`type-body-lg ${isMissing ? 'text-caption' : 'text-on-surface'}`}>{text}</Text>
        )}
        <Text className="type-body-sm text-caption">{label}</Text>
        {note === null ? hint : !!note && <Text className="type-body-sm text-caption">{note}</Text>}
      </RowBody>
    </>
  );
  if (!onPress) return <View className="min-h-11 flex-row gap-4">{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={`${label}: ${typeof shown === 'string' ? shown : ''}`}
      // The highlight stands out of the column that the texts of the card keep.
      className="-mx-2 min-h-11 flex-row gap-4 rounded-lg px-2 active:bg-surface-container-high"
      onPress={onPress}
    >
      {content}
    </Pressable>
  );
}
