/*
 * Draws a bordered box with an icon in a disc above a centred title and a line of detail. It
 * offers no action and keeps no state.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface EmptyStateProps {
  icon: IconName;
  title: string;
  detail: string;
}

/** Says what a part of a share sheet will hold. */
export function EmptyState({ icon, title, detail }: EmptyStateProps) {
  // The icon takes its colour as a prop, so it comes from the theme here, while the texts get
  // theirs from classes.
  const { onSurfaceVariant } = useTheme();
  return (
    <View className="items-center gap-1 rounded-2xl border border-outline-variant px-6 py-8">
      <View className="mb-3 size-16 items-center justify-center rounded-full bg-surface-container">
        <Icon name={icon} size={28} color={onSurfaceVariant} />
      </View>
      <Text className="type-title-md text-center text-on-surface">{title}</Text>
      <Text className="type-body-md text-center text-caption">{detail}</Text>
    </View>
  );
}
