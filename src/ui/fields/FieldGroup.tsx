/*
 * Puts fields under a heading made of an icon, a label and a thin rule. It draws no border or
 * background of its own, so the card around it supplies both.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface FieldGroupProps {
  icon: IconName;
  label: string;
  children?: ReactNode;
}

/** Related fields inside a card, under a small heading. */
export function FieldGroup({ icon, label, children }: FieldGroupProps) {
  const { caption } = useTheme();
  // The rule fills the width that the label leaves; a long label shrinks before the rule does away
  // with its minimum width.
  return (
    <View className="gap-3">
      <View className="flex-row items-center gap-2 pt-1">
        <Icon name={icon} size={16} color={caption} />
        <Text role="heading" className="type-body-sm shrink font-semibold text-caption uppercase tracking-wider">
          {label}
        </Text>
        <View className="h-px min-w-4 flex-1 bg-outline-variant" />
      </View>
      {children}
    </View>
  );
}
