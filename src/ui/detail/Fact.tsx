import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

/** A line of the summary of what is approved or converted. */
export const Fact = ({ label, children }: { label: string; children?: ReactNode }) => (
  <View className="flex-row items-baseline gap-4">
    <Text className="type-body-sm text-caption">{label}</Text>
    {typeof children === 'string' ? (
      <Text className="type-body-md flex-1 text-right font-medium text-on-surface">{children}</Text>
    ) : (
      <View className="flex-1 items-end">{children}</View>
    )}
  </View>
);
