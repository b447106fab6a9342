import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { useLargeText } from '@/ui/rows/useLargeText';

export interface OverviewCardProps {
  title: string;
  subtitle?: string;
  /** A badge or a small action at the end of the header; under it in large letters, or where it would squeeze it. */
  trailing?: ReactNode;
  children?: ReactNode;
}

/** A titled block of an overview that is not made of rows alone. */
export function OverviewCard({ title, subtitle, trailing, children }: OverviewCardProps) {
  const isLarge = useLargeText();
  const flow = isLarge
    ? 'items-start justify-center gap-1'
    : 'flex-row flex-wrap content-center items-center gap-x-3 gap-y-1';
  return (
    <View className="overflow-hidden rounded-[20px] bg-surface">
      <View className={`min-h-14 px-4 ${flow} ${subtitle ? 'py-3.5' : 'py-2'}`}>
        <View className={isLarge ? 'w-full' : 'min-w-40 flex-1'}>
          <Text role="heading" className="type-title-md text-on-surface">
            {title}
          </Text>
          {!!subtitle && <Text className="type-body-sm text-caption">{typeset(subtitle)}</Text>}
        </View>
        {trailing}
      </View>
      {!!children && <View className="gap-3 px-4 pb-4">{children}</View>}
    </View>
  );
}
