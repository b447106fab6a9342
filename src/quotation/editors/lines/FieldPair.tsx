import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useLargeText } from '@/ui/rows/useLargeText';

/** Two short fields side by side, or one under the other where the letters are large. */
export function FieldPair({ children: [left, right] }: { children: [ReactNode, ReactNode] }) {
  const isLarge = useLargeText();
  const half = isLarge ? '' : 'flex-1';
  return (
    <View className={`gap-3 pt-1 ${isLarge ? '' : 'flex-row'}`}>
      <View className={half}>{left}</View>
      {!!right && <View className={half}>{right}</View>}
    </View>
  );
}
