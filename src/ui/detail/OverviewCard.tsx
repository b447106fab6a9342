import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

export interface OverviewCardProps {
  title: string;
  subtitle?: string;
  /** A badge or a small action at the end of the header. */
  trailing?: ReactNode;
  children?: ReactNode;
}

/** A titled block of an overview that is not made of rows alone. */
export const OverviewCard = ({ title, subtitle, trailing, children }: OverviewCardProps) => (
  <View className="overflow-hidden rounded-[20px] bg-surface">
    <View className={`min-h-14 flex-row items-center gap-3 px-4 ${subtitle ? 'py-3.5' : 'py-2'}`}>
      <View className="flex-1">
        <Text role="heading" className="type-title-md text-on-surface">
          {title}
        </Text>
        {!!subtitle && <Text className="type-body-sm text-caption">{subtitle}</Text>}
      </View>
      {trailing}
    </View>
    {!!children && <View className="gap-3 px-4 pb-4">{children}</View>}
  </View>
);
