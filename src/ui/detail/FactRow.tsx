import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface FactRowProps {
  icon: IconName;
  label: string;
  /** Without one there is no row; 0 is one. */
  value?: ReactNode;
  hint?: ReactNode;
  onPress?: () => void;
  trailing?: ReactNode;
}

const isText = (content: ReactNode) => typeof content === 'string' || typeof content === 'number';

/** One thing known of a record, the value before its label. */
export function FactRow({ icon, label, value, hint, onPress, trailing }: FactRowProps) {
  const { onSurfaceVariant } = useTheme();
  if (value === undefined || value === null || value === '') return null;

  const content = (
    <>
      <View className="pt-px">
        <Icon name={icon} size={22} color={onSurfaceVariant} />
      </View>
      <View className="flex-1">
        {isText(value) ? <Text className="type-body-lg text-on-surface">{value}</Text> : value}
        <Text className="type-body-sm text-caption">{label}</Text>
        {isText(hint) ? !!hint && <Text className="type-body-sm text-caption">{hint}</Text> : hint}
      </View>
      {trailing}
    </>
  );
  if (!onPress) return <View className="min-h-11 flex-row gap-4">{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={`${label}: ${typeof value === 'string' ? value : ''}`}
      // The highlight stands out of the column that the texts of the card keep.
      className="-mx-2 min-h-11 flex-row gap-4 rounded-lg px-2 active:bg-surface-container-high"
      onPress={onPress}
    >
      {content}
    </Pressable>
  );
}
