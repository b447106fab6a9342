import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface ActSectionProps {
  icon: IconName;
  title: string;
  children?: ReactNode;
}

/** One topic of a sheet in which staff act on a record. */
export function ActSection({ icon, title, children }: ActSectionProps) {
  const { onSurfaceVariant } = useTheme();
  return (
    <View className="gap-3">
      <View className="flex-row items-center gap-2">
        <Icon name={icon} size={18} color={onSurfaceVariant} />
        <Text role="heading" className="type-title-sm flex-1 font-semibold text-on-surface">
          {title}
        </Text>
      </View>
      {children}
    </View>
  );
}
