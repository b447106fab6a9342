import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { useLargeText } from '@/ui/rows/useLargeText';

/** A line of the summary of what is approved or converted; in large letters the value stands under its label. */
export function Fact({ label, children }: { label: string; children?: ReactNode }) {
  const isStacked = useLargeText();
  return (
    <View className={isStacked ? 'items-start' : 'flex-row items-baseline gap-4'}>
      <Text className="type-body-sm text-caption">{label}</Text>
      {typeof children === 'string' ? (
        <Text className={`type-body-md font-medium text-on-surface ${isStacked ? 'max-w-full' : 'flex-1 text-right'}`}>
          {typeset(children)}
        </Text>
      ) : (
        <View className={isStacked ? 'max-w-full' : 'flex-1 items-end'}>{children}</View>
      )}
    </View>
  );
}
